/*
 * Shows one page for each VIP level, with its description and the package that belongs to it.
 * VIPInfoLevel is the page on view, not the player's own level, and nearly everything here reads
 * it. Enabling the object opens the player's page, turning changes the number, and both redraw
 * through SetVIPContentAndBtnText, which ends with the package. A purchase passes the checks on
 * this side before the server is asked, and its answer refreshes the package buttons.
 */
#include "game/shops/VipMenuUIManager.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/operations/vip.h"
#include "game/rewards/RewardUIManager.h"
#include "game/rewards/RewardWindowManager.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(VipMenuUIManager)

using LanguageStringTable::GetText;

void VipMenuUIManager::Awake() {
  Listen(this, Event::VIP_MENU_SHOW, &VipMenuUIManager::VipMenuShow);
  // The labels are cloned once, and each page reuses them.
  for (int i = 0; i < MaxContents; ++i) {
    const auto line = Copy(CloneContent, &UIGrid_VIPContent->object());
    line->object().name = "Content " + std::to_string(i);
    Contents.push_back(line);
  }
  object().SetActive(false);
}

void VipMenuUIManager::ShowMenu() {
  // Listed just when it was hidden, so showing an open menu adds no second entry.
  if (!object().active()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
}
void VipMenuUIManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  object().SetActive(false);
}

// ---- Pages

int VipMenuUIManager::Beside(int way) const {
  // With 10 as the last level, way 1 from page 10 gives 11 and so page 1; way -1 from page 1 gives
  // 0 and so page 10.
  const int last = GameDataSystem::vip_max(), level = VIPInfoLevel + way;
  return level < 1 ? last : level > last ? 1 : level;
}

void VipMenuUIManager::Turn(int way) {
  MenuSoundManager::PlaySound("SELECT2");
  VIPInfoLevel = Beside(way);
  SetVIPContentAndBtnText();
}

void VipMenuUIManager::SetVIPInfo() {
  // Pages begin at 1, so a player at level 0 sees page 1, while the label below still says 0.
  VIPInfoLevel = std::max(GameDataSystem::vip(), 1);
  SetVIPContentAndBtnText();
  Label_LionVIPRank->SetText(std::to_string(GameDataSystem::vip()));
}

void VipMenuUIManager::SetVIPContentAndBtnText() {
  const auto def = GameDataSystem::GetVipDef(VIPInfoLevel);
  if (!def) LogWarning("t_vip_def not found : " + std::to_string(VIPInfoLevel));
  std::vector<std::string> lines;
  // A text like "A[BR][BR]B" splits into three parts, and the empty one is dropped below, which
  // leaves two lines. Lines beyond MaxContents are not shown.
  if (def) lines = Split(def->vip_description, "[BR]");
  std::erase(lines, "");
  for (int i = 0; i < MaxContents; ++i) {
    const bool used = i < std::ssize(lines);
    Contents[i]->SetText(used ? "[7D2323FF]●[-]" + lines[i] : "");
    Contents[i]->object().SetActive(used);
  }
  // The grid is laid out once the lines are switched on or off, and the scroll view returns to its
  // start after that, when the content has its new height.
  UIGrid_VIPContent->Reposition();
  UIScrollView_VIPContent->ResetPosition();
  Label_VIPRank_info->SetText(GetText("VIP_03_VIP_SPECIAL", VIPInfoLevel));
  Label_VIPBtnNumberL->SetText(GetText("VIP_02_CHECLVIP", Beside(-1)));
  Label_VIPBtnNumberR->SetText(GetText("VIP_02_CHECLVIP", Beside(1)));
  SetVIPPackage();
}

// ---- The parcel

void VipMenuUIManager::SetVIPPackage() {
  Label_PackageVipNumber->SetText(GetText("VIP_07_PACKAGE_NAME", VIPInfoLevel));
  const auto def = GameDataSystem::GetVipDef(VIPInfoLevel);
  if (!def) return;
  Label_PackagePrice->SetText(Number(def->vip_package_cost));
  // Asked again after a purchase, so that both buttons follow the new state.
  const bool for_sale = GameDataSystem::CanBuyVipPackage(VIPInfoLevel, def->vip_package_id);
  ButtonPackge_info->SetActive(for_sale);
  ButtonBuyPackage->SetActive(for_sale);
}

void VipMenuUIManager::OnClickShowVipPackageInfo() {
  MenuSoundManager::PlaySound("SELECT2");
  const auto def = GameDataSystem::GetVipDef(VIPInfoLevel);
  if (!def) return;
  packageWindow->object().SetActive(true);
  packageWindow->Refresh(Lookup(GameDataSystem::m_package_reward_dict, def->vip_package_id));
  packageWindow->Show();
}

void VipMenuUIManager::OnClickBuyVipPackage() {
  const auto def = GameDataSystem::GetVipDef(VIPInfoLevel);
  if (!def) return;
  // The level is checked before the gold: a player below this page's level is sent the event with
  // that level, and nothing is bought.
  if (GameDataSystem::vip() < VIPInfoLevel) return dispatchEvent(Event::VIP_BUY_PACKAGE, {.id = VIPInfoLevel});
  if (!MarketCheckEnoughCostValue::CheckGold(def->vip_package_cost)) {
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  AppNetworkSystem::BuyVipPackage(VIPInfoLevel, {this, &VipMenuUIManager::BuyVipPackageCallback});
}

void VipMenuUIManager::BuyVipPackageCallback(const Row<WWWResponse>& response, int code, const std::string&) {
  // An answer of another type gives null here and is treated like a failed one.
  const auto* const bought = dynamic_cast<const BuyVipPackageHandler::Response*>(response.get());
  if (code < 0 || !bought) return;
  if (GameDataSystem::m_package_def_dict.contains(bought->vip_package_id)) {
    RewardUIManager::Show(RewardUIManager::CHEST, true, "Gbox_open");
  }
  SetVIPPackage();
}
