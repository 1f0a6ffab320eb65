// Numbers as players read them.
#pragma once

#include <concepts>
#include <cstdint>
#include <string>

std::string Number(std::int64_t number);  // "1,250"
std::string Number(double number);        // "1,250.5"
std::string Number(std::integral auto number) { return Number(static_cast<std::int64_t>(number)); }
std::string Number(float number);

// Where room is short, from 100,000 on: "486K", "12.3M"; in Chinese "48.6萬", "1.2億". Never more than there is.
std::string ShortNumber(std::int64_t number);
