/*
 * Spends experience points of the account on one hero and plays the outcome on his bar. Refresh
 * takes his record and a copy of it, then shows costs, values and a preview. Learn sends the
 * points, OnAnswer fetches the record again and starts the bar, and the bar reports its turns and
 * its end back. Gains are the difference between copy and record, so the copy must stay untouched
 * until CollectGains has run. Update then lets the gains appear once the light has stopped.
 */
#include "game/heroes/CharHeroExpUI.h"

#include "engine/formats/Text.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/battle/CharData.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(CharHeroExpUI)

namespace {

constexpr int kHeroExpRatio = 100;  // experience for one of the account's points
constexpr auto kNone = Theme::kBad, kSome = Theme::kInk;

// The total experience at which a level begins, found by the hero's experience type and rank. A
// missing definition, table or row gives 0, which CostOf turns into a cost of 0 and Learn into no
// request.
int StartOf(const t_account_warehouse_char& hero, int level) {
  const auto definition = GameDataSystem::GetCharacterDef(hero.cid);
  const auto type = definition ? Lookup(GameDataSystem::m_exp_type_data, definition->exp_type) : nullptr;
  const auto row = type ? Lookup(type->data_dict, definition->rank, level) : nullptr;
  return row ? row->add_exp : 0;
}

// The extra amount counts in the hero's own experience, not in the account's points, and his level
// is not raised for it. Both numbers are cast because whole-number division would lose the
// fraction.
float ShareOf(const t_account_warehouse_char& hero, int more = 0) {
  int exp = 0, total = 0;
  GameDataSystem::GetCharExp(hero.cid, hero.level, hero.add_exp + more, exp, total);
  return static_cast<float>(exp) / static_cast<float>(total);
}
// What begins a level is no full bar of the last one.
float StartShareOf(const t_account_warehouse_char& hero) {
  const float share = ShareOf(hero);
  return share < 1 ? share : 0;
}

// The level is passed apart from the hero, so the values of a level he has not reached can be
// built too.
Row<CharData> ValuesOf(const t_account_warehouse_char& hero, int level) {
  return GameDataSystem::BuildCharData(hero.cid, hero.rank, level, hero.sn, GameMode::UI_MODE);
}
// Asks for the limit of his rank and star alone. A hero held back only by the team's level is not
// at his most, and his bar is not marked as full.
bool IsAtMost(const t_account_warehouse_char& hero) {
  return hero.level == GameDataSystem::GetCharMaxLevel(hero.rank, hero.star);
}

}  // namespace

// The smaller limit counts: with 60 by rank and star and a team at 45, he can reach 45.
int CharHeroExpUI::HighestLevel(const t_account_warehouse_char& hero) {
  return std::min(GameDataSystem::GetCharMaxLevel(hero.rank, hero.star), GameDataSystem::team_level());
}
bool CharHeroExpUI::HasRoom(const t_account_warehouse_char& hero) { return hero.level < HighestLevel(hero); }
// Rounds up to whole points, since rounding down would leave him short of the level: 250 missing
// cost (250 + 99) / 100 = 3, and 200 cost 2. Experience he already has beyond the start of the
// level costs 0, not less.
int CharHeroExpUI::CostOf(const t_account_warehouse_char& hero, int level) {
  const int missing = StartOf(hero, level) - hero.add_exp;
  return missing > 0 ? (missing + kHeroExpRatio - 1) / kHeroExpRatio : 0;
}

void CharHeroExpUI::Awake() {
  constexpr int kPlusOne = 1322;
  TeachingManager::RegisterTeachingFuncByID(kPlusOne, {this, &CharHeroExpUI::OnLevelPlusOne});
  // The bar calls back by method name, so these strings must change along with the names of the
  // two operations.
  charExpBar->SetLoopTimesListener(&object(), "OnExpBar_Loop");
  charExpBar->SetFinishListemer(&object(), "OnExpBar_Finish");
}

void CharHeroExpUI::OnEnable() {
  // Gains left from an earlier showing would otherwise float up at the next Update.
  type_list.clear();
  value_list.clear();
  m_ExpUpAnime->object().SetActive(false);
  m_plusValuesUI->Reset();
  ShowRunning(false);
}

// ---- What the next levels bring and cost

void CharHeroExpUI::Refresh(const std::string& sn) {
  m_newChar = GameDataSystem::GetChar(sn);
  if (!m_newChar) return;
  // The copy keeps the old level and values while a lesson changes the record; with the record
  // itself, old and new would be the same.
  m_oldChar = m_newChar->Copy();
  m_shown_level = m_oldChar->level;
  m_currHeroExp = GameDataSystem::GetAccountResource("hero_exp");
  for (const auto& card : charInfoUnit->object().GetComponentsInChildren<CharInfoUnit>()) card->Refresh(m_newChar);

  const bool has_room = HasRoom(*m_oldChar);
  nodeOn->SetActive(has_room);
  nodeOff->SetActive(!has_room);
  for (const auto& label : labelNewLevel) label->object().SetActive(has_room);
  for (const auto& arrow : spriteArrow) arrow->object().SetActive(has_room);
  // Costs come first, because ShowPreview compares the points with the cost of one level that is
  // worked out here.
  ShowCosts();
  ShowValues();
  ShowPreview();
  charExpBar->isMax = IsAtMost(*m_oldChar);
  // At his last level a full bar stays full; below it a share of 1 is shown as the empty start of
  // the next level.
  charExpBar->Set(charExpBar->isMax ? ShareOf(*m_oldChar) : StartShareOf(*m_oldChar));
}

void CharHeroExpUI::ShowCosts() {
  const int highest = HighestLevel(*m_oldChar);
  const auto show = [this](const Ref<UILabel>& label, int cost) {
    label->SetText(Number(cost));
    label->SetColour(m_currHeroExp >= cost ? kSome : kNone);
  };
  m_lvUpOne_HeroExp = CostOf(*m_oldChar, std::min(m_oldChar->level + 1, highest));
  // Five levels are cut to what he may reach: from 43 with a highest level of 45, the price is for
  // two.
  m_lvUpMax_HeroExp = CostOf(*m_oldChar, std::min(m_oldChar->level + 5, highest));
  show(labelCostHeroExp, m_lvUpOne_HeroExp);
  show(labelCostHeroExp_ForFive, m_lvUpMax_HeroExp);
  labelTotalHeroExp->SetText(Number(m_currHeroExp));
  labelTotalHeroExp->SetColour(m_currHeroExp > 0 ? kSome : kNone);
  // One point is enough to light both buttons, even if a level costs more, because Learn also
  // spends a part.
  ShowButton(btnPlusOne, m_currHeroExp > 0);
  ShowButton(btnPlusFive, m_currHeroExp > 0);
}

// Changes only the look. A dimmed button is not blocked here; Learn itself stops when there is
// nothing to spend.
void CharHeroExpUI::ShowButton(const Ref<SceneObject>& button, bool active) {
  if (const auto frame = button->FindChild("Sprite - Frame")) {
    frame->GetComponent<UISprite>()->SetSprite(active ? "btn_blackframe01" : "btn_blackframe02");
  }
  if (const auto text = button->FindChild("Sprite - Text")) text->GetComponent<UIWidget>()->SetAlpha(active ? 1 : 0.5f);
}

void CharHeroExpUI::ShowValues() {
  const auto write = [](const auto& labels, int level, const Row<CharData>& values, int fight_points) {
    // The order must match that of the labels, and at() throws if a list has fewer than five of
    // them.
    const std::array numbers{level, CutToInt(values->HpMaxFinal()), CutToInt(values->m_atk_final),
                             CutToInt(values->m_def_final), fight_points};
    for (std::size_t i = 0; i < numbers.size(); ++i) labels.at(i)->SetText(Number(numbers[i]));
  };
  const auto& hero = *m_oldChar;
  write(labelOldLevel, hero.level, ValuesOf(hero, hero.level), hero.fight_points);
  if (HasRoom(hero)) write(labelNewLevel, hero.level + 1, ValuesOf(hero, hero.level + 1), m_newChar->next_fight_points);
}

void CharHeroExpUI::ShowPreview() {
  // A preview appears only if the points do not pay for one level. With 3 points and a cost of 8,
  // the bar shows the share he would have with 300 more experience.
  const bool is_part = m_currHeroExp > 0 && m_currHeroExp < m_lvUpOne_HeroExp;
  sliderAddExpBar->SetValue(is_part ? std::min(ShareOf(*m_oldChar, m_currHeroExp * kHeroExpRatio), 1.f) : 0);
}

// ---- A lesson

void CharHeroExpUI::Learn(int points) {
  if (!m_oldChar) return;
  if (!HasRoom(*m_oldChar)) return ShowMessageBox(StringTable::GetStringByKey("CHAR_MAX_LEVEL"));
  // Asks for the stock anew and spends at most that: a price of 12 with 7 points left sends 7.
  points = std::min(points, GameDataSystem::GetAccountResource("hero_exp"));
  if (points < 1) return;
  AppNetworkSystem::HeroExpLevelUpChar(m_oldChar->sn, points, {this, &CharHeroExpUI::OnAnswer});
  MenuSoundManager::PlaySound("SELECT2");
}

void CharHeroExpUI::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  // Only the new record is fetched; the old copy stays, as the bar and the gains start from it.
  m_newChar = GameDataSystem::GetChar(m_oldChar->sn);
  PlayExpAnim();
  onCharLevelUp(m_newChar);
}

void CharHeroExpUI::PlayExpAnim() {
  charExpBar->isMax = IsAtMost(*m_newChar);
  // The last argument is the number of levels gained, so a rise from 12 to 14 passes 2.
  charExpBar->Set(StartShareOf(*m_oldChar), charExpBar->isMax ? ShareOf(*m_newChar) : StartShareOf(*m_newChar),
                  m_newChar->level - m_oldChar->level);
  ShowRunning(true);
}

// A tap anywhere on the buttons' place ends it.
void CharHeroExpUI::ShowRunning(bool running) {
  groupBtn->SetActive(!running);
  object().FindChild("Button - OnClick_CancelAnim")->SetActive(running);
}

void CharHeroExpUI::OnExpBar_Loop() {
  m_ExpUpAnime->object().SetActive(true);
  m_ExpUpAnime->PlayFromStart();
  ++m_shown_level;
  // The preview belonged to the level just left, so it goes with the first full turn.
  sliderAddExpBar->SetValue(0);
  charInfoUnit->m_labelLevel->SetText(LanguageStringTable::GetText("CHARACTER_24_LEVEL") +
                                      std::to_string(m_shown_level));
}

void CharHeroExpUI::OnExpBar_Finish() {
  if (!m_newChar) return;
  // Has to come before Refresh, which replaces the old copy with the new state and would leave no
  // difference to collect. For the same reason a second call after a tap adds nothing.
  CollectGains();
  Refresh(m_newChar->sn);
  ShowRunning(false);
}

void CharHeroExpUI::CollectGains() {
  const auto before = ValuesOf(*m_oldChar, m_oldChar->level), after = ValuesOf(*m_newChar, m_newChar->level);
  const auto add = [this](int type, double old, double now) {
    // Both are cut before subtracting, as ShowValues cuts them, so the gain agrees with the two
    // numbers on the labels.
    const int gain = CutToInt(now) - CutToInt(old);
    if (gain == 0) return;
    // Type and value are added in pairs, so the same place in both lists belongs to one gain.
    type_list.push_back(type);
    value_list.push_back(gain);
  };
  add(ITEM_EFFECT::HP, before->HpMaxFinal(), after->HpMaxFinal());
  add(ITEM_EFFECT::ATK, before->m_atk_final, after->m_atk_final);
  add(ITEM_EFFECT::DEF, before->m_def_final, after->m_def_final);
  add(ITEM_EFFECT::FIGHT_POINT, m_oldChar->fight_points, m_newChar->fight_points);
}

// The gains float up when the light is gone.
void CharHeroExpUI::Update() {
  if (value_list.empty() || m_ExpUpAnime->IsPlaying()) return;
  m_ExpUpAnime->object().SetActive(false);
  m_plusValuesUI->object().SetActive(true);
  // The exchange empties both lists while handing them over, so the gains are shown once and not
  // in each frame.
  m_plusValuesUI->Show(std::exchange(type_list, {}), std::exchange(value_list, {}));
}
