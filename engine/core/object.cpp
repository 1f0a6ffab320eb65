#include "engine/core/object.h"

namespace engine {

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
