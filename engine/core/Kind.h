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
void ReadRecord(Reader& in, const Kind& kind, void* record);
void ReadList(Reader& in, const Kind& kind, void* list);
void ReadShared(Reader& in, const Kind& kind, void* value);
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
void WriteRecord(Writer& out, const Kind& kind, const void* record);
void WriteList(Writer& out, const Kind& kind, const void* list);
void WriteShared(Writer& out, const Kind& kind, const void* value);
void WriteKey(Writer& out, std::string_view key);
void WriteKey(Writer& out, long key);
void WriteBrace(Writer& out, char brace);
}  // namespace Json

class AnyTemplate;
template <class T> class Template;

// Stands for one C++ type where only a void* to the value is at hand: a set of plain function
// pointers, filled in by KindMaker. What does not apply to a type stays null, so look at the shape
// or the pointer before a call. The void* must point to exactly the type that the kind was made
// for; nothing here can test that.
struct Kind {
  enum class Shape {
    kValue,      // a number, a text, a colour, a map: whole
    kRecord,     // a class with members of its own
    kReference,  // Ref<T>
    kTemplate,   // Template<T>: something to copy
    kList,       // an array or a vector: element by element
  };
  Shape shape = Shape::kValue;
  // Stays empty for values and lists.
  std::string_view class_name;  // of a record, or of what a reference or template holds

  // The kind passes itself along, so that one CopyRecord or CopyList serves many types and finds
  // the members or elements through it. There is no test for null: a maker has to set copy.
  void Copy(void* to, const void* from) const { copy(*this, to, from); }
  // The kinds of references and templates set neither read nor write, so here reading them is
  // refused and writing them gives null.
  void Read(Json::Reader& in, void* value) const { read ? read(in, *this, value) : Json::Refuse(in, "nothing"); }
  void Write(Json::Writer& out, const void* value) const { write ? write(out, *this, value) : Json::WriteNull(out); }

  // A function and not the Type itself, as with element below: so the kind can be a compile-time
  // constant, and a record may hold a list of its own class without either needing the finished
  // kind of the other.
  const Type& (*type)() = nullptr;  // of a record
  AnyRef& (*reference)(void* value) = nullptr;
  AnyTemplate& (*template_of)(void* value) = nullptr;
  const Kind& (*element)() = nullptr;
  std::size_t (*size)(const void* list) = nullptr;
  void* (*at)(void* list, std::size_t i) = nullptr;
  void (*resize)(void* list, std::size_t size) = nullptr;  // none: the size is fixed
  std::shared_ptr<void> (*make)() = nullptr;               // what a Row or List can hold

  void (*copy)(const Kind& kind, void* to, const void* from) = nullptr;
  void (*read)(Json::Reader& in, const Kind& kind, void* value) = nullptr;
  void (*write)(Json::Writer& out, const Kind& kind, const void* value) = nullptr;

  static void CopyRecord(const Kind& kind, void* to, const void* from);
  static void CopyList(const Kind& kind, void* to, const void* from);
  template <class T> static void CopyValue(const Kind&, void* to, const void* from) {
    *static_cast<T*>(to) = *static_cast<const T*>(from);
  }
};

template <class T> constexpr bool kIsRecord = requires {
  typename T::Self;
  T::kName;
};

// There are hundreds of records and rows: what their kinds share is no template.
template <class T> struct KindMaker {
  // A record is taken as one even if it has a Read of its own. Whole numbers and enums come next,
  // without bool, which goes on to its own overload of Read. A type that fits no case can still be
  // copied.
  static constexpr Kind Make() {
    Kind kind;
    if constexpr (kIsRecord<T>) {
      kind.shape = Kind::Shape::kRecord;
      kind.class_name = T::kName;
      kind.type = &Type::Of<T>;
      kind.copy = Kind::CopyRecord;
      kind.read = Json::ReadRecord;
      kind.write = Json::WriteRecord;
    } else {
      kind.copy = Kind::CopyValue<T>;
      if constexpr (std::is_enum_v<T> || (std::is_integral_v<T> && !std::is_same_v<T, bool>)) {
        kind.read = ReadWhole;
        kind.write = WriteWhole;
      } else if constexpr (requires(Json::Reader & in, T & value) { Read(in, value); }) {
        kind.read = [](Json::Reader& in, const Kind&, void* value) { Read(in, *static_cast<T*>(value)); };
        kind.write = [](Json::Writer& out, const Kind&, const void* value) {
          Write(out, *static_cast<const T*>(value));
        };
      }
    }
    return kind;
  }
  // For an enum the range is that of its underlying type; whether the number names one of its
  // values is not tested.
  static void ReadWhole(Json::Reader& in, const Kind&, void* value) {
    constexpr bool is_signed = static_cast<T>(-1) < static_cast<T>(0);
    constexpr int bits = sizeof(T) * 8 - is_signed;
    // A signed 8-bit type has 7 bits, so highest is (1 << 7) - 1 = 127 and the lowest -128; an
    // unsigned 16-bit one gets 0 to 65535. From 63 bits on the limit is that of long. The % 64
    // changes nothing for smaller types and only keeps the shift count valid in the branch not
    // taken.
    constexpr long highest = bits < 63 ? (1L << bits % 64) - 1 : std::numeric_limits<long>::max();
    *static_cast<T*>(value) = static_cast<T>(Json::ReadWhole(in, is_signed ? -highest - 1 : 0, highest));
  }
  static void WriteWhole(Json::Writer& out, const Kind&, const void* value) {
    Json::WriteWhole(out, static_cast<long>(*static_cast<const T*>(value)));
  }
};

template <class T> struct KindMaker<Ref<T>> {
  static constexpr Kind Make() {
    Kind kind{Kind::Shape::kReference, ClassName<T>()};
    // Copied as the base AnyRef, so one function serves the references to different classes. The
    // void* is cast straight to AnyRef, here and below, which holds only while AnyRef lies at the
    // very start of Ref<T>.
    kind.copy = Kind::CopyValue<AnyRef>;
    kind.reference = [](void* value) -> AnyRef& { return *static_cast<AnyRef*>(value); };
    return kind;
  }
};
template <class T> struct KindMaker<Template<T>> {
  static constexpr Kind Make() {
    Kind kind{Kind::Shape::kTemplate, ClassName<T>()};
    kind.copy = Kind::CopyValue<Template<T>>;
    // Cast to the full type first and then to its base, so AnyTemplate may lie anywhere inside it.
    kind.template_of = [](void* value) -> AnyTemplate& { return *static_cast<Template<T>*>(value); };
    return kind;
  }
};

template <class List> struct ListKindMaker {
  using Element = typename List::value_type;
  // Leaves resize null, which marks a fixed size; vectors add theirs below.
  static constexpr Kind Make() {
    Kind kind{Kind::Shape::kList};
    kind.copy = Kind::CopyList;
    kind.read = Json::ReadList;
    kind.write = Json::WriteList;
    kind.element = KindOf<Element>;
    kind.size = [](const void* list) { return static_cast<const List*>(list)->size(); };
    // Needs elements that lie side by side. The index is not tested, and the pointer is stale once
    // a vector has been resized.
    kind.at = [](void* list, std::size_t i) -> void* { return static_cast<List*>(list)->data() + i; };
    return kind;
  }
};
template <class T, std::size_t n> struct KindMaker<std::array<T, n>> : ListKindMaker<std::array<T, n>> {};
// A vector of bool packs its bits, so its elements have no address that `at` could give. It falls
// to the general maker and is read and written whole, by its own overloads.
template <class T>
requires(!std::is_same_v<T, bool>) struct KindMaker<std::vector<T>> {
  static constexpr Kind Make() {
    Kind kind = ListKindMaker<std::vector<T>>::Make();
    kind.resize = [](void* list, std::size_t size) { static_cast<std::vector<T>*>(list)->resize(size); };
    return kind;
  }
};

// What is shared is one value for the copier: a copy has the same row or list.
template <class T> constexpr Kind SharedKind() {
  // The shape stays kValue although element is set: element is the kind of the shared object, not
  // of items to walk through. As with references, AnyShared must lie at the start of Row<T> and
  // List<T>.
  Kind kind;
  kind.copy = Kind::CopyValue<AnyShared>;
  kind.read = Json::ReadShared;
  kind.write = Json::WriteShared;
  kind.element = KindOf<T>;
  kind.make = AnyShared::Make<T>;
  return kind;
}
template <class T> struct KindMaker<Row<T>> {
  static constexpr Kind Make() { return SharedKind<T>(); }
};
template <class T> struct KindMaker<List<T>> {
  // What is shared is the whole vector, so element is the kind of std::vector<T>, and only the
  // element of that one is the kind of T.
  static constexpr Kind Make() { return SharedKind<std::vector<T>>(); }
};

template <class Map>
requires requires { typename Map::mapped_type; }
struct KindMaker<Map> {
  using Key = typename Map::key_type;
  using Value = typename Map::mapped_type;
  static constexpr Kind Make() {
    Kind kind;
    kind.copy = Kind::CopyValue<Map>;
    kind.read = [](Json::Reader& in, const Kind&, void* map) {
      // Reading replaces the map: without this, keys that the new text lacks would stay.
      static_cast<Map*>(map)->clear();
      ReadMap(in, KindOf<Value>(), map, Insert);
    };
    kind.write = [](Json::Writer& out, const Kind&, const void* map) {
      WriteBrace(out, '{');
      for (const auto& [key, value] : *static_cast<const Map*>(map)) {
        // Whole-number keys choose the overload for long, texts the one for string_view.
        WriteKey(out, key);
        KindOf<Value>().Write(out, &value);
      }
      WriteBrace(out, '}');
    };
    return kind;
  }
  // Gives the place where the value of this key is to be read. A key that comes twice finds its
  // earlier value, which is reset first, so the two are not mixed. Fill the place before the next
  // Insert, since a Map may move its values when it grows.
  static void* Insert(void* map, std::string_view name) {
    Value* value;
    if constexpr (std::is_integral_v<Key>) {
      using Limits = std::numeric_limits<Key>;
      // Keys arrive as text, so a number is parsed from it, with the limits of Key passed along
      // for the cast.
      value = &(*static_cast<Map*>(map))[static_cast<Key>(Json::WholeNumber(name, Limits::min(), Limits::max()))];
    } else {
      value = &(*static_cast<Map*>(map))[Key(name)];
    }
    *value = Value();
    return value;
  }
};

// One constant for each type, ready before the program runs, so static objects can use it whatever
// their order. Being inline, it has the same address throughout the program.
template <class T> inline constexpr Kind kKind = KindMaker<T>::Make();
template <class T> const Kind& KindOf() { return kKind<T>; }

}  // namespace engine
