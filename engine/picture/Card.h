// What the graphics card runs and holds for the others here.
#pragma once

#include <epoxy/gl.h>

#include <functional>
#include <span>

#include "engine/core/Maths.h"

namespace engine::card {

// Grows when the card has forgotten everything, because the window has been opened anew. 0: there is no card.
unsigned Age();

// A vertex and a fragment shader. Attributes have their places in the source; uniforms are found by name.
class Program {
 public:
  // `options` are words that the source asks for with #ifdef.
  Program(std::string_view options, std::string_view vertex, std::string_view fragment);
  Program(const Program&) = delete;
  void Use() const { glUseProgram(id_); }
  void Set(const char* name, int value) const { glUniform1i(Find(name), value); }
  void Set(const char* name, float value) const { glUniform1f(Find(name), value); }
  void Set(const char* name, const Vec2& value) const { glUniform2f(Find(name), value.x, value.y); }
  void Set(const char* name, const Vec3& value) const { glUniform3f(Find(name), value.x, value.y, value.z); }
  void Set(const char* name, const Vec4& value) const { glUniform4f(Find(name), value.x, value.y, value.z, value.w); }
  void Set(const char* name, const Mat4& value) const { glUniformMatrix4fv(Find(name), 1, false, &value[0][0]); }
  void Set(const char* name, std::span<const Vec4> values) const {
    glUniform4fv(Find(name), static_cast<GLsizei>(values.size()), &values[0].x);
  }

 private:
  GLint Find(const char* name) const;
  GLuint id_;
  mutable std::vector<std::pair<const char*, GLint>> places_;
};

// What the card holds may end on any thread and at any time: it hears of it in the next frame.
void Later(unsigned age, std::function<void()> drop);
void DropEnded();

// A texture of its own.
class OwnTexture {
 public:
  OwnTexture();
  OwnTexture(const OwnTexture&) = delete;
  ~OwnTexture();
  const GLuint id;

 private:
  const unsigned age_;
};

// A texture to draw into, with a depth buffer if wished.
class Target {
 public:
  Target(int width, int height, bool depth, int samples = 0);
  Target(const Target&) = delete;
  ~Target();
  void Use() const;                 // with its whole area
  void CopyTo(GLuint frame) const;  // of the same size, where it has more samples
  GLuint frame() const { return frame_; }
  GLuint texture() const { return texture_; }

  const int width, height, samples;

 private:
  GLuint frame_ = 0, texture_ = 0, colour_ = 0, depth_ = 0;
  const unsigned age_ = Age();
};

}  // namespace engine::card
