/*
 * Switches between the views of the house, with a Step method for each, and asks the server for
 * what they show. FORCE_SHOW comes in through ShowMenu, which leads to the house or, without a
 * force, to the choice. A choice comes back as FORCE_SELECT_FORCE, goes to the server, and ends in
 * StepMainForce once the membership has been fetched again. The callbacks here take no more than
 * the code from an answer and draw from GameDataSystem. Several requests wait behind IsDue, so
 * that walking in and out doesn't repeat them.
 */
#include "game/forces/ForceUIManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/UIRedBall.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/TeachingDef.h"
#include "game/forces/ForceMissionInterface.h"
#include "game/forces/ForceOfficial.h"
#include "game/forces/ForceRankInterface.h"
#include "game/forces/ForceSelectList.h"
#include "game/forces/ForceSendMessage.h"
#include "game/forces/ForceStartMissionInterface.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/forces/IsDue.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(ForceUIManager)

namespace {

// The account resource that counts farewells. Click_Defection needs at least one, and
// ShowMembership displays how many there are.
constexpr const char* kFarewells = "force_defect_point";

using GameDataSystem::OwnForce;
int WarLevel() { return GameDataSystem::LevelOf(TeachingDef::FORCE_WAR); }
// In gold. Without a shop row it is 0, both on the label and in the check before buying.
int PriceOfFarewell() {
  constexpr int kShop = 12;
  const auto goods = GameDataSystem::GetMarketShopDataByShopId(kShop);
  return goods ? goods->shop_item_cost_value : 0;
}
using LanguageStringTable::GetText;

}  // namespace

void ForceUIManager::Awake() {
  // The lambdas cast each entry to the type that was put into that grid, so whoever fills a grid
  // must use the same type. For this one that is GetForceDataCallback.
  m_gridFeatRank->OnSetValue = {
      this, [](Ref<SceneObject> cell, const GridEntry& entry) {
        cell->GetComponentInChildren<ForceRankInterface>()->Refresh(*entry.As<ForceRankInterface::ForceRankData>());
      }};
  m_gridStartMission->OnSetValue = {
      this, [](Ref<SceneObject> cell, const GridEntry& entry) {
        cell->GetComponentInChildren<ForceStartMissionInterface>()->Refresh(entry.As<t_force_mission_records>());
      }};
  m_gridMission->OnSetValue = {this, [](Ref<SceneObject> cell, const GridEntry& entry) {
                                 const auto data = entry.As<ForceMissionInterface::ForceMissionData>();
                                 // The id in the name tells the cells apart: mission 7 is named
                                 // from "Mission" and 7.
                                 cell->name = Join("-", "Mission", data->m_Mission_data->id);
                                 cell->GetComponentInChildren<ForceMissionInterface>()->Refresh(*data);
                               }};
  Listen(this, Event::FORCE_SHOW, &ForceUIManager::ShowMenu);
  Listen(this, Event::FORCE_SELECT_FORCE, &ForceUIManager::SelectForceFinish);
  // Hidden only after the listeners are in place, since FORCE_SHOW is what brings it up.
  object().SetActive(false);
}

// ---- Coming and going

void ForceUIManager::ShowMenu() {
  // Asked before SetActive, so that showing an open menu again doesn't put it on the popup list
  // twice.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  OwnForce() != 0 ? StepMainForce() : StepSelectForce();
  const bool at_war = ForceWarUIManager::CallCheckForceWarTime() == ForceWarUIManager::FIGHTING;
  // The flag serves as the count: 1 while the war is being fought, otherwise 0, which also takes
  // away an old dot.
  UIRedBallManager::SetRedBallCount(UIRedBallDef::FORCE_WAR, at_war);
}

void ForceUIManager::HideMenu() {
  MenuManager::RegisterClear();
  object().SetActive(false);
}

// The pages are numbered from 2 to 7 in the order of the enum. Another number only plays the
// sound.
void ForceUIManager::Click_Button(int page) {
  MenuSoundManager::PlaySound("UI_OPEN");
  enum { kLobby = 2, kShop, kCellar, kWar, kOfficials, kBoard };
  if (page == kLobby) StepLobby();
  if (page == kShop) StepShop();
  if (page == kCellar) SetMap();
  if (page == kWar) StepWar();
  if (page == kOfficials) StepOfficial();
  if (page == kBoard) StepMission();
}

void ForceUIManager::StepShop() {
  constexpr int kForceShop = 28;
  // The house closes before the other menu is called, here as in SetMap and StepWar.
  HideMenu();
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = kForceShop});
}

void ForceUIManager::SetMap() {
  constexpr int kCellar = 3;
  HideMenu();
  dispatchEvent(Event::MAP_MENU_SHOW, {.iData = kCellar});
}

void ForceUIManager::StepWar() {
  // The level is checked first, so somebody too low hears about that and not about the hours.
  // Afterwards only WAITING turns him away; in other states the war menu opens.
  if (GameDataSystem::team_level() < WarLevel()) return ShowMessageBox(GetText("FORCE_WAR_NEED_LEVEL", WarLevel()));
  if (ForceWarUIManager::CallCheckForceWarTime() == ForceWarUIManager::WAITING) {
    return ShowMessageBox(
        GetText("FORCE_WAR_NOT_OPEN") + "\n" +
        GetText("FORCE_WAR_HOURS", ForceWarUIManager::GetForceStartTime(), ForceWarUIManager::GetForceEndTime()));
  }
  HideMenu();
  dispatchEvent(Event::FORCE_WAR_SHOW);
}

// ---- Choosing a force. Who has one already leaves it with a card that says farewell.

void ForceUIManager::StepSelectForce() {
  m_SelectForce->SetActive(true);
  m_ForceMain->SetActive(false);
  // The button for the tip is for newcomers; who is leaving a force doesn't get it.
  m_SelectTip->SetActive(OwnForce() == 0);
}

void ForceUIManager::Click_Defection() {
  MenuSoundManager::PlaySound("UI_OPEN");
  // Without a farewell the offer to buy one opens and the house stays. With one, the way back is
  // registered first, so he can still change his mind; nothing is spent here.
  if (GameDataSystem::GetAccountResource(kFarewells) < 1) return m_ObjBuyDef->SetActive(true);
  MenuManager::RegisterBackCallback(this, {this, &ForceUIManager::StepMainForce});
  StepSelectForce();
}

void ForceUIManager::Click_BuyDefection() {
  // Checked against the gold known here to spare a request. While the server is asked the offer
  // stays open, and it closes only on success.
  if (GameDataSystem::game_gold() >= PriceOfFarewell()) {
    return AppNetworkSystem::ForceBuyDefectionPoint({this, &ForceUIManager::ForceBuyDefectionPointCallback});
  }
  dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  m_ObjBuyDef->SetActive(false);
}
void ForceUIManager::ForceBuyDefectionPointCallback(const Answer&, int code, const std::string&) {
  if (code < 0) return;
  m_ObjBuyDef->SetActive(false);
  // Draws the new number of farewells. The player still has to click again to leave.
  ShowMembership();
}

void ForceUIManager::SelectForceFinish(GameEvent& event) {
  const _OnResponseCallback done(this, &ForceUIManager::SelectForceCallback);
  // bFlag says that he had no force when he confirmed: then he joins, otherwise he defects. Both
  // end in the same callback.
  event.bFlag ? AppNetworkSystem::ForceJoin(event.id, done) : AppNetworkSystem::ForceDefection(event.id, done);
}
void ForceUIManager::SelectForceCallback(const Answer&, int code, const std::string&) {
  // When refused he stays at the choice, with its masks drawn again. Otherwise the membership is
  // fetched before the house is shown, because the house draws from it.
  if (code < 0) return m_SelectMenu->Refresh();
  AppNetworkSystem::GetAccountForceData({this, &ForceUIManager::GetForceCallback});
}
// The new house has another board and other people.
void ForceUIManager::GetForceCallback(const Answer&, int, const std::string&) {
  // Zero makes the requests due at once, or the pause begun in the old force could keep its people
  // and board on show.
  m_Time_ForceMain = m_Time_Force_Rank = m_Time_Mission = 0;
  // Takes off the way back that Click_Defection registered; it belonged to the choice.
  MenuManager::RegisterBackCallback(nullptr, {});
  StepMainForce();
}

// ---- The house

void ForceUIManager::StepMainForce() {
  // Also reached by the way back from the lobby and from the choice, so it hides those views
  // itself, whichever was open.
  m_Lobby->SetActive(false);
  ShowOfficials(false);
  m_SelectForce->SetActive(false);
  m_ForceMain->SetActive(true);
  ShowMembership();
  AppNetworkSystem::GetForceStageProgress(OwnForce(), {this, &ForceUIManager::Response_SetStageProgress});
  constexpr double kPause = 10;
  // Only the board's records wait for the pause; the membership and the cellar's progress are
  // handled on each visit.
  if (IsDue(m_Time_ForceMain, kPause)) {
    AppNetworkSystem::GetForceMissionRecords({this, &ForceUIManager::GetForceStartMissionDataCallback});
  }
  const bool locked = GameDataSystem::team_level() < WarLevel();
  m_SpForceWarLock->SetActive(locked);
  m_RedballLock->SetActive(!locked);
  m_LbDefCost->SetText(Number(PriceOfFarewell()));
}

void ForceUIManager::ShowMembership() {
  const auto& mine = GameDataSystem::m_account_force;
  // Without a membership the labels keep what they show.
  if (!mine) return;
  for (int i = 0; i < std::ssize(m_ForceIcon); ++i) {
    m_ForceIcon[i]->SetActive(i + 1 == mine->force_id);
    m_ForceTitle[i]->SetActive(i + 1 == mine->force_id);
  }
  // No merit means no rank worth showing, whatever the row says, hence the dashes.
  m_StateRank->SetText(mine->force_feat_point != 0 ? Number(mine->force_battle_ranking) : "--");
  m_StatePoint->SetText(Number(mine->force_feat_point));
  m_StateTopPoint->SetText(Number(mine->max_force_feat_point));
  m_Defect_Point->SetText(GetText("FORCE_DEFECT_POINT", GameDataSystem::GetAccountResource(kFarewells)));
}

void ForceUIManager::Click_MainTip() {
  // Called before the two times are read for the text.
  ForceWarUIManager::SetForceWarDate();
  m_MainTipText->SetText(
      GetText("FORCE_MAIN_TIP", ForceWarUIManager::GetForceStartTime(), ForceWarUIManager::GetForceEndTime()));
  m_ForceTip->SetActive(true);
}

// The dot on the cellar: somebody waits there, and the player has a key.
void ForceUIManager::Response_SetStageProgress(const Answer&, int, const std::string&) {
  // Drawn even after a failed answer, from the progress and keys already known. One key is enough,
  // but not once the dungeon is done.
  const bool has_key = GameDataSystem::GetAccountResource("force_stage_play_points") >= 1;
  UIRedBallManager::SetRedBallCount(UIRedBallDef::FORCE_DUNGEON, has_key && !GameDataSystem::IsForceDungeonDone());
}

void ForceUIManager::Click_ForceTalk() {
  constexpr double kPause = 60;
  MenuSoundManager::PlaySound("UI_OPEN");
  // Registered under the object's name; Click_HelloMask must remove it under the same one.
  MenuManager::AddShowingMenu(m_ForceTalk->name, {this, &ForceUIManager::Click_HelloMask});
  m_ForceTalk->SetActive(true);
  if (IsDue(m_float_TimeCD, kPause)) {
    AppNetworkSystem::GetForceGreetingsRecord({this, &ForceUIManager::GetForceGreetingsRecordCallback});
  }
}
void ForceUIManager::GetForceGreetingsRecordCallback(const Answer&, int code, const std::string&) {
  // After a failure the masks stay as they were last drawn.
  if (code >= 0) m_greetings->RefreshUI();
}
void ForceUIManager::Click_HelloMask() {
  MenuManager::RemoveShowingMenu(m_ForceTalk->name);
  m_ForceTalk->SetActive(false);
  ShowMembership();  // with the merit that it has brought
}

// ---- Its people

void ForceUIManager::StepLobby() {
  // Registered only on the way in. Coming back from the offices counts as that, since StepOfficial
  // has hidden the lobby.
  if (!m_Lobby->activeSelf()) MenuManager::RegisterBackCallback(this, {this, &ForceUIManager::StepMainForce});
  m_Lobby->SetActive(true);
  m_ForceMain->SetActive(false);
  constexpr double kPause = 10;
  // Within the pause the lists that were drawn last are shown again.
  if (!IsDue(m_Time_Force_Rank, kPause)) return;
  AppNetworkSystem::GetAccountForceData({this, &ForceUIManager::SetMyState});
  AppNetworkSystem::GetForceRanking({this, &ForceUIManager::GetForceDataCallback});
  AppNetworkSystem::GetForceTopRanking({this, &ForceUIManager::GetForceOfficialTopRankCallback});
}

void ForceUIManager::GetForceDataCallback(const Answer&, int code, const std::string&) {
  if (code < 0) return;
  auto& people = m_gridFeatRank->GetListData();
  people.clear();
  for (const auto& member : GameDataSystem::m_force_ranking) {
    // The place is the position in the server's list, counted before the push: the first gets 1.
    // ForceRankInterface derives the title from it, so the order matters.
    const int place = static_cast<int>(people.size()) + 1;
    people.push_back(MakeRow(ForceRankInterface::ForceRankData{member, place}));
  }
  m_HeroesTip->SetActive(people.empty());
  m_gridFeatRank->Refresh();
  // After the refresh, so that the new list starts at its top.
  m_gridFeatRank->object().GetComponentInParents<UIScrollView>()->ResetPosition();
}

void ForceUIManager::GetForceOfficialTopRankCallback(const Answer&, int code, const std::string&) {
  // A failed answer closes the way to the offices just as an empty ranking does.
  m_btnMask->SetActive(code < 0 || GameDataSystem::m_force_top_ranking.empty());
}

void ForceUIManager::StepOfficial() {
  // With nobody in office there is nothing to show, so this leads to the lobby, which asks for the
  // ranking again when it is due.
  if (GameDataSystem::m_force_top_ranking.empty()) return StepLobby();
  // Once more, since the way back registers the next one.
  MenuManager::RegisterBackCallback(this, {this, &ForceUIManager::ReturnToLobby}, true);
  m_Lobby->SetActive(false);
  ShowOfficials(true);
  // The panel is already visible while this is under way. Init fills it when the answer comes, and
  // after a failure it keeps what it had.
  AppNetworkSystem::GetForceTopRanking({this, &ForceUIManager::GetForceTopRankingDataCallback});
}
void ForceUIManager::GetForceTopRankingDataCallback(const Answer&, int code, const std::string&) {
  if (code >= 0) m_Official->Init();
}
void ForceUIManager::ReturnToLobby() {
  // The offices go first, since StepLobby doesn't hide them.
  ShowOfficials(false);
  StepLobby();
}

// The panel and its background are separate objects and have to change together.
void ForceUIManager::ShowOfficials(bool shown) {
  m_Official->object().SetActive(shown);
  m_ForceBG->SetActive(shown);
}
