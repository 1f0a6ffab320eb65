/*
 * Wraps shader programs, textures and framebuffers, and ties what they hold to the GL context they
 * were made in. Age counts up when another context is current, and objects remember the count, as
 * their numbers mean nothing in a later context. Later collects deletions from any thread and
 * DropEnded runs them, so that one belongs on the thread with the context. Target deletes at once
 * and has to end there too. OwnTexture takes the count as it stands, so Age has to run first in a
 * new context.
 */
#include "engine/picture/Card.h"

#include <SDL2/SDL.h>

#include <mutex>

#include "engine/core/Log.h"

namespace engine::card {

namespace {
// Later compares ages and adds to the list under this one lock, so no outdated deletion slips in
// after Age has cleared the list.
std::mutex lock;
unsigned age = 0;
auto& ended = *new std::vector<std::function<void()>>;

GLuint Compile(GLenum kind, std::string_view options, std::string_view source) {
  std::string text = "#version 300 es\nprecision highp float;\nprecision highp int;\nprecision highp sampler2DArray;\n";
  // One #define for each word: "LIT FOG " gives two, and the blank at its end adds none. They
  // follow #version, which has to come first.
  for (std::size_t at = 0; at < options.size();) {
    const auto end = std::min(options.find(' ', at), options.size());
    text.append("#define ").append(options.substr(at, end - at)).append("\n");
    at = end + 1;
  }
  text.append(source);
  const char* start = text.c_str();
  const GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  GLint good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (!good) {
    char message[2000] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    LogError(std::string("A shader does not compile: ") + message);
  }
  return shader;
}
}  // namespace

// Without a context the count stays as it is, so objects remain valid when the same context is
// current again.
unsigned Age() {
  static SDL_GLContext last = nullptr;
  const SDL_GLContext now = SDL_GL_GetCurrentContext();
  if (!now) return 0;
  if (now != last) {
    const std::lock_guard guard(lock);
    last = now;
    ++age;
    // Dropped without being called: the old numbers may already belong to new objects.
    ended.clear();
  }
  return age;
}

Program::Program(std::string_view options, std::string_view vertex, std::string_view fragment)
    : id_(glCreateProgram()) {
  const GLuint shaders[] = {Compile(GL_VERTEX_SHADER, options, vertex), Compile(GL_FRAGMENT_SHADER, options, fragment)};
  for (const GLuint shader : shaders) glAttachShader(id_, shader);
  glLinkProgram(id_);
  // This only marks them; they live on while the program has them attached.
  for (const GLuint shader : shaders) glDeleteShader(shader);
  GLint good = 0;
  glGetProgramiv(id_, GL_LINK_STATUS, &good);
  if (!good) LogError("A shader does not link.");
}

// Compares addresses, not letters, so a name has to outlive the program, as literals do. A uniform
// that the program lacks is kept as -1, which glUniform ignores.
GLint Program::Find(const char* name) const {
  for (const auto& [known, place] : places_) {
    if (known == name) return place;
  }
  return places_.emplace_back(name, glGetUniformLocation(id_, name)).second;
}

OwnTexture::OwnTexture()
    : id([] {
        GLuint made = 0;
        glGenTextures(1, &made);
        return made;
      }()),
      age_(age) {}
OwnTexture::~OwnTexture() {
  Later(age_, [id = id] { glDeleteTextures(1, &id); });
}

void Later(unsigned made, std::function<void()> drop) {
  const std::lock_guard guard(lock);
  if (made == age) ended.push_back(std::move(drop));
}

void DropEnded() {
  std::vector<std::function<void()>> all;
  {
    const std::lock_guard guard(lock);
    // Swapped out first, so the calls run without the lock and may themselves call Later.
    all.swap(ended);
  }
  for (auto& drop : all) drop();
}

Target::Target(int width, int height, bool depth, int samples) : width(width), height(height), samples(samples) {
  glGenFramebuffers(1, &frame_);
  glBindFramebuffer(GL_FRAMEBUFFER, frame_);
  // With samples there is no texture to read from; the picture has to go through CopyTo.
  if (samples) {
    glGenRenderbuffers(1, &colour_);
    glBindRenderbuffer(GL_RENDERBUFFER, colour_);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_RGBA8, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colour_);
  } else {
    glGenTextures(1, &texture_);
    glBindTexture(GL_TEXTURE_2D, texture_);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) {
      glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    }
    for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) {
      glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
    }
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture_, 0);
  }
  if (!depth) return;
  glGenRenderbuffers(1, &depth_);
  glBindRenderbuffer(GL_RENDERBUFFER, depth_);
  // With 0 samples this is the same as plain storage.
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, GL_DEPTH_COMPONENT24, width, height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth_);
}

Target::~Target() {
  if (age_ != age) return;
  glDeleteFramebuffers(1, &frame_);
  glDeleteTextures(1, &texture_);
  glDeleteRenderbuffers(1, &colour_);
  glDeleteRenderbuffers(1, &depth_);
}

void Target::Use() const {
  glBindFramebuffer(GL_FRAMEBUFFER, frame_);
  glViewport(0, 0, width, height);
}

void Target::CopyTo(GLuint frame) const {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, frame_);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, frame);
  glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace engine::card
