/*
 * Fills the figures once, on waking, from the team in use at that moment; a figure beyond the
 * team's size or at an empty place is hidden.
 */
#include "game/campaign/WinnersStage.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(WinnersStage)

void WinnersStage::Awake() {
  const auto team = GameDataSystem::CopyWarehouseCharDataOfTeam(GameDataSystem::m_now_team_id);
  for (std::size_t i = 0; i < m_figures.size(); ++i) {
    const auto hero = i < team.size() ? team[i] : nullptr;
    m_figures[i]->object().SetActive(hero != nullptr);
    if (hero) m_figures[i]->SetModel(hero->cid);
  }
}
