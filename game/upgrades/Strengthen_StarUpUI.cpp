/*
 * Feeds dust, corners and spare equipment to one chosen piece so that it gains stars. While
 * m_now_equip is null the list offers pieces to choose from; once SelectTarget has set it, the
 * same taps go through Add into m_selected. Add and Remove end in ShowSelection, which derives
 * bar, cost and button from the selection. OnClick_EquipStarkUp sends it, OnAnswer runs the bar
 * under m_bLockTouch, and EndStarUp, called when the bar is done, clears the selection and draws
 * the piece anew. Experience is a running total over the stars, not counted from zero at each one.
 */
#include "game/upgrades/Strengthen_StarUpUI.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/BasicInfoUIManager.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/WarehouseUnit.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/PaperTab.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(Strengthen_StarUpUI)

namespace {

constexpr int kMostEquips = 10, kMostStars = 7;
using Theme::kInk, Theme::kGood, Theme::kOff;

int HighestStar() { return GameConstant("equip_star_up_max", kMostStars); }

void Flash(const Ref<FlashWindowUnit>& hint, const char* message) {
  // A hint that is already up is left alone, so repeated calls under a held finger don't start it
  // over.
  if (hint->object().active()) return;
  hint->object().SetActive(true);
  hint->Refresh(StringTable::GetStringByKey(message));
}

// A type that m_DesDict lacks still gives a text, with the raw type, value and tag in it, so the
// row isn't silently empty. An aura is described by its string_tag; its effect_value isn't shown.
std::string AbilityText(const t_star_up_equip_ability_set& ability) {
  const int type = ability.effect_type;
  const auto key = EquipDesLabel::m_DesDict.find(type);
  if (key == EquipDesLabel::m_DesDict.end()) {
    return Join("", "NOT DEFINE TYPE:", type, ",value=", ability.effect_value, ",tag=", ability.string_tag);
  }
  if (type == ITEM_EFFECT::AURA_ASSET) return EquipDesLabel::Aura(ability.string_tag);
  return "+" + EquipDesLabel::Number(type, ability.effect_value) + " " + StringTable::GetStringByKey(key->second);
}

}  // namespace

void Strengthen_StarUpUI::Awake() {
  Listen(this, Event::EQUIP_STARUP_UI_SHOW, [this](GameEvent& evt) {
    if (object().active()) SelectTarget(evt.strData);
  });
  // The callback goes by name, so the string has to match the EndStarUp operation. Without that
  // call m_bLockTouch would stay set after a star-up.
  barExpRatio->SetFinishListemer(&object(), "EndStarUp");
}

void Strengthen_StarUpUI::ShowMenu() {
  Strengthen_ListUI::ShowMenu();
  uiListGenerator->onClickMinusCallbackKey = {this, [this](const std::string& key, Ref<SceneObject>) { Remove(key); }};
  // The screen may have been left while the bar ran, and a lock left over from then would make
  // SelectTarget turn down every choice.
  m_bLockTouch = false;
  objStarUpAnime->SetActive(false);
  for (const auto* hints : {&objEffectStarAnime, &objEffectShowAnime}) {
    for (const auto& hint : *hints) hint->SetActive(false);
  }
  m_HintAutoMode->object().SetActive(false);
  m_HintMaxCount->object().SetActive(false);
  ShowTargets();
}

void Strengthen_StarUpUI::HideMenu() {
  // Without this, a finger that was down when the screen closed could leave Update feeding dust.
  m_held_key.clear();
  Strengthen_ListUI::HideMenu();
}

// ---- Which piece

void Strengthen_StarUpUI::OnSelect_Tab(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto place = std::ranges::find(tabs, tab) - tabs.begin();
  equipUI->OnSelect_Tab(equipUI->tabs.at(place));  // it shows this screen anew
}

void Strengthen_StarUpUI::ShowTargets() {
  // Clearing the piece is what turns OnClick_Unit from feeding back to choosing. What was selected
  // for the old piece has to go with it.
  m_now_equip = nullptr;
  ForgetSelection();
  uiListGenerator->ClearAllSelect();
  ShowDetail(false);
  Node_NoStarUpItems->SetActive(false);
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    // Tab i stands for the kind WEAPON + i, so the three kinds must have consecutive values in the
    // order of the tabs. Tabs after the third are hidden.
    const bool is_kind = i < 3, selected = equipUI->kind() == ITEM_TYPE::WEAPON + static_cast<int>(i);
    tabs[i]->SetActive(is_kind);
    SelectPaperTab(tabs[i], selected, "btn_06_pressed", "btn_06_normal");
  }
  List<Row<t_account_warehouse_equip>> targets;
  for (const auto& equip : GameDataSystem::GetWarehouseWeaponList(equipUI->kind())) {
    if (equip->star < kMostStars) targets.push_back(equip);
  }
  uiListGenerator->Refresh(targets, {});
}

void Strengthen_StarUpUI::OnClick_ChangeSelectEquip() {
  if (m_bLockTouch) return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  ShowTargets();
}

void Strengthen_StarUpUI::SelectTarget(const std::string& sn) {
  const auto equip = GameDataSystem::GetEquip(sn, equipUI->kind());
  const auto item = equip ? GameDataSystem::GetItemDef(equip->equip_id) : nullptr;
  if (m_bLockTouch || !item) return;
  // Both rows have to be set before anything is drawn, because Step and the methods built on it
  // read them unchecked.
  m_now_equip = equip;
  m_equip_item = item;
  for (const auto& tab : tabs) tab->SetActive(false);
  ShowDetail(true);
  // This works out m_EquipStatus, which ShowMaterials then hands to the list, so it goes first.
  ShowTarget();
  ShowMaterials();
}

// ---- What it is, and would be

Row<t_star_up_equip_exp_set> Strengthen_StarUpUI::Step(int star) const {
  // Finds the table of the piece by its id_tag, then the row of the star. Null means there is no
  // such row, and callers take that as the end of the stars.
  const auto steps = Lookup(GameDataSystem::m_star_up_data_equip_exp, m_equip_item->id_tag);
  return steps ? Lookup(steps->data_dict, star) : nullptr;
}

// Climbs while the next star has a row whose lock_level is within the piece's level. With star 2,
// level 30 and lock levels 20, 30 and 40 for stars 3, 4 and 5, it returns 4. Experience plays no
// part.
int Strengthen_StarUpUI::Reached() const {
  int star = m_now_equip->star;
  for (auto next = Step(star + 1); next && next->lock_level <= m_now_equip->equip_level; next = Step(star + 1)) ++star;
  return star;
}

void Strengthen_StarUpUI::ShowTarget() {
  const auto next = m_now_equip->star < HighestStar() ? Step(m_now_equip->star + 1) : nullptr;
  m_EquipStatus = EQUIP_STATUS::NORMAL;
  // The level lock wins over experience. A piece may already hold enough for its next star: with
  // star_exp 620 and add_exp 600 it is CAN_UP_BY_EXP and rises with nothing fed to it, but below
  // the lock level it is LOCK_LEVEL all the same.
  if (next && m_now_equip->equip_level < next->lock_level) {
    m_EquipStatus = EQUIP_STATUS::LOCK_LEVEL;
    uiListGenerator->StarUp_unlock_Level = next->lock_level;
  } else if (next && m_now_equip->star_exp >= next->add_exp) {
    m_EquipStatus = EQUIP_STATUS::CAN_UP_BY_EXP;
  }
  nowEquip->Refresh(m_now_equip);
  labelEquipName->SetText(m_equip_item->c_name);
  // OnAnswer starts the bar from here. By then the row holds the new experience, so the old share
  // has to be kept now.
  m_fStartExpRatio = ShareOf(m_now_equip->star_exp);
  // Counting the present sum as shown keeps ShowSelection from popping up a gain that comes only
  // from redrawing.
  m_shown_exp = SelectedExp();
  ShowStars();
  ShowValue();
  ShowAbilities();
  ShowSelection();
}

void Strengthen_StarUpUI::ShowStars() {
  const int star = m_now_equip->star;
  const bool at_most = star >= kMostStars;
  labelCurrStar->SetText(std::to_string(star));
  labelNewStar->SetText(at_most ? "MAX" : std::to_string(star + 1));
  spriteArrow->SetAlpha(at_most ? 0 : 1);
}

// The main value now, and with a star more.
void Strengthen_StarUpUI::ShowValue() {
  const int type = MainTypeOf(m_equip_item->sub_type);
  const auto next = m_now_equip->Copy();
  ++next->star;
  const int now_value = ValueOf(m_now_equip, type), next_value = ValueOf(next, type);
  // The new value is left blank at the highest star, and also where it would be lower than now.
  // From 100 to 120 it is green, from 100 to 100 plain ink.
  const bool compares = m_now_equip->star < HighestStar() && next_value >= now_value;
  labelValueName->SetText(EquipDesLabel::Name(type));
  labelCurrValue->SetText(Number(now_value));
  labelNewValue->SetText(compares ? Number(next_value) : "");
  labelNewValue->SetColour(next_value > now_value ? kGood : kInk);
  spriteValueArrow->SetAlpha(compares ? 1 : 0);
}

void Strengthen_StarUpUI::ShowAbilities() {
  // The field takes the star being drawn, and before gets the one drawn last. OnAnswer measures
  // the gain against this field, so it must still hold the old star then.
  const int star = m_now_equip->star, before = std::exchange(m_iOldEquipStar, star);
  const auto abilities = Lookup(GameDataSystem::m_star_up_data_equip_ability, m_equip_item->rank_tag);
  std::size_t row = 0;
  if (abilities) {
    for (const auto& [needed, ability] : abilities->data_dict) {
      if (row == effects.size()) break;
      effects[row]->Init(needed, AbilityText(*ability));
      effects[row]->SetEffectOn(star >= needed);
      // The effects belong to the redraw from EndStarUp, which still holds the lock. Going from
      // star 2 to 4 lights the abilities of stars 3 and 4 but not that of 2; choosing a piece
      // lights none.
      const bool is_new = m_bLockTouch && star >= needed && before < needed;
      if (row < objEffectStarAnime.size()) objEffectStarAnime[row]->SetActive(is_new);
      if (row < objEffectShowAnime.size()) objEffectShowAnime[row]->SetActive(is_new);
      ++row;
    }
  }
  for (; row < effects.size(); ++row) effects[row]->Init(0, "");
}

// How much of the way from its star to the next one is done.
float Strengthen_StarUpUI::ShareOf(int exp) const {
  // add_exp is the total at which a star is reached, exp the stretch from there to the next. With
  // add_exp 300, exp 200 and a total of 350 the share is 50 / 200 = 0.25, and a total of 600 is
  // held at 1. A stretch of zero gives 0 instead of a division by zero.
  const auto step = Step(m_now_equip->star);
  if (m_now_equip->star >= HighestStar()) return 1;
  return step && step->exp > 0
             ? std::clamp(static_cast<float>(exp - step->add_exp) / static_cast<float>(step->exp), 0.f, 1.f)
             : 0;
}

void Strengthen_StarUpUI::ShowSelection() {
  const int selected = SelectedExp(), exp = m_now_equip->star_exp + selected;
  const auto step = Step(m_now_equip->star);
  const bool at_most = m_now_equip->star >= HighestStar(), locked = m_EquipStatus == EQUIP_STATUS::LOCK_LEVEL;
  const auto price = Lookup(GameDataSystem::m_star_up_data_equip_money, m_equip_item->rank);
  // Each point of experience has a price that depends on the rank: 40 points at 25 cost 1000.
  // Without a price row the cost is 0, which keeps the button off in NORMAL status.
  m_iCostMoney = price ? selected * price->money : 0;
  labelCost->SetText(Number(m_iCostMoney));
  barExpRatio->object().SetActive(!locked);
  barExpRatio->isMax = true;
  barExpRatio->Set(ShareOf(exp));
  // The figures aren't clamped as the bar is, so overfeeding can read 250/200. Add and
  // OnClick_EquipStarkUp reuse the lock text for their message box.
  labelExpRatio->SetText(
      at_most  ? LanguageStringTable::GetText("STRENGTHEN_MAX")
      : locked ? StringTable::GetStringByKey("UI_EQUIP_STARUP_LOCK_LEVEL_HINT", uiListGenerator->StarUp_unlock_Level)
      : step   ? Number(exp - step->add_exp) + "/" + Number(step->exp)
               : "");
  // Just the difference pops up: going from 30 to 50 selected shows 20 as a gain, going back shows
  // 20 as a loss.
  const int change = selected - std::exchange(m_shown_exp, selected);
  if (change != 0) plusValuesUI2->Show(std::abs(change), change > 0, !uiListGenerator->MultiSelecting());
  SetStarUpBtn();
}

void Strengthen_StarUpUI::SetStarUpBtn() {
  // Enough experience in the piece needs no selection. Otherwise a cost above zero stands for
  // something being selected.
  const bool ready = m_EquipStatus == EQUIP_STATUS::CAN_UP_BY_EXP ||
                     (m_EquipStatus == EQUIP_STATUS::NORMAL && m_now_equip->star < HighestStar() && m_iCostMoney > 0);
  btnStarUp->GetComponent<UIButton>()->SetClickable(ready);
  for (const auto* half : {"Sprite - Frame_L", "Sprite - Frame_R"}) {
    UITools::GetComponentInChild<UISprite>(btnStarUp, half)->SetSprite(ready ? "btn_enter" : "btn_enter02");
  }
  UITools::GetComponentInChild<UILabel>(btnStarUp, "Label - Text")->SetColour(ready ? kInk : kOff);
}

// ---- What it is fed with

void Strengthen_StarUpUI::ShowMaterials() {
  // Nothing that anybody wears, or has put work into.
  List<Row<t_account_warehouse_equip>> equips;
  for (const int kind : {ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC}) {
    for (const auto& equip : GameDataSystem::GetWarehouseWeaponList(kind)) {
      const bool worn = equip->equip_char_sn != "0" && equip->pos != 0;
      const bool worked_on =
          equip->star_exp > 0 || equip->equip_level > 0 || equip->forging > 0 || equip->enchanting != 0;
      if (!worn && !worked_on && equip != m_now_equip) equips.push_back(equip);
    }
  }
  List<Row<t_account_warehouse_fusion_item>> dust;
  for (const int id : GameDataSystem::GetEquipStarUpExpFusion()) {
    const auto held = GameDataSystem::GetFusionItem(std::to_string(id));
    if (held && held->numbers > 0) dust.push_back(held);
  }
  List<Row<t_account_warehouse_pieces>> corners;
  for (const int kind : {ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC}) {
    for (const auto& held : GameDataSystem::GetPiecesItemListByType(kind)) {
      if (held->numbers > 0) corners.push_back(held);
    }
  }
  Node_NoStarUpItems->SetActive(dust.empty() && equips.empty() && corners.empty());
  uiListGenerator->StarUp_Max = m_now_equip->star >= HighestStar();
  uiListGenerator->StarUp_Unlock = m_EquipStatus != EQUIP_STATUS::LOCK_LEVEL;
  uiListGenerator->Refresh(equips, dust, corners, {});
}

// A key is "item-0" for dust, "serial-kind-5" for corners and "serial-kind" for equipment.
Strengthen_StarUpUI::Material Strengthen_StarUpUI::Find(const std::string& key) const {
  // The number of parts tells the cases apart: "88-0" is dust, "88-2" equipment of kind 2,
  // "88-2-5" corners of that kind. Equipment has held 1, so it can't be selected twice. What isn't
  // found comes back empty, and Add turns it away because its count 0 has already reached held 0.
  const auto parts = Split(key, "-");
  const int kind = parts.size() > 1 ? ToInt(parts[1]) : 0;
  if (kind == 0) {
    const auto held = GameDataSystem::GetFusionItem(parts[0]);
    const auto item = GameDataSystem::GetItemDef(parts[0]);
    if (held && item) return {key, held->sn, ITEM_TYPE::RANK_UP_FUSION, item->int_tag, held->numbers};
  } else if (parts.size() > 2) {
    const auto item = GameDataSystem::GetPiecesItemByType(parts[0], kind);
    const auto held = item ? GameDataSystem::GetPiecesItem(std::to_string(item->guid)) : nullptr;
    if (held) return {key, held->sn, ITEM_TYPE::PIECE, item->rank_tag, held->numbers};
  } else {
    const auto equip = GameDataSystem::GetEquip(parts[0], kind);
    const auto item = equip ? GameDataSystem::GetItemDef(equip->equip_id) : nullptr;
    if (item) return {key, equip->sn, kind, item->int_tag, 1};
  }
  return {};
}

int Strengthen_StarUpUI::SelectedExp() const {
  int exp = 0;
  for (const auto& material : m_selected) exp += material.count * material.exp;
  return exp;
}
int Strengthen_StarUpUI::SelectedEquips() const {
  return static_cast<int>(std::ranges::count_if(m_selected, &Material::is_equip));
}

// Draws nothing by itself; ShowTargets and EndStarUp both refill the list afterwards.
void Strengthen_StarUpUI::ForgetSelection() {
  m_selected.clear();
  m_held_key.clear();
  uiListGenerator->m_AmountSelect = 0;
  uiListGenerator->StarUp_Max = false;
  uiListGenerator->StarUp_Unlock = true;
}

void Strengthen_StarUpUI::OnClick_Unit(const std::string& key, Ref<SceneObject>) {
  if (!uiListGenerator->MultiSelecting()) MenuSoundManager::PlaySound("CLICK_PAGE");
  if (m_now_equip) return Add(key);
  SelectTarget(key);
}

void Strengthen_StarUpUI::Add(const std::string& key) {
  if (m_bLockTouch) return;
  if (m_EquipStatus == EQUIP_STATUS::LOCK_LEVEL) return ShowMessageBox(labelExpRatio->text());
  auto found = std::ranges::find(m_selected, key, &Material::key);
  // A new material starts with count 0 and enters m_selected after the checks, so a refusal leaves
  // no empty entry behind.
  auto material = found == m_selected.end() ? Find(key) : *found;
  if (material.count >= material.held) return;
  if (material.is_equip() && SelectedEquips() >= kMostEquips) return Flash(m_HintMaxCount, "SELECT_EQUIP_COUNT_MAX");
  if (uiListGenerator->StarUp_Max) return ShowMessageBox(StringTable::GetStringByKey("UI_EQUIP_STARUP_MAX_HINT"));
  if (!CheckEquipStarUnlock()) return;
  if (found == m_selected.end()) found = m_selected.insert(found, material);
  ++found->count;
  uiListGenerator->m_AmountSelect = SelectedEquips();
  uiListGenerator->OnSelectUI_Multi(key, found->count);
  ShowSelection();
  const auto last = Step(HighestStar());
  // Checked once the material is in, so the one that crosses the last star's total is taken and
  // the next refused. With a total of 1000, a piece at 900 and dust of 60, the second makes 1020
  // and closes the list.
  uiListGenerator->StarUp_Max = last && m_now_equip->star_exp + SelectedExp() >= last->add_exp;
}

// What overflows the last star that its level allows is still taken, but nothing after it.
bool Strengthen_StarUpUI::CheckEquipStarUnlock() {
  // Judges the selection before the new material joins it. Say the level allows star 3, reached at
  // 600, but not star 4: at 580 one more is let in, at 620 the next is refused. The first material
  // passes even if the piece is beyond 600 already.
  const int reached = Reached(), selected = SelectedExp();
  const auto last = Step(reached), locked = Step(reached + 1);
  auto& list = *uiListGenerator;
  list.StarUp_Unlock = !last || !locked || selected == 0 || m_now_equip->star_exp + selected < last->add_exp;
  if (list.StarUp_Unlock) return true;
  list.StarUp_unlock_Level = locked->lock_level;
  list.m_target_Star = reached;
  list.m_LockStar = reached + 1;
  ShowMessageBox(
      LanguageStringTable::GetText("UI_EQUIP_STARUP_WILL_LOCK_LEVEL_HINT", reached, reached + 1, locked->lock_level));
  return false;
}

void Strengthen_StarUpUI::Remove(const std::string& key) {
  if (!uiListGenerator->MultiSelecting()) MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto found = std::ranges::find(m_selected, key, &Material::key);
  if (m_bLockTouch || found == m_selected.end()) return;
  // The cell gets its new count before the entry may be erased, since erasing makes found invalid.
  uiListGenerator->OnSelectUI_Multi(key, --found->count);
  if (found->count == 0) m_selected.erase(found);
  uiListGenerator->m_AmountSelect = SelectedEquips();
  uiListGenerator->StarUp_Max = false;
  uiListGenerator->StarUp_Unlock = true;
  ShowSelection();
}

// Who keeps holding dust takes more and more of it.
void Strengthen_StarUpUI::OnHold_Unit(const std::string& key, Ref<SceneObject> cell) {
  if (!m_now_equip) return Strengthen_ListUI::OnHold_Unit(key, cell);
  // Dust alone repeats under a held finger; corners and equipment are taken tap by tap.
  if (Find(key).type != ITEM_TYPE::RANK_UP_FUSION) return;
  m_held_key = key;
  m_held_time = 0;
  Flash(m_HintAutoMode, "STRENGTHEN_AUTO_PRESS_HINT");
}
void Strengthen_StarUpUI::OnRelease_Unit(const std::string& key, Ref<SceneObject> cell) {
  m_held_key.clear();
  Strengthen_ListUI::OnRelease_Unit(key, cell);
}

void Strengthen_StarUpUI::Update() {
  constexpr float kInterval = 0.125f;
  // Feeds up to eight a second. Time beyond the interval is dropped, so a slow frame adds one and
  // not several.
  if (m_held_key.empty() || (m_held_time += Time::delta) < kInterval) return;
  m_held_time = 0;
  const int before = SelectedExp();
  Add(std::string(m_held_key));
  if (SelectedExp() == before) m_held_key.clear();  // once is enough to be told why
}

// ---- The star

void Strengthen_StarUpUI::OnClick_EquipStarkUp() {
  if (m_bLockTouch || !m_now_equip) return;
  if (m_EquipStatus == EQUIP_STATUS::LOCK_LEVEL) return ShowMessageBox(labelExpRatio->text());
  if (GameDataSystem::game_money() < m_iCostMoney)
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  MenuSoundManager::PlaySound("CLICK_PAGE");
  std::vector<std::string> sns;
  std::vector<int> types, numbers;
  // Place i in the three lists describes the same material. They may be empty when the piece rises
  // by the experience it already has.
  for (const auto& material : m_selected) {
    sns.push_back(material.sn);
    types.push_back(material.type);
    numbers.push_back(material.count);
  }
  AppNetworkSystem::StarUpEquip(m_now_equip->sn, equipUI->kind(), 0, sns, types, numbers,
                                {this, &Strengthen_StarUpUI::OnAnswer});
}

// The bar runs round once for each star.
void Strengthen_StarUpUI::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // Here 0 means success. On failure the selection stays, so the player can try again.
  if (code != 0 || !object().active() || !m_now_equip) return;
  m_bLockTouch = true;
  // The row must already hold the new star and experience, while m_iOldEquipStar still has the
  // star drawn last.
  const int gained = m_now_equip->star - m_iOldEquipStar;
  const float end = ShareOf(m_now_equip->star_exp);
  // A bar that ends full stops there instead of starting another round, so it runs one round less.
  // From star 5 to 7 with end 1 it gets 1 round, not 2; from star 2 to 3 with end 0.25 it gets 1.
  const bool ends_full = end == 1 && (gained > 1 || m_now_equip->star == kMostStars);
  barExpRatio->isMax = m_now_equip->star >= HighestStar();
  barExpRatio->Set(m_fStartExpRatio, end, gained - (ends_full ? 1 : 0));
  objStarUpAnime->SetActive(false);
  objStarUpAnime->SetActive(gained > 0);
  if (gained > 0) MenuSoundManager::PlaySound("UI_STAR_LEVEL_UP");
}

// The order matters. The selection goes first so that ShowTarget counts none of it, the lock falls
// after ShowTarget because ShowAbilities needs it to light the new stars, and ShowMaterials then
// lists what is left. The piece is null if the screen was shown anew while the bar ran.
void Strengthen_StarUpUI::EndStarUp() {
  if (!m_now_equip) return;
  ForgetSelection();
  ShowTarget();
  m_bLockTouch = false;
  ShowMaterials();
}

void Strengthen_StarUpUI::OnClick_JumpToHuntStarUpItems() {
  // The id of the stage to open. The strengthening screen is told to hide before the stage screen
  // is called up.
  constexpr int kPolishingRoom = 306;
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_HIDE);
  dispatchEvent(Event::EVENT_STAGE_PREPARE_SHOW, {.id = kPolishingRoom});
}
