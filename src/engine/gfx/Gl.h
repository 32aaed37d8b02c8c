/*
 * Declares a table of GL function pointers that are found while the program runs. Gl::Find fills
 * it from a window, and the backend shares one copy with its textures. When the backend ends it
 * empties that copy, which tells surviving textures that their context is gone.
 */
#pragma once
#define SDL_USE_BUILTIN_OPENGL_DEFINITIONS
#include <SDL_opengles2.h>

class Window;

/// The functions of GL ES 2 that we use. They are looked up, so the game also starts where there is no GL.
struct Gl {
    // decltype does not evaluate its operand, so the header's declaration supplies the exact type
    // and calling convention without linking to the GL function itself. The members have no
    // initial values, so create a Gl with {} to start from null.
    decltype(&glActiveTexture) ActiveTexture;
    decltype(&glAttachShader) AttachShader;
    decltype(&glBindAttribLocation) BindAttribLocation;
    decltype(&glBindBuffer) BindBuffer;
    decltype(&glBindFramebuffer) BindFramebuffer;
    decltype(&glBindTexture) BindTexture;
    decltype(&glBlendFunc) BlendFunc;
    decltype(&glBufferData) BufferData;
    decltype(&glClear) Clear;
    decltype(&glClearColor) ClearColor;
    decltype(&glCompileShader) CompileShader;
    decltype(&glCreateProgram) CreateProgram;
    decltype(&glCreateShader) CreateShader;
    decltype(&glDeleteFramebuffers) DeleteFramebuffers;
    decltype(&glDeleteShader) DeleteShader;
    // GlTexture also tests this pointer: null means that the context has gone and there is nothing
    // to delete.
    decltype(&glDeleteTextures) DeleteTextures;
    decltype(&glDrawElements) DrawElements;
    decltype(&glEnable) Enable;
    decltype(&glEnableVertexAttribArray) EnableVertexAttribArray;
    decltype(&glFramebufferTexture2D) FramebufferTexture2D;
    decltype(&glGenBuffers) GenBuffers;
    decltype(&glGenFramebuffers) GenFramebuffers;
    decltype(&glGenTextures) GenTextures;
    decltype(&glGetProgramiv) GetProgramiv;
    decltype(&glGetUniformLocation) GetUniformLocation;
    decltype(&glLinkProgram) LinkProgram;
    decltype(&glReadPixels) ReadPixels;
    decltype(&glScissor) Scissor;
    decltype(&glShaderSource) ShaderSource;
    decltype(&glTexImage2D) TexImage2D;
    decltype(&glTexParameteri) TexParameteri;
    decltype(&glUniform1i) Uniform1i;
    decltype(&glUniform2f) Uniform2f;
    decltype(&glUniform3f) Uniform3f;
    decltype(&glUseProgram) UseProgram;
    decltype(&glVertexAttribPointer) VertexAttribPointer;
    decltype(&glViewport) Viewport;

    /// Looks up the functions. Returns false if one is missing.
    bool Find(const Window& window);
};
