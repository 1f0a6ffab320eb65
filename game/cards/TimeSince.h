// How long ago something was, and how long it still takes: "three hours ago", "52 min".
#pragma once

#include <array>
#include <string>

#include "game/app/AppTime.h"

// The texts for years, months, days, hours and minutes, which take the number.
using TimeSinceTexts = std::array<const char*, 5>;
inline constexpr TimeSinceTexts kLastLoginTexts{"COMMUNITY_14_LAST_LOGIN_YEARS", "COMMUNITY_15_LAST_LOGIN_MONTHS",
                                                "COMMUNITY_16_LAST_LOGIN_DAYS", "COMMUNITY_17_LAST_LOGIN_HOURS",
                                                "COMMUNITY_18_LAST_LOGIN_MINUTES"};

// By the server's clock. Fewer days than `days_before_months` are told as days. What is no date was just now.
std::string TimeSince(const std::string& date, const TimeSinceTexts& texts, int days_before_months);
// "{0} h {1} min|{1} min": the second wording is for the last hour.
std::string TimeLeft(const std::string& text, int hours, const std::string& minutes, int seconds = 0);
