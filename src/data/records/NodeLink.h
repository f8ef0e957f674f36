#pragma once
#include "engine/Ref.h"

// The node that shows a record on the map, null once it has gone. It belongs to the one record that the map keeps:
// a copy has none, a moved record takes it along.
template <class Node> class NodeLink {
public:
	NodeLink() = default;
	NodeLink(const NodeLink&) {}
	NodeLink(NodeLink&& other) noexcept { *this = std::move(other); }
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
	operator Node*() const { return m_node.get(); }
	Node* operator->() const { return m_node.get(); }

private:
	engine::WeakPtr<Node> m_node;
};
