// Who can be hit, who is the nearest, and where an idle player should go.
#include <limits>

#include "game/app/EngineExtension.h"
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

// Someone without a record counts as GameTypes::None.
int StageCharSystem::GetTargetType(const Fighter& trans) const {
  const auto record = GetCharDataByTransform(trans);
  return record ? record->m_game_type : GameTypes::None;
}

// The fighter's own type and its team's type give the same list. It is returned by reference, so
// callers see later changes and must not keep iterators while fighters come or go.
const StageCharSystem::Fighters& StageCharSystem::GetAllTargets(int type) const {
  // Static, so that the reference to the empty list outlives the call.
  static const Fighters nobody;
  if (type == GameTypes::Player || type == GameTypes::Player_Team) return m_PlayersOnStage;
  if (type == GameTypes::Enemy || type == GameTypes::Enemy_Team) return m_EnemiesOnStage;
  return nobody;
}

Fighter StageCharSystem::GetNearestTargetChar(int type, const Vec3& pos, float sqr_distance_max) const {
  return GetNearestTarget(GetAllTargets(type), pos, sqr_distance_max);
}

Fighter StageCharSystem::GetNearestTarget(const Fighters& targets, const Vec3& pos, float sqr_distance_max) const {
  // Stands for a target that may not be chosen; it is larger than the squared distance of any real
  // one.
  constexpr float kNever = std::numeric_limits<float>::max();
  return PmList::Min(targets, [&](const Fighter& target) {
    const auto fcom = FightComponentCenter::GetComponent(target);
    // The dead and those whose model is hidden are passed over, even if they stand nearest.
    if (!fcom || fcom->IsDead() || !fcom->IsModelShowing()) return kNever;
    const Vec3 way = target->position() - pos;
    // Squares are compared, which saves the root and leaves the order the same. A way of (3, 0, 4)
    // gives 25: within a limit of 9999, but beyond one of 16. Height counts too.
    const float sqr_distance = glm::dot(way, way);
    return sqr_distance > sqr_distance_max ? kNever : sqr_distance;
  });
}

Fighter StageCharSystem::GetNearestEnemy(float sqr_distance_max) const {
  const Fighter player = GetPlayer(0);
  // Distances are measured from the player in slot 0; without one there is no nearest enemy.
  return player ? GetNearestTarget(m_EnemiesOnStage, player->position(), sqr_distance_max) : nullptr;
}

bool StageCharSystem::FindTheNearestTarget() {
  m_NearestEnemyOrTarget = nullptr;
  if (!GetPlayer(0)) return false;
  // The limit is a squared distance, so this reaches just under 100 units and not 9999.
  m_NearestEnemyOrTarget = GetNearestEnemy(9999);
  // The portal has no such limit: it is taken however far away it is.
  if (!m_NearestEnemyOrTarget) m_NearestEnemyOrTarget = m_BlockPortal;
  return static_cast<bool>(m_NearestEnemyOrTarget);
}

void StageCharSystem::OnUpdateFindNearestTarget() {
  // This is also why a target that dies must be cleared: as long as one is set, no search follows.
  if (!m_bGamePlaying || m_NearestEnemyOrTarget) return;
  m_FindNearestEnemyUpdateTimer += Time::delta;
  if (m_FindNearestEnemyUpdateTimer <= 1) return;
  m_FindNearestEnemyUpdateTimer = 0;
  FindTheNearestTarget();
}

// ---- The hint where to go

void StageCharSystem::UpdatePlayerIdleProcess() {
  const auto& minds = ArpgAI_Center::Instance;
  // The hint is for a player who steers by hand, so automatic search, a decided fight or one not
  // begun all lead to the reset below.
  const bool steered = m_bGamePlaying && !GameGlobalVariables::m_bGameResult && !(minds && minds->m_auto_search);
  const Fighter player = GetPlayer(0);
  if (steered && !player) return;
  const auto fcom = FightComponentCenter::GetComponent(player);
  const auto& cameras = StageCameraSystem::instance;
  const bool enemies_in_view = cameras && cameras->m_AttackingEnemyCnt > 0;
  if (!steered || enemies_in_view || !fcom || !fcom->IsFightIdle()) return ResetNavHintTimer();
  // Without a target the idle time is neither counted nor lost; it goes on once a target is found.
  if (!m_NearestEnemyOrTarget) return;
  m_player_idle_timer += Time::delta;
  if (m_player_idle_timer < 3) return;
  m_player_idle_timer = 0;
  ShowGamePlayingHint();
}

void StageCharSystem::ShowGamePlayingHint() {
  m_show_nav_hint = true;
  const auto place = FindNavHintPosition();
  const auto hint = GetNavHint();
  // If the way can't be found, a hint already shown stays where it was.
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
  // The flag keeps this cheap, as the reset can run in every frame while the player is busy.
  if (m_show_nav_hint) HideGamePlayingHint();
}

Ref<SceneObject> StageCharSystem::GetNavHint() {
  if (!m_NavHint && m_Template_NavHint) m_NavHint = Copy(m_Template_NavHint);
  return m_NavHint;
}

// Two metres along the way to the next target.
std::optional<Vec3> StageCharSystem::FindNavHintPosition() {
  constexpr float kWay = 2;
  const Fighter player = GetPlayer(0);
  Navigation::Path path;
  if (!player || !m_NearestEnemyOrTarget) return std::nullopt;
  if (!NavMeshAgentTool::CalculatePath(player->position(), m_NearestEnemyOrTarget->position(), path)) {
    return std::nullopt;
  }
  float way = 0;
  for (std::size_t i = 1; i < path.corners.size(); ++i) {
    const Vec3 from = path.corners[i - 1], step = path.corners[i] - from;
    const float length = glm::length(step);
    // The fraction is what is still missing, divided by this piece's length: after 1.2 of way, a
    // piece of 4 gives 0.8 / 4, a point 0.2 along it. Earlier pieces ended below kWay, so the
    // length here is above zero.
    if (way + length >= kWay) return from + step * ((kWay - way) / length);
    way += length;
  }
  // Reached when the target is nearer than kWay; the hint then stands at the path's last corner.
  return path.corners.back();
}

void StageCharSystem::RegisterPortal(const Ref<Component>& portal) {
  if (!portal) return;
  // Only one portal is remembered; a later one takes its place as the goal.
  m_BlockPortal = &portal->object();
  if (GameGlobalMode::IsCartMode()) {
    m_BlockPortal->AddComponent<PortalPolicy_CartMode>();
  } else {
    m_BlockPortal->AddComponent<PortalPolicy>();
  }
}
