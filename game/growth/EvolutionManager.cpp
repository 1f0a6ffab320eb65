/*
 * Lets a hero grow in three ways: his six traits are raised with dew, he wakes to the next level
 * once they are all at their cap, and he takes on another form for an item. ShowHero fetches the
 * rows for the chosen hero, and Refresh draws the rest from the current tables. For traits and the
 * other form, one set of gates decides both what the buttons look like and what a click does. The
 * server's answers lead back to a refresh. A hero has to be set before any of this runs, which is
 * why ShowMenu ends without one.
 */
#include "game/growth/EvolutionManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIModel.h"
#include "engine/world/Animation.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/app/UITools.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/FadingHint.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(EvolutionManager)

namespace {

// The lists of lamps, fires and numbers are read by trait index, so they need at least kSlots
// entries.
constexpr int kSlots = 6, kDew = 67, kRichGame = 160;
using Theme::kInk, Theme::kBad;

using LanguageStringTable::GetText;

// A name that the table lacks counts as 0.
int Constant(const char* name) {
  const auto row = Lookup(GameDataSystem::m_game_evolution_data, name);
  return row ? row->_value : 0;
}
int Dew() { return GameDataSystem::GetAccountResource(kDew); }

int HighestSlotLevel() {
  int most = 0;
  for (const auto& [level, row] : GameDataSystem::m_evolution_slot) most = std::max(most, row->slot_max_level);
  return most;
}

// Takes the first light whose limit is not below the level: 3 gets the first, 4 the second, 11 the
// third. Levels above the last limit keep the last light. The table holds colours up to 255, the
// engine's are divided down to 1.
Colour LightOf(int level) {
  static const std::array<std::pair<int, Vec3>, 6> kLights{{{3, {184, 182, 174}},
                                                            {10, {12, 200, 38}},
                                                            {20, {0, 116, 255}},
                                                            {30, {204, 37, 249}},
                                                            {40, {250, 210, 55}},
                                                            {50, {245, 30, 8}}}};
  const auto found = std::ranges::find_if(kLights, [=](const auto& light) { return level <= light.first; });
  return Colour((found == kLights.end() ? kLights.back() : *found).second / 255.f, 1);
}

// Switches the label on as well, since it may be hidden in the scene. The label has to exist under
// the node.
void Write(const Ref<SceneObject>& node, const char* label, const std::string& text) {
  const auto found = UITools::GetComponentInChild<UILabel>(node, label);
  found->object().SetActive(true);
  found->SetText(text);
}

}  // namespace

// The event names the hero by his sn. The window joins the popup list only when it is not open
// yet, so a second event changes the hero without a second entry.
void EvolutionManager::Awake() {
  Listen(this, Event::EVOLUTION_SHOW, [this](GameEvent& evt) {
    m_hero = GameDataSystem::GetMyChar(evt.strData);
    if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
    ShowMenu();
  });
}

void EvolutionManager::ShowMenu() {
  if (!m_hero) return;
  object().SetActive(true);
  // Windows and effects may still be open from the last visit and would lie over the new hero.
  for (const auto& window : {m_Tip, m_GoToMenu, m_ObjSpuerWakeUp, m_ObjEffectAni}) window->SetActive(false);
  m_spHint->object().SetActive(false);
  m_lbTip->SetText(GetText("EVOLUTION_TIP_14", GameDataSystem::LevelOf(TeachingDef::EVOLUTION),
                           Constant("evo_char_level"), Constant("evo_condition_level")));
  // The copy is needed: ShowHero takes a reference and then replaces m_hero, which may free the
  // very row that holds the text.
  ShowHero(std::string(m_hero->sn));
  dispatchEvent(Event::SHOW_PLAYER_PREVIEW);
}

// ---- Which hero

void EvolutionManager::ShowHero(const std::string& sn) {
  // The sn has to be one of the player's heroes, as the row is used at once. The rows for the
  // other form may be missing, and the gates allow for that.
  m_hero = GameDataSystem::GetMyChar(sn);
  m_form = Lookup(GameDataSystem::m_evolution_character_data, m_hero->cid);
  m_form_cost = Lookup(GameDataSystem::m_evolution_cost_data, m_hero->cid);
  for (const auto& model : object().GetComponentsInChildren<UIModel>()) model->SetModel(m_hero->cid);
  if (const auto title = UITools::GetComponentInChild<UILabel>(&object(), "Label - Title")) {
    title->SetText(GameDataSystem::GetCharacterName(m_hero->cid));
  }
  dispatchEvent(Event::CHANGE_PLAYER_PREVIEW, {.iData = ToInt(sn), .strData = m_hero->cid});
  Refresh();
}

// Moves through the warehouse list without going round: at the first hero a step of -1 gives -1
// and nothing changes. The search compares rows, not their sn, so m_hero has to be the row that
// the list holds.
void EvolutionManager::Step(int way) {
  MenuSoundManager::PlaySound("UI_Page");
  const auto heroes = GameDataSystem::GetWareHouseChars_List();
  const auto place = std::ranges::find(*heroes, m_hero) - heroes->begin() + way;
  if (place >= 0 && place < std::ssize(*heroes)) ShowHero((*heroes)[place]->sn);
}

// ---- How far he is

int EvolutionManager::EvoLevel() const {
  const auto row = Lookup(GameDataSystem::m_warehouse_char_evo, m_hero->sn);
  return row ? row->evo_level : 0;
}
// Traits count from 0 here and from 1 in the tables and for the server. One that was never raised
// has no row and is at level 0.
int EvolutionManager::SlotLevel(int slot) const {
  const auto row = Lookup(GameDataSystem::m_warehouse_char_evo_slot, m_hero->sn, slot + 1);
  return row ? row->slot_level : 0;
}
// What the present level allows. When the table has no row for it, a cap of 3 and a hero level of
// 40 stand in, so callers need no test for null.
Row<t_evolution_slot> EvolutionManager::Cap() const {
  const auto row = Lookup(GameDataSystem::m_evolution_slot, EvoLevel());
  return row ? row : MakeRow<t_evolution_slot>({.slot_max_level = 3, .char_level = 40});
}
// The price of one step, from the present level to the next.
int EvolutionManager::Price(int slot) const {
  const int next = SlotLevel(slot) + 1;
  const auto row = Lookup(GameDataSystem::m_evolution_slot_cost, next);
  return row && next < HighestSlotLevel() ? row->slot_cost_value : 0;
}

// Goes down three tables: the kind of form, the trait and its level. A missing table on the way
// gives an empty one, so the search simply ends without a row. Then the type is counted on from
// HP, as for trait 2 HP + 2, with a value of 0, so the trait can still be named.
EvolutionManager::Value EvolutionManager::ValueOf(int slot) const {
  const auto types = Lookup(GameDataSystem::m_evolution_type_slot_data, m_form ? m_form->evo_type : 0);
  const auto levels = Lookup(types, slot + 1);
  if (const auto row = Lookup(levels, SlotLevel(slot))) return {row->slot_type, row->slot_value};
  return {ITEM_EFFECT::HP + slot, 0};
}

bool EvolutionManager::AllFull() const {
  const int cap = Cap()->slot_max_level;
  for (int i = 0; i < kSlots; ++i) {
    if (SlotLevel(i) < cap) return false;
  }
  return true;
}

// The order decides what the player is told. At the cap and without dew he hears of the cap,
// because more dew would not help him; the dew is looked at last.
EvolutionManager::Gate EvolutionManager::GateOf(int slot) const {
  const int level = SlotLevel(slot);
  if (m_hero->level < Constant("evo_char_level")) return Gate::kTooYoung;
  if (level >= Cap()->slot_max_level) return Gate::kAtCap;
  if (level >= HighestSlotLevel()) return Gate::kAtMost;
  return Dew() < Price(slot) ? Gate::kNoDew : Gate::kOpen;
}

// One trait that can be raised is enough to open the button for all.
EvolutionManager::Gate EvolutionManager::GateOfAll() const {
  if (m_hero->level < Constant("evo_char_level")) return Gate::kTooYoung;
  if (AllFull()) return Gate::kAtCap;
  for (int i = 0; i < kSlots; ++i) {
    if (GateOf(i) == Gate::kOpen) return Gate::kOpen;
  }
  return Gate::kNoDew;
}

// The order matters twice. It picks the reason that is told, and it lets the click handlers do
// without tests: kSitsHere means that m_form is there, and kOpen that the target and m_form_cost
// are there too.
EvolutionManager::WakeGate EvolutionManager::GateOfOwningUp() const {
  if (GameDataSystem::m_evolutioned_char_data.contains(m_hero->cid)) return WakeGate::kDone;
  const auto target = m_form ? GameDataSystem::GetCharacterDef(m_form->evo_cid) : nullptr;
  if (!target || target->order_id == 0 || !m_form_cost) return WakeGate::kNothing;
  if (GameDataSystem::GetCharByCid(m_form->evo_cid)) return WakeGate::kSitsHere;
  return EvoLevel() < Constant("evo_condition_level") ? WakeGate::kTooEarly : WakeGate::kOpen;
}

// ---- What is shown

void EvolutionManager::Refresh() {
  m_lbSpRank->SetText(GetText("EVOLUTION_SUPER_LEVEL_3", EvoLevel()));
  m_lbCost->SetText(Number(Dew()));
  ShowTraits();
  ShowGates();
}

void EvolutionManager::ShowTraits() {
  const int cap = Cap()->slot_max_level, evo_level = EvoLevel();
  int total = 0;
  for (int i = 0; i < kSlots; ++i) {
    const int level = SlotLevel(i);
    // The value at the present level, not what the next step would bring.
    const auto [type, value] = ValueOf(i);
    const auto& lamp = m_TotalAbility.at(i);
    Write(lamp, "Label - LvText", GetText("EVOLUTION_LEVEL_2", level));
    Write(lamp, "Label - TipsText", level < cap ? "" : GetText("EVOLUTION_NEXT_4", evo_level + 1));
    lamp->FindChild("Sprite-ScelectCircle")->SetActive(i == m_SelectCount);
    for (const auto& light : m_TotalFireEffect.at(i)->GetComponentsInChildren<UISprite>()) {
      // Only the colour follows the level; each sprite keeps its own alpha.
      light->SetColour(Colour(Vec3(LightOf(level)), light->alpha()));
    }
    const auto key = EquipDesLabel::m_DesDict.find(type);
    Write(m_EvoNum.at(i), "Label - Text",
          key == EquipDesLabel::m_DesDict.end() ? "" : StringTable::GetStringByKey(key->second));
    Write(m_EvoNum[i], "Label - Number", "+" + EquipDesLabel::Number(type, value));
    // Counts one step for each trait below its cap. If three are left at prices of 10, 10 and 20,
    // the total is 40.
    if (level < cap) total += Price(i);
  }
  ShowCost(m_lbSelectCost, Price(m_SelectCount));
  ShowCost(m_lbTotalCost, total);
}

// Having exactly the price is enough: 100 dew for a cost of 100 stays in the normal colour.
void EvolutionManager::ShowCost(const Ref<UILabel>& label, int cost) {
  label->SetText(GetText("EVOLUTION_COST_12", cost));
  label->SetColour(Dew() < cost ? kBad : kInk);
}

void EvolutionManager::ShowGates() {
  // These two are shown while the way is closed, the other way round from m_ObjLevelUp and
  // m_ObjSuperWake below.
  m_LevelSlotUp->SetActive(GateOf(m_SelectCount) != Gate::kOpen);
  m_AllLevelSlotUp->SetActive(GateOfAll() != Gate::kOpen);
  const auto next = Lookup(GameDataSystem::m_evolution_slot, EvoLevel() + 1);
  // Waking needs a next row, a level below the maximum, all traits at the cap and a hero old
  // enough for that next level. The row has to be tested first, as its char_level is read last.
  const bool wakes = next && EvoLevel() < Constant("evo_max_level") && AllFull() && m_hero->level >= next->char_level;
  m_ObjLevelUp->SetActive(wakes);
  m_ObjMaskLevelUp->SetActive(!wakes);
  const auto gate = GateOfOwningUp();
  m_ObjSuperWake->SetActive(gate == WakeGate::kOpen);
  m_ObjMaskSuperWake->SetActive(gate != WakeGate::kOpen);
  m_ObjSuperWakeOver->SetActive(gate == WakeGate::kDone);
}

// ---- Washing

void EvolutionManager::OnClickSelectAbility(Ref<SceneObject> lamp) {
  // The place of the lamp in the list is the number of the trait. A lamp that is not in the list
  // leaves the choice as it was. Circle, price and button all depend on the choice, so both parts
  // are drawn again.
  const auto found = std::ranges::find(m_TotalAbility, lamp);
  if (found != m_TotalAbility.end()) m_SelectCount = static_cast<int>(found - m_TotalAbility.begin());
  ShowTraits();
  ShowGates();
  MenuSoundManager::PlaySound("UI_Page");
}

// Missing dew leads to the window that shows where to get some; the other reasons are only told.
// The two limits on the level share one text.
void EvolutionManager::Tell(Gate gate) {
  if (gate == Gate::kNoDew) return ShowGoTo(nullptr);
  const auto text =
      gate == Gate::kTooYoung ? GetText("EVOLUTION_TIP_13", Constant("evo_char_level")) : GetText("EVOLUTION_TIP_20");
  ShowHint(text, {-195, -125, 0});
}

void EvolutionManager::OnClickEvolutionSlotUp_1() {
  if (const auto gate = GateOf(m_SelectCount); gate != Gate::kOpen) return Tell(gate);
  MenuSoundManager::PlaySound("UI_Page");
  AppNetworkSystem::EVO_SlotUp(m_hero->sn, m_SelectCount + 1, OnRaised());
}
void EvolutionManager::OnClickEvolutionSlotUp_All() {
  if (const auto gate = GateOfAll(); gate != Gate::kOpen) return Tell(gate);
  MenuSoundManager::PlaySound("UI_Page");
  AppNetworkSystem::EVO_SlotAllUp(m_hero->sn, OnRaised());
}

// Knows what the traits brought before.
_OnResponseCallback EvolutionManager::OnRaised() {
  // Taken when the request is built, since ValueOf reads the current tables and the old values
  // could not be had after the answer. The array is copied into the callback and so outlives this
  // method.
  std::array<Value, kSlots> before;
  for (int i = 0; i < kSlots; ++i) before[i] = ValueOf(i);
  return {this, [this, before](const Row<WWWResponse>&, int code, const std::string&) {
            // Somebody may have closed the window before the answer came; then there is nothing to
            // show.
            if (code < 0 || !object().active()) return;
            std::vector<int> types, values;
            for (int i = 0; i < kSlots; ++i) {
              const auto now = ValueOf(i);
              const bool raised = now.value != before[i].value;
              // Off first, so that a fire still on from the last raise is switched on anew.
              m_ObjFireEffect.at(i)->SetActive(false);
              m_ObjFireEffect[i]->SetActive(raised);
              // Types and values have to stay in step, so a trait without a gain goes into
              // neither. From 120 to 135 the list gets 15.
              if (!raised) continue;
              types.push_back(now.type);
              values.push_back(now.value - before[i].value);
            }
            m_PVUI->Show(types, values);
            Refresh();
          }};
}

// ---- Waking

void EvolutionManager::OnClickEvolutionLevelUp() {
  const auto answer = [this](const Row<WWWResponse>&, int code, const std::string&) {
    if (code < 0 || !object().active()) return;
    MenuSoundManager::PlaySound("UI_book_level_up");
    // The old level has to be copied before Refresh overwrites the label it comes from. The effect
    // thus opens with the old one, and SetTextNext later puts in the new: first 2, then 3.
    m_lbTitleText->SetText(m_lbSpRank->text());
    Refresh();
    m_ObjEffectAni->SetActive(true);
  };
  AppNetworkSystem::EVO_LevelUp(m_hero->sn, {this, answer});
}
void EvolutionManager::SetTextNext() { m_lbTitleText->SetText(m_lbSpRank->text()); }

// Tells what is missing: with all traits full it names the hero level that the next row asks for,
// otherwise it gives the other hint, also when there is no next row.
void EvolutionManager::OnClickLevelUpMask() {
  const auto next = Lookup(GameDataSystem::m_evolution_slot, EvoLevel() + 1);
  ShowHint(next && AllFull() ? GetText("EVOLUTION_TIP_16", next->char_level) : GetText("EVOLUTION_TIP_15"),
           {355, -125, 0});
}

// ---- Owning up

void EvolutionManager::OnClickSuperWakeUp() {
  // Past this test the form, its cost and the target are known to exist, and the lines below use
  // them without asking again.
  const auto gate = GateOfOwningUp();
  if (gate != WakeGate::kOpen) {
    return ShowHint(gate == WakeGate::kTooEarly ? GetText("EVOLUTION_TIP_18", Constant("evo_condition_level"))
                    : gate == WakeGate::kDone   ? GetText("EVOLUTION_SUPER_WAKE_OVER_23")
                    : gate == WakeGate::kSitsHere
                        ? GetText("EVOLUTION_TIP_21", GameDataSystem::GetCharacterName(m_form->evo_cid))
                        : GetText("EVOLUTION_TIP_17"),
                    {355, -125, 0});
  }
  MenuSoundManager::PlaySound("UI_Page");
  const int cost = m_form_cost->evo_cost_value, held = GameDataSystem::GetItemAmount(m_form_cost->evo_cost_id);
  const auto target = GameDataSystem::GetCharacterDef(m_form->evo_cid);
  m_lbSuperWakeUpCost->SetText(Number(held) + " / " + Number(cost));
  m_lbSuperWakeUpCost->SetColour(held < cost ? kBad : kInk);
  const auto price = GameDataSystem::GetItemDef(m_form_cost->evo_cost_id);
  m_SuperWakeUpCost->Refresh(price, 1);
  Write(m_ObjSpuerWakeUp, "Label - Price", price->c_name);
  m_CharSuperWakeUp.at(0)->Refresh(m_hero);
  // A row made up for the picture alone: form and rank come from the target, star and level from
  // the hero as he is now. It is not stored anywhere here.
  m_CharSuperWakeUp.at(1)->Refresh(MakeRow<t_account_warehouse_char>(
      {.cid = target->cid, .rank = target->rank, .star = m_hero->star, .level = m_hero->level, .strengthen = 1}));
  Write(m_ObjSpuerWakeUp, "Label - Name 1", GameDataSystem::GetCharacterName(m_hero->cid));
  Write(m_ObjSpuerWakeUp, "Label - Name 2", target->c_name);
  m_ObjSpuerWakeUp->SetActive(true);
}

void EvolutionManager::OnClickRealSandSuperWakeUp() {
  // The window opens even when the player holds too little of the item, so the amount is tested
  // here. Too little leads to the window that tells where to get it.
  const int item = m_form_cost->evo_cost_id;
  if (GameDataSystem::GetItemAmount(item) < m_form_cost->evo_cost_value) {
    return ShowGoTo(GameDataSystem::GetItemDef(item));
  }
  // Form and sn are copied because the player may have moved on to another hero before the answer
  // comes.
  const auto answer = [this, cid = m_form->evo_cid, sn = m_hero->sn](const Row<WWWResponse>&, int code,
                                                                     const std::string&) {
    if (code < 0) return;
    // Fetched again even when the window has closed, so that m_hero is not left on a row from
    // before the change.
    m_hero = GameDataSystem::GetMyChar(sn);
    if (!object().active()) return;
    MenuSoundManager::PlaySound("UI_book_level_up");
    m_ObjSpuerWakeUp->SetActive(false);
    ShowHero(sn);
    dispatchEvent(Event::SHOW_CHAR_ANIM, {.strDataArray = std::vector{cid}});
    // The delay lets the new form be seen before the rewards cover it.
    if (!GameDataSystem::m_reward_logs_item().empty()) CallLater(1, &EvolutionManager::SlowToOpenReward);
  };
  AppNetworkSystem::EVO_Evolution(m_hero->sn, {this, answer});
}

void EvolutionManager::SlowToOpenReward() {
  RewardUIManager::EvolutionShow(RewardUIManager::SHOW_TYPE::EVOLUTION, true,
                                 GetText("EVOLUTION_SUPER_WAKE_REWARD_22"));
}

// ---- Hints

void EvolutionManager::ShowHint(const std::string& text, const Vec3& place) { ShowFadingHint(m_spHint, text, place); }

void EvolutionManager::OnClickTip() {
  m_Tip->SetActive(true);
  MenuSoundManager::PlaySound("UI_Page");
}

// No item means dew, with its own text and picture. What was missing is remembered for
// OnClickEvoGoToUI, which sends the player to a different place for an item than for dew.
void EvolutionManager::ShowGoTo(const Row<t_item_data>& item) {
  m_isGoToRichGame = static_cast<bool>(item);
  m_lbGoToTip->SetText(item ? GetText("EVOLUTION_GO_TO_TIP_28", item->c_name, item->c_name)
                            : GetText("EVOLUTION_GO_TO_TIP_27"));
  m_TexCost->Load(item ? item->icon : "cur_dew");
  m_GoToMenu->SetActive(true);
}

void EvolutionManager::OnClickEvoGoToUI() {
  HideMenu();
  dispatchEvent(Event::EVENT_STAGE_SHOW, {.iData = m_isGoToRichGame ? kRichGame : 0});
}
