/*
 * Fills the function table of Gl by asking the window for each entry by name. The window's GL must
 * be usable before Find is called, and the table may be used only if it returns true.
 */
#include "engine/gfx/Gl.h"

#include <type_traits>

#include "engine/app/Window.h"

bool Gl::Find(const Window& window) {
    bool all = true;
    auto find = [&](auto& function, const char* name) {
        // A parameter declared auto& makes decltype a reference; decay strips it and leaves the
        // pointer type that the cast needs.
        function = reinterpret_cast<std::decay_t<decltype(function)>>(window.GlFunction(name));
        // The search goes on after a missing function, so the others are still filled in.
        all &= function != nullptr;
    };
    // Each name must match its member by hand: the lookup takes any function type, so the compiler
    // does not notice a wrong pair.
    find(ActiveTexture, "glActiveTexture");
    find(AttachShader, "glAttachShader");
    find(BindAttribLocation, "glBindAttribLocation");
    find(BindBuffer, "glBindBuffer");
    find(BindFramebuffer, "glBindFramebuffer");
    find(BindTexture, "glBindTexture");
    find(BlendFunc, "glBlendFunc");
    find(BufferData, "glBufferData");
    find(Clear, "glClear");
    find(ClearColor, "glClearColor");
    find(CompileShader, "glCompileShader");
    find(CreateProgram, "glCreateProgram");
    find(CreateShader, "glCreateShader");
    find(DeleteFramebuffers, "glDeleteFramebuffers");
    find(DeleteShader, "glDeleteShader");
    find(DeleteTextures, "glDeleteTextures");
    find(DrawElements, "glDrawElements");
    find(Enable, "glEnable");
    find(EnableVertexAttribArray, "glEnableVertexAttribArray");
    find(FramebufferTexture2D, "glFramebufferTexture2D");
    find(GenBuffers, "glGenBuffers");
    find(GenFramebuffers, "glGenFramebuffers");
    find(GenTextures, "glGenTextures");
    find(GetProgramiv, "glGetProgramiv");
    find(GetUniformLocation, "glGetUniformLocation");
    find(LinkProgram, "glLinkProgram");
    find(ReadPixels, "glReadPixels");
    find(Scissor, "glScissor");
    find(ShaderSource, "glShaderSource");
    find(TexImage2D, "glTexImage2D");
    find(TexParameteri, "glTexParameteri");
    find(Uniform1i, "glUniform1i");
    find(Uniform2f, "glUniform2f");
    find(Uniform3f, "glUniform3f");
    find(UseProgram, "glUseProgram");
    find(VertexAttribPointer, "glVertexAttribPointer");
    find(Viewport, "glViewport");
    return all;
}
