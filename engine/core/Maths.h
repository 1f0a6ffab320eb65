// Vectors, rotations and colours, as GLM has them. x is right, y up, z forward: use the left-handed view and
// projection.
#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;
using Colour = glm::vec4;  // red, green, blue, alpha from 0 to 1; values above 1 are legal and clamp when drawn

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;  // from the lower left corner
  bool operator==(const Rect&) const = default;
  bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
};

}  // namespace engine
