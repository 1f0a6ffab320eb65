/*
 * Fills a window about the keeper of one floor, or only the floor's rewards when nobody keeps it.
 * The event brings the floor number; name, time and portrait come from the row at hand, while the
 * team and its strength wait for the server's reply. m_keeper is what the steps share: the
 * invitation reads its guid, so it has to be set before that button is shown.
 */
#include "game/tower/TowerKeeperDataMenuMgr.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/Number.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/TwoDigits.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/social/Relation.h"
#include "game/tower/GameEventDef_tower.h"
#include "game/tower/TowerStageUnit.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"
#include "game/ui/stringExtensionMethods.h"

REGISTER(TowerKeeperDataMenuMgr)

namespace {

constexpr const char* kWindow = "TowerKeeperDataMenuMgr";

// Callers pass plain text; the yellow is put around the value before it goes into the localized
// sentence.
void Write(const Ref<UILabel>& label, const char* id, const std::string& value) {
  label->SetText(LanguageStringTable::GetText(id, stringExtensionMethods::CoverWithYellowBBCode(value)));
}
// Minutes are not folded into hours: 125 seconds are 2 minutes and 5 seconds, 3725 seconds are 62
// minutes and 5 seconds.
std::string Clock(int seconds) { return TwoDigits(seconds / 60) + ":" + TwoDigits(seconds % 60); }

}  // namespace

void TowerKeeperDataMenuMgr::Awake() {
  Listen(this, Event::TOWER_KEEPER_DATA_SHOW, &TowerKeeperDataMenuMgr::KeeperDataShow);
  object().SetActive(false);
}

void TowerKeeperDataMenuMgr::KeeperDataShow(GameEvent& evt) {
  // Floor 0 is turned away before anything changes, so a window that is already open keeps its
  // keeper.
  if (evt.id == 0) return;
  m_keeper = GameDataSystem::GetPVPC_TowerKeeperByLayer(evt.id);
  // A row without a cid counts as no keeper. After this a null check is enough for the rest of the
  // method.
  if (m_keeper && m_keeper->cid.empty()) m_keeper = nullptr;
  m_objKeeperData->SetActive(m_keeper != nullptr);
  m_objRewardData->SetActive(m_keeper == nullptr);
  SetRewardDetail(evt.id);
  MenuManager::AddShowingMenu(kWindow, {this, &TowerKeeperDataMenuMgr::OnClick_CloseKeeperDataWindow});
  object().SetActive(true);
  if (!m_keeper) return;
  m_label_name->SetText(Markup::Harmless(m_keeper->username));
  // The strength comes only with the reply. Without this the figure of the keeper shown before
  // would stand beside the new name.
  m_label_fight_points->SetText("");
  Write(m_label_clear_time, "TREASURESTAGE_42_STAGETIME", Clock(m_keeper->clear_time));
  m_texture_icon->Load(GameDataSystem::GetCharHeadTexName(m_keeper->cid) + "_h");
  ShowRelation(m_texture_hatred, m_keeper->guid);
  // A player who keeps the floor himself gets no button to invite himself.
  m_btnInviteFriend->SetActive(m_keeper->guid != GameGlobalVariables::account_guid);
  // The five cells are emptied for the same reason as the strength: their heroes are known only
  // after the reply.
  for (const auto& hero : m_opponent_char) hero->Refresh(nullptr);
  AppNetworkSystem::PVPC_GetTowerKeeperData(evt.id, m_keeper->guid,
                                            {this, &TowerKeeperDataMenuMgr::PVPC_GetTowerKeeperData_CallBack});
}

void TowerKeeperDataMenuMgr::OnClick_CloseKeeperDataWindow() {
  MenuManager::RemoveShowingMenu(kWindow);
  object().SetActive(false);
}

void TowerKeeperDataMenuMgr::PVPC_GetTowerKeeperData_CallBack(const Row<WWWResponse>&, int code, const std::string&) {
  constexpr int kSomebodyElse = -7780;
  // This code closes the window and sends the event on which the tower menu asks the server for
  // its data again. It is negative, so the check below then ends the method. Other failures leave
  // the window open, with the empty cells and the blank strength.
  if (code == kSomebodyElse) {
    OnClick_CloseKeeperDataWindow();
    dispatchEvent(Event::TREASURE_STAGE_SHOW);
  }
  if (code < 0) return;
  const auto& team = *GameDataSystem::m_pvpc_tower_keeper_team;
  Write(m_label_fight_points, "TREASURESTAGE_07_TEAMPWR", Number(team.fight_points));
  // The order is that of the cells: the three main heroes take 0 to 2, the two subs 3 and 4.
  const std::array heroes{team.main_sn_1, team.main_sn_2, team.main_sn_3, team.sub_sn_1, team.sub_sn_2};
  for (std::size_t i = 0; i < heroes.size(); ++i) m_opponent_char[i]->Refresh(GameDataSystem::GetChar(heroes[i]));
}

// Money comes before heroes, and they before things. Experience and stamina are none of a keeper's.
void TowerKeeperDataMenuMgr::SetRewardDetail(int floor) {
  const auto definition = GameDataSystem::GetPVPC_StageDataById(floor);
  std::vector<Row<t_package_reward_data>> rewards;
  const std::array left_out{int(MARKET_COST_TYPE::PACKAGE), MARKET_CURRENCY::TEAM_EXP(),
                            MARKET_CURRENCY::TEAM_CHAR_EXP(), MARKET_CURRENCY::AP()};
  for (const auto& reward : Lookup(GameDataSystem::m_package_reward_dict, definition ? definition->keeper_reward : 0)) {
    if (std::ranges::find(left_out, reward->_type) == left_out.end()) rewards.push_back(reward);
  }
  // The sort must be stable, so that rewards of one group stay in the order of the table. A thing,
  // a hero, money A and money B come out as money A, money B, the hero and the thing.
  std::ranges::stable_sort(rewards, {}, [](const auto& reward) {
    return reward->_type == MARKET_COST_TYPE::OTHER ? 2 : reward->_type == MARKET_COST_TYPE::CHARACTER ? 1 : 0;
  });
  int shown = 0;
  for (const auto& reward : rewards) {
    // The counter is the index of the cell and, after the loop, the number of cells in use that
    // End is given.
    const auto unit = GridCells::At(m_gridReward, shown++)->GetComponentInChildren<ItemInfoUnit>();
    unit->Refresh(reward->_type, reward->_item_id, reward->_amount, reward->_cid);
  }
  GridCells::End(m_gridReward, shown);
}

void TowerKeeperDataMenuMgr::OnClick_InviteFriend() {
  const auto refuse = [](const char* why) { AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey(why)); };
  // Both refusals are decided from local data, without a request. A full list is named first, even
  // if the keeper is a friend already.
  if (!GameDataSystem::HasRoomForFriends()) return refuse("MY_FRIENDS_LIMIT_IS_REACHED");
  if (GameDataSystem::IsFriend(m_keeper->guid)) return refuse("FRIENDS_ALREADY_FRIEND");
  AppNetworkSystem::AskAddFriend(m_keeper->guid, {this, &TowerKeeperDataMenuMgr::Response_AskFriend});
}
void TowerKeeperDataMenuMgr::Response_AskFriend(const Row<WWWResponse>&, int code, const std::string&) {
  if (code >= 0) AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey("ASK_FRIEND_SUCCESS"));
  // The button goes after a failure too, so no second request can follow until the window is
  // opened for a keeper again.
  m_btnInviteFriend->SetActive(false);
}
