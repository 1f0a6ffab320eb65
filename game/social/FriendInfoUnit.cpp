/*
 * Fills one line with a player's leader, name and last login, and keeps the row for the click
 * callbacks.
 */
#include "game/social/FriendInfoUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/Markup.h"
#include "game/cards/Cards.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/TimeSince.h"
#include "game/data/records/social.h"

REGISTER(FriendInfoUnit)
SPARE_WIDGETS(FriendInfoUnit);

// Without a row both labels are emptied and the leader is hidden; a row with an empty cid hides
// only the leader.
void FriendInfoUnit::SetInfo(const Row<t_account_friends_info>& info) {
  m_info = info;
  const bool has_leader = info && !info->cid.empty();
  if (has_leader) charInfoUnit->Refresh(info);
  charInfoUnit->object().SetActive(has_leader);
  Cards::Write(labelName, info ? Markup::Harmless(info->username) : "");
  Cards::Write(labelInfo, info ? TimeSince(info->last_login_time, kLastLoginTexts, 30) : "");
}
