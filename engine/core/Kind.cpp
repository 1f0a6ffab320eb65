/*
 * Copies records and lists through the kinds of their members or elements, so that nested ones are
 * followed down to single values.
 */
#include "engine/core/Kind.h"

namespace engine {

void Kind::CopyRecord(const Kind& kind, void* to, const void* from) {
  for (auto& field : kind.type().fields) {
    field.kind->Copy(static_cast<char*>(to) + field.offset, static_cast<const char*>(from) + field.offset);
  }
}

void Kind::CopyList(const Kind& kind, void* to, const void* from) {
  const std::size_t size = kind.size(from);
  // A fixed array has no resize; both sides have its length anyway.
  if (kind.resize) kind.resize(to, size);
  for (std::size_t i = 0; i < size; ++i) kind.element().Copy(kind.at(to, i), kind.at(const_cast<void*>(from), i));
}

}  // namespace engine
