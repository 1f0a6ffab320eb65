/*
 * Blurs a part of a picture into a small texture in two passes, first sideways into half_, then
 * upright into the result, which costs far fewer reads than one pass over a square. The first pass
 * reads a layer of the sheet or the picture's own texture, the second reads half_. Both programs
 * and half_ stay for the next call, while each result is new. A GL context has to be current;
 * afterwards blending, depth test and culling are off and the result is still bound for drawing.
 */
#include "engine/picture/Blur.h"

namespace engine {

namespace {

// One triangle that covers everything.
constexpr auto kVertex = R"(
uniform vec2 low, high;
out vec2 at;
void main() {
  vec2 share = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
  at = mix(low, high, share);
  gl_Position = vec4(share * 2.0 - 1.0, 0, 1);
})";

// The weights fall off as a bell curve with radius as its spread: a radius of 2 reads 5 pixels to
// each side, 11 in all. Dividing by their sum keeps the brightness.
constexpr auto kFragment = R"(
uniform sampler2DArray sheet;
uniform sampler2D own;
uniform float layer, level, radius;
uniform vec2 way;  // one pixel of the copy
in vec2 at;
out vec4 result;
void main() {
  vec4 sum = vec4(0);
  float weights = 0.0;
  int reach = int(ceil(radius * 2.5));
  for (int i = -reach; i <= reach; ++i) {
    float weight = exp(-0.5 * float(i * i) / (radius * radius));
    vec2 there = at + way * float(i);
#ifdef SHEET
    sum += textureLod(sheet, vec3(there, layer), level) * weight;
#else
    sum += textureLod(own, there, level) * weight;
#endif
    weights += weight;
  }
  result = sum / weights;
})";

}  // namespace

std::shared_ptr<card::Target> Blur::Make(const Textures::Place& picture, GLuint sheet, Vec2 low, Vec2 high,
                                         glm::ivec2 size, float radius) {
  const auto result = std::make_shared<card::Target>(size.x, size.y, false);
  if (!half_ || half_->width != size.x || half_->height != size.y) {
    half_ = std::make_shared<card::Target>(size.x, size.y, false);
  }
  GLuint arrays = 0;
  glGenVertexArrays(1, &arrays);
  glBindVertexArray(arrays);
  glDisable(GL_BLEND);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  const auto pass = [&](const card::Target& to, GLuint own, Vec2 from, Vec2 until, Vec2 way, float level) {
    auto& program = own ? from_own_ : from_sheet_;
    if (!program) program = std::make_unique<card::Program>(own ? "" : "SHEET", kVertex, kFragment);
    to.Use();
    program->Use();
    // Samplers of different kinds may not share a texture unit, so own moves to 1 and sheet keeps
    // the default 0.
    program->Set("own", 1);
    program->Set("low", from);
    program->Set("high", until);
    program->Set("way", way);
    program->Set("layer", static_cast<float>(picture.layer));
    program->Set("level", level);
    program->Set("radius", radius);
    glActiveTexture(own ? GL_TEXTURE1 : GL_TEXTURE0);
    glBindTexture(own ? GL_TEXTURE_2D : GL_TEXTURE_2D_ARRAY, own ? own : sheet);
    glActiveTexture(GL_TEXTURE0);
    glDrawArrays(GL_TRIANGLES, 0, 3);
  };
  const Vec2 step = (high - low) / Vec2(size);
  // Picture pixels for each pixel of the copy. 5 gives level 2, as log2 is 2.32; below 1 it stays
  // at level 0. Without smaller levels the samples would skip pixels and flicker.
  const float shrunk = std::abs(step.x / (picture.pixel.x * picture.step));
  pass(*half_, picture.own, low, high, {step.x, 0}, std::floor(std::log2(std::max(1.0f, shrunk))));
  pass(*result, half_->texture(), {0, 0}, {1, 1}, {0, 1.0f / static_cast<float>(size.y)}, 0);
  glDeleteVertexArrays(1, &arrays);
  return result;
}

}  // namespace engine
