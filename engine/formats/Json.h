// Records to JSON texts and back, and a free tree for texts whose form is only known when they are read.
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/core/Kind.h"

namespace engine {
namespace Json {

// The text is no JSON, or does not fit the record: "t_item_data.rank: ...".
class Error : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// What becomes of members that a record does not declare.
enum class Unknown { kError, kIgnored };
// Whole values of real fields: "3", or "3.0" for readers that tell the two apart.
enum class Reals { kShort, kWithPoint };

// Any JSON value. What is missing or of another kind reads as the given default, so a look into the depth needs no
// checks: tree["children"][0]["name"].Text().
class Value {
 public:
  using List = std::vector<Value>;
  using Members = std::vector<std::pair<std::string, Value>>;  // in written order

  Value() = default;
  Value(std::nullptr_t) {}
  Value(std::same_as<bool> auto value) : value_(value) {}
  Value(int value) : value_(static_cast<long>(value)) {}
  Value(long value) : value_(value) {}
  Value(double value) : value_(value) {}
  Value(const char* text) : value_(std::string(text)) {}
  Value(std::string text) : value_(std::move(text)) {}
  Value(List list) : value_(std::move(list)) {}
  Value(Members members) : value_(std::move(members)) {}
  static Value Object() { return Members(); }

  bool IsNull() const { return Is<std::monostate>(); }
  bool IsBool() const { return Is<bool>(); }
  bool IsNumber() const { return Is<long>() || Is<double>(); }
  bool IsText() const { return Is<std::string>(); }
  bool IsList() const { return Is<List>(); }
  bool IsObject() const { return Is<Members>(); }

  bool Bool(bool other = false) const;
  int Int(int other = 0) const;  // the default also for numbers that are not whole or too big
  long Long(long other = 0) const;
  float Float(float other = 0) const { return static_cast<float>(Double(other)); }
  double Double(double other = 0) const;
  const std::string& Text() const;
  std::string Text(std::string_view other) const { return IsText() ? Text() : std::string(other); }

  const List& list() const;        // empty for others
  const Members& members() const;  // empty for others
  std::size_t size() const { return IsObject() ? members().size() : list().size(); }
  const Value* Find(std::string_view key) const;  // none when it is missing
  const Value& operator[](std::string_view key) const;
  const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
  const Value& operator[](std::size_t i) const;
  const Value& operator[](int i) const { return (*this)[static_cast<std::size_t>(i)]; }

  // Reads it into a value of the program, such as one field of a component.
  void Fill(const Kind& kind, void* value, Unknown unknown = Unknown::kError) const;

  // Makes an object or a list of what is none. A key that is there keeps its place.
  Value& Set(std::string_view key, Value value);
  Value& Add(Value value);

  bool operator==(const Value&) const = default;

 private:
  template <class T> bool Is() const { return std::holds_alternative<T>(value_); }
  friend void Write(Writer& out, const Value& value);

  std::variant<std::monostate, bool, long, double, std::string, List, Members> value_;
};
void Read(Reader& in, Value& value);
void Write(Writer& out, const Value& value);

void Read(std::string_view text, const Kind& kind, void* value, Unknown unknown = Unknown::kError);
std::string Write(const Kind& kind, const void* value, Reals reals = Reals::kShort);

}  // namespace Json

// Members that the text leaves out keep their values. Throws Json::Error, and the record is then partly filled.
template <class T> void ReadJson(std::string_view text, T& record, Json::Unknown unknown = Json::Unknown::kError) {
  Json::Read(text, KindOf<T>(), &record, unknown);
}
template <class T> T ReadJson(std::string_view text, Json::Unknown unknown = Json::Unknown::kError) {
  T record{};
  ReadJson(text, record, unknown);
  return record;
}
// One line with every member, the base's first.
template <class T> std::string WriteJson(const T& record, Json::Reals reals = Json::Reals::kShort) {
  return Json::Write(KindOf<T>(), &record, reals);
}

}  // namespace engine
