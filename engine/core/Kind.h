// How values of one C++ type are read, written and copied, and what the scene loader can make of them.
#pragma once

#include <array>
#include <cstring>
#include <optional>

#include "engine/core/object.h"
#include "engine/core/rows.h"

namespace engine {

class SceneObject;
namespace Json {
class Reader;
class Writer;
}  // namespace Json

template <class T> class Template;

// "UILabel" for engine::UILabel, also where that is only declared.
template <class T> constexpr std::string_view ClassName() {
  std::string_view name = __PRETTY_FUNCTION__;
  name = name.substr(name.find("T = ") + 4);
  name = name.substr(0, name.find_first_of(";]"));
  return name.substr(name.rfind(':') + 1);
}

struct Kind {
  enum class Shape {
    kValue,      // a number, a text, a colour, a map: whole
    kRecord,     // a class with members of its own
    kReference,  // Ref<T>
    kTemplate,   // Template<T>: something to copy
    kList,       // an array or a vector: element by element
  };
  Shape shape = Shape::kValue;
  std::string_view class_name;  // of a record, or of what a reference or template holds
  void (*copy)(void* to, const void* from) = nullptr;
  void (*read)(Json::Reader& in, void* value) = nullptr;
  void (*write)(Json::Writer& out, const void* value) = nullptr;

  const Type& (*type)() = nullptr;  // of a record
  AnyRef& (*reference)(void* value) = nullptr;
  const Kind& (*element)() = nullptr;
  std::size_t (*size)(const void* list) = nullptr;
  void* (*at)(void* list, std::size_t i) = nullptr;
  void (*resize)(void* list, std::size_t size) = nullptr;  // none: the size is fixed
};

template <class T> constexpr bool kIsRecord = requires {
  typename T::Self;
  T::kName;
};

// The shape of a type; reading and writing are added beside the formats.
template <class T> struct Shaped {
  static Kind Make() {
    Kind kind{.class_name = ClassName<T>(),
              .copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); }};
    if constexpr (kIsRecord<T>) {
      kind.shape = Kind::Shape::kRecord;
      kind.type = []() -> const Type& { return Type::Of<T>(); };
    }
    return kind;
  }
};
template <class T> struct Shaped<Ref<T>> {
  static Kind Make() {
    Kind kind{Kind::Shape::kReference, ClassName<T>()};
    kind.copy = [](void* to, const void* from) { *static_cast<Ref<T>*>(to) = *static_cast<const Ref<T>*>(from); };
    kind.reference = [](void* value) -> AnyRef& { return *static_cast<Ref<T>*>(value); };
    return kind;
  }
};
template <class T> struct Shaped<Template<T>> {
  static Kind Make() {
    Kind kind{Kind::Shape::kTemplate, ClassName<T>()};
    kind.copy = [](void* to, const void* from) {
      *static_cast<Template<T>*>(to) = *static_cast<const Template<T>*>(from);
    };
    return kind;
  }
};
template <class List> struct ShapedList {
  using Element = typename List::value_type;
  static Kind Make() {
    Kind kind{Kind::Shape::kList, ClassName<Element>()};
    kind.copy = [](void* to, const void* from) { *static_cast<List*>(to) = *static_cast<const List*>(from); };
    kind.element = []() -> const Kind& { return KindOf<Element>(); };
    kind.size = [](const void* list) { return static_cast<const List*>(list)->size(); };
    kind.at = [](void* list, std::size_t i) -> void* { return &static_cast<List*>(list)->at(i); };
    return kind;
  }
};
template <class T, std::size_t n> struct Shaped<std::array<T, n>> : ShapedList<std::array<T, n>> {};
template <class T>
requires(!std::is_same_v<T, bool>) struct Shaped<std::vector<T>> {
  static Kind Make() {
    Kind kind = ShapedList<std::vector<T>>::Make();
    kind.resize = [](void* list, std::size_t size) { static_cast<std::vector<T>*>(list)->resize(size); };
    return kind;
  }
};

template <class T> const Kind& KindOf() {
  static const Kind kind = Shaped<T>::Make();
  return kind;
}

}  // namespace engine
