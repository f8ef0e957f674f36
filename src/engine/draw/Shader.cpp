/*
 * Provides the GL programs that batches are drawn with, each made of the one vertex shader here
 * and a fragment source, built in or given by the caller. A program keeps its source and uniform
 * values, so that use() can build it anew when the context's number has changed. The renderer
 * calls use() before each batch, and uniforms are sent only after a build, a new value or another
 * window size.
 */
#include "engine/draw/Shader.h"
#include "engine/Log.h"
#include "engine/draw/Renderer.h"
#include <GLES2/gl2.h>
#include <algorithm>

namespace engine {

// Points become GL's range of -1 to 1: in a window 960 wide, an x of 240 gives 240 / 960 * 2 - 1 =
// -0.5.
static const char kVertexSource[] = R"(
attribute vec2 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform vec2 u_window;
varying vec4 v_color;
varying vec2 v_texCoord;
void main() {
	gl_Position = vec4(a_position / u_window * 2.0 - 1.0, 0.0, 1.0);
	v_color = vec4(a_color.rgb * a_color.a, a_color.a);
	v_texCoord = a_texCoord;
})";

// Fragment shaders have no default precision for floats in GLES 2, so this goes before each
// source, a caller's too.
static const char kFragmentStart[] = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
)";

static const struct {
	const char *name, *source;
} kPrograms[] = {
	{"ShaderPositionTextureColor", R"(
varying vec4 v_color;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
void main() { gl_FragColor = v_color * texture2D(u_texture, v_texCoord); })"},
	{"ShaderPositionTextureGray", R"(
varying vec4 v_color;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
void main() {
	vec4 color = v_color * texture2D(u_texture, v_texCoord);
	gl_FragColor = vec4(vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), color.a);
})"},
	// Leaves no trace where nothing is seen: the shape of a stencil. Some GPUs filter more finely than in the 255 steps of a pixel.
	{"Shape", R"(
varying vec4 v_color;
varying vec2 v_texCoord;
uniform sampler2D u_texture;
void main() {
	if (v_color.a * texture2D(u_texture, v_texCoord).a < 0.5 / 255.0) discard;
	gl_FragColor = vec4(1.0);
})"},
};

ShaderProgram* ShaderProgram::find(std::string_view name) {
	// Entries are filled on first request and the array stays for good, so pointers given out
	// remain valid. Building waits for use(), which lets this work without a context.
	static auto* programs = new RefPtr<ShaderProgram>[std::size(kPrograms)];
	for (size_t i = 0; i < std::size(kPrograms); ++i) {
		if (name != kPrograms[i].name) continue;
		if (!programs[i]) {
			programs[i] = RefPtr<ShaderProgram>::adopt(new ShaderProgram);
			programs[i]->m_source = kPrograms[i].source;
		}
		return programs[i];
	}
	return nullptr;
}

ShaderProgram* ShaderProgram::create(const std::string& fragmentSource) {
	auto program = new ShaderProgram;
	program->m_source = fragmentSource;
	releaseAtFrameEnd(program);
	// Without a context the source can't be tried yet, and use() builds it later. With one, a
	// source that fails gives null.
	return !renderer().context() || program->build() ? program : nullptr;
}

ShaderProgram::~ShaderProgram() {
	// In another context the same name may belong to a different program.
	if (m_glName && m_context == renderer().context()) glDeleteProgram(m_glName);
}

void ShaderProgram::setFloat(const std::string& uniform, float value) {
	m_window = {}; // so that the next use sets them all
	for (auto& [name, current] : m_floats)
		if (name == uniform) {
			current = value;
			return;
		}
	m_floats.emplace_back(uniform, value);
}

// Errors aren't asked for here: they make the link fail, which build() checks.
static unsigned compile(unsigned kind, std::initializer_list<const char*> sources) {
	unsigned shader = glCreateShader(kind);
	glShaderSource(shader, int(sources.size()), sources.begin(), nullptr);
	glCompileShader(shader);
	return shader;
}

bool ShaderProgram::build() {
	// Set before anything can fail, so that use() tries a broken source once per context and not
	// for every batch.
	m_context = renderer().context();
	m_window = {};
	m_glName = glCreateProgram();
	unsigned shaders[] = {compile(GL_VERTEX_SHADER, {kVertexSource}), compile(GL_FRAGMENT_SHADER, {kFragmentStart, m_source.c_str()})};
	for (unsigned shader : shaders) glAttachShader(m_glName, shader);
	// Takes effect only at linking, so it has to come before.
	glBindAttribLocation(m_glName, 0, "a_position");
	glBindAttribLocation(m_glName, 1, "a_color");
	glBindAttribLocation(m_glName, 2, "a_texCoord");
	glLinkProgram(m_glName);
	int linked = 0;
	glGetProgramiv(m_glName, GL_LINK_STATUS, &linked);
	if (!linked) {
		char log[1000] = "";
		glGetShaderInfoLog(shaders[1], sizeof(log), nullptr, log);
		LogError("a shader doesn't compile: %s", log);
		glDeleteProgram(m_glName);
		m_glName = 0;
	}
	for (unsigned shader : shaders) glDeleteShader(shader);
	return linked;
}

bool ShaderProgram::use(Size window) {
	if (m_context != renderer().context()) build();
	if (!m_glName) return false;
	glUseProgram(m_glName);
	// GL keeps uniforms with their program, so the same window needs nothing sent.
	if (m_window == window) return true;
	m_window = window;
	glUniform2f(glGetUniformLocation(m_glName, "u_window"), window.width, window.height);
	for (const auto& [name, value] : m_floats) glUniform1f(glGetUniformLocation(m_glName, name.c_str()), value);
	return true;
}

unsigned takeGlError() { return renderer().context() ? glGetError() : 0; }

}
