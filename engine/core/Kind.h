// How values of one C++ type are read, written and copied, and what the scene loader can make of them.
#pragma once

#include <array>
#include <limits>
#include <optional>

#include "engine/core/Maths.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/object.h"
#include "engine/core/rows.h"

namespace engine {

class SceneObject;

// What kinds read and write themselves with. A class of another form has functions Read and Write like these beside it.
namespace Json {
class Reader;
class Writer;

void Read(Reader& in, bool& value);
void Read(Reader& in, float& value);
void Read(Reader& in, double& value);
void Read(Reader& in, std::string& value);  // null is no text: the empty one
void Read(Reader& in, std::optional<std::string>& value);
void Read(Reader& in, std::vector<bool>& value);
void Read(Reader& in, Vec2& value);
void Read(Reader& in, Vec3& value);
void Read(Reader& in, Vec4& value);  // also "#RRGGBB" and "#RRGGBBAA"
void Read(Reader& in, Quat& value);  // [x, y, z, w]
long ReadWhole(Reader& in, long lowest, long highest);
bool ReadNull(Reader& in);                                      // whether it is null
[[noreturn]] void Refuse(Reader& in, std::string_view wanted);  // "a whole number": an error that names the place
void ReadRecord(Reader& in, const Type& type, void* record);
void ReadList(Reader& in, const Kind& kind, void* list);
void ReadMap(Reader& in, const Kind& element, void* map, void* (*insert)(void* map, std::string_view key));
long WholeNumber(std::string_view text, long lowest, long highest);

void Write(Writer& out, const bool& value);
void Write(Writer& out, const float& value);
void Write(Writer& out, const double& value);
void Write(Writer& out, const std::string& value);
void Write(Writer& out, const std::optional<std::string>& value);
void Write(Writer& out, const std::vector<bool>& value);
void Write(Writer& out, const Vec2& value);
void Write(Writer& out, const Vec3& value);
void Write(Writer& out, const Vec4& value);
void Write(Writer& out, const Quat& value);
void WriteWhole(Writer& out, long value);
void WriteNull(Writer& out);
void WriteRecord(Writer& out, const Type& type, const void* record);
void WriteList(Writer& out, const Kind& kind, const void* list);
void WriteKey(Writer& out, std::string_view key);
void WriteKey(Writer& out, long key);
void WriteBrace(Writer& out, char brace);
}  // namespace Json

class AnyTemplate;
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
  AnyTemplate& (*template_of)(void* value) = nullptr;
  const Kind& (*element)() = nullptr;
  std::size_t (*size)(const void* list) = nullptr;
  void* (*at)(void* list, std::size_t i) = nullptr;
  void (*resize)(void* list, std::size_t size) = nullptr;  // none: the size is fixed
};

template <class T> constexpr bool kIsRecord = requires {
  typename T::Self;
  T::kName;
};

template <class T> constexpr bool kIsWhole = std::is_enum_v<T> || (std::is_integral_v<T> && !std::is_same_v<T, bool>);

template <class T> struct Number { using type = T; };
template <class T>
requires std::is_enum_v<T>
struct Number<T> {
  using type = std::underlying_type_t<T>;
};

template <class T> struct Shaped {
  static Kind Make() {
    Kind kind{.class_name = ClassName<T>(),
              .copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); }};
    if constexpr (kIsRecord<T>) {
      kind.shape = Kind::Shape::kRecord;
      kind.type = []() -> const Type& { return Type::Of<T>(); };
      kind.read = [](Json::Reader& in, void* value) { ReadRecord(in, Type::Of<T>(), value); };
      kind.write = [](Json::Writer& out, const void* value) { WriteRecord(out, Type::Of<T>(), value); };
    } else if constexpr (kIsWhole<T>) {
      kind.read = [](Json::Reader& in, void* value) {
        using Limits = std::numeric_limits<typename Number<T>::type>;
        constexpr long highest = sizeof(T) < 8 ? static_cast<long>(Limits::max()) : std::numeric_limits<long>::max();
        *static_cast<T*>(value) = static_cast<T>(ReadWhole(in, static_cast<long>(Limits::min()), highest));
      };
      kind.write = [](Json::Writer& out, const void* value) {
        WriteWhole(out, static_cast<long>(*static_cast<const T*>(value)));
      };
    } else if constexpr (requires(Json::Reader & in, T & value) { Read(in, value); }) {
      kind.read = [](Json::Reader& in, void* value) { Read(in, *static_cast<T*>(value)); };
      kind.write = [](Json::Writer& out, const void* value) { Write(out, *static_cast<const T*>(value)); };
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
    kind.template_of = [](void* value) -> AnyTemplate& { return *static_cast<Template<T>*>(value); };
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
    kind.read = [](Json::Reader& in, void* list) { ReadList(in, KindOf<List>(), list); };
    kind.write = [](Json::Writer& out, const void* list) { WriteList(out, KindOf<List>(), list); };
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

// What is shared is one value for the copier: a copy has the same row or list.
template <class T> struct Shaped<Row<T>> {
  static Kind Make() {
    Kind kind{.class_name = ClassName<T>()};
    kind.copy = [](void* to, const void* from) { *static_cast<Row<T>*>(to) = *static_cast<const Row<T>*>(from); };
    kind.read = [](Json::Reader& in, void* value) {
      auto& row = *static_cast<Row<T>*>(value);
      row = nullptr;
      if (ReadNull(in)) return;
      row = std::make_shared<T>();
      KindOf<T>().read(in, row.get());
    };
    kind.write = [](Json::Writer& out, const void* value) {
      const auto& row = *static_cast<const Row<T>*>(value);
      row ? KindOf<T>().write(out, row.get()) : WriteNull(out);
    };
    return kind;
  }
};
template <class T> struct Shaped<List<T>> {
  static Kind Make() {
    Kind kind{.class_name = ClassName<T>()};
    kind.copy = [](void* to, const void* from) { *static_cast<List<T>*>(to) = *static_cast<const List<T>*>(from); };
    kind.read = [](Json::Reader& in, void* value) {
      auto& list = *static_cast<List<T>*>(value);
      list = nullptr;
      if (ReadNull(in)) return;
      list = std::vector<T>();
      KindOf<std::vector<T>>().read(in, &*list);
    };
    kind.write = [](Json::Writer& out, const void* value) {
      const auto& list = *static_cast<const List<T>*>(value);
      list ? KindOf<std::vector<T>>().write(out, &*list) : WriteNull(out);
    };
    return kind;
  }
};

template <class Map>
requires requires { typename Map::mapped_type; }
struct Shaped<Map> {
  using Key = typename Map::key_type;
  using Value = typename Map::mapped_type;
  static Kind Make() {
    Kind kind{.class_name = ClassName<Value>()};
    kind.copy = [](void* to, const void* from) { *static_cast<Map*>(to) = *static_cast<const Map*>(from); };
    kind.read = [](Json::Reader& in, void* map) {
      static_cast<Map*>(map)->clear();
      ReadMap(in, KindOf<Value>(), map, [](void* to, std::string_view name) -> void* {
        auto& value = (*static_cast<Map*>(to))[ToKey(name)];
        value = Value();
        return &value;
      });
    };
    kind.write = [](Json::Writer& out, const void* map) {
      WriteBrace(out, '{');
      for (const auto& [key, value] : *static_cast<const Map*>(map)) {
        WriteKey(out, key);
        KindOf<Value>().write(out, &value);
      }
      WriteBrace(out, '}');
    };
    return kind;
  }
  static Key ToKey(std::string_view name) {
    if constexpr (std::is_integral_v<Key>) {
      return static_cast<Key>(
          Json::WholeNumber(name, std::numeric_limits<Key>::min(), std::numeric_limits<Key>::max()));
    } else {
      return Key(name);
    }
  }
};

template <class T> const Kind& KindOf() {
  static const Kind kind = Shaped<T>::Make();
  return kind;
}

}  // namespace engine
