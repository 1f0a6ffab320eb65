#include "game/social/FriendInfoUnit.h"

#include "engine/assets/SceneCompletion.h"
#include "game/app/AppTime.h"
#include "game/app/StringUtility.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/social.h"
#include "game/heroes/CharInfoUnit.h"
#include "game/ui/Cards.h"

REGISTER(FriendInfoUnit)
SPARE_WIDGETS(FriendInfoUnit);

static std::string TimeSince(const std::string& date) {
  const auto then = TimeTool::FindDateTime(date).value_or(AppTime::CurrentDateTime());
  const auto minutes = std::chrono::floor<std::chrono::minutes>(AppTime::CurrentDateTime() - then).count();
  const auto hours = minutes / 60, days = hours / 24, months = days / 30, years = months / 12;
  const auto [text_id, number] = years > 0    ? std::pair("COMMUNITY_14_LAST_LOGIN_YEARS", years)
                                 : months > 0 ? std::pair("COMMUNITY_15_LAST_LOGIN_MONTHS", months)
                                 : days > 0   ? std::pair("COMMUNITY_16_LAST_LOGIN_DAYS", days)
                                 : hours > 0  ? std::pair("COMMUNITY_17_LAST_LOGIN_HOURS", hours)
                                              : std::pair("COMMUNITY_18_LAST_LOGIN_MINUTES", std::max(minutes, 1L));
  return StringUtility::StringFormat(LanguageStringTable::GetText(text_id), std::to_string(number));
}

void FriendInfoUnit::SetInfo(const Row<t_account_friends_info>& info) {
  m_info = info;
  const bool has_leader = info && !info->cid.empty();
  if (has_leader) charInfoUnit->Refresh(info);
  charInfoUnit->object().SetActive(has_leader);
  Cards::Write(labelName, info ? info->username : "");
  Cards::Write(labelInfo, info ? TimeSince(info->last_login_time) : "");
}
