#pragma once
#include "engine/Node.h"

namespace engine {

// Cuts its subtree to its own content box. Touches that begin outside don't reach what lies inside.
class ClipBox : public Node {
public:
	static ClipBox* create(Size size);
	using Node::init;
	bool init(Size size);
	void visit(Renderer& renderer, const Transform& parent) override;
	const Rect* clipBox() override;

protected:
	virtual Rect clipArea() const { return Rect({}, size()); } // in its own space

private:
	Rect m_windowBox;
};

// Shows its subtree only where a shape (a filled rectangle, a nine-slice) leaves something to see. The shape may move, grow or be replaced.
class StencilClip : public Node {
public:
	static StencilClip* create(Node* shape = nullptr);
	using Node::init;
	bool init(Node* shape);
	void setShape(Node* shape);
	Node* shape() const { return m_shape; }
	void enter() override;
	void exit() override;
	void cleanup() override;
	void visit(Renderer& renderer, const Transform& parent) override;

private:
	RefPtr<Node> m_shape;
};

}
