/*
 * Fills a helper's row from his record, which it keeps so that the screen can read it back through
 * info() when the row is selected.
 */
#include "game/teams/ChooseFriendUnit.h"

#include "engine/ui/Markup.h"
#include "game/cards/Cards.h"
#include "game/cards/TimeSince.h"
#include "game/data/GameDataSystem_social.h"

REGISTER(ChooseFriendUnit)

void ChooseFriendUnit::SetInfo(const Row<t_account_friends_info>& info) {
  m_info = info;
  charInfoUnit->Refresh(info);
  labelName->SetText(Markup::Harmless(info->username));
  labelInfo->SetText(TimeSince(info->last_login_time, kLastLoginTexts, 30));
  SetFriendPoints(GameDataSystem::IsFriend(info->friend_guid));
}

void ChooseFriendUnit::SetFriendPoints(bool is_friend) {
  // Points and tag follow the same flag, so "+10" appears only beside the friend tag.
  labelFriendPoint->SetText(is_friend ? "+10" : "+5");
  Cards::Show(spriteFriendTag, is_friend);
}
