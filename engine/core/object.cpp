#include "engine/core/object.h"

#include <charconv>

#include "engine/core/SceneObject.h"

namespace engine {

void ThrowMissing(std::string_view what) { throw std::logic_error("missing " + std::string(what)); }

bool EnterClass(const char* name, const Type& (*type)()) {
  const bool entered = Classes().emplace(name, type).second;
  if (!entered) LogError("two classes are called " + std::string(name));
  return entered;
}

double Argument::Number() const {
  if (auto* number = std::get_if<double>(&value_)) return *number;
  auto* text = std::get_if<std::string>(&value_);
  if (!text) return 0;
  double number = 0;
  const auto end = text->data() + text->size();
  return std::from_chars(text->data(), end, number).ptr == end ? number : 0;
}

std::vector<Object*> Argument::Objects() const {
  auto* given = std::get_if<Ref<Object>>(&value_);
  if (!given || !*given) return {};
  std::vector<Object*> objects{given->get()};
  auto* component = dynamic_cast<Component*>(given->get());
  Ref<SceneObject> object = component ? &component->object() : dynamic_cast<SceneObject*>(given->get());
  for (; object; object = object->parent()) {
    objects.push_back(object.get());
    for (auto& other : object->components()) objects.push_back(other.get());
  }
  return objects;
}

// The last one of a name is the derived class's.
const Type::Field* Type::FindField(std::string_view name) const {
  auto found = std::find_if(fields.rbegin(), fields.rend(), [&](const Field& f) { return f.name == name; });
  return found == fields.rend() ? nullptr : &*found;
}
const Type::Operation* Type::FindOperation(std::string_view name) const {
  auto found = std::find_if(operations.rbegin(), operations.rend(), [&](const Operation& o) { return o.name == name; });
  return found == operations.rend() ? nullptr : &*found;
}

}  // namespace engine
