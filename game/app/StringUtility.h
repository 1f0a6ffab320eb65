// Texts with placeholders. A wrong format never breaks a screen.
#pragma once

#include "engine/formats/Text.h"
#include "game/game.h"

namespace StringTool {

// Empty when the format does not fit.
template <std::convertible_to<std::string_view>... Texts>
std::string StringFormat(const std::string& str_format, const Texts&... texts) {
  auto [text, misfit] = Format(str_format, texts...);
  return misfit.empty() ? text : "";
}

}  // namespace StringTool

namespace StringUtility {

// What could be built of it; a format that does not fit is reported.
std::string StringFormat(const std::string& format, std::span<const FormatValue> args);
template <std::convertible_to<FormatValue>... Values>
std::string StringFormat(const std::string& format, const Values&... args) {
  const std::array<FormatValue, sizeof...(Values)> list{args...};
  return StringFormat(format, std::span<const FormatValue>(list));
}

// Every place where the old text stands.
void Replace(std::string& text, std::string_view old, std::string_view with);

}  // namespace StringUtility

// A number that knows whether it has changed since somebody last showed it.
class IntegerObject {
 public:
  explicit IntegerObject(int v) : m_value(v) {}
  int Value() const { return m_value; }
  void Set(int v) {
    m_dirty |= v != m_value;
    m_value = v;
  }
  bool IsDirty() const { return m_dirty; }
  void SetDrity() { m_dirty = true; }
  void ClearDirty() { m_dirty = false; }

 private:
  int m_value;
  bool m_dirty = true;
};
