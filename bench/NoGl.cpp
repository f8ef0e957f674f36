// A GL that does nothing: without a context the system's library ignores every call. Only these have to answer.
#include <GLES2/gl2.h>

void glGetProgramiv(GLuint, GLenum, GLint* value) { *value = GL_TRUE; }
GLuint glCreateProgram() { return 1; }
GLenum glCheckFramebufferStatus(GLenum) { return GL_FRAMEBUFFER_COMPLETE; }
