/*
 * Leads one wave set from wave to wave. ChangeNextWave picks a wave and puts off NextWaveStart,
 * which makes the enemies and lets SetupNextRule decide what follows: the same wave again, another
 * one, or nothing. Update waits for this rule's condition and then begins the next round. Each
 * enemy carries a StageWaveEnemy that reports its death to the process, whose count of the living
 * can hold the next round back. The set must be there before Start.
 */
#include "game/battle/stage/StageWaveProcess.h"

#include "game/app/GameEventManager.h"
#include "game/app/SoundManager.h"
#include "game/assets/CharacterAssetBundleLoader.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Parameters.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/SpawnPoint.h"
#include "game/tutorial/StoryManager.h"

REGISTER(StageWaveProcess)
REGISTER(StageWaveEnemy)

void StageWaveProcess::Start() {
  const auto& waves = m_curr_stage_wave_set->m_wave_content;
  ChangeNextWave(waves.empty() ? "" : waves[0].m_wave_id);
}

void StageWaveProcess::ChangeNextWave(const std::string& wave_id) {
  const auto& waves = m_curr_stage_wave_set->m_wave_content;
  const auto wave = std::ranges::find(waves, wave_id, &StageWaveContent::m_wave_id);
  // Keeps Update from counting while the new wave waits for its start.
  m_rule = Rule::None;
  // An id that no wave has, or a wave without units, ends the set.
  if (wave == waves.end() || wave->m_wave_units.empty()) {
    m_wave_processing_flag = false;
    return;
  }
  // Points into the set's own list, which therefore must not change while the process runs.
  m_curr_wave_content = &*wave;
  m_curr_repeat_cnt = 0;
  CallLater(wave->m_delay_start > 0 ? wave->m_delay_start : 0.05f, &StageWaveProcess::NextWaveStart);
}

void StageWaveProcess::NextWaveStart() {
  if (!m_curr_wave_content) return;
  const auto& wave = *m_curr_wave_content;
  if (!wave.m_start_bgm_id.empty()) SoundManager::PlayBGM(wave.m_start_bgm_id);
  if (!wave.m_start_story_id.empty()) StoryManager::Play(wave.m_start_story_id);
  GenerateWaveEnemies();
  SetupNextRule();
}

// ---- Its enemies

// As the counter over the fight shows it.
int StageWaveProcess::GetAmountWave() const {
  // A wave that repeats twice and has no delay in its trigger condition adds 2 + 1 = 3. One with a
  // delay there adds just its repeats.
  int amount = 0;
  for (const auto& wave : m_curr_stage_wave_set->m_wave_content) {
    if (wave.m_enable_repeat) amount += wave.m_repeat_times;
    if (wave.m_trigger_condition.m_delay_time == 0) ++amount;
  }
  return amount;
}

void StageWaveProcess::GenerateWaveEnemies() {
  const int amount = GetAmountWave();
  // Counts rounds through the whole set: it goes on over repeats and new waves and doesn't begin
  // again. The enemies of a round share it as their group.
  ++m_curr_wave_num;
  dispatchEvent(Event::STAGE_WAVE_SHOW_ROUND,
                {.bFlag = m_curr_wave_num >= amount, .iDataArray = std::vector{m_curr_wave_num, amount}});
  for (const auto& unit : m_curr_wave_content->m_wave_units) GenerateWaveEnemy(unit);
}

void StageWaveProcess::GenerateWaveEnemy(const StageWaveUnit& unit) {
  const auto point = ObjectPointsCenter::FindObject<SpawnPoint>(unit.m_position_id);
  if (!point || unit.m_cid.empty() || unit.m_unit_amount <= 0) return;
  const auto figure = CharacterAssetBundleLoader::GetCharAssetById("Char/" + unit.m_cid);
  if (!figure) return point->ShowErrorMessage_AssetBundleLoadingFailed();
  const auto manager = StageCharSystem::instance;
  for (int i = 0; i < unit.m_unit_amount; ++i) {
    const auto enemy = Copy(figure);
    enemy->SetPosition(point->object().position());
    enemy->SetRotation(point->object().rotation());
    enemy->GetOrAdd<ArpgAI_Parameters>()->m_GroupId = m_curr_wave_num;
    const auto link = enemy->GetOrAdd<CharDataLink>();
    link->m_char_id = unit.m_cid;
    link->m_char_level = unit.m_level;
    link->m_char_hp_lv = unit.m_hp_lv;
    link->m_char_atk_lv = unit.m_atk_lv;
    link->m_char_def_lv = unit.m_def_lv;
    link->m_char_spd_lv = unit.m_spd_lv;
    // An enemy that can't be set up is removed before it is counted, so it can't hold back the
    // next round. The others of its unit still come.
    if (!manager->InitEnemyObj(enemy, false, unit.m_ai_roadmap)) {
      enemy->Destroy();
      continue;
    }
    enemy->AddComponent<StageWaveEnemy>()->m_process = this;
    ++m_total_alive_enemy_cnt;
    manager->m_roster.SetEnemyIntoStage(enemy, false, true);
    SpellSystem::instance->SpellCasting(enemy, enemy, "S_CallFriend");
    if (const auto body = FightComponentCenter::GetComponent(enemy)) {
      body->m_looks.HideModel();
      body->m_looks.HideShadow();
      body->A_to_Showing();
      body->m_says = unit.m_says;
    }
  }
}

// The death is reported when the fading begins, so the next round doesn't wait for the body to
// disappear. The object itself lives until the fading is done.
void StageWaveEnemy::DeadAndStartFade() {
  if (m_process) m_process->WhenStageWaveEnemyDead();
}
void StageWaveEnemy::DeadAndFadeOutDone() { object().Destroy(); }

// ---- What follows

void StageWaveProcess::SetupNextRule() {
  const auto& wave = *m_curr_wave_content;
  // Repeats go before the next wave. With 2 repeats the count passes here at 0 and at 1, and at 2
  // the wave is over, after three rounds.
  if (wave.m_enable_repeat && m_curr_repeat_cnt < wave.m_repeat_times) {
    m_rule = Rule::Repeat;
    SetupRule(wave.m_repeat_condition);
  } else if (wave.m_trigger_next) {
    m_rule = Rule::Next;
    SetupRule(wave.m_trigger_condition);
  } else {
    m_rule = Rule::None;
    m_wave_processing_flag = false;
  }
}

void StageWaveProcess::SetupRule(const StageWaveTriggerData& condition) {
  m_check_enemy_before_enable_timer = condition.m_all_enemy_killed || condition.m_all_key_enemy_killed;
  m_repeat_timer = 0;
  // The delay is in whole seconds; anything below 1 becomes a hundredth of a second, so the rule
  // is due almost at once.
  m_repeat_time_max = condition.m_delay_time < 1 ? 0.01f : static_cast<float>(condition.m_delay_time);
}

void StageWaveProcess::Update() {
  if (!m_curr_wave_content || m_rule == Rule::None) return;
  // While enemies have to die first, the timer stands still. With a delay of 5 seconds and the
  // last of them dead after 20, the next round is due after 25. Without this condition the delay
  // runs from the moment the rule was set.
  if (m_check_enemy_before_enable_timer && m_total_alive_enemy_cnt > 0) return;
  m_repeat_timer += Time::delta;
  if (m_repeat_timer < m_repeat_time_max) return;
  if (m_rule == Rule::Next) return ChangeNextWave(std::string(m_curr_wave_content->m_next_wave_id));
  // Raised before SetupNextRule, which compares it with the number of repeats.
  ++m_curr_repeat_cnt;
  GenerateWaveEnemies();
  SetupNextRule();
}
