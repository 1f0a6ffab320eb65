/*
 * Turns points from the world to screen pixels and back and builds the matrices for drawing, with
 * SeenAt as the common measure of how much is seen at a distance. Cameras list themselves while
 * they are on, and All and Main pick from that list. The screen's size is the target's if there is
 * one.
 */
#include "engine/world/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

REGISTER(Camera)

namespace {
// Never destroyed: at the end of the program nothing may run any more.
auto& cameras = *new std::vector<Ref<Camera>>;

Vec2 ScreenOf(const Camera& camera) {
  if (!camera.target) return Camera::screen;
  return {std::max(camera.target->width, 1), std::max(camera.target->height, 1)};
}
}  // namespace

void Camera::OnEnable() { cameras.push_back(this); }
void Camera::OnDisable() { std::erase(cameras, Ref<Camera>(this)); }

std::vector<Ref<Camera>> Camera::All() {
  auto all = cameras;
  std::erase(all, nullptr);
  // Stable, so cameras of equal depth keep the order in which they were switched on.
  std::ranges::stable_sort(all, {}, [](auto& camera) { return camera->depth; });
  return all;
}

Ref<Camera> Camera::Main() {
  const auto all = All();
  const auto main = std::ranges::find_if(all, [](auto& camera) { return !camera->orthographic && !camera->target; });
  return main == all.end() ? nullptr : *main;
}

Rect Camera::pixels() const {
  const Vec2 screen = ScreenOf(*this);
  return {area.x * screen.x, area.y * screen.y, area.width * screen.x, area.height * screen.y};
}
void Camera::SetPixels(const Rect& pixels) {
  const Vec2 screen = ScreenOf(*this);
  area = {pixels.x / screen.x, pixels.y / screen.y, pixels.width / screen.x, pixels.height / screen.y};
}

Vec2 Camera::SeenAt(float distance) const {
  const Rect rect = pixels();
  // 60 degrees at a distance of 10 give 10 * tan(30°) = 5.77 upwards, and on 1280 by 720 pixels
  // 10.26 to the side.
  const float height = orthographic ? size : distance * std::tan(glm::radians(fieldOfView) / 2);
  return {height * rect.width / std::max(rect.height, 1.0f), height};
}

Mat4 Camera::view() const {
  // The conjugate of a unit rotation is its inverse, so this takes off the place first and then
  // the turn.
  return glm::translate(glm::mat4_cast(glm::conjugate(object().rotation())), -object().position());
}

Mat4 Camera::projection() const {
  const Vec2 seen = SeenAt(near);
  if (orthographic) return glm::orthoLH_NO(-seen.x, seen.x, -seen.y, seen.y, near, far);
  return glm::frustumLH_NO(-seen.x, seen.x, -seen.y, seen.y, near, far);
}

Vec3 Camera::ToScreen(const Vec3& world) const {
  const Vec3 local = glm::conjugate(object().rotation()) * (world - object().position());
  // Keeps a point in the camera's own plane from dividing by zero. Behind the camera z is below 0,
  // and in perspective the point comes out mirrored.
  const Vec2 seen = SeenAt(local.z == 0 ? 1e-6f : local.z);
  const Rect rect = pixels();
  return {rect.x + (local.x / seen.x + 1) / 2 * rect.width, rect.y + (local.y / seen.y + 1) / 2 * rect.height, local.z};
}

Vec3 Camera::ToWorld(const Vec3& screen) const {
  const Vec2 seen = SeenAt(screen.z);
  const Rect rect = pixels();
  const Vec3 local(((screen.x - rect.x) / rect.width * 2 - 1) * seen.x,
                   ((screen.y - rect.y) / rect.height * 2 - 1) * seen.y, screen.z);
  return object().position() + object().rotation() * local;
}

Ray Camera::RayThrough(Vec2 screen) const {
  const Vec3 origin = ToWorld({screen, near});
  // In perspective the direction runs to the same pixel one unit deeper; orthographic rays are all
  // parallel.
  return {origin, orthographic ? object().forward() : glm::normalize(ToWorld({screen, near + 1}) - origin)};
}

}  // namespace engine
