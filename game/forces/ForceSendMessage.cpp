/*
 * Sends one of three greetings, shows what it brought, and tells the force about it. A click
 * checks the price, Greet remembers the kind and asks the server, and OnGreeted does the rest once
 * the answer is good. Masks are drawn from the greetings record in GameDataSystem, which OnGreeted
 * also writes.
 */
#include "game/forces/ForceSendMessage.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/Number.h"
#include "game/cards/ForceConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/items.h"
#include "game/data/records/shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(ForceSendMessage)

namespace {

// The number of the greeting is part of the key: TEA is 2 and reads force_greetings_2_cost.
// Renumbering the enum would read other constants.
int CostOf(int kind) { return ForceConstant("force_greetings_" + std::to_string(kind) + "_cost"); }
int MeritOf(int kind) { return ForceConstant("force_greetings_" + std::to_string(kind) + "_merit"); }

using LanguageStringTable::GetText;
// Two events in this order: the first carries the text, the second has none.
void Say(const std::string& text) {
  dispatchEvent(Event::FORCE_SEND_MESSAGE, {.strData = text});
  dispatchEvent(Event::FORCE_CALL_MESSAGE_TO_FORCE);
}

}  // namespace

void ForceSendMessage::Start() {
  m_lbTeaCost->SetText(Number(CostOf(TEA)));
  m_lbWineCost->SetText(Number(CostOf(WINE)));
  m_lbNormalRewardCount->SetText(GetText("FORCE_SEND_MESSAGE_GET", MeritOf(NORMAL)));
  m_lbTeaRewardCount->SetText(GetText("FORCE_SEND_MESSAGE_GET", MeritOf(TEA)));
  m_lbWineRewardCount->SetText(GetText("FORCE_SEND_MESSAGE_GET", MeritOf(WINE)));
  RefreshUI();
}

void ForceSendMessage::RefreshUI() {
  const auto& done = GameDataSystem::m_acoount_force_greetings_record;
  m_NormalMask->SetActive(done.contains(NORMAL));
  m_TeaMask->SetActive(done.contains(TEA));
  m_WineMask->SetActive(done.contains(WINE));
}

void ForceSendMessage::OnClickTalk() { Greet(NORMAL); }
void ForceSendMessage::OnClickTea() {
  // Tea is paid in money and wine in gold, so each has its own way out when the player is short.
  // The plain greeting has no such check.
  if (GameDataSystem::game_money() >= CostOf(TEA)) return Greet(TEA);
  dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
}
void ForceSendMessage::OnClickWine() {
  if (GameDataSystem::game_gold() >= CostOf(WINE)) return Greet(WINE);
  dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
}
void ForceSendMessage::OnClickAny() { dispatchEvent(Event::FORCE_CALL_MESSAGE_TO_FORCE); }

void ForceSendMessage::Greet(Greeting kind) {
  // Stored before the request, because the answer is handled without being told which greeting it
  // belongs to.
  greeting_ = kind;
  AppNetworkSystem::ForceGreetings(kind, {this, &ForceSendMessage::OnGreeted});
}

// The force hears of it once it has been done.
void ForceSendMessage::OnGreeted(const Row<WWWResponse>&, int code, const std::string&) {
  // A negative code leaves the record, the masks and the chat as they were.
  if (code < 0) return;
  // Marked here, so that RefreshUI can put up the mask without fetching the record again.
  GameDataSystem::own::m_acoount_force_greetings_record[greeting_] = true;
  RefreshUI();
  m_PVUI->Show({ITEM_EFFECT::FEAT_POINT}, {MeritOf(greeting_)});
  AppNetworkSystem::GetAccountForceData();
  const char* const texts[] = {"FORCE_SEND_MESSAGE_NORMAL", "FORCE_SEND_MESSAGE_TEA", "FORCE_SEND_MESSAGE_WINE"};
  // Greetings count from 1 and the texts from 0: WINE is 3 and takes texts[2]. The order of the
  // texts must follow the enum.
  Say(GetText(texts[greeting_ - 1], GameGlobalVariables::account_username));
}

// The rank is appended to the key, so 2 reads FORCE_MISSION_TYPE02. A mission that isn't in the
// table is announced with an empty title.
void ForceSendMessage::OnClickMissionSendMessage(int mission_id, int mission_rank) {
  const auto mission = Lookup(GameDataSystem::m_force_mission_data, mission_id);
  Say(GetText("FORCE_MISSION_SEND_MESSAGE", GameGlobalVariables::account_username,
              GetText("FORCE_MISSION_TYPE0" + std::to_string(mission_rank)), mission ? mission->title : ""));
}
