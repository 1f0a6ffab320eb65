/*
 * Runs the screen on which the player fills the places of one errand with heroes and sends them
 * off. The team under construction lives in m_team, so SetXiaTravelMainData has to run before the
 * drawing and the clicks, which read m_team.mission. A click on a place keeps its index in
 * m_SelectIndex and lists the heroes that fit; a click on a hero changes the places, and
 * RefreshTeamUnit draws them anew. Starting or exchanging the errand goes through the server, and
 * the Response_ methods then bring the lists and the screen up to date.
 */
#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/PackageCells.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/missions/XiaTravelSpIconUnit.h"
#include "game/missions/XiaTravelTeamInterface.h"
#include "game/missions/XiaTravelTeamUnit.h"
#include "game/missions/XiaTravelUIManager.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/ui/MenuManager.h"

// ---- An errand

void XiaTravelUIManager::SetXiaTravelMainData(const Row<t_xiatravel_mission_data>& mission) {
  // A new team object replaces the old one, so heroes picked for the errand shown before do not
  // carry over.
  m_team = XiaTravelTeam(mission);
  m_SelectTitle->SetText(XiaTravelMissionInterface::GetTitle(*mission));
  m_SelectContent->SetText(mission->_des);
}

void XiaTravelUIManager::SetXiaMissionUIData() {
  m_MainInfo->SetActive(true);
  m_TeamInfo->SetActive(false);
  // Nothing here waits for the friends. OnClick_OpenTeam looks again whether the list has come
  // when it decides on the friends' tab.
  if (!GameDataSystem::m_my_friends) AppNetworkSystem::GetAccountFriendsData();
  SetChangeMissionButton();
  SetRewardData();
  RefreshTeamUnit();
}

// Switches no panel off by itself; it only sends the event that Response_Started sends too.
void XiaTravelUIManager::CloseErrand() { dispatchEvent(Event::XIA_TRAVEL_MAIN_HIDE); }
void XiaTravelUIManager::XiaTravelMainHide() {
  m_MainInfo->SetActive(false);
  m_TeamInfo->SetActive(false);
}

// The places, what each wants, and how far the bar is. Only a full bar brings everything.
void XiaTravelUIManager::RefreshTeamUnit() {
  const auto& places = m_team.places;
  // Slots, icons and members share one index with the places. With three places, slots 0 to 2 are
  // drawn and the rest are switched off.
  for (int i = 0; i < std::ssize(m_ObjTeamUnit); ++i) {
    const bool used = i < std::ssize(places);
    m_ObjTeamUnit[i]->SetActive(used);
    m_ObjSpUnit.at(i)->SetActive(used);
    if (!used) continue;
    m_TeamMember.at(i)->Refresh(places[i].hero);
    m_SpIcon.at(i)->Refresh(places[i].wanted, bool(places[i].hero));
  }
  // They grow from the middle, each pair to the left first.
  constexpr float kHalfPlace = 95;
  // An even number leaves one more place on the left than on the right, so the row moves by half a
  // place to stay centred: 2 or 4 places put it at x = 95, 1 or 3 at x = 0.
  const auto row = m_ObjTeamUnit.at(0)->parent();
  row->SetLocalPosition({places.size() % 2 == 0 ? kHalfPlace : 0, row->localPosition().y, 0});
  // An empty team counts as 0 without asking SuccessRate.
  const int rate = m_team.IsEmpty() ? 0 : m_team.SuccessRate();
  // The cast comes before the division, or whole numbers would turn 75 / 100 into 0 instead of
  // 0.75.
  m_SuccessRate->SetFillAmount(static_cast<float>(rate) / 100);
  m_RewardIconMask->SetActive(rate < 100);
  m_StartBtnMask->SetActive(m_team.GetTeamCount() < m_team.mission->member_limit);
}

void XiaTravelUIManager::SetRewardData() {
  ShowPackage(m_itemInfoUnit_item, Lookup(GameDataSystem::m_package_reward_dict, m_team.mission->package_id));
}

void XiaTravelUIManager::OnClickStartMission() {
  MenuSoundManager::PlaySound("OPEN");
  // The same condition that keeps m_StartBtnMask on. A team that is too small gets a message and
  // no request is sent.
  if (m_team.GetTeamCount() < m_team.mission->member_limit) {
    return ShowMessageBox(LanguageStringTable::GetText("XIA_UI_TEXT_10_TEAM"));
  }
  const int order = m_team.mission->_order;
  // The request takes five serial numbers whatever member_limit is, in the order of the places.
  AppNetworkSystem::XiaTravelStartMission(order, m_team.ElementPoints(), m_team.SpecialityRatio(), m_team.GetSn(0),
                                          m_team.GetSn(1), m_team.GetSn(2), m_team.GetSn(3), m_team.GetSn(4),
                                          {this, &XiaTravelUIManager::Response_Started});
}
void XiaTravelUIManager::Response_Started(const Row<WWWResponse>&, int code, const std::string&) {
  // After a failure the panel and the chosen heroes stay as they are, so the player can try again.
  if (code < 0) return;
  for (const auto& person : GameDataSystem::m_my_friends) {
    // Friends are matched by guid, which HeroOf copied from friend_guid. Marking their rows here
    // makes RefreshTeamList show them as busy without loading the friends again.
    const bool goes = std::ranges::any_of(
        m_team.places, [&](const auto& place) { return place.hero && place.hero->guid == person->friend_guid; });
    if (!goes) continue;
    person->mission_order = m_team.mission->_order;
    person->mission_state = 1;
  }
  MenuManager::RegisterBackCallback(nullptr, {});
  SetXiaMissionList();
  dispatchEvent(Event::XIA_TRAVEL_CALL_XIA_SHOW);
  dispatchEvent(Event::XIA_TRAVEL_MAIN_HIDE);
}

// ---- Another errand instead

void XiaTravelUIManager::SetChangeMissionButton() {
  // A group without a price shows 0 and keeps the currency icon that was there.
  const auto price = GameDataSystem::GetXiaTravelChangeMissionCostByGroup(m_team.mission->mission_group);
  m_ChangeCost->SetText(Number(price ? price->_cost : 0));
  const auto currency = price ? GameDataSystem::GetMarketCostTypeName(price->_type) : "";
  if (!currency.empty()) m_ChangeCostType->SetSprite(currency);
}

void XiaTravelUIManager::OnClickChangeMission() {
  MenuSoundManager::PlaySound("OPEN");
  // A second click is ignored until both requests, the exchange and the new list, have been
  // answered.
  if (m_isChangeing) return;
  const auto price = GameDataSystem::GetXiaTravelChangeMissionCostByGroup(m_team.mission->mission_group);
  // Gold equal to the price is enough. Without a price row nothing is compared and the request
  // goes out.
  if (price && GameDataSystem::game_gold() < price->_cost) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  m_isChangeing = true;
  AppNetworkSystem::XiaTravelChangeMission(m_team.mission->_order, {this, &XiaTravelUIManager::Response_Changed});
}

// The new errand comes with the whole list: it is the one that was not there before.
void XiaTravelUIManager::Response_Changed(const Row<WWWResponse>&, int code, const std::string&) {
  // Success keeps the lock, because the list is still to be fetched; a failure opens it at once.
  m_isChangeing = code >= 0;
  if (code < 0) return;
  // The orders must be noted before the new list is requested. With 3, 5 and 8 noted and 3, 5 and
  // 9 arriving, Response_NewMissions picks 9.
  m_offered.clear();
  for (const auto& mission : GameDataSystem::m_xiatravel_mission_data) m_offered.insert(mission->_order);
  AppNetworkSystem::GetXiaTravelMissionData({this, &XiaTravelUIManager::Response_NewMissions});
}
void XiaTravelUIManager::Response_NewMissions(const Row<WWWResponse>&, int code, const std::string&) {
  // Unlocked before the code is looked at, so that a failed fetch does not block the button for
  // good.
  m_isChangeing = false;
  if (code < 0) return;
  SetXiaMissionList();
  for (const auto& mission : GameDataSystem::m_xiatravel_mission_data) {
    if (m_offered.contains(mission->_order)) continue;
    SetXiaTravelMainData(mission);
    // The player may have closed the panel while waiting. The new errand is then kept in m_team,
    // but the panel does not open again.
    if (m_MainInfo->activeSelf()) SetXiaMissionUIData();
    return;
  }
}

// ---- Who could go

void XiaTravelUIManager::OnClick_OpenTeam(Ref<SceneObject> icon) {
  // The icon is found by the identity of its scene object, and its position in m_SpIcon is also
  // the index of the place.
  const auto chosen = std::ranges::find(m_SpIcon, icon, [](const auto& one) { return Ref(&one->object()); });
  if (chosen == m_SpIcon.end()) return;
  m_SelectIndex = static_cast<int>(chosen - m_SpIcon.begin());
  const auto& place = m_team.places.at(m_SelectIndex);
  m_TeamInfo->SetActive(true);
  // The true draws the icon as RefreshTeamUnit draws that of a filled place.
  m_NowSelectIcon->Refresh(place.wanted, true);
  m_FriendTab->SetActive(bool(GameDataSystem::m_my_friends));
  // A filled place opens the tab on which its hero is listed, an empty one the tab used last.
  SelectTab(place.hero ? GameDataSystem::IsFriend(place.hero->guid) : m_friends);
}
void XiaTravelUIManager::OnClick_Mask() { m_TeamInfo->SetActive(false); }

void XiaTravelUIManager::SelectTab(bool friends) {
  // Without a loaded friends list this falls back to the player's own heroes, whatever was asked
  // for.
  m_friends = friends && GameDataSystem::m_my_friends;
  m_BtnLight.at(0)->SetActive(!m_friends);
  m_BtnLight.at(1)->SetActive(m_friends);
  RefreshTeamList();
}
void XiaTravelUIManager::OnClickTabSelf() {
  MenuSoundManager::PlaySound("OPEN");
  SelectTab(false);
}
void XiaTravelUIManager::OnClickTabFriends() {
  MenuSoundManager::PlaySound("OPEN");
  SelectTab(true);
}

// Gives a friend's hero the shape of a warehouse hero, so that AddCandidate and the places treat
// both alike. Fields not set here keep their defaults.
static Row<t_account_warehouse_char> HeroOf(const t_account_friends_info& person) {
  t_account_warehouse_char hero;
  hero.guid = person.friend_guid;
  hero.sn = person.main_sn_1;
  hero.cid = person.cid;
  hero.rank = ToInt(person.rank);
  hero.star = ToInt(person.star);
  hero.level = ToInt(person.level);
  hero.strengthen = ToInt(person.strengthen);
  return MakeRow(hero);
}

void XiaTravelUIManager::RefreshTeamList() {
  std::vector<Row<UIXiaTeamMemberData>> entries;
  if (m_friends) {
    for (const auto& person : GameDataSystem::m_my_friends) {
      AddCandidate(entries, HeroOf(*person), person->mission_state == 1);
    }
  } else {
    for (const auto& hero : GameDataSystem::GetWareHouseChars_List()) {
      // An own hero is busy when its serial number is in m_OutSide_team_self; a friend's when
      // mission_state is 1.
      AddCandidate(entries, hero, m_OutSide_team_self.contains(hero->sn));
    }
  }
  std::ranges::stable_sort(
      entries, NameLess, [](const auto& entry) -> auto& { return entry->sortName; });
  m_Tips->SetActive(entries.empty());
  m_gridXiaTravel->GetListData().assign(entries.begin(), entries.end());
  m_gridXiaTravel->Refresh();
  // Back to the start, since the new list may be shorter than the one scrolled through before.
  m_scrollXiaTravel->ResetPosition();
}

void XiaTravelUIManager::AddCandidate(std::vector<Row<UIXiaTeamMemberData>>& entries, const Hero& hero, bool busy) {
  const auto definition = GameDataSystem::GetCharacterDef(hero->cid);
  // Needs a valid m_SelectIndex, as at() throws otherwise. The definition is checked first because
  // the sort key below reads its rank and element.
  if (!definition || !XiaTravelTeam::CheckFits(*hero, m_team.places.at(m_SelectIndex).wanted)) return;
  auto entry = MakeRow(UIXiaTeamMemberData());
  entry->now_char = hero;
  // The key begins with what SortingMethod makes of the hero; cid and then sn decide between
  // equals, so two heroes of one character keep a fixed order.
  entry->sortName = Join("-",
                         ListUITools::SortingMethod(hero->level, definition->rank, hero->strengthen, hero->star,
                                                    definition->element, SORTING_TYPE::RANK),
                         hero->cid, hero->sn);
  entry->inOtherTeam = busy;
  // Looks through all places, not just the selected one. Heroes already in the team stay in the
  // list, since a click there is how they leave.
  entry->inTeam =
      std::ranges::any_of(m_team.places, [&](const auto& place) { return place.hero && place.hero->sn == hero->sn; });
  std::size_t icons = 0;
  for (const int id : Lookup(GameDataSystem::m_character_speciality_data, hero->cid)) {
    constexpr int kHidden = 100;
    const auto speciality = GameDataSystem::GetSpecailityDataById(id);
    // Ids from 100 on and specialities that stand for an element get no icon. Those beyond the
    // size of m_Icon are dropped.
    if (!speciality || id >= kHidden || XiaTravelTeam::GetSpecilityToElement(id) != 0) continue;
    if (icons < entry->m_Icon.size()) entry->m_Icon[icons++] = speciality->icon_name;
  }
  entries.push_back(entry);
}

void XiaTravelUIManager::Refresh_Candidate(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto data = entry.As<UIXiaTeamMemberData>();
  cell->name = "Candidate-" + data->now_char->sn;
  cell->GetComponent<XiaTravelTeamInterface>()->Refresh(data);
}

// Whoever stands here already leaves. Whoever stands elsewhere comes over.
void XiaTravelUIManager::OnClick_Unit(Ref<SceneObject> button) {
  const auto hero = button->GetComponentInParents<XiaTravelTeamInterface>()->data()->now_char;
  auto& chosen = m_team.places.at(m_SelectIndex).hero;
  // Must be settled before the loop, because chosen refers to a place that the loop may empty.
  const bool leaves = chosen && chosen->sn == hero->sn;
  // Clearing first keeps a hero from standing in two places. If he stands in place 0 and place 2
  // is selected, 0 becomes empty and 2 gets him, replacing whoever was there.
  for (auto& place : m_team.places) {
    if (place.hero && place.hero->sn == hero->sn) place.hero = nullptr;
  }
  if (!leaves) {
    chosen = hero;
    MenuSoundManager::PlaySound("SELECT2");
  }
  m_TeamInfo->SetActive(false);
  RefreshTeamUnit();
}
