/*
 * Turns numbers into text with grouped thousands, and into a short form with a unit that depends
 * on the language.
 */
#include "game/app/Number.h"

#include <cmath>

#include "engine/formats/Text.h"
#include "engine/scenes/SceneLoader.h"

using engine::Format, engine::ToText;

std::string Number(std::int64_t number) { return Format("{0:N0}", number).text; }
std::string Number(double number) {
  return std::abs(number) < 1000 ? ToText(number) : Format("{0:#,0.##}", number).text;
}
std::string Number(float number) {
  return std::abs(number) < 1000 ? ToText(number) : Number(static_cast<double>(number));
}

std::string ShortNumber(std::int64_t number) {
  if (std::abs(number) < 100'000) return Number(number);
  const bool chinese = engine::SceneLoader::chinese;
  const std::int64_t small = chinese ? 10'000 : 1'000, large = chinese ? 100'000'000 : 1'000'000;
  const bool is_large = std::abs(number) >= large;
  // Integer division cuts off and never rounds up: 12,345,678 / 100,000 gives 123 tenths, so
  // "12.3M". 486,999 / 100 gives 4869 tenths, which is too long for a decimal, so "486K".
  const std::int64_t tenths = number / ((is_large ? large : small) / 10);
  // Three digits are enough.
  const auto digits = std::abs(tenths) < 1000 ? ToText(static_cast<double>(tenths) / 10) : Number(tenths / 10);
  return digits + (chinese ? is_large ? "億" : "萬" : is_large ? "M" : "K");
}
