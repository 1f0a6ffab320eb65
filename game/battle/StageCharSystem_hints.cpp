// The next target, and where an idle player should go.
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/battle/stage/PortalPolicy.h"

using Fighter = StageCharSystem::Fighter;

// The old target is dropped first, so a failed search leaves none behind. Enemies come before the
// portal, which is the goal only when no enemy is found.
bool StageCharSystem::FindTheNearestTarget() {
  m_NearestEnemyOrTarget = nullptr;
  if (!m_roster.GetPlayer(0)) return false;
  m_NearestEnemyOrTarget = m_roster.GetNearestEnemy(9999);
  if (!m_NearestEnemyOrTarget) m_NearestEnemyOrTarget = m_BlockPortal;
  return static_cast<bool>(m_NearestEnemyOrTarget);
}

void StageCharSystem::OnUpdateFindNearestTarget() {
  // A target once found is kept until something clears it; the search doesn't switch to an enemy
  // who has come nearer.
  if (!m_bGamePlaying || m_NearestEnemyOrTarget) return;
  m_FindNearestEnemyUpdateTimer += Time::delta;
  // The timer only runs while there is no target, so a search comes about once for each unit of
  // time and not in every frame.
  if (m_FindNearestEnemyUpdateTimer <= 1) return;
  m_FindNearestEnemyUpdateTimer = 0;
  FindTheNearestTarget();
}

// ---- The hint where to go

void StageCharSystem::UpdatePlayerIdleProcess() {
  const auto& minds = ArpgAI_Center::Instance;
  const bool steered = m_bGamePlaying && !GameGlobalVariables::m_bGameResult && !(minds && minds->m_auto_search);
  const Fighter player = m_roster.GetPlayer(0);
  // Without a player the timer and the hint stay as they are; the reset below is for a player who
  // is busy or not steered by hand.
  if (steered && !player) return;
  const auto fcom = FightComponentCenter::GetComponent(player);
  const auto& cameras = StageCameraSystem::instance;
  const bool enemies_in_view = cameras && cameras->m_AttackingEnemyCnt > 0;
  if (!steered || enemies_in_view || !fcom || !fcom->IsFightIdle()) return ResetNavHintTimer();
  if (!m_NearestEnemyOrTarget) return;
  m_player_idle_timer += Time::delta;
  if (m_player_idle_timer < 3) return;
  // Starting again from zero places the hint anew after every further 3 of idling, which follows a
  // target that moves.
  m_player_idle_timer = 0;
  ShowGamePlayingHint();
}

void StageCharSystem::ShowGamePlayingHint() {
  // Set even if no place is found below, so that ResetNavHintTimer will still hide a hint shown
  // earlier.
  m_show_nav_hint = true;
  const auto place = FindNavHintPosition();
  const auto hint = GetNavHint();
  if (!place || !hint) return;
  hint->SetPosition(*place);
  hint->SetActive(true);
  m_player_idle_timer = 0;
}

void StageCharSystem::HideGamePlayingHint() {
  m_show_nav_hint = false;
  if (m_NavHint) m_NavHint->SetActive(false);
}

void StageCharSystem::ResetNavHintTimer() {
  m_player_idle_timer = 0;
  if (m_show_nav_hint) HideGamePlayingHint();
}

Ref<SceneObject> StageCharSystem::GetNavHint() {
  // Copied from the template on first use and then used again; without a template the result is
  // null and no hint appears.
  if (!m_NavHint && m_Template_NavHint) m_NavHint = Copy(m_Template_NavHint);
  return m_NavHint;
}

// Two metres along the way to the next target.
std::optional<Vec3> StageCharSystem::FindNavHintPosition() {
  constexpr float kWay = 2;
  const Fighter player = m_roster.GetPlayer(0);
  Navigation::Path path;
  if (!player || !m_NearestEnemyOrTarget) return std::nullopt;
  if (!NavMeshAgentTool::CalculatePath(player->position(), m_NearestEnemyOrTarget->position(), path)) {
    return std::nullopt;
  }
  float way = 0;
  for (std::size_t i = 1; i < path.corners.size(); ++i) {
    const Vec3 from = path.corners[i - 1], step = path.corners[i] - from;
    const float length = glm::length(step);
    // With corners at 0, 1.5 and 4.5 along a line, the first piece leaves way at 1.5, and the
    // second gives 0.5 / 3, a sixth of its length. The length can't be zero here, as way is still
    // below kWay.
    if (way + length >= kWay) return from + step * ((kWay - way) / length);
    way += length;
  }
  // The whole way is shorter than kWay, so the hint stands at its end.
  return path.corners.back();
}

void StageCharSystem::RegisterPortal(const Ref<Component>& portal) {
  if (!portal) return;
  m_BlockPortal = &portal->object();
  if (GameGlobalMode::IsCartMode()) {
    m_BlockPortal->AddComponent<PortalPolicy_CartMode>();
  } else {
    m_BlockPortal->AddComponent<PortalPolicy>();
  }
}
