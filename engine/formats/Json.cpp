#include "engine/formats/Json.h"

#include <simdjson.h>

#include <charconv>
#include <cmath>

namespace engine::Json {

namespace {

using simdjson::dom::element;
using simdjson::dom::element_type;

const char* Name(element_type type) {
  switch (type) {
    case element_type::ARRAY:
      return "a list";
    case element_type::OBJECT:
      return "an object";
    case element_type::INT64:
    case element_type::UINT64:
    case element_type::DOUBLE:
      return "a number";
    case element_type::STRING:
      return "a text";
    case element_type::BOOL:
      return "true or false";
    case element_type::NULL_VALUE:
      return "null";
  }
  return "";
}

// The whole text has to be a number.
template <class T> bool ToNumber(std::string_view text, T& value) {
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return error == std::errc() && end == text.data() + text.size();
}

std::string DecimalText(double value) {
  char text[400];
  const double size = std::abs(value);
  const bool plain = size == 0 || (size >= 1e-5 && size < 1e15);
  const auto form = plain ? std::chars_format::fixed : std::chars_format::scientific;
  return {text, std::to_chars(text, text + sizeof text, value, form).ptr};
}

}  // namespace

// ---- Reading

class Reader {
 public:
  element at;  // the value that is to be read
  Unknown unknown = Unknown::kError;

  [[noreturn]] void Refuse(const char* wanted) const {
    std::string found = simdjson::minify(at);
    if (found.size() > 40) found = Name(at.type());
    throw Error(std::string("expected ") + wanted + ", found " + found);
  }
};

bool ReadNull(Reader& in) { return in.at.is_null(); }

void Read(Reader& in, bool& value) {
  if (in.at.get(value)) in.Refuse("true or false");
}

void Read(Reader& in, double& value) {
  if (!in.at.get(value)) return;
  std::string_view text;
  if (in.at.get(text) || !ToNumber(text, value) || !std::isfinite(value)) in.Refuse("a number");
}

void Read(Reader& in, float& value) {
  double wide = 0;
  Read(in, wide);
  value = static_cast<float>(wide);
  if (!std::isfinite(value)) in.Refuse("a smaller number");
}

long ReadWhole(Reader& in, long lowest, long highest) {
  long value = 0;
  std::string_view text;
  if (in.at.get(value) && (in.at.get(text) || !ToNumber(text, value))) in.Refuse("a whole number");
  if (value < lowest || value > highest) in.Refuse("a smaller number");
  return value;
}

void Read(Reader& in, std::string& value) {
  switch (in.at.type()) {
    case element_type::STRING:
      value = std::string_view(in.at);
      break;
    case element_type::NULL_VALUE:
      value.clear();
      break;
    case element_type::INT64:
      value = std::to_string(int64_t(in.at));
      break;
    case element_type::UINT64:
      value = std::to_string(uint64_t(in.at));
      break;
    case element_type::DOUBLE:
      value = DecimalText(in.at);
      break;
    default:
      in.Refuse("a text");
  }
}

void Read(Reader& in, std::optional<std::string>& value) {
  if (in.at.is_null()) return value.reset();
  Read(in, value.emplace());
}

void Read(Reader& in, std::vector<bool>& value) {
  std::vector<char> items;
  value.clear();
  if (in.at.is_null()) return;
  simdjson::dom::array array;
  if (in.at.get(array)) in.Refuse("a list");
  for (auto item : array) {
    bool is = false;
    in.at = item;
    Read(in, is);
    value.push_back(is);
  }
}

namespace {
void ReadNumbers(Reader& in, float* values, std::size_t count) {
  simdjson::dom::array array;
  if (in.at.get(array) || array.size() != count) in.Refuse((std::to_string(count) + " numbers").c_str());
  for (auto item : array) {
    in.at = item;
    Read(in, *values++);
  }
}
}  // namespace

void Read(Reader& in, Vec2& value) { ReadNumbers(in, &value.x, 2); }
void Read(Reader& in, Vec3& value) { ReadNumbers(in, &value.x, 3); }
void Read(Reader& in, Quat& value) {
  Vec4 v;
  ReadNumbers(in, &v.x, 4);
  value = Quat(v.w, v.x, v.y, v.z);
}
void Read(Reader& in, Vec4& value) {
  std::string_view text;
  if (in.at.get(text)) return ReadNumbers(in, &value.x, 4);
  unsigned bits = 0;
  const bool opaque = text.size() == 7;
  const auto* end = text.data() + text.size();
  if ((!opaque && text.size() != 9) || text[0] != '#' || std::from_chars(text.data() + 1, end, bits, 16).ptr != end) {
    in.Refuse("a colour such as \"#FFC040\"");
  }
  if (opaque) bits = bits << 8 | 0xff;
  value = Vec4(bits >> 24, bits >> 16 & 0xff, bits >> 8 & 0xff, bits & 0xff) / 255.0f;
}

void ReadRecord(Reader& in, const Type& type, void* record) {
  simdjson::dom::object object;
  if (in.at.is_null()) return;
  if (in.at.get(object)) in.Refuse("an object");
  const auto begin = type.fields.begin(), end = type.fields.end();
  auto next = begin;  // members mostly come in the order of the fields
  for (auto [key, value] : object) {
    const auto is_key = [&](const Type::Field& field) { return field.name == key; };
    auto field = std::find_if(next, end, is_key);
    if (field == end && (field = std::find_if(begin, next, is_key)) == next) {
      if (in.unknown == Unknown::kIgnored) continue;
      throw Error(std::string(type.name) + ": has no member \"" + std::string(key) + "\"");
    }
    next = field + 1;
    in.at = value;
    try {
      if (!field->kind->read) throw Error("has no form in JSON");
      field->kind->read(in, static_cast<char*>(record) + field->offset);
    } catch (const Error& error) {
      const std::string what = error.what();
      if (what.find(": ") != std::string::npos) throw;
      throw Error(std::string(type.name) + "." + field->name + ": " + what);
    }
  }
}

void ReadList(Reader& in, const Kind& kind, void* list) {
  simdjson::dom::array array;
  if (kind.resize) kind.resize(list, 0);
  if (in.at.is_null()) return;
  if (in.at.get(array)) in.Refuse("a list");
  const auto& element = kind.element();
  if (!element.read) throw Error("has no form in JSON");
  if (kind.resize) {
    kind.resize(list, array.size());
  } else if (array.size() > kind.size(list)) {
    in.Refuse(("at most " + std::to_string(kind.size(list)) + " elements").c_str());
  }
  std::size_t i = 0;
  for (auto item : array) {
    in.at = item;
    element.read(in, kind.at(list, i++));
  }
}

void ReadMap(Reader& in, const Kind& element, void* map, void* (*insert)(void*, std::string_view)) {
  simdjson::dom::object object;
  if (in.at.is_null()) return;
  if (in.at.get(object)) in.Refuse("an object");
  if (!element.read) throw Error("has no form in JSON");
  for (auto [key, value] : object) {
    in.at = value;
    element.read(in, insert(map, key));
  }
}

long WholeNumber(std::string_view text, long lowest, long highest) {
  long value = 0;
  if (ToNumber(text, value) && value >= lowest && value <= highest) return value;
  throw Error("expected a whole number as key, found \"" + std::string(text) + "\"");
}

void Read(Reader& in, Value& value) {
  switch (in.at.type()) {
    case element_type::ARRAY: {
      Value::List list;
      for (auto item : simdjson::dom::array(in.at)) {
        in.at = item;
        Read(in, list.emplace_back());
      }
      value = std::move(list);
      break;
    }
    case element_type::OBJECT: {
      Value::Members members;
      for (auto [key, item] : simdjson::dom::object(in.at)) {
        in.at = item;
        Read(in, members.emplace_back(key, nullptr).second);
      }
      value = std::move(members);
      break;
    }
    case element_type::INT64:
      value = int64_t(in.at);
      break;
    case element_type::UINT64:
    case element_type::DOUBLE:
      value = double(in.at);
      break;
    case element_type::STRING:
      value = std::string(std::string_view(in.at));
      break;
    case element_type::BOOL:
      value = bool(in.at);
      break;
    case element_type::NULL_VALUE:
      value = nullptr;
      break;
  }
}

void Read(std::string_view text, const Kind& kind, void* value, Unknown unknown) {
  simdjson::dom::parser parser;
  Reader in;
  in.unknown = unknown;
  if (auto error = parser.parse(text.data(), text.size()).get(in.at)) {
    throw Error(std::string(kind.class_name) + ": " + simdjson::error_message(error));
  }
  if (kind.shape == Kind::Shape::kRecord && in.at.is_null()) throw Error(std::string(kind.class_name) + ": is null");
  if (!kind.read) throw Error(std::string(kind.class_name) + ": has no form in JSON");
  kind.read(in, value);
}

void Value::Fill(const Kind& kind, void* value, Unknown unknown) const {
  Json::Read(WriteJson(*this), kind, value, unknown);
}

// ---- Writing

class Writer {
 public:
  std::string text;
  Reals reals = Reals::kShort;

  // Before each key or element.
  void Part() {
    if (text.empty() || text.back() == '{' || text.back() == '[' || text.back() == ':') return;
    text += ',';
  }
};

void WriteNull(Writer& out) { out.text += "null"; }
void WriteWhole(Writer& out, long value) { out.text += std::to_string(value); }
void Write(Writer& out, const bool& value) { out.text += value ? "true" : "false"; }

namespace {
// The shortest text that reads back as the same number. JSON has no word for infinity or NaN.
template <class T> void WriteReal(Writer& out, T value) {
  if (!std::isfinite(value)) value = 0;
  char digits[400];
  const T size = std::abs(value);
  const bool plain = size == 0 || (size >= T(1e-5) && size < T(1e15));
  const auto form = plain ? std::chars_format::fixed : std::chars_format::scientific;
  std::string text(digits, std::to_chars(digits, digits + sizeof digits, value, form).ptr);
  if (out.reals == Reals::kWithPoint && text.find('.') == std::string::npos) {
    text.insert(std::min(text.find('e'), text.size()), ".0");
  }
  out.text += text;
}
}  // namespace

void Write(Writer& out, const float& value) { WriteReal(out, value); }
void Write(Writer& out, const double& value) { WriteReal(out, value); }

void Write(Writer& out, const std::string& value) {
  out.text += '"';
  for (const char c : value) {
    switch (c) {
      case '"':
        out.text += "\\\"";
        break;
      case '\\':
        out.text += "\\\\";
        break;
      case '\n':
        out.text += "\\n";
        break;
      case '\r':
        out.text += "\\r";
        break;
      case '\t':
        out.text += "\\t";
        break;
      default:
        if (static_cast<unsigned char>(c) >= 0x20) {
          out.text += c;
        } else {
          out.text += c < 0x10 ? "\\u000" : "\\u001";
          out.text += "0123456789abcdef"[c & 15];
        }
    }
  }
  out.text += '"';
}

void Write(Writer& out, const std::optional<std::string>& value) { value ? Write(out, *value) : WriteNull(out); }

namespace {
template <class List> void WriteEach(Writer& out, const List& list) {
  out.text += '[';
  for (std::size_t i = 0; i < list.size(); ++i) {
    if (i > 0) out.text += ',';
    Write(out, list[i]);
  }
  out.text += ']';
}
}  // namespace

void Write(Writer& out, const std::vector<bool>& value) { WriteEach(out, value); }
void Write(Writer& out, const Vec2& value) { WriteEach(out, std::array{value.x, value.y}); }
void Write(Writer& out, const Vec3& value) { WriteEach(out, std::array{value.x, value.y, value.z}); }
void Write(Writer& out, const Vec4& value) { WriteEach(out, std::array{value.x, value.y, value.z, value.w}); }
void Write(Writer& out, const Quat& value) { WriteEach(out, std::array{value.x, value.y, value.z, value.w}); }

void WriteBrace(Writer& out, char brace) { out.text += brace; }
void WriteKey(Writer& out, std::string_view key) {
  out.Part();
  Write(out, std::string(key));
  out.text += ':';
}
void WriteKey(Writer& out, long key) { WriteKey(out, std::to_string(key)); }

void WriteRecord(Writer& out, const Type& type, const void* record) {
  WriteBrace(out, '{');
  for (auto& field : type.fields) {
    if (!field.kind->write) throw Error(std::string(type.name) + "." + field.name + ": has no form in JSON");
    WriteKey(out, field.name);
    field.kind->write(out, static_cast<const char*>(record) + field.offset);
  }
  WriteBrace(out, '}');
}

void WriteList(Writer& out, const Kind& kind, const void* list) {
  const auto& element = kind.element();
  if (!element.write) throw Error("has no form in JSON");
  WriteBrace(out, '[');
  for (std::size_t i = 0, size = kind.size(list); i < size; ++i) {
    if (i > 0) out.text += ',';
    element.write(out, kind.at(const_cast<void*>(list), i));
  }
  WriteBrace(out, ']');
}

void Write(Writer& out, const Value& value) {
  if (auto* truth = std::get_if<bool>(&value.value_)) return Write(out, *truth);
  if (auto* whole = std::get_if<long>(&value.value_)) return WriteWhole(out, *whole);
  if (auto* real = std::get_if<double>(&value.value_)) return Write(out, *real);
  if (value.IsText()) return Write(out, value.Text());
  if (value.IsList()) return WriteEach(out, value.list());
  if (!value.IsObject()) return WriteNull(out);
  WriteBrace(out, '{');
  for (auto& [key, item] : value.members()) {
    WriteKey(out, key);
    Write(out, item);
  }
  WriteBrace(out, '}');
}

std::string Write(const Kind& kind, const void* value, Reals reals) {
  Writer out;
  out.reals = reals;
  if (!kind.write) throw Error(std::string(kind.class_name) + ": has no form in JSON");
  kind.write(out, value);
  return std::move(out.text);
}

// ---- The free tree

bool Value::Bool(bool other) const { return IsBool() ? std::get<bool>(value_) : other; }

long Value::Long(long other) const { return Is<long>() ? std::get<long>(value_) : other; }

int Value::Int(int other) const {
  const long value = Long(other);
  return value == static_cast<int>(value) ? static_cast<int>(value) : other;
}

double Value::Double(double other) const {
  if (Is<long>()) return static_cast<double>(std::get<long>(value_));
  return Is<double>() ? std::get<double>(value_) : other;
}

namespace {
const Value kNull;
const std::string kNoText;
const Value::List kNoList;
const Value::Members kNoMembers;
}  // namespace

const std::string& Value::Text() const { return IsText() ? std::get<std::string>(value_) : kNoText; }
const Value::List& Value::list() const { return IsList() ? std::get<List>(value_) : kNoList; }
const Value::Members& Value::members() const { return IsObject() ? std::get<Members>(value_) : kNoMembers; }

const Value* Value::Find(std::string_view key) const {
  for (auto& [name, value] : members()) {
    if (name == key) return &value;
  }
  return nullptr;
}
const Value& Value::operator[](std::string_view key) const {
  const Value* found = Find(key);
  return found ? *found : kNull;
}
const Value& Value::operator[](std::size_t i) const { return i < list().size() ? list()[i] : kNull; }

Value& Value::Set(std::string_view key, Value value) {
  if (!IsObject()) value_ = Members();
  auto& members = std::get<Members>(value_);
  const auto found = std::ranges::find(members, key, [](auto& member) -> std::string_view { return member.first; });
  if (found == members.end()) return members.emplace_back(key, std::move(value)).second;
  return found->second = std::move(value);
}

Value& Value::Add(Value value) {
  if (!IsList()) value_ = List();
  return std::get<List>(value_).emplace_back(std::move(value));
}

}  // namespace engine::Json
