/*
 * Plays the results of quick fights one after another, with a block of rewards for each.
 * ShowResult starts PlayAnim, which fills the blocks, lets them appear from top to bottom and
 * scrolls along, then ends with the buttons or, after a gain in level, with the level-up event.
 * Blocks and item cells are kept and used again: Reset hides them and sets m_used_items to 0, and
 * FillBlock hands them out anew. Reset also releases the touch lock, so it runs both before a show
 * and when the menu is disabled.
 */
#include "game/campaign/PlayQuicklyResultUI.h"

#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/campaign/RewardCells.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/stringExtensionMethods.h"

REGISTER(PlayQuicklyResultUI)

namespace {

constexpr float kBlockPitch = 273;
constexpr float kRowPitch = 220;  // of each further row of things

// Lessons that go on when the team has gained a level.
constexpr std::array kLevelLessons{101, 103, 105, 107, 109, 111, 113, 115, 117, 119, 121, 123, 125, 127, 129,
                                   131, 135, 137, 139, 141, 147, 149, 153, 155, 157, 159, 161, 165, 167, 171};

std::string Gained(const std::string& text_id, int amount) {
  return LanguageStringTable::GetText(text_id, stringExtensionMethods::CoverWithGreenBBCode(" + " + Number(amount)));
}

std::string InThreeDigits(int number) {
  const auto digits = std::to_string(number);
  // 7 becomes "007". The min keeps the unsigned subtraction from wrapping: 1234 gets no zeros and
  // stays as it is.
  return std::string(3 - std::min<std::size_t>(digits.size(), 3), '0') + digits;
}

}  // namespace

void PlayQuicklyResultUI::ShowResult(const List<Row<t_reward_info>>& rewards, int old_level, int new_level) {
  // An answer that comes after the menu was closed is dropped.
  if (!object().active()) return;
  StartRoutine(PlayAnim(rewards, old_level, new_level));
}

// The purse stands where the title does.
void PlayQuicklyResultUI::OnEnable() {
  MenuManager::AddShowingMenu(object().name, {this, &PlayQuicklyResultUI::Close});
  dispatchEvent(Event::SHOW_MAIN_MENU_TOP_BUTTON, {.bData = false});
}

void PlayQuicklyResultUI::OnDisable() {
  // Closing in the middle of the show must give back the lock that PlayAnim has taken.
  Reset();
  MenuManager::RemoveShowingMenu(object().name);
  dispatchEvent(Event::SHOW_MAIN_MENU_TOP_BUTTON, {.bData = true});
}

void PlayQuicklyResultUI::Reset() {
  for (const auto& block : m_cache_block) block.root->SetActive(false);
  for (const auto& cell : m_cache_item) cell->SetActive(false);
  // The cells go back to the pool: the next FillBlock starts with the first of them.
  m_used_items = 0;
  for (const auto& title : titleTex) title->object().SetActive(false);
  for (const auto& button : {tweenBtnClose, tweenBtnPlayAgain}) button->object().SetActive(false);
  tweenTitleLight->Stop();
  popWindow->SetActive(false);
  lockTouch->SetActive(false);
  m_playing.Release();
}

float PlayQuicklyResultUI::PopUI(const Ref<TweenScale>& tween) {
  if (!tween) return 0;
  tween->object().SetActive(true);
  tween->ResetToBeginning();
  tween->PlayForward();
  // The length is returned so that the caller can wait for the tween or start several at once.
  return tween->m_duration;
}

// The list is taken by value, because the routine goes on after ShowResult has returned and the
// caller's list may be gone.
Routine PlayQuicklyResultUI::PlayAnim(List<Row<t_reward_info>> rewards, int old_level, int new_level) {
  Reset();
  lockTouch->SetActive(true);
  m_playing.Take();
  SceneObject& light = tweenTitleLight->object();
  light.SetLocalScale(Vec3(0));
  // Blocks are filled in ascending order before the first wait, as FillBlock can add just one new
  // block at a time.
  for (std::size_t i = 0; i < rewards.size(); ++i) FillBlock(i, *rewards[i]);
  MenuSoundManager::PlaySound("UI_LEVEL_UP");
  popWindow->SetActive(true);
  TweenScale::Begin(light, 0.2f, Vec3(1));
  co_await Seconds(0.2f);
  tweenTitleLight->PlayForward();
  // Each title starts 0.05 seconds before the one before it has finished.
  for (const auto& title : titleTex) co_await Seconds(PopUI(title) - 0.05f);

  float top = 0;
  for (std::size_t i = 0; i < rewards.size(); ++i) {
    // ShowBlock holds a reference across its waits, so the block is copied into this routine,
    // where it lasts long enough.
    const UIBlock block = m_cache_block[i];
    // One row or none takes 273, two rows take 493, and the next block then starts 493 further
    // down.
    const float height = kBlockPitch + kRowPitch * static_cast<float>(std::max(RowsOf(block) - 1, 0));
    block.root->SetLocalPosition({0, top, 0});
    block.root->SetActive(true);
    // Back to the top for the first block alone. Later it would undo the scrolling done by
    // Uncover.
    if (i == 0) panelAward->ResetPosition();
    Uncover(*block.root, height);
    co_await Seconds(0.2f);
    co_await ShowBlock(block);
    top -= height;
  }
  if (new_level > old_level) {
    co_await Seconds(4);  // nothing leads back to what is read here
    // The touch lock isn't released on this branch; that is left to Reset, which OnDisable calls.
    object().SetActive(false);
    dispatchEvent(Event::FIGHTER_TEAM_LEVEL_UP, {.iDataArray = std::vector{old_level, new_level}});
    SoundManager::FadeInBGM();
    // Without a tutorial this is 0, which isn't in the list.
    const int lesson = TeachingManager::IsTutorialRunning() ? TeachingManager::GetCurTeachingId() : 0;
    // The search needs kLevelLessons in ascending order, so a new lesson has to go in at its
    // place.
    if (std::ranges::binary_search(kLevelLessons, lesson)) TeachingManager::Run(lesson, 4, false);
    co_return;
  }
  // Both buttons pop up together, and touches are let through once the close button has its full
  // size.
  PopUI(tweenBtnPlayAgain);
  co_await Seconds(PopUI(tweenBtnClose));
  lockTouch->SetActive(false);
  m_playing.Release();
}

Routine PlayQuicklyResultUI::ShowBlock(const UIBlock& block) {
  // A fight that brought no things shows a tip where they would be.
  if (block.cells.empty()) {
    const auto tip = block.root->FindChild("Label - Tip");
    tip->SetActive(true);
    tip->SetLocalScale(Vec3(0.01f));
    TweenScale::Begin(*tip, 0.2f, Vec3(1));
    co_await Seconds(0.15f);
  }
  for (std::size_t i = 0; i < block.cells.size(); ++i) {
    // A further pause before each new row: with five columns it comes before the sixth and the
    // eleventh cell.
    if (i > 0 && i % static_cast<std::size_t>(awardColumn) == 0) co_await Seconds(durationOnCenterItem);
    co_await Seconds(PopUI(block.cells[i]->GetComponent<TweenScale>()) - 0.05f);
  }
}

// Only as far as it takes to see the whole of it.
void PlayQuicklyResultUI::Uncover(const SceneObject& block, float height) {
  const Rect view = panelAward->panel()->view();
  // A block's position is the middle of its first row. At -493 with a height of 273 its lower edge
  // is at -629.5; if the view ends at -600, the panel moves up by 29.5.
  const float bottom = block.localPosition().y + kBlockPitch / 2 - height;
  if (bottom < view.y) panelAward->SpringTo(panelAward->object().localPosition() + Vec3(0, view.y - bottom, 0), 20);
}

int PlayQuicklyResultUI::RowsOf(const UIBlock& block) const {
  // Rounds up: with five columns 11 cells make 3 rows, 5 make 1 and 0 make none. awardColumn must
  // not be 0.
  return (static_cast<int>(block.cells.size()) + awardColumn - 1) / awardColumn;
}

PlayQuicklyResultUI::UIBlock& PlayQuicklyResultUI::FillBlock(std::size_t index, t_reward_info& rewards) {
  // Adds one block at most, so index may not be greater than the number of blocks there are.
  if (index == m_cache_block.size()) m_cache_block.push_back({Copy(cloneBlock, &panelAward->object()), {}});
  UIBlock& block = m_cache_block[index];
  const auto part = [&](const char* name) { return block.root->FindChild(name); };
  const auto write = [&](const char* name, const std::string& text) {
    part(name)->GetComponent<UILabel>()->SetText(text);
  };
  block.root->name = "Block_" + std::to_string(index);
  block.root->SetActive(false);
  part("Label - Tip")->SetActive(false);
  const int hero_exp = rewards.GetAccountResource(MARKET_CURRENCY::TEAM_CHAR_EXP());
  write("Label - Title",
        LanguageStringTable::GetText("STAGEMENU_38_PLAY_QUICKLY_BLOCK",
                                     StringTable::GetStringByKey("STR_NUM_" + std::to_string(index + 1))));
  write("Label - TeamExpValue",
        Gained("STAGEMENU_04_TEAMEXP", rewards.GetAccountResource(MARKET_CURRENCY::TEAM_EXP())));
  write("Label - RoleExpValue", Gained("STAGEMENU_37_ROLEEXP", hero_exp));
  for (const char* name : {"Label - RoleExp", "Label - RoleExpValue"}) {
    // Made transparent when no hero gained experience. The labels stay active, so the next use
    // just sets the alpha again.
    part(name)->GetComponent<UILabel>()->SetAlpha(hero_exp >= 1 ? 1 : 0);
  }

  const auto grid = part("Grid - Award");
  // Forgets the cells of the last show; they still belong to m_cache_item.
  block.cells.clear();
  FillRewardCells(rewards, [&](int order) -> ItemInfoUnit& {
    if (m_used_items == m_cache_item.size()) m_cache_item.push_back(Copy(cloneAward, grid));
    const auto& cell = block.cells.emplace_back(m_cache_item[m_used_items++]);
    // A cell from the pool may hang in another block's grid from an earlier show, so it is moved
    // to this one.
    cell->AttachTo(grid.get());
    // The name is the key for sorting below. With leading zeros "010" comes after "009", so text
    // order is number order up to 999.
    cell->name = InThreeDigits(order);
    cell->SetActive(false);
    return *cell->GetComponentInChildren<ItemInfoUnit>();
  });
  // Cells with the same order stay in the sequence in which they were handed out.
  std::ranges::stable_sort(block.cells, {}, [](const auto& cell) { return cell->name; });
  for (int i = 0; i < std::ssize(block.cells); ++i) {
    // With five columns cell 7 goes to column 2 of row 1, both counted from 0.
    block.cells[i]->SetLocalPosition({static_cast<float>(i % awardColumn * sortAwardCellWidth),
                                      static_cast<float>(-(i / awardColumn) * sortAwardCellHeight), 0});
  }
  // Its paper is as long as it must be.
  const float more = kRowPitch * static_cast<float>(std::max(RowsOf(block) - 1, 0));
  const auto paper = part("Sprite - Row");
  // 262 for one row or none, 482 for two.
  paper->GetComponent<UIWidget>()->SetHeight(kBlockPitch - 11 + more);
  // Moves down by half of what was added, 110 for two rows, so that a paper growing from its
  // middle keeps its upper edge in place.
  paper->SetLocalPosition({0, -more / 2, 0});
  return block;
}
