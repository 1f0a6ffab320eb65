/*
 * Fills the result screen of a fight and then lets it appear piece by piece. Refresh writes the
 * labels, takes one cell from the cache for each reward it shows and asks the grid to lay them out
 * later. Until the grid has done so m_repositionNow stays true, and ResetPosition clears it.
 * ShowAll waits for that flag before it hides the cells and pops them up one after another, so
 * Refresh has to come before PlayShowAnim.
 */
#include "game/campaign/PlayStageResultUI.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/Number.h"
#include "game/campaign/FightAwardMemberUnit.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"

REGISTER(PlayStageResultUI)

namespace {

std::string Lit(const std::string& text) { return "[C4E08A]" + text + "[-]"; }
// A gain of zero or less is written without the colour tags.
std::string Lit(int gain) { return gain > 0 ? Lit(Number(gain)) : Number(gain); }

void Write(UILabel& label, const std::string& text_id, const std::string& value) {
  label.SetText(LanguageStringTable::GetText(text_id, value));
}

// Rounds before it splits, so 59.7 seconds become 1:00 and never 0:60; 125.6 gives 2:06.
std::string Clock(float time) {
  const int seconds = static_cast<int>(std::lrint(time));
  return std::to_string(seconds / 60) + ":" + TwoDigits(seconds % 60);
}

// Experience is told above the rewards.
bool IsShownAsReward(const t_reward_currency& currency) {
  return currency.type != MARKET_COST_TYPE::TEAM_EXP && currency.type != MARKET_COST_TYPE::AP &&
         currency.type != GameDataSystem::ConvertCostNameToResourceId("team_char_exp");
}

}  // namespace

void PlayStageResultUI::Refresh(const Heroes& old_chars, const Heroes& new_chars, float playTime, int teamExp,
                                int roleExp, const List<Row<t_reward_currency>>& currency_list,
                                const List<Row<t_reward_char>>& char_list, const List<Row<t_reward_item>>& item_list) {
  Write(*labelTime, "FIGHT_RESULT_04_TIME", Lit(Clock(playTime)));
  Write(*labelTeamExp, "FIGHT_RESULT_15_TEAMEXP", Lit(teamExp));
  Write(*labelRoleExp, "FIGHT_RESULT_16_ROLEEXP", Lit(roleExp));
  for (const auto& title : tweenTitle) title->object().SetActive(false);

  using GameDataSystem::GetFightStageAwardOrder;
  m_got_awards.clear();
  for (const auto& currency : currency_list) {
    if (IsShownAsReward(*currency)) NextAward(GetFightStageAwardOrder(0, currency->type)).Refresh(currency);
  }
  for (const auto& hero : char_list) {
    // An unknown hero is passed over before NextAward is called, since that call would already use
    // up a cell.
    if (GameDataSystem::GetCharacterDef(hero->char_id)) NextAward(GetFightStageAwardOrder(5, 42)).Refresh(hero);
  }
  for (const auto& item : item_list) {
    const auto def = GameDataSystem::GetItemDef(item->item_id);
    if (def) NextAward(GetFightStageAwardOrder(def->item_type, def->sub_type)).Refresh(item);
  }
  // Cells left from a longer list: after nine rewards and now four, numbers 4 to 8 are hidden.
  for (std::size_t i = m_got_awards.size(); i < m_cache_ui_awards.size(); ++i) m_cache_ui_awards[i]->SetActive(false);

  RefreshMembers(old_chars, new_chars);
  ChooseSize();
  gridAward->m_sorted = true;
  gridAward->AddRepositionListener({this, &PlayStageResultUI::ResetPosition});
  gridAward->RepositionLater();
  m_repositionNow = true;
  btnGroupStage->SetActive(GameGlobalMode::IsStageMode());
  btnGroupEventStage->SetActive(!GameGlobalMode::IsStageMode());
  // Nobody meets the same stranger again.
  if (GameGlobalMode::IsADVMode()) btnGroupEventStage->FindChild("Button - OnClick_Again")->SetActive(false);
}

// More than a line of rewards stands in two, smaller and without their names.
void PlayStageResultUI::ChooseSize() {
  constexpr int kInALine = 7;
  constexpr float kWide = 6;  // so many fill a line at full size
  const auto count = std::ssize(m_got_awards);
  const bool many = count > kInALine;
  // Up to six cells keep full size, seven shrink to 6/7, about 0.86, and from eight on it is 0.6
  // with ten in a line. The lower bound of 1 keeps an empty list from dividing by zero.
  const float size = many ? 0.6f : std::min(kWide / static_cast<float>(std::max<long>(count, 1)), 1.0f);
  gridAward->m_maxPerLine = many ? 10 : kInALine;
  gridAward->m_cellHeight = many ? 150 : 176;
  gridAward->object().SetLocalScale({size, size, 1});
  for (const auto& cell : m_got_awards) {
    // Set both ways, because a reused cell may have lost its name last time.
    cell->GetComponentInChildren<ItemInfoUnit>()->m_labelName->object().SetActive(!many);
  }
}

// They stand in the order of their names.
ItemInfoUnit& PlayStageResultUI::NextAward(int order) {
  const auto i = m_got_awards.size();
  // The size of m_got_awards is the number of cells in use, and the cache grows only when all of
  // it is taken.
  if (i == m_cache_ui_awards.size()) m_cache_ui_awards.push_back(Copy(cloneAward, &gridAward->object()));
  const auto& cell = m_got_awards.emplace_back(m_cache_ui_awards[i]);
  // Two digits, so that by name 05 stands before 12.
  cell->name = TwoDigits(order);
  cell->SetActive(true);
  return *cell->GetComponentInChildren<ItemInfoUnit>();
}

// Pairs the lists by index, so both need the same order of heroes. Empty places are passed over
// without using a unit: with heroes in places 0 and 2, units 0 and 1 are filled and the rest are
// hidden.
void PlayStageResultUI::RefreshMembers(const Heroes& old_chars, const Heroes& new_chars) {
  std::size_t filled = 0;
  for (std::size_t i = 0; i < std::min(old_chars.size(), new_chars.size()) && filled < memberUnit.size(); ++i) {
    const auto& before = old_chars[i];
    const auto& after = new_chars[i];
    if (!before || !after) continue;
    auto& cell = *memberUnit[filled++];
    cell.ShowGain(before, after);
    cell.object().SetActive(true);
  }
  for (; filled < memberUnit.size(); ++filled) memberUnit[filled]->object().SetActive(false);
}

void PlayStageResultUI::ResetPosition() {
  scrollViewAward->ResetPosition();
  m_repositionNow = false;
}

// ---- One after the other

void PlayStageResultUI::PlayShowAnim() {
  if (object().active()) StartRoutine(ShowAll());
}

Routine PlayStageResultUI::ShowAll() {
  labelTip->object().SetActive(false);
  while (m_repositionNow) co_await EndOfFrame();
  const auto cells = gridAward->cells();
  for (const auto& cell : cells) cell->SetActive(false);
  for (const auto& title : tweenTitle) {
    title->object().SetActive(true);
    title->ResetToBeginning();
    title->PlayForward();
    co_await Seconds(title->m_duration);
  }
  if (cells.empty()) labelTip->object().SetActive(true);
  for (int i = 0; i < std::ssize(cells); ++i) {
    const auto& cell = cells[i];
    cell->SetActive(true);
    // Scrolls at the first cell of each line, so with ten in a line at cells 0, 10 and so on. The
    // check for above zero guards the division.
    if (gridAward->m_maxPerLine > 0 && i % gridAward->m_maxPerLine == 0) scrollViewAward->CentreOn(cell);
    const auto pop = cell->GetComponent<TweenScale>();
    pop->ResetToBeginning();
    pop->PlayForward();
    co_await Seconds(pop->m_duration);
  }
  if (!cells.empty()) scrollViewAward->CentreOn(cells.front());
}
