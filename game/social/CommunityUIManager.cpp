/*
 * Shows the stored friends as a grid of cells and switches between the friends' page and the guild
 * page. Refresh_List takes the people from GameDataSystem and is run again by the base class when
 * the server answers. The cells report clicks back here, and the person clicked is kept in
 * m_last_ctrl_friend, which the base class uses for deleting.
 */
#include "game/social/CommunityUIManager.h"

#include "engine/ui/UIScrollView.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/UITools.h"
#include "game/data/GameDataSystem_social.h"
#include "game/social/FriendInfoUnit.h"
#include "game/social/PeopleOrder.h"

REGISTER(CommunityUIManager)

void CommunityUIManager::Refresh_List() {
  std::size_t used = 0;
  for (const auto& person : GameDataSystem::m_my_friends) {
    // Cells are reused and copied only when they run out, so the callbacks are set just once for
    // each cell. With 5 cells and 7 friends, two are added.
    if (used == m_friendInfoUnitList.size()) {
      const auto cell = Copy(m_templateFriendInfoUnit, &m_gridFriendList->object());
      cell->onVisit = {this, &CommunityUIManager::OnVisit};
      cell->onMail = {this, &CommunityUIManager::OnMail};
      cell->onSetting = {this, &CommunityUIManager::OnSetting};
      m_friendInfoUnitList.push_back(cell);
    }
    const auto& cell = m_friendInfoUnitList[used++];
    cell->object().SetActive(true);
    cell->SetInfo(person);
    // The people aren't sorted here: the sorting type goes into the cell's object name, and
    // m_sorted is set before Reposition lays the cells out.
    ListUITools::SetCharObjName(&cell->object(), Join("-", person->cid, person->rank), person->level, person->rank,
                                person->strengthen, m_friend_sorting_type);
  }
  // Cells left over from a longer list are hidden and kept for later.
  for (auto i = used; i < m_friendInfoUnitList.size(); ++i) m_friendInfoUnitList[i]->object().SetActive(false);
  m_gridFriendList->m_sorted = true;
  m_gridFriendList->Reposition();
  m_gridFriendList->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

void CommunityUIManager::SelectTab(int tab) {
  for (int i = 0; i < std::ssize(m_tabUnit); ++i) m_tabUnit[i].Select(i == tab);
  for (int i = 0; i < std::ssize(m_contents); ++i) m_contents[i]->SetActive(i == tab);
  if (tab == 0) CloseWindows();
}
void CommunityUIManager::OnClick_Tab(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  SelectTab(tab->name == "Tab - Guild" ? 1 : 0);
}

void CommunityUIManager::OnClick_Sorting() {
  // The type has to change first, since both the sprite and Refresh_List read it.
  m_friend_sorting_type = PeopleOrder::Next(m_friend_sorting_type);
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_sprite_sorting->SetSprite(Join("", "sort_text_0", static_cast<int>(m_friend_sorting_type)));
  Refresh_List();
}

void CommunityUIManager::OnVisit(Ref<FriendInfoUnit> cell) {
  m_last_ctrl_friend = cell->info();
  MenuSoundManager::PlaySound("OPEN");
}
void CommunityUIManager::OnMail(Ref<FriendInfoUnit>) { MenuSoundManager::PlaySound("OPEN"); }
void CommunityUIManager::OnSetting(Ref<FriendInfoUnit> cell) {
  m_last_ctrl_friend = cell->info();
  OpenWindow(m_windowFriendInfo);
  UITools::GetComponentInChild<FriendInfoUnit>(m_windowFriendInfo, "Char")->SetInfo(m_last_ctrl_friend);
  ShowRankLight(m_windowFriendInfo, *m_last_ctrl_friend);
  MenuSoundManager::PlaySound("OPEN");
}
