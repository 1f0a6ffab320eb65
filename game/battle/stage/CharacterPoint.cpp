/*
 * Turns a layout's record into a figure on the stage. CreateFigure copies the asset and places it,
 * then the NPC or the enemy branch gives it levels and AI settings, lets StageCharSystem
 * initialise it, and enters it in the roster and in the gid list. Data must be on the figure
 * before that initialising, and the roster takes only figures for which it succeeded.
 */
#include "game/battle/stage/CharacterPoint.h"

#include "engine/world/Renderer.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/CharDataLinkExtra.h"
#include "game/battle/FightComponent.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/PhysicalAttack_Back.h"
#include "game/battle/SelfRotation.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Parameters.h"
#include "game/battle/stage/StageClearManager.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/battle/stage/StoryCharacter.h"
#include "game/data/GameDataSystem_journeys.h"

REGISTER(CharacterPoint)

Ref<SceneObject> CharacterPoint::CreateSceneObject() {
  CreateFigure();
  // The NPC test goes first because isEnemy is true by default: a record that sets only isNpc has
  // both flags and must still become an NPC.
  if (m_go && m_params->isNpc) {
    CreateNPC();
  } else if (m_go && m_params->isEnemy) {
    CreateEnemy();
  }
  if (!m_params->isSummon) object().DestroyLater(5);
  return m_go;
}

void CharacterPoint::CreateFigure() {
  // Cleared first, so that a failed copy returns null and not the figure of an earlier call.
  m_go = nullptr;
  if (!StageCharSystem::instance) return;
  const auto figure = StageLoadingSystem::GetCharAsset("Char/" + m_params->id);
  if (!figure) return ShowErrorMessage_AssetBundleLoadingFailed();
  m_go = engine::Copy(figure);
  // The figure may stand a little off its point, wherever the mesh lets it walk.
  m_go->SetPosition(NavMeshAgentTool::FindSafeNavMeshPoint(object().position()));
  m_go->SetRotation(object().rotation());
  m_go->SetLocalScale(object().localScale());
  if (const auto body = m_params->m_spins ? m_go->FindChild("Root") : nullptr) {
    body->AddComponent<SelfRotation>()->m_self_rotate_timer_max = 1;
  }
}

void CharacterPoint::CreateNPC() {
  const auto manager = StageCharSystem::instance;
  if (const auto link = m_go->GetComponent<CharDataLink>()) {
    if (!m_params->charDataLink.empty()) link->FromJson(m_params->charDataLink);
    // Set after the JSON, which could otherwise replace it.
    link->m_inst_gid = m_params->inst_gid;
    SetupMind();
    if (manager->InitNpcObj(m_go, m_params)) {
      manager->m_roster.SetNpcIntoStage(m_go);
      PhysicalAttack_Back::SetKinematic(m_go, m_params->isKinematic);
      PhysicalAttack_Back::SetCollider(m_go, m_params->enableCollider);
      if (m_params->disableMeshRender) {
        for (const auto& mesh : m_go->GetComponentsInChildren<MeshRenderer>()) mesh->SetEnabled(false);
      }
    }
  }
  AddGid(m_params->inst_gid, m_go);
}

void CharacterPoint::CreateEnemy() {
  const auto manager = StageCharSystem::instance;
  if (const auto link = m_go->GetComponent<CharDataLink>()) {
    SetupLevels(link);
    link->m_inst_gid = m_params->inst_gid;
    SetupMind();
    if (manager->InitEnemyObj(m_go, m_params->isBoss, "")) {
      if (!m_params->deathStoryId.empty()) m_go->AddComponent<StoryCharacter>()->Init(m_params->deathStoryId);
      if (const auto body = m_go->GetComponent<FightComponent>()) body->m_says = m_params->m_says;
      manager->m_roster.SetEnemyIntoStage(m_go, false, false);
      if (const auto clear = StageClearManager::Instance) clear->AddEnemy(m_go, m_params->isKeyMan);
    }
  }
  // Done even when initialising failed. A gid already taken stays with its first holder, so a
  // second figure from the same summon point gets no entry.
  AddGid(m_params->inst_gid, m_go);
}

// Without a word of the layout it is the usual one.
void CharacterPoint::SetupMind() const {
  if (!m_params->aiSettings.empty()) m_go->GetOrAdd<ArpgAI_Parameters>()->FromJson(m_params->aiSettings);
}

// Of the layout; or, at a table of several players, of its weakest one.
void CharacterPoint::SetupLevels(const Ref<CharDataLink>& link) const {
  const auto room = GameDataSystem::m_team_stage_now_room_data;
  if (GameGlobalMode::IsTeamStageMode() && room && !GameDataSystem::m_team_stage_boss_data.empty()) {
    // The room's type and lowest level choose the row. If there is none, the figure keeps the
    // levels of its asset; the layout's are not used instead.
    const auto levels =
        Lookup(GameDataSystem::m_team_stage_boss_data, room->type, GameDataSystem::m_team_stage_now_room_min_level);
    if (!levels) return LogWarning("this table has no levels for its boss");
    link->m_char_hp_lv = levels->hp_lv;
    link->m_char_atk_lv = levels->atk_lv;
    link->m_char_def_lv = levels->def_lv;
    link->m_char_spd_lv = levels->spd_lv;
  } else if (m_params->charDataLink.empty()) {
    // The record's fields go to the link and to CharDataLinkExtra, whereas the JSON below reaches
    // the link alone.
    link->From(m_params->m_CharDataModifyParameter);
    m_go->AddComponent<CharDataLinkExtra>()->LoadFrom(m_params->m_CharDataModifyParameter);
  } else {
    link->FromJson(m_params->charDataLink);
  }
}
