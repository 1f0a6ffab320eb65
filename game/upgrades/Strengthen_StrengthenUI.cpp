/*
 * Raises the level of a selected piece for money, up to the team's level. A tap on the button asks
 * for one level; a held finger lets LateUpdate call AutoStep, which counts m_RequestLv up as a
 * preview, and the release sends that level. OnClick_KeyToStrengthen asks for all levels in one
 * go. These ways meet in Request, and Response_Strengthen redraws the details and starts the
 * animation. m_currentReleaseMode tells the release whether it ends a tap or a hold, so it must
 * not be reset before OnRelease_Strengthn has read it.
 */
#include "game/upgrades/Strengthen_StrengthenUI.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/cards/BasicInfoUIManager.h"
#include "game/cards/Cards.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/ReadyButton.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(Strengthen_StrengthenUI)

namespace {

constexpr int kAllLevels = 18;  // a door of the VIP shop

void FlashHint(const Ref<FlashWindowUnit>& hint, const char* message) {
  hint->object().SetActive(true);
  hint->Refresh(StringTable::GetStringByKey(message));
}

}  // namespace

void Strengthen_StrengthenUI::Awake() {
  Listen(this, Event::STRENGTHEN_UI_SHOW, &Strengthen_StrengthenUI::OnShowEvent);
  Listen(this, Event::STRENGTHEN_EQUIP_END, [this](GameEvent&) { m_bPlay = false; });
  // The tutorial calls the release without a press before it. The mode is then DEFAULT_Release, so
  // this counts as a tap and asks for one level.
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_STRENGTH_EQUIP,
                                            {this, &Strengthen_StrengthenUI::OnRelease_Strengthn});
}

void Strengthen_StrengthenUI::ShowMenu() {
  Strengthen_ListUI::ShowMenu();
  // HideMenu stops the routines halfway, so they may have left these objects on.
  for (const auto& object : {animStrengthen, animStrengthenMax, levelUpAnim, m_animMask}) object->SetActive(false);
  m_select_sn.clear();
  m_currentReleaseMode = ReleaseMode::DEFAULT_Release;
  m_HintAutoMode->object().SetActive(false);
  m_HintNoMoney_LvMax->object().SetActive(false);
  FillList();
  RefreshDetail();
}

void Strengthen_StrengthenUI::HideMenu() {
  StopRoutines();
  // A stopped routine never gets to clear m_bPlay itself, and left set it would keep
  // Response_Strengthen from playing the animation again.
  m_bPlay = m_bOnPress_StrBtn = false;
  Strengthen_ListUI::HideMenu();
}

void Strengthen_StrengthenUI::FillList() {
  uiListGenerator->Refresh(GameDataSystem::GetWarehouseWeaponList(equipUI->kind()), {m_select_sn});
}

void Strengthen_StrengthenUI::OnShowEvent(GameEvent& evt) {
  if (evt.iData != ITEM_TYPE::ARTIFACT && object().active()) OnClick_Unit(evt.strData, nullptr);
}

void Strengthen_StrengthenUI::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  // The old mark has to come off before m_select_sn is overwritten, as the list needs the old
  // serial for it.
  uiListGenerator->OnSelectUI(m_select_sn, false);
  m_select_sn = sn;
  uiListGenerator->OnSelectUI(sn, true);
  RefreshDetail();
  MenuSoundManager::PlaySound("SELECT2");
}

// ---- What the next level brings

Strengthen_StrengthenUI::Equip Strengthen_StrengthenUI::selected() const {
  // The piece is looked up anew at each call, so callers get the row as it is now, or null when
  // nothing is selected or the piece is gone.
  return m_select_sn.empty() ? nullptr : GameDataSystem::GetEquip(m_select_sn, equipUI->kind());
}

int Strengthen_StrengthenUI::CalStrengthenEquipCost(int target) const {
  // Adds up the price of each level that is left behind: from 3 to 6 it takes the rows of levels
  // 3, 4 and 5. A target at or below the present level costs 0, and so does a missing piece,
  // because the loop then starts at its end. A missing price row adds nothing.
  const auto equip = selected();
  const auto item = equip ? GameDataSystem::GetItemDef(equip->equip_id) : nullptr;
  int cost = 0;
  for (int level = item ? equip->equip_level : target; level < target; ++level) {
    const auto price = Lookup(GameDataSystem::m_strengthen_data_equip, Join("-", item->rank, level, item->sub_type));
    if (price) cost += price->money;
  }
  return cost;
}

void Strengthen_StrengthenUI::RefreshDetail() {
  const auto equip = selected();
  const auto item = equip ? GameDataSystem::GetItemDef(equip->equip_id) : nullptr;
  ShowDetail(static_cast<bool>(item));
  if (!item) return;
  labelName->SetText(item->c_name);
  ShowIcon(texIcon, *item);
  Cards::ShowStars(spriteStar, equip->star);
  // The preview starts over from the real level, so nothing counted up in an earlier press is sent
  // later.
  m_RequestLv = equip->equip_level;
  // The level is raised on a copy, to leave the account's own row as it is.
  const auto next = MakeRow(t_account_warehouse_equip(*equip));
  ++next->equip_level;
  ShowValues(equip, next);
  const int most = GameDataSystem::team_level();
  labelCost->SetText(Number(CalStrengthenEquipCost(std::min(equip->equip_level + 1, most))));
  labelCostMore->SetText(Number(CalStrengthenEquipCost(most)));
  const bool grows = equip->equip_level < most;
  for (const auto& node : {nodeBtnStrengthen, nodeGrow}) node->SetActive(grows);
  nodeAtMost->SetActive(!grows);
  int vip = 0, team_level = 0;
  const auto in_one_go = nodeGrow->FindChild("Button - OnClick_KeyToStrengthen");
  ShowReady(in_one_go->GetComponent<UISprite>(), in_one_go->GetComponentInChildren<UILabel>(),
            GameDataSystem::GetVipUnlockByType(kAllLevels, vip, team_level), "btn_paper");
}

void Strengthen_StrengthenUI::ShowValues(const Equip& now, const Equip& next) {
  const auto item = GameDataSystem::GetItemDef(now->equip_id);
  const int most = GameDataSystem::team_level();
  const bool at_most = now->equip_level >= most;
  const auto full = StringTable::GetStringByKey("STRENGTHEN_LV_IS_MAX");
  const auto level = [&](int number) { return Join(" / ", number, most); };
  ShowLine(0, StringTable::GetStringByKey("STRENGTHEN_LV_STRING"), level(now->equip_level),
           at_most ? full : level(next->equip_level));

  const int main = MainTypeOf(item->sub_type);
  const auto show = [&](std::size_t line, int type, int old_value, int new_value) {
    const auto key = EquipDesLabel::m_DesDict.find(type);
    if (type <= 0 || key == EquipDesLabel::m_DesDict.end()) return ShowLine(line, "", "", "");
    const auto name = StringTable::GetStringByKey(key->second);
    if (type == ITEM_EFFECT::AURA_ASSET) return ShowLine(line, EquipDesLabel::Aura(item->string_tag), "", "");
    ShowLine(line, name, EquipDesLabel::Number(type, old_value),
             at_most ? full : EquipDesLabel::Number(type, new_value));
  };
  show(1, main, ValueOf(now, main), ValueOf(next, main));
  // A bonus grows by its gap with each level: with value 10 and gap 2, level 4 gives 18 and level
  // 5 gives 20. In AutoStep next can be several levels ahead.
  const auto plus = [&](std::size_t line, int type, int value, int gap) {
    show(line, type, value + gap * now->equip_level, value + gap * next->equip_level);
  };
  plus(2, item->plus_type_1, item->plus_value_1, item->plus_lv_gap_1);
  plus(3, item->plus_type_2, item->plus_value_2, item->plus_lv_gap_2);
  const bool charmed = item->plus_type_1 > 0 || item->plus_type_2 > 0 || now->enchanting != 0;
  if (!charmed) ShowLine(2, StringTable::GetStringByKey("ENCHANT_EFFECT_IS_NONE"), "", "");
}

void Strengthen_StrengthenUI::ShowLine(std::size_t line, const std::string& name, const std::string& now,
                                       const std::string& next) {
  labelValueName.at(line)->SetText(name);
  labelOldValue.at(line)->SetText(now);
  labelNewValue.at(line)->SetText(next);
  labelNewValue.at(line)->SetColour(next == now ? Theme::kInk : Theme::kGood);
  spriteArrow.at(line)->SetAlpha(next.empty() ? 0 : 1);
}

// ---- The button

void Strengthen_StrengthenUI::OnPress_Strengthen() {
  m_bOnPress_StrBtn = true;
  m_LvCounter = 1;
}

void Strengthen_StrengthenUI::LateUpdate() {
  // The mode falls back one frame after the release at the latest, not in the release itself,
  // which still has to read it.
  if (!m_bOnPress_StrBtn) {
    m_currentReleaseMode = ReleaseMode::DEFAULT_Release;
    return;
  }
  switch (m_currentReleaseMode) {
    case ReleaseMode::DEFAULT_Release:
      m_Timer_IntoAutoMode += Time::delta;
      if (m_Timer_IntoAutoMode <= 1) return;
      m_Timer_IntoAutoMode = 0;
      m_currentReleaseMode = ReleaseMode::AUTO_Release;
      return FlashHint(m_HintAutoMode, "STRENGTHEN_AUTO_PRESS_HINT");
    case ReleaseMode::AUTO_Release:
      m_Timer_Pressing += Time::delta;
      if (m_Timer_Pressing <= 0.1f) return;
      m_Timer_Pressing = 0;
      return AutoStep();
    default:
      // Out of money or at the top level nothing more is counted; the hint just comes back
      // whenever it has gone out.
      if (m_HintNoMoney_LvMax->object().active()) return;
      FlashHint(m_HintNoMoney_LvMax, m_currentReleaseMode == ReleaseMode::AUTO_Release_NoMoney
                                         ? "MONEY_NOT_ENOUGH"
                                         : "STRENGTHEN_LV_IS_MAX");
  }
}

void Strengthen_StrengthenUI::AutoStep() {
  const auto equip = selected();
  if (!equip) return;
  // The piece keeps its level during the press, so the counter does the climbing: from level 5 the
  // steps aim at 6, 7 and 8. The cost is the whole way from 5, not the last step alone.
  const int most = GameDataSystem::team_level(), target = std::min(equip->equip_level + m_LvCounter++, most);
  const int cost = CalStrengthenEquipCost(target);
  // Leaving before m_RequestLv is raised keeps it at the last level the money covers. If 7 can be
  // paid and 8 can't, the release asks for 7.
  if (GameDataSystem::game_money() < cost) {
    m_currentReleaseMode = ReleaseMode::AUTO_Release_NoMoney;
    return;
  }
  labelCost->SetText(Number(cost));
  const auto next = MakeRow(t_account_warehouse_equip(*equip));
  next->equip_level = target;
  ShowValues(equip, next);
  if (std::exchange(m_RequestLv, target) < target && !levelUpAnim->active()) StartRoutine(FlashLevelUp());
  if (target >= most) m_currentReleaseMode = ReleaseMode::AUTO_Release_EqMax;
}

void Strengthen_StrengthenUI::OnRelease_Strengthn() {
  m_bOnPress_StrBtn = false;
  MenuSoundManager::PlaySound("SELECT2");
  const auto equip = selected();
  if (!equip) return;
  // After a hold the level counted so far is sent. If not even the first step could be paid,
  // m_RequestLv is still the present level and nothing is sent.
  const bool tapped = m_currentReleaseMode == ReleaseMode::DEFAULT_Release;
  const int target = tapped ? equip->equip_level + 1 : m_RequestLv;
  if (target > equip->equip_level) Request(target, CalStrengthenEquipCost(target), false);
}

void Strengthen_StrengthenUI::OnClick_KeyToStrengthen() {
  MenuSoundManager::PlaySound("SELECT2");
  // The piece is looked up inside the callback, since it runs from the unlock check and not right
  // here. Money for the whole way up to the team's level is required, though the target sent is
  // just one level up.
  const auto all_levels = [this] {
    const auto equip = selected();
    if (!equip) return;
    if (equip->equip_level >= GameDataSystem::team_level())
      return FlashHint(m_HintNoMoney_LvMax, "STRENGTHEN_LV_IS_MAX");
    // The server says how far it goes.
    Request(equip->equip_level + 1, CalStrengthenEquipCost(GameDataSystem::team_level()), true);
  };
  dispatchEvent(Event::VIP_CHECK_UNLOCK, {.id = kAllLevels, .btn_yes_callback = {this, all_levels}});
}

void Strengthen_StrengthenUI::Request(int target, int cost, bool all_levels) {
  if (GameDataSystem::game_money() < cost) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  m_bAllLevels = all_levels;
  AppNetworkSystem::StrengthenEquip(m_select_sn, equipUI->kind(), target, all_levels ? 1 : 0,
                                    {this, &Strengthen_StrengthenUI::Response_Strengthen});
}

void Strengthen_StrengthenUI::Response_Strengthen(const Row<WWWResponse>&, int code, const std::string&) {
  // This comes before the code is checked, so that a failed request also puts back the numbers
  // that a hold had counted up. Here 1 means success.
  m_currentReleaseMode = ReleaseMode::DEFAULT_Release;
  RefreshDetail();  // levels were counted up under the finger
  if (code != 1) return;
  // One animation runs at a time; an answer that comes during it still updates the list cell.
  if (!m_bPlay && object().active()) StartRoutine(PlayStrengthen());
  if (const auto equip = selected()) uiListGenerator->RefreshUnit(equip);
}

Routine Strengthen_StrengthenUI::PlayStrengthen() {
  // Both are kept for the whole routine, as another request or choice can change the fields during
  // the wait. The object switched on is then the one switched off, and the level-up flash is left
  // out if another piece is selected by then.
  const auto blow = m_bAllLevels ? animStrengthenMax : animStrengthen;
  const auto sn = m_select_sn;
  m_bPlay = true;
  MenuSoundManager::PlaySound(m_bAllLevels ? "UI_BLACKSMITH2" : "UI_BLACKSMITH1");
  blow->SetActive(true);
  m_animMask->SetActive(true);
  co_await Seconds(1);
  blow->SetActive(false);
  m_animMask->SetActive(false);
  if (m_select_sn == sn) co_await FlashLevelUp();
  m_bPlay = false;
}

Routine Strengthen_StrengthenUI::FlashLevelUp() {
  // AutoStep checks this object before it starts the routine, so quick steps don't pile up flashes
  // that would switch each other off.
  levelUpAnim->SetActive(true);
  co_await Seconds(0.3f);
  levelUpAnim->SetActive(false);
}
