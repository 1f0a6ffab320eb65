/*
 * Maps window pixels to the UI's world and back: at 1280 x 720, pixel (640, 720) becomes (0, 1).
 */
#include "engine/ui/UIRoot.h"

#include "engine/world/Camera.h"

namespace engine {

REGISTER(UIRoot)

static Vec2& size = Camera::screen;
static unsigned changes = 1;

float UIRoot::width() { return kHeight * size.x / size.y; }
Vec2 UIRoot::pixels() { return size; }
void UIRoot::SetPixels(Vec2 pixels) {
  // Both sizes stay at 1 or more, since the conversions divide by the height.
  pixels = glm::max(pixels, Vec2(1));
  if (size == pixels) return;
  size = pixels;
  ++changes;
}
unsigned UIRoot::resizes() { return changes; }

Vec2 UIRoot::ToWorld(Vec2 pixels) { return (pixels - size / 2.0f) * (kHeight / size.y * kScale); }
Vec2 UIRoot::ToPixels(Vec2 world) { return world / (kHeight / size.y * kScale) + size / 2.0f; }

void UIRoot::Awake() { object().SetLocalScale(Vec3(kScale)); }

}  // namespace engine
