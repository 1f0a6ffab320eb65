/*
 * Lets the player choose a piece, pay to polish it and watch a wheel tell the outcome. A click
 * sets m_selectEquip, and ShowSelected fills the panel from it. OnClick_Refining checks the limit
 * and the means and sends the request; a good answer opens the window with the old values and
 * starts PlayRefiningAnim, which puts in the new ones at its end. While the wheel turns,
 * spriteControlMask is active and blocks further polishing. Closing the window stops the wheel
 * wherever it is.
 */
#include "game/upgrades/Strengthen_RefiningUI.h"

#include "engine/ui/UIButton.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(Strengthen_RefiningUI)

namespace {

constexpr int kForGold = 3;
using Theme::kInk, Theme::kOff;

int MostForging() { return GameConstant("equip_forging_max", 100); }

}  // namespace

void Strengthen_RefiningUI::Awake() {
  Listen(this, Event::REFINING_UI_SHOW, [this](GameEvent& evt) {
    // The event carries the sn of a piece, which is then chosen as if it had been clicked; a
    // hidden screen ignores it.
    if (object().active()) OnClick_Unit(evt.strData, nullptr);
  });
}

void Strengthen_RefiningUI::ShowMenu() {
  Strengthen_ListUI::ShowMenu();
  nodeRefiningWindow->SetActive(false);
  const auto chance = StringTable::GetStringByKey("UI_REFINING_SUCCES_PERCENT");
  labelRefiningPercent.at(0)->SetText(StringUtility::StringFormat(chance, GameConstant("normal_refining_percent", 20)));
  labelRefiningPercent.at(1)->SetText(StringUtility::StringFormat(chance, GameConstant("master_refining_percent", 90)));
  // Nothing is chosen on opening, so ShowSelected below turns to the empty side and fills in only
  // the stones.
  m_selectEquip = nullptr;
  uiListGenerator->Refresh(GameDataSystem::GetWarehouseWeaponList(equipUI->kind()), {});
  ShowSelected();
}

void Strengthen_RefiningUI::HideMenu() {
  // The window is closed first, so that no wheel goes on turning and no entry stays with
  // MenuManager once the menu is gone.
  OnClick_CloseRefiningWindow();
  Strengthen_ListUI::HideMenu();
}

void Strengthen_RefiningUI::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // The old mark is taken off before the new one is set. The other way round, a second click on
  // the same piece would leave it unmarked.
  if (m_selectEquip) uiListGenerator->OnSelectUI(m_selectEquip->sn, false);
  m_selectEquip = GameDataSystem::GetEquip(sn, equipUI->kind());
  uiListGenerator->OnSelectUI(sn, true);
  ShowSelected();
}

// ---- What it is, and could be

int Strengthen_RefiningUI::MainValue(int forging) const {
  // The shine is tried out on a copy, so the piece itself keeps its own and any value of forging
  // can be asked for.
  const auto equip = m_selectEquip->Copy();
  equip->forging = forging;
  return ValueOf(equip, MainTypeOf(equipUI->kind()));
}

std::string Strengthen_RefiningUI::ValueText(int forging) const {
  const int most = MostForging();
  // Below the limit the bracket holds the value at full shine. With a limit of 100 and a shine of
  // 40 it reads MainValue(40), then MainValue(100) in brackets.
  const auto hint = forging < most ? StringTable::GetStringByKey("MAX_STR") + " " + Number(MainValue(most))
                                   : StringTable::GetStringByKey("STRENGTHEN_LV_IS_MAX");
  return StringUtility::StringFormat("{0} [4F8A3A]({1})[-]", MainValue(forging), hint);
}
std::string Strengthen_RefiningUI::ForgingText(int forging) const {
  const int most = MostForging();
  const auto hint = forging < most ? StringTable::GetStringByKey("MAX_STR") + " " + Number(most)
                                   : StringTable::GetStringByKey("STRENGTHEN_LV_IS_MAX");
  return StringUtility::StringFormat("{0} [4F8A3A]({1})[-]", forging, hint);
}

void Strengthen_RefiningUI::ShowStones() {
  const auto stones = Number(GameDataSystem::GetAccountResource("forging_stones"));
  labelStoneAmount->SetText(stones);
  labelAmountValue->SetText(stones);
}

void Strengthen_RefiningUI::ShowSelected() {
  const auto item = m_selectEquip ? GameDataSystem::GetItemDef(m_selectEquip->equip_id) : nullptr;
  ShowDetail(static_cast<bool>(item));
  ShowStones();
  if (!item) return;
  const int forging = m_selectEquip->forging, level = m_selectEquip->equip_level;
  labelName->SetText(item->c_name);
  ShowIcon(texIcon, *item);
  labelStrength->SetText(level > 0 ? "+" + std::to_string(level) : "");
  labelValueName->SetText(EquipDesLabel::Name(MainTypeOf(equipUI->kind())));
  labelValue->SetText(ValueText(forging));
  labelForgingValue->SetText(ForgingText(forging));
  nodeMaskRefining->SetActive(forging >= MostForging());
  // The price goes by the shine the piece has now, so it is looked up anew after each polishing.
  const auto price = Lookup(GameDataSystem::m_strengthen_forging_equip, forging);
  if (!price) return;
  labelCostStoneNormal->SetText(Number(price->cost_stones));
  labelCostStonePro->SetText(Number(price->cost_stones));
  labelCostMoney->SetText(Number(price->cost_money));
  labelCostGold->SetText(Number(price->cost_gold));
}

// ---- Polishing

void Strengthen_RefiningUI::OnClick_Refining(int type) {
  if (!m_selectEquip || spriteControlMask->activeSelf()) return;
  // Kept for OnClick_RefiningAgain, and for ShowResult, which picks its pictures by it.
  m_iRefiningType = type;
  // Remembered before the request, since the answer reads the shine from the same piece again and
  // the wheel needs both numbers.
  const int before = m_selectEquip->forging;
  const auto price = Lookup(GameDataSystem::m_strengthen_forging_equip, before);
  if (before >= MostForging()) return ShowMessageBox(StringTable::GetStringByKey("UI_EQUIP_REFINING_MAX_HINT"));
  if (price && GameDataSystem::GetAccountResource("forging_stones") < price->cost_stones) {
    return ShowMessageBox(StringTable::GetStringByKey("FORGING_STONE_NOT_ENOUGH"));
  }
  // Money is asked for in every way of polishing but the one for gold, while the stones above are
  // needed for both.
  if (type != kForGold && price && GameDataSystem::game_money() < price->cost_money) {
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  }
  if (type == kForGold && price && GameDataSystem::game_gold() < price->cost_gold) {
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto answer = [this, equip = m_selectEquip, before](const Row<WWWResponse>&, int code, const std::string&) {
    // The answer comes later: by then the screen may be closed or another piece chosen, and the
    // result would land on the wrong one.
    if (code != 1 || !object().active() || equip != m_selectEquip) return;
    uiListGenerator->RefreshUnit(equip);
    uiListGenerator->OnSelectUI(equip->sn, true);
    ShowSelected();
    // The window opens with the old values, so that the wheel is not given away. The panel behind
    // it already has the new ones.
    ShowResult(before);
    nodeRefiningWindow->SetActive(true);
    MenuManager::AddShowingMenu(nodeRefiningWindow->name, {this, &Strengthen_RefiningUI::OnClick_CloseRefiningWindow});
    StartRoutine(PlayRefiningAnim(before, equip->forging));
  };
  AppNetworkSystem::ForgingEquip(m_selectEquip->sn, equipUI->kind(), type, {this, answer});
}

void Strengthen_RefiningUI::ShowResult(int forging) {
  const auto item = GameDataSystem::GetItemDef(m_selectEquip->equip_id);
  labelEquipName->SetText(item->c_name);
  ShowIcon(texEquipIcon, *item);
  spriteRefiningType->SetSprite("powerUP_pad0" + std::to_string(m_iRefiningType) + "_word");
  // The anvil pictures are numbered two higher than the types: type 1 takes Powerup_img03, type 3
  // takes Powerup_img05.
  spriteRefiningAnvil->SetSprite("Powerup_img0" + std::to_string(m_iRefiningType + 2));
  // Taken from the panel, so ShowSelected must have run for this piece before.
  labelMainValueName->SetText(labelValueName->text());
  labelEquipMainValue->SetText(ValueText(forging));
  labelEquipForgingValue->SetText(ForgingText(forging));
  // Goes by the shine the piece really has, not by the one passed in, so the button is already off
  // while the old values are still shown.
  const bool again = m_selectEquip->forging < MostForging();
  btnConfirm->GetComponent<UIButton>()->SetClickable(again);
  spriteButtonFrame->SetSprite(again ? "btn_blackframe01" : "btn_blackframe02");
  spriteButtonText->SetColour(again ? kInk : kOff);
}

void Strengthen_RefiningUI::HideFlashes() {
  for (const auto& flash : animRefining) flash->SetActive(false);
}

// The light goes round, slower and slower, and stops at what was gained.
Routine Strengthen_RefiningUI::PlayRefiningAnim(int before, int after) {
  const int slots = static_cast<int>(spriteRefiningResult.size()), none = slots - 1;
  // The slots run from the highest gain down to none, so with four of them a gain of 2 stops at
  // slot 3 - 2 = 1. It takes 11 - 2 = 9 steps, the last at 8 % 4 = 0, and the final light falls on
  // the very next slot. This holds for each gain from 0 to 3, but only with four slots; another
  // number would need another count than 11.
  const int gain = std::clamp(after - before, 0, none), steps = 11 - gain;
  const auto light = [this](int slot) {
    for (int i = 0; i < std::ssize(spriteRefiningResult); ++i) {
      spriteRefiningResult[i]->SetSprite(i == slot ? "powerUP_refining_select02" : "powerUP_refining_select01");
    }
    MenuSoundManager::PlaySound("UI_COUNTER2");
  };
  HideFlashes();
  spriteControlMask->SetActive(true);
  for (int i = 0; i < steps; ++i) {
    light(i % slots);
    // Four quick steps, four slower ones, and the rest at half a second: 9 steps take 0.4 + 1.2 +
    // 0.5 = 2.1 seconds.
    co_await Seconds(i < 4 ? 0.1f : i < 8 ? 0.3f : 0.5f);
  }
  light(none - gain);
  if (gain > 0) {
    // The first flash is moved onto the slot where the light stopped, as that differs from one
    // time to the next.
    animRefining.at(0)->SetPosition(spriteRefiningResult[none - gain]->object().position());
    co_await Seconds(0.2f);
    animRefining[0]->SetActive(true);
    co_await Seconds(0.1f);
    animRefining.at(1)->SetActive(true);
    co_await Seconds(0.1f);
    // Only now do the labels in the window change, together with the flash on the piece.
    ShowResult(after);
    const int raised = MainValue(after) - MainValue(before);  // a point alone may be too little
    if (raised > 0) plusValuesUI->Show({MainTypeOf(equipUI->kind())}, {raised});
  }
  spriteControlMask->SetActive(false);
}

void Strengthen_RefiningUI::OnClick_CloseRefiningWindow() {
  MenuManager::RemoveShowingMenu(nodeRefiningWindow->name);
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // Stopped before anything is hidden, or the wheel could light a flash again afterwards. A
  // stopped wheel never reaches its own last line, so the mask has to be taken off here.
  StopRoutines();
  HideFlashes();
  plusValuesUI->Reset();
  spriteControlMask->SetActive(false);
  nodeRefiningWindow->SetActive(false);
}
