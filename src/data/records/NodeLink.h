#pragma once
#include <utility>

// The node that shows a record on the map. It belongs to the one record that the map keeps: a copy has none,
// a moved record takes it along. The node clears it when it goes.
template <class Node> class NodeLink {
public:
	NodeLink() = default;
	NodeLink(const NodeLink&) {}
	NodeLink(NodeLink&& other) noexcept : m_node(std::exchange(other.m_node, nullptr)) {}
	NodeLink& operator=(const NodeLink& other) {
		if (this != &other) m_node = nullptr;
		return *this;
	}
	NodeLink& operator=(NodeLink&& other) noexcept {
		if (this != &other) m_node = std::exchange(other.m_node, nullptr);
		return *this;
	}
	NodeLink& operator=(Node* node) {
		m_node = node;
		return *this;
	}
	operator Node*() const { return m_node; }
	Node* operator->() const { return m_node; }

private:
	Node* m_node = nullptr;
};
