/*
 * Fills a sideways row of hero cards and keeps track of which one is chosen. Initial has to come
 * first, because it gives the grid the callback that paints a cell. Refresh_List_All then loads
 * the rows for a mode and ends in Refresh_List_By_Tab. Tab changes, drags and taps all meet in
 * Recenter, which measures the cards against m_nowLightSelect and writes m_nowSelectHeroCid.
 */
#include "game/teams/TeamStageSelectHeroListMgr.h"

#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/ui/ReadyButton.h"

REGISTER(TeamStageSelectHeroListMgr)

static constexpr float kLine = -83;  // from the middle of the list, as all places here

void TeamStageSelectHeroListMgr::Initial() {
  m_genericGrid->OnSetValue = {this, &TeamStageSelectHeroListMgr::Refresh_ListData};
  m_scrollView->AddDragFinishedListener({this, &TeamStageSelectHeroListMgr::OnDragFinished});
  m_nowLightSelect = kLine;
}

void TeamStageSelectHeroListMgr::Refresh_List_All(int mode) {
  constexpr int kNormalRank = 5, kHardRank = 6;
  // A mode other than 1 or 2 leaves the list empty.
  m_info_list = mode == 1   ? Lookup(GameDataSystem::m_team_stage_char_data, kNormalRank)
                : mode == 2 ? Lookup(GameDataSystem::m_team_stage_char_data, kHardRank)
                            : nullptr;
  for (const auto& row : m_info_list) {
    const auto hero = GameDataSystem::GetCharacterDef(row->cid);
    row->isAlreadyHave = GameDataSystem::GetCharByCid(row->cid) != nullptr;
    // A hero without a definition gets element 0, so the row turns up under tab 0 but under no
    // single element.
    row->heroName = hero ? hero->c_name : "";
    row->heroElement = hero ? hero->element : 0;
  }
  Refresh_List_By_Tab(0);
}

void TeamStageSelectHeroListMgr::Refresh_List_By_Tab(int element) {
  auto& shown = m_genericGrid->GetListData();
  shown.clear();
  for (const auto& row : m_info_list) {
    row->isSelect = false;
    if (element == 0 || row->heroElement == element) shown.push_back(row);
  }
  m_genericGrid->Refresh();
  m_scrollView->ResetPosition();
  // A tap may have moved the line, and that place means nothing in the new row.
  m_nowLightSelect = kLine;
  Recenter(true);
}

void TeamStageSelectHeroListMgr::Refresh_ListData(Ref<SceneObject> cell, const GridEntry& entry) {
  cell->GetComponent<TeamStageSelectHeroInterface>()->Refresh(entry.As<t_team_stage_char_data>());
}

// ---- Who is chosen

float TeamStageSelectHeroListMgr::PlaceOf(const SceneObject& card) const {
  const Rect view = m_scrollView->panel()->view();
  return m_scrollView->object().ToLocal(card.position()).x - (view.x + view.width / 2);
}

// The card that is nearest to the line, as a short list doesn't reach it.
void TeamStageSelectHeroListMgr::Recenter(bool moves) {
  constexpr float kMiddle = -35;  // of a card at the line
  float nearest = 1000;           // unused cards are parked far away
  Ref<TeamStageSelectHeroInterface> chosen;
  Ref<SceneObject> centre;
  for (int i = 0; const auto cell = m_genericGrid->GetChild(i); ++i) {
    // With the line at -83, a card at -118 has distance 0 and one at -50 has distance 68.
    const float x = PlaceOf(*cell), way = std::abs(x - m_nowLightSelect - kMiddle);
    // This is the range between -202 and -36. The first card inside it is the one to be pulled to
    // the line, which need not be the nearest one.
    if (!centre && x > kLine - 119 && x < kLine + 47) centre = cell;
    const auto card = cell->GetComponent<TeamStageSelectHeroInterface>();
    card->Select(false);
    if (way < nearest) nearest = way, chosen = card;
  }
  if (chosen) chosen->Select(true);
  const bool owned = chosen && chosen->info()->isAlreadyHave;
  m_nowSelectHeroCid = !chosen ? "" : owned ? chosen->info()->cid : "0";
  if (const auto open = object().FindChild("Button - OnClickCreateRoom")) {
    ShowReady(open->GetComponent<UISprite>(), open->GetComponentInChildren<UILabel>(), owned);
  }
  // During a drag or after a tap the choice changes, but the row stays where it is.
  if (!moves || !centre) return;
  const Vec3 way(PlaceOf(*centre) - kLine, 0, 0);
  m_scrollView->SpringTo(m_scrollView->object().localPosition() - way, 16);
}

void TeamStageSelectHeroListMgr::SelectHeroOnClick(Ref<TeamStageSelectHeroInterface> card) {
  MenuSoundManager::PlaySound("SELECT2");
  for (const auto& row : m_info_list) row->isSelect = false;
  // The line must move before Recenter runs, since the distances are taken from it.
  m_nowLightSelect = PlaceOf(card->object());
  Recenter(false);
}

void TeamStageSelectHeroListMgr::Update() {
  if (m_scrollView->isDragging()) Recenter(false);
}
