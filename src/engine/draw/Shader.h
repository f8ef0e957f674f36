#pragma once
#include "engine/Ref.h"
#include "engine/Types.h"
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// How pixels get their colour. Vertices always go the standard way.
class ShaderProgram : public Ref {
public:
	// "ShaderPositionTextureColor" (the normal one) or "ShaderPositionTextureGray".
	static ShaderProgram* find(std::string_view name);
	// A fragment shader of the game's own. It gets `varying vec4 v_color`, `varying vec2 v_texCoord` and
	// `uniform sampler2D u_texture`; colours are multiplied by their alpha. Null when it doesn't compile.
	static ShaderProgram* create(const std::string& fragmentSource);
	void setFloat(const std::string& uniform, float value);
	~ShaderProgram() override;

private:
	friend class Renderer;
	bool build();
	bool use(Size window); // for a target of that size; false when it doesn't compile

	std::string m_source;
	std::vector<std::pair<std::string, float>> m_floats;
	unsigned m_glName = 0;
	int m_context = 0; // the one that glName belongs to
	Size m_window; // whose uniforms are set
};
unsigned takeGlError(); // the pending one, 0 for none

}
