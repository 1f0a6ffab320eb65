/*
 * Finds widgets in the live scene by a path of names. Find cuts off the number, walks all roots
 * for active objects whose own name and parents fit the path, and picks one in reading order. Show
 * returns the middle of a target and scrolls its list if that lies out of view.
 */
#include "game/tutorial/TeachingTarget.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIScrollView.h"

namespace TeachingTarget {

namespace {

bool Fits(std::string_view name, std::string_view pattern) {
  const auto star = pattern.find('*');
  if (star == pattern.npos) return name == pattern;
  if (!name.starts_with(pattern.substr(0, star))) return false;
  name.remove_prefix(star);
  pattern.remove_prefix(star + 1);
  // Tries the rest of the pattern at each later place. The end of the name counts too: in "Cell*"
  // the rest is empty and fits only there.
  for (std::size_t skipped = 0; skipped <= name.size(); ++skipped) {
    if (Fits(name.substr(skipped), pattern)) return true;
  }
  return false;
}

// Widgets of one line stand at nearly the same height.
bool IsReadBefore(const SceneObject* a, const SceneObject* b) {
  constexpr float kLine = 20 / 360.0f;
  const Vec3 first = Middle(*a), second = Middle(*b);
  // With heights of 0.50 and 0.47 the difference is below 0.056, so the left one comes first; with
  // 0.50 and 0.40 the higher one does.
  return std::abs(first.y - second.y) > kLine ? first.y > second.y : first.x < second.x;
}

}  // namespace

Vec3 Middle(const SceneObject& target) {
  const auto widget = target.GetComponent<UIWidget>();
  const Rect rect = widget ? widget->rect() : Rect{0, 0, 0, 0};
  return target.ToWorld({rect.x + rect.width / 2, rect.y + rect.height / 2, 0});
}

Ref<SceneObject> Find(const std::string& where) {
  const auto hash = where.find('#');
  const std::size_t number = hash == where.npos ? 1 : std::max(ToInt(where.substr(hash + 1)), 1);
  const auto path = Split(where.substr(0, hash), "/");
  const auto leads_to = [&](Ref<SceneObject> object) {
    // Goes from the object upwards, so a path may start at any depth of the scene.
    for (auto name = path.rbegin(); name != path.rend(); ++name, object = object->parent()) {
      if (!object || !Fits(object->name, *name)) return false;
    }
    return true;
  };
  std::vector<SceneObject*> found;
  const auto look = [&](SceneObject& object) {
    if (object.active() && leads_to(&object)) found.push_back(&object);
  };
  for (const auto& root : SceneObject::Roots()) root->Walk(look);
  if (found.size() < number) return nullptr;
  std::ranges::nth_element(found, found.begin() + number - 1, IsReadBefore);
  return found[number - 1];
}

Vec3 Show(SceneObject& target) {
  const Vec3 middle = Middle(target);
  // The search starts at the parent, so a target that is itself a list is not scrolled within
  // itself.
  const auto list = target.parent() ? target.parent()->GetComponentInParents<UIScrollView>() : nullptr;
  if (!list || !list->panel()) return middle;
  const Rect seen = list->panel()->view();
  const Vec3 place = list->object().ToLocal(middle);
  const bool inside =
      place.x >= seen.x && place.x <= seen.x + seen.width && place.y >= seen.y && place.y <= seen.y + seen.height;
  if (!inside && !list->isSpringing()) list->CentreOn(&target);
  // Measured before any scrolling, so the caller has to ask again while the list moves.
  return middle;
}

}  // namespace TeachingTarget
