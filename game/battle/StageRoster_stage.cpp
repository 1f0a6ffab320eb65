// Brings fighters on and off the stage, starts and stops them, and lets them go.
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/StageRoster.h"
#include "game/battle/ai/ArpgAI_CharacterFlags.h"
#include "game/battle/stage/StageConfig.h"

using Fighter = StageRoster::Fighter;
using FightComponentCenter::GetComponent;

namespace {

// Where heroes, opponents and supporters wait. Each is moved here only after his NavMesh agent has
// been switched off.
constexpr Vec3 kParked{-1000, 0, -1000};

// Keeps a fighter from being listed twice, as he would then be started and stopped twice, and a
// foe would be released twice.
void ListOnce(std::vector<Fighter>& stage, const Fighter& fighter) {
  if (std::ranges::find(stage, fighter) == stage.end()) stage.push_back(fighter);
}

// Components are enabled before the fighter is told to start. Without power his power skill is
// left as it was, not switched off.
void ComeOn(std::vector<Fighter>& stage, const Fighter& fighter, bool power) {
  NavMeshAgentTool::EnableNavMeshAgent(fighter, true);
  ListOnce(stage, fighter);
  const auto fcom = GetComponent(fighter);
  if (power && fcom) fcom->SetupPowerSkill(true, true);
  fighter->Send("EnableComponent");
  fighter->Send("StartCharacter");
}

// The reverse of ComeOn, but it sends no StopCharacter and moves nobody; callers do that where
// they need it. The power skill is switched off in any case.
void GoOff(std::vector<Fighter>& stage, const Fighter& fighter) {
  NavMeshAgentTool::EnableNavMeshAgent(fighter, false);
  std::erase(stage, fighter);
  if (const auto fcom = GetComponent(fighter)) fcom->SetupPowerSkill(false, false);
  fighter->Send("DisableComponent");
}

void ForgetClicks(const Fighter& hero) {
  if (const auto mind = hero->GetComponent<ArpgAI_CharacterFlags>()) mind->ForgetClicks();
}

}  // namespace

// ---- Heroes

void StageRoster::SetPlayerIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer) {
  if (!aChar) return;
  ForgetClicks(aChar);  // of the block before
  ComeOn(m_PlayersOnStage, aChar, bEnablePowerSkillTimer);
}

void StageRoster::SetPlayerOutOfStage(const Fighter& aChar) {
  if (!aChar) return;
  GoOff(m_PlayersOnStage, aChar);
  aChar->Send("StopCharacter");
  // Dropped on leaving as well as on entry, so that no old click is acted on when he returns.
  ForgetClicks(aChar);
  aChar->SetLocalPosition(kParked);
}

void StageRoster::SetOpponentIntoStage(const Fighter& aChar, bool bEnablePowerSkillTimer) {
  if (aChar) ComeOn(m_EnemiesOnStage, aChar, bEnablePowerSkillTimer);
}

void StageRoster::SetOpponentOutOfStage(const Fighter& aChar) {
  if (!aChar) return;
  // His HP display is hidden first, before his components are disabled.
  if (const auto fcom = GetComponent(aChar)) fcom->HideUI_HP();
  GoOff(m_EnemiesOnStage, aChar);
  aChar->SetLocalPosition(kParked);
}

// ---- Supporters

void StageRoster::SetSupporterIntoStage(const Fighter& aChar, bool bPlayer) {
  // Enabled but not started: StartCharacter is left to EnableCharacter. The power skill is not
  // touched, which is why ComeOn is not used.
  if (!aChar) return;
  NavMeshAgentTool::EnableNavMeshAgent(aChar, true);
  ListOnce(bPlayer ? m_SupportersOnStage : m_EnemySupportersOnStage, aChar);
  aChar->Send("EnableComponent");
}

void StageRoster::SetSupporterOutOfStage(const Fighter& aChar, bool bPlayer) {
  if (!aChar) return;
  NavMeshAgentTool::EnableNavMeshAgent(aChar, false);
  // The side must be the same as on entry. With the other one nothing is erased and he stays
  // listed.
  std::erase(bPlayer ? m_SupportersOnStage : m_EnemySupportersOnStage, aChar);
  aChar->Send("DisableComponent");
  aChar->SetLocalPosition(kParked);
}

// ---- Foes and bystanders

void StageRoster::SetEnemyIntoStage(const Fighter& aChar, bool, bool bStartCharacter) {
  if (!aChar) return;
  NavMeshAgentTool::EnableNavMeshAgent(aChar, true);
  ListOnce(m_EnemiesOnStage, aChar);
  aChar->Send("EnableComponent");
  // With true no message is sent, so he goes on as he was; StartCharacter is not sent here.
  if (!bStartCharacter) aChar->Send("StopCharacter");
}

Fighter StageRoster::ShowEnemy(const std::string& gid) {
  const Fighter enemy = StageConfig::SceneGetCharacterObjectByGid(gid);
  if (!enemy) return nullptr;
  ListOnce(m_EnemiesOnStage, enemy);
  // He is made active before the agent and the messages, and HideEnemy deactivates him after them.
  enemy->SetActive(true);
  NavMeshAgentTool::EnableNavMeshAgent(enemy, true);
  enemy->Send("EnableComponent");
  enemy->Send("StartCharacter");
  if (const auto fcom = GetComponent(enemy)) {
    // Model and shadow are hidden first, so that the showing begins with an unseen figure.
    fcom->m_looks.HideModel();
    fcom->m_looks.HideShadow();
    fcom->A_to_Showing();
  }
  return enemy;
}

// He leaves the list without being counted among the dead, and he stays where he stands.
void StageRoster::HideEnemy(const std::string& gid) {
  const Fighter enemy = StageConfig::SceneGetCharacterObjectByGid(gid);
  if (!enemy) return;
  NavMeshAgentTool::EnableNavMeshAgent(enemy, false);
  enemy->Send("DisableComponent");
  enemy->SetActive(false);
  std::erase(m_EnemiesOnStage, enemy);
}

void StageRoster::SetNpcIntoStage(const Fighter& aChar) {
  if (aChar) m_NpcOnStage.push_back(aChar);
}

void StageRoster::SetNpcOutOfStage(const Fighter& aChar) {
  if (!aChar) return;
  std::erase(m_NpcOnStage, aChar);
  // Kept in this list so that ReleaseNpc can still destroy him.
  m_NpcDead.push_back(aChar);
  aChar->Send("DisableComponent");
}

// ---- Starting and stopping

void StageRoster::EnableCharacters(const Fighters& chars, bool enable) {
  // Goes by index and reads the size anew each time, so the loop holds if a message makes the list
  // grow, which could invalidate iterators.
  for (std::size_t i = 0; i < chars.size(); ++i) EnableCharacter(chars[i], enable);
}

void StageRoster::EnableCharacter(const Fighter& aChar, bool enable) {
  if (!aChar) return;
  NavMeshAgentTool::EnableNavMeshAgent(aChar, enable);
  aChar->Send(enable ? "StartCharacter" : "StopCharacter");
}

// ---- Letting go

void StageRoster::ReleaseChar(const Fighter& aChar) {
  if (!aChar) return;
  aChar->Send("DisableComponent");
  const auto fcom = aChar->GetComponent<FightComponent>();
  // The record may be held elsewhere, as in m_dict_CharDataInstance, and so outlive the object.
  // Its link is therefore cut before the object is destroyed.
  if (fcom && fcom->GetCharData()) fcom->GetCharData()->ReleaseLinkTransform();
  aChar->Destroy();
}

void StageRoster::ReleaseEnemies() {
  for (Fighters* enemies : {&m_EnemiesDead, &m_EnemiesOnStage, &m_enemy_supporters}) {
    // The list is emptied before its fighters are released, so whoever looks at it meanwhile finds
    // none who is half gone.
    for (const Fighter& enemy : std::exchange(*enemies, {})) ReleaseChar(enemy);
  }
  // Only cleared: its fighters belong to m_enemy_supporters too and have just been released
  // through that list.
  m_EnemySupportersOnStage.clear();
  // Otherwise GetBoss would go on returning the old boss in the next fight.
  m_Boss = nullptr;
}

void StageRoster::ReleaseNpc() {
  for (Fighters* npcs : {&m_NpcOnStage, &m_NpcDead}) {
    for (const Fighter& npc : std::exchange(*npcs, {})) ReleaseChar(npc);
  }
}

void StageRoster::ReleaseTeam() {
  for (const Fighters* team : {&m_curr_players, &m_curr_supporters, &m_curr_friends}) {
    for (const Fighter& fighter : *team) ReleaseChar(fighter);
  }
  // Drops the records of foes as well, as both sides share the map.
  m_dict_CharDataInstance.clear();
  // The same heroes stand in m_curr_players, so releasing them from here would destroy them twice.
  m_PlayersOnStage.clear();
  m_SupportersOnStage.clear();
}
