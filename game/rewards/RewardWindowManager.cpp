/*
 * Fills a window with reward cells, sorts them and opens it. Refresh takes cells from a cache and
 * gives each a name that serves as its sort key, then parks the spare ones and lays out the grid.
 * Show activates the object, and a tutorial lesson may go on from there when a RewardUIManager
 * stands above. Menu entry, escape lock and close callback hang on OnEnable and OnDisable, so
 * every way of closing passes through the same cleanup.
 */
#include "game/rewards/RewardWindowManager.h"

#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/rewards/RewardUIManager.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(RewardWindowManager)

namespace {
constexpr int kCloseFunction = 2002;  // a lesson closes the window

// Cells stand by their names: kinds first, then ranks.
std::string NameOf(int kind, int rank, int star, int element) {
  return Join("", "[", kind, "]-", ListUITools::SortingMethod(0, rank, 0, star, element, SORTING_TYPE::RANK));
}

// The first draw's lesson talks of who came.
void RememberDrawn(const std::string& cid, int rank) {
  // Each call overwrites the last. Refresh goes through heroes after items, so a hero wins over
  // corners.
  if (TeachingManager::GetCurTeachingId() != static_cast<int>(TeachingDef::BULLIONS_DRAW)) return;
  AppPlayerPrefsFile::SetString("Tutorial_Draw_Char", cid);
  AppPlayerPrefsFile::SetInt("Tutorial_Draw_Char_Rank", rank);
}

}  // namespace

void RewardWindowManager::Start() {
  mainRewardUIMgr = object().GetComponentInParents<RewardUIManager>();
  if (mainRewardUIMgr) {
    TeachingManager::RegisterTeachingFuncByID(kCloseFunction, {this, &RewardWindowManager::OnClose});
  }
  // Show may have run before Start; without this check the window would close again at once.
  if (!m_wanted) object().SetActive(false);
}

void RewardWindowManager::OnEnable() {
  lock_.Take();
  nodeWindow->SetActive(true);
  MenuManager::AddShowingMenu(nodeWindow->name, {this, &RewardWindowManager::OnClose});
  if (nodeWindowBack) nodeWindowBack->SetActive(true);
}

void RewardWindowManager::OnDisable() {
  lock_.Release();
  nodeWindow->SetActive(false);
  // Removed by the same name it was added under, so nodeWindow must not be renamed while the
  // window is open.
  MenuManager::RemoveShowingMenu(nodeWindow->name);
  if (nodeWindowBack) nodeWindowBack->SetActive(false);
  // Emptied before the call, so it runs once and may itself register a new one.
  std::exchange(m_windowCloseCallback, nullptr)();
}

void RewardWindowManager::Show() {
  MenuSoundManager::PlaySound("CARD_GET3");
  m_wanted = true;
  object().SetActive(true);
  if (mainRewardUIMgr) GoOnWithLesson();
}

// Lessons wait for the window: one names its step, and the gifts that open a feature have theirs at the third.
void RewardWindowManager::GoOnWithLesson() {
  // Must stay in ascending order, as binary_search relies on it.
  static constexpr int kGifts[] = {101, 103, 105, 107, 109, 111, 113, 115, 117, 119, 121, 123, 125, 127, 129,
                                   131, 135, 137, 139, 141, 147, 149, 153, 155, 157, 159, 161, 165, 167, 171};
  const int lesson = TeachingManager::GetCurTeachingId();
  // Taking the waiting step also clears it, so the next window doesn't run it again. It goes
  // before the default: lesson 105 runs step 3 only if none was waiting.
  int step = std::exchange(TeachingManager::m_iNextSubIdForWait, 0);
  if (step == 0 && TeachingManager::IsTutorialRunning() && std::ranges::binary_search(kGifts, lesson)) step = 3;
  if (step != 0) TeachingManager::Run(lesson, step, false);
}

void RewardWindowManager::OnClose() {
  // Goes out before the window is hidden, and so before the close callback that OnDisable runs.
  dispatchEvent(Event::DO_CHECK_TEAM_LEVEL_UP);
  object().SetActive(false);
  MenuSoundManager::PlaySound("SELECT2");
}
// What comes next has its own sound.
void RewardWindowManager::OnCallback() {
  // Hiding runs the close callback first; the next action follows it.
  object().SetActive(false);
  std::exchange(m_nextActionCallback, nullptr)();
}

// ---- Cells

void RewardWindowManager::Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items,
                                  const List<Row<t_reward_char>>& heroes, const List<Row<t_reward_package>>& packages) {
  int count = 0;
  const auto add = [&](const auto& reward, std::string name) {
    const auto cell = GetItemInfoUnit(count++);
    cell->Refresh(reward);
    cell->object().name = std::move(name);
  };
  for (const auto& currency : currencies) {
    const auto type = std::to_string(currency->type);
    // Names sort as text, where 12 would come before 7, so types are filled up to three digits: 7
    // becomes [3]-007. The min keeps the subtraction from going below zero for longer ones.
    add(currency, "[3]-" + std::string(3 - std::min<std::size_t>(type.size(), 3), '0') + type);
  }
  bool corners = false;
  for (const auto& item : items) {
    const auto def = GameDataSystem::GetItemDef(item->item_id);
    // Items without a definition are skipped before a cell is taken, which leaves no gap in the
    // grid.
    if (!def) continue;
    const bool corner = def->item_type == ITEM_TYPE::PIECE && def->sub_type == ITEM_TYPE::CHAR_PIECE;
    corners |= corner;
    if (corner && mainRewardUIMgr) RememberDrawn(def->string_tag, def->rank);
    add(item, NameOf(corner ? 1 : 4, def->rank, 0, 0));
  }
  for (const auto& hero : heroes) {
    const auto def = GameDataSystem::GetCharacterDef(hero->char_id);
    if (!def) continue;
    add(hero, NameOf(0, def->rank, 1, def->element));
    RememberDrawn(hero->char_id, hero->char_rank);
  }
  for (const auto& package : packages) add(package, "[2]-Package");
  // Sent once for all corners, and not from a window that only previews.
  if (corners && mainRewardUIMgr) dispatchEvent(Event::CHECK_CHAR_PIECE);
  HideOtherUI(count);
  PlaceCells(count);
}

void RewardWindowManager::Refresh(const List<Row<t_package_reward_data>>& rows) {
  // Without rows, the cells stay as they are.
  if (!rows) return;
  t_reward_info rewards;
  for (const auto& row : rows) {
    if (row->_type == MARKET_COST_TYPE::OTHER) {
      rewards.m_reward_items.push_back(
          MakeRow(t_reward_item{.item_id = std::to_string(row->_item_id), .item_amount = row->_amount}));
    } else if (row->_type == MARKET_COST_TYPE::CHARACTER) {
      rewards.m_reward_chars.push_back(MakeRow(t_reward_char{.char_id = row->_cid, .char_amount = row->_amount}));
    } else if (row->_type != MARKET_COST_TYPE::PACKAGE) {  // packages within packages
      rewards.AddAccountResource(row->_type, row->_amount);
    }
  }
  // Nothing is in the merged lists until this has run.
  rewards.MergeData();
  Refresh(rewards.m_merged_reward_currency, rewards.m_merged_reward_items, rewards.m_merged_reward_chars);
}

Ref<ItemInfoUnit> RewardWindowManager::GetItemInfoUnit(int index) {
  // At most one cell is added per call, so indices must rise from 0 without gaps, as the counter
  // in Refresh does.
  if (index >= std::ssize(m_cache_ui)) m_cache_ui.push_back(Copy(cloneItemInfo, &gridItems->object()));
  SceneObject& cell = m_cache_ui[index]->object();
  // HideOtherUI may have moved the cell away, so it is attached again and its place and scale are
  // reset.
  cell.AttachTo(&gridItems->object());
  cell.SetLocalPosition(Vec3(0));
  cell.SetLocalScale(Vec3(1));
  cell.SetActive(true);
  return m_cache_ui[index];
}

void RewardWindowManager::HideOtherUI(int first) {
  // Spare cells leave the grid altogether, so that it doesn't lay them out.
  for (int i = first; i < std::ssize(m_cache_ui); ++i) m_cache_ui[i]->object().AttachTo(hideObj);
}

// A few stand in the middle, and very few are larger.
void RewardWindowManager::PlaceCells(int count) {
  // With five per line, 7 cells give 5 columns and 6 / 5 + 1 = 2 lines. None at all still gives
  // one column and one line. The grid's m_maxPerLine must be at least 1 for the clamp.
  const int columns = std::clamp(count, 1, gridItems->m_maxPerLine), lines = std::max((count - 1) / columns + 1, 1);
  if (const auto area = gridItems->object().GetComponent<UIWidget>(); area && lines <= 2) {
    area->SetSize(gridItems->m_cellWidth * columns, gridItems->m_cellHeight * lines);
  }
  gridItems->object().SetLocalScale(Vec3(count <= 3 ? 1.35f : 1));
  // Up to two lines the area fits its cells and is centred; longer lists start at the top left and
  // scroll.
  scrllView->m_contentPivot = lines <= 2 ? Pivot::Center : Pivot::TopLeft;
  gridItems->m_sorted = true;
  // Added before Reposition, so that the scroll view is reset after this very layout.
  gridItems->AddRepositionListener({this, &RewardWindowManager::OnResetPosition});
  gridItems->Reposition();
}

void RewardWindowManager::OnResetPosition() { scrllView->ResetPosition(); }
