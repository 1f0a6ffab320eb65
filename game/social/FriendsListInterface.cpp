/*
 * Shows one person and keeps his row in FriendData, where FriendsMgr finds it after a click; the
 * person must not be null.
 */
#include "game/social/FriendsListInterface.h"

#include "engine/ui/Markup.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/TimeSince.h"

REGISTER(FriendsListInterface)

void FriendsListInterface::Refresh(const Row<t_account_friends_info>& person) {
  FriendData = person;
  m_labelName->SetText(Markup::Harmless(person->username));
  m_labelInfo->SetText(TimeSince(person->last_login_time, kLastLoginTexts, 60));
  // Without a leader the picture is hidden and not refreshed.
  charInfoUnit->object().SetActive(!person->cid.empty());
  if (!person->cid.empty()) charInfoUnit->Refresh(person);
}
