/*
 * Shows the cart that the server proposes to a robber, what it would bring, and the chances left.
 * The target lies in two shared lists, which must be filled before ESCORT_ROB_CART_SHOW comes; the
 * team screen sends that event only after a good answer. A change asks the server again and
 * redraws everything from the same lists. The start checks strength and chances, then asks for the
 * fortune and opens its screen.
 */
#include "game/escort/EscortRobCartManager.h"

#include "engine/ui/Markup.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/escort/EscortRoad.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/social/Relation.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(EscortRobCartManager)

using GameDataSystem::GetAccountResource;
using GameDataSystem::m_escort_robed_int_data;
using GameDataSystem::m_escort_robed_string_data;
using LanguageStringTable::GetText;
using StringTable::GetStringByKey;

namespace {

// Of the target, as the log has left it.
const std::string& Guid() { return m_escort_robed_string_data->at(0); }
// Like its neighbours it reads with at(), which throws if the list is too short.
const std::string& Username() { return m_escort_robed_string_data->at(1); }
const std::string& Leader() { return m_escort_robed_string_data->at(2); }
int Cart() { return m_escort_robed_int_data->at(1); }
int FightPoints() { return m_escort_robed_int_data->at(2); }

// A robber gets a tenth, rounded up: 41 gives 5, 40 gives 4, and 0 stays 0.
std::string Tenth(int amount) { return Number((amount + 9) / 10); }
// Numbers count from 1, so 1 takes names[0]. Anything outside the list gives an empty text instead
// of a bad access.
std::string At(const std::vector<std::string>& names, int number) {
  return number >= 1 && number <= std::ssize(names) ? names[number - 1] : "";
}

}  // namespace

void EscortRobCartManager::Awake() {
  Listen(this, Event::ESCORT_ROB_CART_SHOW, &EscortRobCartManager::RobCartMenuShow);
  object().SetActive(false);
}

void EscortRobCartManager::RobCartMenuShow() {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}
void EscortRobCartManager::ShowMenu() {
  // All is filled in before the screen becomes visible, so the last target doesn't flash up.
  ShowTarget();
  ShowRobCount();
  ShowChangeCost();
  object().SetActive(true);
}
void EscortRobCartManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}
void EscortRobCartManager::Update() { m_labelTimer->SetText(EscortRoad::UntilNextHour()); }

// ---- What is to be seen

void EscortRobCartManager::ShowTarget() {
  // The rewards depend on the player's team level too, so the key joins cart and level. Without
  // such a row the labels stay as they were.
  const auto cart = Lookup(GameDataSystem::m_escort_cart_data_dict, Join("-", Cart(), GameDataSystem::team_level()));
  if (!cart) return;
  m_textureCart_Tex->Load(At(m_textureCartArray, cart->id));
  // The picture goes by the cart's id, but the title by its rank.
  m_labelCarTitle->SetText(GetText(At(m_title_str_array, cart->rank)));
  if (const auto head = GameDataSystem::GetCharHeadTexName(Leader()); !head.empty()) {
    m_textureCharIcon->Load(head + "_h");
  }
  // The name is another player's text, so it goes through Markup::Harmless before the label gets
  // it.
  m_labelDes->SetText(GetStringByKey("ESCORT_GUARD_CART_PLAYER_INFO", Markup::Harmless(Username())));
  m_labelFightPoints->SetText(GetStringByKey("ESCORT_GUARD_CART_FIGHT_INFO", FightPoints()));
  ShowRelation(m_textureHatred, Guid());
  m_labelMoney->SetText("[b]" + Tenth(cart->money) + "[-]");
  m_labelHeroExp->SetText(Tenth(cart->hero_exp));
  m_labelEscortPoints->SetText(Tenth(cart->escort_point));
}

void EscortRobCartManager::ShowRobCount() {
  // Stands apart from ShowMenu because a purchase calls it back to renew just this number.
  m_labelRobCount->SetText(GetStringByKey("ESCORT_COUNT_DOWN_INFO_ROB", GetAccountResource("escort_rob_points")));
}

void EscortRobCartManager::ShowChangeCost() {
  const int free = GetAccountResource("escort_rob_cart_points");
  // Exactly one of the two nodes is on: the free changes while there are some, otherwise the
  // price.
  m_nodeFree->SetActive(free != 0);
  m_nodeCost->SetActive(free == 0);
  m_labelFreeInfo->SetText(free != 0 ? GetText("ESCORT_FREE_CHANGE", free) : "");
  m_labelCostMoney->SetText(Number(EscortRoad::Constant("refresh_rob_cart_cost", 20)));
}

// ---- Another one

void EscortRobCartManager::OnClick_ChangeCart() {
  MenuSoundManager::PlaySound("UI_UB_change_1");
  // 1 asks for another cart; the team screen sends 0 when it first comes here.
  AppNetworkSystem::RefreshEscortRobCart(1, {this, &EscortRobCartManager::Response_ChangeCart});
}
void EscortRobCartManager::Response_ChangeCart(const Row<WWWResponse>&, int code, const std::string&) {
  // A refusal leaves the present target standing, and an answer after closing must not open the
  // screen again.
  if (code < 1 || !object().active()) return;
  ShowMenu();
  m_cards->ComeIn();
}

// ---- This one, with a fortune

void EscortRobCartManager::OnClick_StartGuard() {
  // False stands for the robbers' team.
  const int mine = FightPoint::GetEscortTeamFightPoints(false);
  // The two strengths are compared before the chances, so nobody is led to buy a chance for a
  // target he may not attack.
  if (!GameDataSystem::CheckFightPointLimitPass(FPLimitType::Escort, FightPoints(), mine)) {
    return ShowMessageBox(GetStringByKey("STAGE_CANT_PLAY_BY_LIMIT"));
  }
  if (GetAccountResource("escort_rob_points") < 1) {
    // The purchase only renews the count. The player has to press start again himself.
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::ESCORT_ROB_POINTS,
                                                   .btn_yes_callback = {this, &EscortRobCartManager::ShowRobCount}});
  }
  // The path and the guid tell the server whose cart is meant.
  AppNetworkSystem::RefreshEscortRobAugur(GameDataSystem::m_escort_rob_path_id, Guid(), 0,
                                          {this, &EscortRobCartManager::Response_Augur});
}

// The code is the fortune.
void EscortRobCartManager::Response_Augur(const Row<WWWResponse>&, int code, const std::string&) {
  // Without a fortune this screen simply stays open. An iData of 1 goes along with the robber's
  // fortune.
  if (code > 0) dispatchEvent(Event::ESCORT_AUGUR_SHOW, {.id = code, .iData = 1});
}
