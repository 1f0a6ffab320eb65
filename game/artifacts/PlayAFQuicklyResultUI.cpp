/*
 * Plays the rewards of several raids as a growing column of blocks, one block for each reward row.
 * ShowResult starts the PlayAnim routine, which pops the window up, then for each row copies a
 * block, fills it with cells, scrolls it into view and pops the cells one after another. The
 * copies are kept in m_blocks until OnDisable destroys them. Touches stay locked and the confirm
 * button stays hidden until the last block is complete.
 */
#include "game/artifacts/PlayAFQuicklyResultUI.h"

#include "game/app/MenuSoundManager.h"
#include "game/campaign/RewardCells.h"
#include "game/data/StringTable.h"

REGISTER(PlayAFQuicklyResultUI)

void PlayAFQuicklyResultUI::ShowResult(const List<Row<t_reward_info>>& rewards, int state) {
  // An inactive window shows nothing, so the caller has to activate it first.
  if (object().active()) StartRoutine(PlayAnim(rewards, state));
}

void PlayAFQuicklyResultUI::OnDisable() {
  for (const auto& block : m_blocks) block->Destroy();
  m_blocks.clear();
  panelAward->ResetPosition();
  m_objAllConfirm->SetActive(false);
  if (SoundManager::BGM_FadeOff) SoundManager::FadeInBGM();
}

// Starts the tween from its beginning and gives back its length, so that a routine can wait for as
// long as it plays.
float PlayAFQuicklyResultUI::PopUI(const Ref<TweenScale>& tween) {
  tween->object().SetActive(true);
  tween->ResetToBeginning();
  tween->PlayForward();
  return tween->m_duration;
}

// Takes the list by value, because the routine goes on after ShowResult has returned and a
// reference could be gone by then.
Routine PlayAFQuicklyResultUI::PlayAnim(List<Row<t_reward_info>> rewards, int state) {
  constexpr float kBlockHeight = 273;
  lockTouch->SetActive(true);
  m_objAllConfirm->SetActive(false);
  SoundManager::FadeOutBGM();
  MenuSoundManager::PlaySound("UI_LEVEL_UP");
  co_await Seconds(PopUI(popWindow));
  float top = 0;
  for (std::size_t i = 0; i < rewards.size(); ++i) {
    const auto block = m_blocks.emplace_back(Copy(cloneBlock, &panelAward->object()));
    block->SetActive(true);
    block->SetLocalPosition({0, top, 0});
    const auto write = [&](const char* label, const std::string& text, bool shown) {
      const auto widget = block->FindChild(label)->GetComponent<UILabel>();
      if (!text.empty()) widget->SetText(text);
      widget->SetAlpha(shown ? 1 : 0);
    };
    // Only the last raid carries the state. With ten rows and state 1, blocks 1 to 9 show result 0
    // and block 10 shows the success label.
    const int result = i + 1 == rewards.size() ? state : 0;
    write("Label - Title", StringTable::GetStringByKey("UI_PLAY_QUICKLY_AF_BLOCK", static_cast<int>(i) + 1), true);
    write("Label - State", StringTable::GetStringByKey("UI_PLAY_QUICKLY_AF_RESULT_STATE_" + std::to_string(result)),
          result != 1);
    write("Label - StateSuccess", "", result == 1);

    std::vector<Ref<SceneObject>> cells;
    const auto grid = block->FindChild("Grid - Award");
    FillRewardCells(*rewards[i], [&](int) -> ItemInfoUnit& {
      // Cells fill row by row. With 5 columns, place 7 is column 2 of row 1, at (340, -220) for
      // cells of 170 by 220.
      const int place = static_cast<int>(cells.size());
      const auto cell = cells.emplace_back(Copy(cloneAward, grid));
      cell->SetLocalPosition({static_cast<float>(place % awardColumn * sortAwardCellWidth),
                              static_cast<float>(-(place / awardColumn) * sortAwardCellHeight), 0});
      return *cell->GetComponentInChildren<ItemInfoUnit>();
    });
    for (const auto& cell : cells) cell->SetActive(false);
    // Rounds up, with at least one row: 5 cells take one row, 6 take two, which makes the block
    // 273 + 220 = 493 high.
    const auto rows = std::max<std::size_t>((cells.size() + awardColumn - 1) / awardColumn, 1);
    const float height = kBlockHeight + static_cast<float>(rows - 1) * static_cast<float>(sortAwardCellHeight);
    // Only as far down as it takes to see the whole of it.
    const float hidden = panelAward->panel()->view().y - (top + kBlockHeight / 2 - height);
    if (hidden > 0) panelAward->SpringTo(panelAward->object().localPosition() + Vec3(0, hidden, 0), 20);
    co_await Seconds(0.2f);
    // Waits a little less than the tween lasts, so the next cell starts before this one has come
    // to rest.
    for (const auto& cell : cells) co_await Seconds(PopUI(cell->GetComponent<TweenScale>()) - 0.05f);
    top -= height;
    co_await Seconds(0.1f);
  }
  lockTouch->SetActive(false);
  m_objAllConfirm->SetActive(true);
}
