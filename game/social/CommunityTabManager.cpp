/*
 * Switches the friends' screen between its five tabs, which share three pages. Open prepares the
 * enemy and attack pages, then takes the same path as a click, sound included.
 */
#include "game/social/CommunityTabManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/social/FriendsMgr.h"
#include "game/social/HatredsMgr.h"
#include "game/social/RevengeMsgMgr.h"

REGISTER(CommunityTabManager)

// The pages come first: the tab draws one of them.
void CommunityTabManager::Open(SOCIAL_TYPE tab) {
  hatredsMgr->Initial();
  revengeMgr->Initial();
  OnSelect_Tab(&m_tabs.at(static_cast<int>(tab))->object());
}

void CommunityTabManager::OnSelect_Tab(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto chosen = std::ranges::find(m_tabs, tab, [](const auto& one) { return Ref(&one->object()); });
  if (chosen == m_tabs.end()) return;
  for (const auto& one : m_tabs) one->Select(one == *chosen);
  const int type = static_cast<int>(chosen - m_tabs.begin()), first_attack = static_cast<int>(SOCIAL_TYPE::PVPB);
  constexpr int kAttacks = 3;
  // Tabs 2 to 4 all show page 3 and differ only in the mail they list: ESCORT is tab 3 and asks
  // for kind 3 - 2 = 1.
  const int page = type < first_attack ? type : kAttacks;
  for (int i = 0; i < std::ssize(m_tabs_detail); ++i) m_tabs_detail[i]->SetActive(i == page);
  if (page == kAttacks) return revengeMgr->Refresh_Mail(type - first_attack);
  if (SOCIAL_TYPE(type) == SOCIAL_TYPE::ENEMY) return hatredsMgr->ShowHatredsList();
  friendsMgr->Refresh_List();
}
