#pragma once
#include "engine/Ref.h"

class LayoutPage;
namespace engine {
class Node;
}

// A node of a page's layout that the page knows by name. It is named once, where the page declares it:
//   WIDGET(Label, m_Label3);
//   WIDGETS(Sprite, m_starSprite, 6); // m_starSprite1 to m_starSprite6, as m_starSprite[0] to [5]
// A layout may lack it: then the page has a node of its own in its place, which nobody sees, and `if (m_Label3)` tells.
// So there is always a node; only its parent may be missing.
#define WIDGET(Type, name) \
	Widget<engine::Type> name { this, #name }
#define WIDGETS(Type, name, count) \
	WidgetRow<engine::Type, count> name { this, #name }

class WidgetBase {
public:
	WidgetBase(const WidgetBase&) = delete;
	WidgetBase& operator=(const WidgetBase&) = delete;
	explicit operator bool() const { return m_isInLayout; }

protected:
	WidgetBase(LayoutPage* page, const char* name, int number);
	~WidgetBase() = default;
	virtual bool Fits(engine::Node* node) const = 0;

	mutable engine::RefPtr<engine::Node> m_node; // made on first use when no layout gives it

private:
	friend class LayoutPage;
	bool IsNamed(const char* name) const;
	const char* m_name;
	int m_number; // behind the name; 0 for none
	bool m_isInLayout = false;
	WidgetBase* m_next = nullptr; // of the same page
};

template <class T> class Widget final : public WidgetBase {
public:
	Widget(LayoutPage* page, const char* name, int number = 0) : WidgetBase(page, name, number) {}
	T* operator->() const { return *this; }
	operator T*() const { // to hand it on
		if (!m_node) m_node = T::create();
		return static_cast<T*>(m_node.get());
	}

private:
	bool Fits(engine::Node* node) const override { return dynamic_cast<T*>(node); }
};

template <class T, int Count> class WidgetRow {
public:
	WidgetRow(LayoutPage* page, const char* name) : WidgetRow(page, name, std::make_integer_sequence<int, Count>()) {}
	const Widget<T>& operator[](int index) const { return m_widgets[index >= 0 && index < Count ? index : Count]; }
	const Widget<T>* begin() const { return m_widgets; }
	const Widget<T>* end() const { return m_widgets + Count; }

private:
	template <int... Index> WidgetRow(LayoutPage* page, const char* name, std::integer_sequence<int, Index...>) : m_widgets{{page, name, Index + 1}..., {nullptr, name}} {}
	Widget<T> m_widgets[Count + 1]; // the last is nobody's: an index beyond the row is harmless
};
