/*
 * Fills program values from JSON and writes them back, walking each value by its Kind. For
 * reading, the text overload of Read wraps the text in a list, starts the simdjson parser and
 * hands a Reader to the Kind. The Reader holds one cursor, `at`, which ForEach and ForEachMember
 * set before they call back, so a read function finds its value there. The parser only goes
 * forward, so a value has to be read inside its callback. Failures start as a Misfit and become an
 * Error once a record or the outermost Read can name the place. Writing appends to the one string
 * in Writer.
 */
#include "engine/formats/Json.h"

// The library checks itself at every step, which costs a sixth of the time. The build with sanitizers keeps that.
#if defined(__OPTIMIZE__) && !defined(__SANITIZE_ADDRESS__) && !defined(NDEBUG)
#define NDEBUG
#endif
#include <simdjson.h>

#include <charconv>
#include <cmath>
#include <cstring>

namespace engine::Json {

namespace {

namespace ondemand = simdjson::ondemand;

// ForEach and ForEachMember recurse through their callbacks, so this bounds the stack that a text
// can use. The 501st level throws.
constexpr int kDeepest = 500;  // lists and objects inside each other

// The whole text has to be a number.
template <class T> bool ToNumber(std::string_view text, T& value) {
  // from_chars knows no locale and takes neither blanks nor a plus sign. Comparing `end` refuses
  // leftovers: "12abc" stops after 12 and is no number.
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  return error == std::errc() && end == text.data() + text.size();
}

// What is wrong with a value, before its place is known.
struct Misfit {
  std::string what;
};

// Turns an error of the library into a Misfit, so that both kinds of failure take the same way to
// the place where they get a name.
inline void Check(simdjson::error_code error) {
  if (error) [[unlikely]]
    throw Misfit{simdjson::error_message(error)};
}

}  // namespace

// ---- Reading

class Reader {
 public:
  ondemand::value* at = nullptr;  // the value that is to be read
  Unknown unknown = Unknown::kError;
  int depth = 0;

  // As it is written.
  std::string_view Token() {
    // The raw token reaches up to the next one, blanks and line breaks included. One character is
    // always left.
    std::string_view token = at->raw_json_token();
    while (token.size() > 1 && static_cast<unsigned char>(token.back()) <= ' ') token.remove_suffix(1);
    return token;
  }
  template <class F> void ForEach(std::string_view wanted, F read) {
    ondemand::array array;
    if (at->get_array().get(array)) Refuse(*this, wanted);
    if (++depth > kDeepest) throw Misfit{"too deep"};
    for (auto item : array) {
      Check(item.error());
      // Points into the loop's own variable, so `at` holds only until the callback returns. What
      // the callback leaves unread, the parser skips by itself.
      at = &item.value();
      read();
    }
    --depth;
  }
  template <class F> void ForEachMember(F read) {
    ondemand::object object;
    if (at->get_object().get(object)) Refuse(*this, "an object");
    if (++depth > kDeepest) throw Misfit{"too deep"};
    for (auto item : object) {
      Check(item.error());
      auto& member = item.value_unsafe();
      at = &member.value();
      read(member);
    }
    --depth;
  }
};

// Quotes the value as it is written, unless it has more than 40 characters, so that a long text
// does not fill the message.
void Refuse(Reader& in, std::string_view wanted) {
  const auto token = in.Token();
  throw Misfit{"expected " + std::string(wanted) + ", found " + std::string(token.size() > 40 ? "a text" : token)};
}

// An error counts as "not null". A value that is not null stays unread, so the caller can go on
// and read it as something else.
bool ReadNull(Reader& in) {
  bool null = false;
  return !in.at->is_null().get(null) && null;
}

void Read(Reader& in, bool& value) {
  if (in.at->get_bool().get(value)) Refuse(in, "true or false");
}

// Takes numbers in quotes too, such as "1.5". from_chars would accept "inf" and "nan" there, hence
// the last test.
void Read(Reader& in, double& value) {
  if (!in.at->get_double().get(value)) return;
  std::string_view text;
  if (in.at->get_string().get(text) || !ToNumber(text, value) || !std::isfinite(value)) Refuse(in, "a number");
}

void Read(Reader& in, float& value) {
  double wide = 0;
  Read(in, wide);
  value = static_cast<float>(wide);
  // 1e300 is a good double but becomes infinite as a float, so the test is repeated after
  // narrowing.
  if (!std::isfinite(value)) Refuse(in, "a number that fits");
}

long ReadWhole(Reader& in, long lowest, long highest) {
  int64_t value = 0;
  std::string_view text;
  // A number with a point, even 3.0, is no int64 and is refused. In quotes "42" passes, but "3.0"
  // leaves ".0" over and fails.
  if (in.at->get_int64().get(value) && (in.at->get_string().get(text) || !ToNumber(text, value))) {
    Refuse(in, "a whole number");
  }
  if (value < lowest || value > highest) Refuse(in, "a number that fits");
  return value;
}

// Takes a text, null as an empty text, or a number. Only texts with a backslash need the parser to
// decode them; the others are copied straight from the source.
void Read(Reader& in, std::string& value) {
  const auto token = in.Token();
  if (token[0] == '"') {
    if (std::memchr(token.data(), '\\', token.size())) {
      std::string_view text;
      Check(in.at->get_string().get(text));
      value = text;
    } else {  // it stands there as it is
      Check(in.at->get_raw_json_string().error());
      // Drops the two quotes: "abc" is a token of 5 characters, of which 3 are copied from
      // position 1. This counts on Token() having cut the blanks behind the closing quote.
      value.assign(token, 1, token.size() - 2);
    }
  } else if (ReadNull(in)) {
    value.clear();
  } else {
    double number;
    // The number is parsed only to prove that it is one. The text keeps its written form, so 1.50
    // stays "1.50".
    if (in.at->get_double().get(number)) Refuse(in, "a text");
    value = token;
  }
}

void Read(Reader& in, std::optional<std::string>& value) {
  // Here null and "" stay apart, while a plain string gets the empty text for both.
  if (ReadNull(in)) return value.reset();
  Read(in, value.emplace());
}

// The bits of this vector have no addresses of their own, so its elements can't be read in place
// through a pointer. Each goes through a local bool.
void Read(Reader& in, std::vector<bool>& value) {
  value.clear();
  if (ReadNull(in)) return;
  in.ForEach("a list", [&] {
    bool is = false;
    Read(in, is);
    value.push_back(is);
  });
}

namespace {
void ReadNumbers(Reader& in, float* values, std::size_t count) {
  const std::string wanted = std::to_string(count) + " numbers";
  std::size_t i = 0;
  in.ForEach(wanted, [&] {
    // Refuses a surplus number before it is stored, so nothing is written behind the last of the
    // `count` floats.
    if (i == count) Refuse(in, wanted);
    Read(in, values[i++]);
  });
  if (i < count) Refuse(in, wanted);
}
}  // namespace

// The numbers are stored through a pointer to x, so the components have to lie one after another
// in memory.
void Read(Reader& in, Vec2& value) { ReadNumbers(in, &value.x, 2); }
void Read(Reader& in, Vec3& value) { ReadNumbers(in, &value.x, 3); }
void Read(Reader& in, Quat& value) {
  Vec4 v;
  ReadNumbers(in, &v.x, 4);
  // The text has the order x, y, z, w, but the constructor takes w first.
  value = Quat(v.w, v.x, v.y, v.z);
}
void Read(Reader& in, Vec4& value) {
  std::string_view text;
  // What is no text is still unread after this failure, and can be read as a list of four.
  if (in.at->get_string().get(text)) return ReadNumbers(in, &value.x, 4);
  unsigned bits = 0;
  const bool opaque = text.size() == 7;
  const auto* end = text.data() + text.size();
  // The length is tested first, so text[0] exists and at most eight hex digits arrive, which fit
  // into 32 bits. Any other character stops from_chars before `end`.
  if ((!opaque && text.size() != 9) || text[0] != '#' || std::from_chars(text.data() + 1, end, bits, 16).ptr != end) {
    Refuse(in, "a colour such as \"#FFC040\"");
  }
  // Without an alpha, full opacity is added: FFC040 becomes FFC040FF, which gives about (1, 0.753,
  // 0.251, 1).
  if (opaque) bits = bits << 8 | 0xff;
  value = Vec4(bits >> 24, bits >> 16 & 0xff, bits >> 8 & 0xff, bits & 0xff) / 255.0f;
}

// Null leaves the record as it was, and so do members that the text leaves out. A member that
// comes twice is read twice into the same field.
void ReadRecord(Reader& in, const Kind& kind, void* record) {
  if (ReadNull(in)) return;
  const Type& type = kind.type();
  const auto begin = type.fields.begin(), end = type.fields.end();
  auto next = begin;  // members mostly come in the order of the fields
  in.ForEachMember([&](ondemand::field& member) {
    const char* key = member.key().raw();
    const auto is_key = [&](const Type::Field& field) {
      // The raw key ends with its quote, not with a zero. For the field "rank", the key "ranking"
      // fails because 'i' stands where the quote should be. Escapes in keys are not decoded here.
      const char *a = key, *b = field.name;
      while (*b && *a == *b) ++a, ++b;
      return !*b && *a == '"';
    };
    // Searches from the field after the last match to the end, then from the beginning up to
    // there. With fields a, b, c and b just read, c is found at once and a in the second round.
    // Reaching `next` in that round means that there is no such field.
    auto field = std::find_if(next, end, is_key);
    if (field == end && (field = std::find_if(begin, next, is_key)) == next) {
      if (in.unknown == Unknown::kIgnored) return;
      throw Error(std::string(type.name) + ": has no member \"" + std::string(key, std::strchr(key, '"')) + '"');
    }
    next = field + 1;
    try {
      field->kind->Read(in, static_cast<char*>(record) + field->offset);
    } catch (const Misfit& misfit) {
      // The innermost record gives the name. Records around it catch only Misfit, so the Error
      // passes them unchanged.
      throw Error(std::string(type.name) + "." + field->name + ": " + misfit.what);
    }
  });
}

// A list that can be resized is emptied first, also for null, and then grows with the text. One of
// fixed size keeps the elements that the text does not reach.
void ReadList(Reader& in, const Kind& kind, void* list) {
  if (kind.resize) kind.resize(list, 0);
  if (ReadNull(in)) return;
  const Kind& element = kind.element();
  std::size_t i = 0;
  in.ForEach("a list", [&] {
    if (kind.resize) {
      kind.resize(list, i + 1);
    } else if (i == kind.size(list)) {
      throw Misfit{"expected at most " + std::to_string(i) + " elements"};
    }
    // The address is asked for after each resize, because growing may move the elements.
    element.Read(in, kind.at(list, i++));
  });
}

// The value is read into what kind.make() gives, not into the object that was held before. Null
// leaves nothing held and nothing to read.
void ReadShared(Reader& in, const Kind& kind, void* value) {
  auto& shared = *static_cast<AnyShared*>(value);
  shared.Hold(ReadNull(in) ? nullptr : kind.make());
  if (shared.held()) kind.element().Read(in, shared.held());
}

// Does not empty the map, so entries that it has already can stay. `insert` gives the place where
// the value of that key is to be read.
void ReadMap(Reader& in, const Kind& element, void* map, void* (*insert)(void*, std::string_view)) {
  if (ReadNull(in)) return;
  in.ForEachMember([&](ondemand::field& member) {
    std::string_view key;
    Check(member.unescaped_key().get(key));
    element.Read(in, insert(map, key));
  });
}

// JSON keys are always texts, so whole numbers used as keys are parsed from them and held to the
// caller's range.
long WholeNumber(std::string_view text, long lowest, long highest) {
  long value = 0;
  if (ToNumber(text, value) && value >= lowest && value <= highest) return value;
  throw Misfit{"expected a whole number as key, found \"" + std::string(text) + "\""};
}

void Read(Reader& in, Value& value) {
  ondemand::json_type type;
  Check(in.at->type().get(type));
  switch (type) {
    case ondemand::json_type::array: {
      Value::List list;
      // Reads straight into the new element. The reference is needed only during this one call, so
      // later growth of the list does no harm.
      in.ForEach("a list", [&] { Read(in, list.emplace_back()); });
      value = std::move(list);
      break;
    }
    case ondemand::json_type::object: {
      Value::Members members;
      in.ForEachMember([&](ondemand::field& member) {
        std::string_view key;
        Check(member.unescaped_key().get(key));
        // A key that comes twice is kept twice, and Find then gives the first.
        Read(in, members.emplace_back(key, nullptr).second);
      });
      value = std::move(members);
      break;
    }
    case ondemand::json_type::number: {
      int64_t whole = 0;
      double real = 0;
      // Whole numbers are tried first, so 3 becomes a long and 3.0 a double. One too big for 64
      // bits, such as 10000000000000000000, ends as a double as well.
      if (!in.at->get_int64().get(whole)) {
        value = whole;
      } else {
        Check(in.at->get_double().get(real));
        value = real;
      }
      break;
    }
    case ondemand::json_type::string: {
      std::string text;
      Read(in, text);
      value = std::move(text);
      break;
    }
    case ondemand::json_type::boolean: {
      bool truth = false;
      Read(in, truth);
      value = truth;
      break;
    }
    case ondemand::json_type::null:
      // The type is told from the first character alone, so a misspelt word such as "nul" gets
      // here and has to be refused.
      if (!ReadNull(in)) Refuse(in, "null");
      value = nullptr;
      break;
  }
}

namespace {
// The parser walks through `text` while a value is read, so the two are kept and handed on
// together.
struct Source {
  ondemand::parser parser;
  std::string text;
};
}  // namespace

void Read(std::string_view text, const Kind& kind, void* value, Unknown unknown) {
  // Fresh memory costs more than reading does, so the next text gets this one's. Texts inside texts take another.
  thread_local std::unique_ptr<Source> spare;
  auto source = spare ? std::move(spare) : std::make_unique<Source>();
  // In a list of one, any value is read alike. The parser looks beyond the end.
  const std::size_t size = text.size() + 2;
  source->text.reserve(size + simdjson::SIMDJSON_PADDING);
  // The padding is allocated but not part of the JSON: for "5" the parser gets "[5]" with size 3,
  // and the length with padding as the room it may touch.
  source->text.assign(1, '[').append(text).append(1, ']').append(simdjson::SIMDJSON_PADDING, '\0');
  Reader in;
  in.unknown = unknown;
  AnyShared::Neighbours neighbours;
  ondemand::document document;
  bool begun = false;
  try {
    ondemand::array whole;
    Check(source->parser.iterate(source->text.data(), size, source->text.size()).get(document));
    begun = true;
    Check(document.get_array().get(whole));
    int count = 0;
    for (auto item : whole) {
      Check(item.error());
      in.at = &item.value();
      if (++count > 1) throw Misfit{"more than one value"};
      // ReadRecord would take null quietly and leave the record unfilled, which is right for a
      // field but not for a whole text.
      if (kind.shape == Kind::Shape::kRecord && ReadNull(in)) throw Misfit{"is null"};
      kind.Read(in, value);
    }
    if (count == 0) throw Misfit{"is empty"};
    // Catches a text that closes the added list itself: "1][2" becomes "[1][2]", the loop ends
    // after 1, and the parser still has something before it.
    if (!document.current_location().error()) throw Misfit{"more than one value"};
  } catch (const Misfit& misfit) {
    std::string place(kind.class_name.empty() ? "JSON" : kind.class_name);
    const char* next = nullptr;
    if (begun && !document.current_location().get(next)) {
      // Counts the line breaks before the place where the parser stands. The added bracket brings
      // none, so the lines are those of the caller's text.
      place += ", line " + std::to_string(1 + std::count<const char*>(source->text.data(), next, '\n'));
    }
    throw Error(place + ": " + misfit.what);
  }
  // After a throw this is not reached: the memory is freed and the next call begins with a new
  // Source.
  spare = std::move(source);
}

void Value::Fill(const Kind& kind, void* value, Unknown unknown) const {
  // Goes through text, so the tree follows the same rules as a file, such as numbers in quotes.
  Json::Read(WriteJson(*this), kind, value, unknown);
}

// ---- Writing

class Writer {
 public:
  std::string text;
  Reals reals = Reals::kShort;
};

void WriteNull(Writer& out) { out.text += "null"; }
void WriteWhole(Writer& out, long value) {
  // The longest long has 19 digits and a sign, so 24 characters are enough.
  char digits[24];
  out.text.append(digits, std::to_chars(digits, digits + sizeof digits, value).ptr - digits);
}
void Write(Writer& out, const bool& value) { out.text += value ? "true" : "false"; }

namespace {
// The shortest text that reads back as the same number. JSON has no word for infinity or NaN.
template <class T> void WriteReal(Writer& out, T value) {
  if (!std::isfinite(value)) value = 0;
  char digits[400];
  const T size = std::abs(value);
  // From 0.00001 to below 1e15 numbers are written out; others get an exponent, such as 1e+15.
  const bool plain = size == 0 || (size >= T(1e-5) && size < T(1e15));
  const auto form = plain ? std::chars_format::fixed : std::chars_format::scientific;
  std::string text(digits, std::to_chars(digits, digits + sizeof digits, value, form).ptr);
  if (out.reals == Reals::kWithPoint && text.find('.') == std::string::npos) {
    // The point belongs before the exponent: 1e+15 becomes 1.0e+15, and 3 becomes 3.0.
    text.insert(std::min(text.find('e'), text.size()), ".0");
  }
  out.text += text;
}
}  // namespace

void Write(Writer& out, const float& value) { WriteReal(out, value); }
void Write(Writer& out, const double& value) { WriteReal(out, value); }

namespace {
void WriteText(Writer& out, std::string_view value) {
  out.text += '"';
  for (auto from = value.begin();; ++from) {
    // Finds the end of a stretch that can be copied in one piece. As unsigned char, the bytes of
    // UTF-8 characters are not below ' ' and pass unchanged.
    const auto to = std::find_if(from, value.end(), [](unsigned char c) { return c < ' ' || c == '"' || c == '\\'; });
    out.text.append(from, to - from);
    from = to;
    if (from == value.end()) break;
    // The two lists go in step: a line break is at index 2, and so is its letter n.
    constexpr std::string_view kEscaped = "\"\\\n\r\t", kLetters = "\"\\nrt";
    const auto letter = kEscaped.find(*from);
    if (letter != std::string_view::npos) {
      out.text += {'\\', kLetters[letter]};
    } else {
      out.text += *from < 0x10 ? "\\u000" : "\\u001";
      out.text += "0123456789abcdef"[*from & 15];
    }
  }
  out.text += '"';
}

}  // namespace

void Write(Writer& out, const std::string& value) { WriteText(out, value); }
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
  // An open brace at the end means that this is the first member. A text that ends in one still
  // closes with its quote. Something must have been written before, as back() needs a character.
  if (out.text.back() != '{') out.text += ',';
  WriteText(out, key);
  out.text += ':';
}
void WriteKey(Writer& out, long key) { WriteKey(out, std::to_string(key)); }

void WriteRecord(Writer& out, const Kind& kind, const void* record) {
  WriteBrace(out, '{');
  // This is the order in which ReadRecord looks first, so reading it back finds each field at
  // once.
  for (auto& field : kind.type().fields) {
    WriteKey(out, field.name);
    field.kind->Write(out, static_cast<const char*>(record) + field.offset);
  }
  WriteBrace(out, '}');
}

void WriteList(Writer& out, const Kind& kind, const void* list) {
  const Kind& element = kind.element();
  WriteBrace(out, '[');
  for (std::size_t i = 0, size = kind.size(list); i < size; ++i) {
    if (i > 0) out.text += ',';
    element.Write(out, kind.at(const_cast<void*>(list), i));
  }
  WriteBrace(out, ']');
}

void WriteShared(Writer& out, const Kind& kind, const void* value) {
  const void* held = static_cast<const AnyShared*>(value)->held();
  held ? kind.element().Write(out, held) : WriteNull(out);
}

void Write(Writer& out, const Value& value) {
  if (auto* truth = std::get_if<bool>(&value.value_)) return Write(out, *truth);
  if (auto* whole = std::get_if<long>(&value.value_)) return WriteWhole(out, *whole);
  // With Reals::kShort a double of 3.0 is written as 3 and comes back as a long; Double() reads
  // both alike.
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
  kind.Write(out, value);
  // A member is not moved out by a plain return, so without this the whole text would be copied.
  return std::move(out.text);
}

// ---- The free tree

bool Value::Bool(bool other) const { return IsBool() ? std::get<bool>(value_) : other; }

long Value::Long(long other) const { return Is<long>() ? std::get<long>(value_) : other; }

int Value::Int(int other) const {
  const long value = Long(other);
  // 5000000000 would turn into 705032704 as an int. The comparison notices the change and gives
  // the default.
  return value == static_cast<int>(value) ? static_cast<int>(value) : other;
}

double Value::Double(double other) const {
  if (Is<long>()) return static_cast<double>(std::get<long>(value_));
  return Is<double>() ? std::get<double>(value_) : other;
}

namespace {
// The getters return references, so they need empty values that outlive the call.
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
// A negative int index arrives here as a huge number and gives null like any other that is too
// big.
const Value& Value::operator[](std::size_t i) const { return i < list().size() ? list()[i] : kNull; }

// Anything that is no object is replaced, and its content lost. The reference that comes back
// holds only until members are added, since the vector may move them.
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
