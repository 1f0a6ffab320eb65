/*
 * Shows the player's enemies as a sorted grid, opens a window on one of them and asks the server
 * to strike that one off. Initial hooks the cell filler to the grid, so it must run before
 * ShowHatredsList, which copies the store, sorts the copy and redraws. A click on a cell puts its
 * record in m_last_ctrl_Hatred, and the delete button acts on that record.
 */
#include "game/social/HatredsMgr.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_social.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/social/FriendsListInterface.h"
#include "game/social/PeopleOrder.h"
#include "game/ui/MenuManager.h"

REGISTER(HatredsMgr)

void HatredsMgr::Initial() {
  CloseWindows();
  genericGrid->OnSetValue = {this, &HatredsMgr::Refresh_Hatreds};
}

void HatredsMgr::ShowHatredsList() {
  std::vector<Row<t_account_friends_info>> people;
  for (const auto& person : GameDataSystem::m_my_hatreds) people.push_back(person);
  PeopleOrder::Sort(people, m_Hatreds_sorting_type);
  m_Label_sorting->SetText(PeopleOrder::TextOf(m_Hatreds_sorting_type));
  genericGrid->GetListData().assign(people.begin(), people.end());
  genericGrid->Refresh();
  scrollView->ResetPosition();
}

void HatredsMgr::Refresh_Hatreds(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto person = entry.As<t_account_friends_info>();
  cell->name = "Enemy-" + person->hatred_guid;
  cell->GetComponent<FriendsListInterface>()->Refresh(person);
}

// The type moves on first, because ShowHatredsList reads it for both the order and the label.
void HatredsMgr::OnClick_Sorting() {
  m_Hatreds_sorting_type = PeopleOrder::Next(m_Hatreds_sorting_type);
  MenuSoundManager::PlaySound("CLICK_PAGE");
  ShowHatredsList();
}

void HatredsMgr::OnClick_HatredInfoSetting(Ref<SceneObject> button) {
  m_last_ctrl_Hatred = button->GetComponentInParents<FriendsListInterface>()->FriendData;
  m_windowHatredInfo->SetActive(true);
  // Registered under the object's name, and CloseWindows must remove it by the same name.
  MenuManager::AddShowingMenu(object().name, {this, &HatredsMgr::CloseWindows});
  m_hatredInfoChar->Refresh(m_last_ctrl_Hatred);
  // An empty cid gives light 0 without reading the rank.
  ListUITools::SetItemRankLight(m_windowHatredInfo,
                                m_last_ctrl_Hatred->cid.empty() ? 0 : ToInt(m_last_ctrl_Hatred->rank));
  MenuSoundManager::PlaySound("OPEN");
}
void HatredsMgr::CloseWindows() {
  m_windowHatredInfo->SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
}

void HatredsMgr::OnClick_Delete() {
  // Nothing is chosen until a window has been opened once.
  if (!m_last_ctrl_Hatred) return;
  AppNetworkSystem::DelHatred(m_last_ctrl_Hatred->hatred_guid, {this, &HatredsMgr::Response_DelHatred});
  MenuSoundManager::PlaySound("OPEN");
}
void HatredsMgr::Response_DelHatred(const Row<WWWResponse>&, int, const std::string&) {
  CloseWindows();
  // Draws from the store again, so the enemy goes only when m_my_hatreds no longer holds them.
  ShowHatredsList();
}
