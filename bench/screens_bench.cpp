// What screens ask of an account with 300 heroes and 2,000 items, and a list of many more heroes that scrolls.
#include <benchmark/benchmark.h>

#include "bench/Session.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITexture.h"
#include "game/cards/ListUITools.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/ui/CustomGenericGrid.h"

using Hero = t_account_warehouse_char;

namespace {

void TeamFightPoints(benchmark::State& state) {
  LogIn();
  for (auto _ : state) benchmark::DoNotOptimize(FightPoint::GetStageTeamFightPoints());
  // Worked out once more after the loop, so that the value appears beside the time without adding
  // to it. The limit just goes out with the results; nothing here stops at it.
  state.counters["points"] = FightPoint::GetStageTeamFightPoints();
  state.counters["limit_ms"] = 1;
}
BENCHMARK(TeamFightPoints)->Unit(benchmark::kMillisecond);

// Joins eight lists into one, in this order, and copies their entries. Nothing is sorted or
// filtered, so an item that stands in two lists gives two rows.
std::vector<GridEntry> ListBag() {
  using namespace GameDataSystem;
  std::vector<GridEntry> rows;
  const auto add = [&](const auto& list) { rows.insert(rows.end(), list.begin(), list.end()); };
  add(GetWarehouseWeaponList());
  add(GetWarehouseArmorList());
  add(GetWarehouseAccList());
  add(GetWarehouseArtifactList());
  add(GetWarehouseSpellBookList());
  add(GetFusionItemList());
  add(GetStoreItemList());
  add(GetPiecesItemList());
  return rows;
}

void FullItemList(benchmark::State& state) {
  LogIn();
  // The vector is built from nothing in each pass, so its growth and the copying of entries count
  // towards the time.
  for (auto _ : state) benchmark::DoNotOptimize(ListBag());
  state.counters["rows"] = static_cast<double>(ListBag().size());
  state.counters["limit_ms"] = 1;
}
BENCHMARK(FullItemList)->Unit(benchmark::kMillisecond);

void ShowHero(Ref<SceneObject> cell, const GridEntry& entry) {
  using namespace ListUITools;
  const auto hero = entry.As<Hero>();
  SetupBackCharFrame(cell, hero->rank);
  SetElement(cell, hero->cid);
  SetLevelAndStar(cell, hero->sn);
  SetRankStar(cell, hero->sn);
  SetCharInTeam(cell, CheckInTeam(hero->sn));
  // Skips the five characters of "Char_" and takes the next eight: "QVMB0004". An id shorter than
  // five characters would throw here.
  BindWidgetCache(cell)->FindWidget<UITexture>("Texture - Icon")->Load(hero->cid.substr(5, 8));  // Char_QVMB0004
}

// Down the whole list, half a page in each frame, and back to its start at once.
void ScrollingHeroes_LongestFrame(benchmark::State& state) {
  LogIn();
  auto list = SceneObject::MakeAsleep("List");
  list->AddComponent<UIPanel>()->m_region = {0, 0, 1180, 502};
  list->GetComponent<UIPanel>()->m_clips = true;
  const auto scroll = list->AddComponent<UIScrollView>();
  const auto grid = list->AddChild(SceneObject::MakeAsleep("Grid")).AddComponent<CustomGenericGrid>();
  grid->CellSceneObject = SceneLoader::LoadTemplate("hero_cell");
  grid->m_cellWidth = 147.5f;
  grid->m_cellHeight = 172;
  grid->OnSetValue = ShowHero;
  const auto root = SceneObject::Make("Root");
  root->AddComponent<UIRoot>();
  // The list gets its components and settings while it is asleep, and goes under the root as a
  // whole. It is moved from here, so the code below goes through scroll and grid.
  SceneObject::Place(std::move(list), root);
  const auto heroes = GameDataSystem::GetWareHouseChars_List();
  // Goes round the account's heroes until there are 2,000: with 300 of them, entry 300 copies hero
  // 0 again. There must be at least one hero, since their number is the divisor.
  while (grid->GetListData().size() < 2000) {
    grid->GetListData().push_back(heroes[grid->GetListData().size() % heroes.size()]->Copy());
  }
  // The list was filled behind the grid's back, so the grid has to be told.
  grid->Refresh();
  for (auto _ : state) {
    double longest = 0;
    const auto time_frame = [&] { longest = std::max(longest, TimeFrame()); };
    // 251 is half of the panel's height of 502. A list 1,000 high would take four moves, at 1000,
    // 749, 498 and 247 left.
    for (float left = scroll->bounds().height; left > 0; left -= 251) {
      scroll->MoveRelative({0, 251});
      time_frame();
    }
    // The jump back changes the whole page at once, so its frame is timed as well.
    scroll->ResetPosition();
    time_frame();
    // The benchmark wants seconds, and the frames are in milliseconds. Reporting the longest one
    // by hand shows a single stutter that an average over the whole scroll would hide.
    state.SetIterationTime(longest / 1000);
  }
  state.counters["heroes"] = static_cast<double>(grid->GetListData().size());
  state.counters["cells"] = grid->object().childCount();
  state.counters["limit_ms"] = 8;
  root->Destroy();
}
BENCHMARK(ScrollingHeroes_LongestFrame)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
