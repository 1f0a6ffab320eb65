/*
 * Reads the layouts of blocks from the settings, sums up who is in them and has the points of the
 * current one built. BuildStageDataToObjectPoints works on what UseStage has stored, so UseStage
 * must have succeeded before. The totals of a stage go another way: GetStageBlocksInfo reads block
 * after block on its own and leaves the current one alone. PreLoadStageBlocksJson keeps such a
 * result, and the overload without arguments hands it out.
 */
#include "game/battle/stage/StageJsonManager.h"

#include "engine/assets/Settings.h"
#include "game/battle/stage/CharacterPoint.h"
#include "game/battle/stage/FriendPoint.h"
#include "game/battle/stage/SpawnPoint.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StartPoint.h"
#include "game/battle/stage/SummonPointByCharData.h"
#include "game/battle/stage/TransportPoint.h"
#include "game/battle/stage/TriggerArea.h"

// A character without an id is neither loaded nor counted. Two areas that name the same wave set
// add its enemies twice, while the set of models holds each name once.
void WaveInfo::Add(const StageJsonData& stage) {
  for (const auto& character : stage.m_cp_params) {
    if (character->id.empty()) continue;
    bundle_hash.insert(character->id);
    enemy_cnt += character->isEnemy;
    key_enemy_cnt += character->isKeyMan;
  }
  for (const auto& portal : stage.m_tp_params) {
    if (!portal->id.empty()) bundle_hash.insert(portal->id);
  }
  for (const auto& area : stage.m_ta_params) {
    if (!area->m_trigger_stage_wave) continue;
    if (const auto waves = StageJsonManager::GetStageWaveSet(area->m_stage_wave_set_id)) Add(*waves);
  }
}

void WaveInfo::Add(const StageWaveContentSet& waves) {
  for (const auto& wave : waves.m_wave_content) {
    for (const auto& unit : wave.m_wave_units) {
      if (unit.m_unit_amount <= 0 || unit.m_position_id < 0 || unit.m_cid.empty()) continue;
      bundle_hash.insert(unit.m_cid);
      // The first round comes on top of the repeats: 3 of a unit with 2 repeats make 3 * (2 + 1) =
      // 9. A negative number of repeats counts as none.
      const int amount = unit.m_unit_amount * (std::max(wave.m_repeat_times, 0) + 1);
      enemy_cnt += amount;
      if (unit.m_is_key_man) key_enemy_cnt += amount;
    }
  }
}

namespace StageJsonManager {

static Row<stage_blocks_info> s_preloaded;

// Takes out null records, so that the loops over a layout can use each record without asking.
template <class T> static void DropMissing(const List<Row<T>>& records) {
  if (records) std::erase(*records, nullptr);
}

Row<StageJsonData> ReadStageJson(const std::string& name) {
  // A missing name ends here without a line in the log, since GetStageBlocksInfo finds the end of
  // a stage by asking for one block too many.
  if (!Settings::Find(name)) return nullptr;
  const auto stage = Settings::Get<StageJsonData>(name, Json::Unknown::kIgnored);
  if (!stage) return nullptr;
  stage->m_stage_name = name;
  DropMissing(stage->m_cp_params);
  DropMissing(stage->m_tp_params);
  DropMissing(stage->m_sp_params);
  DropMissing(stage->m_ta_params);
  DropMissing(stage->m_spawn_params);
  DropMissing(stage->m_SummonPointParam);
  DropMissing(stage->m_FriendPointParam);
  return stage;
}

// The first set of that name wins. The result can be null even if the name is found, when the
// entry holds no waves, so callers have to check it.
Row<StageWaveContentSet> GetStageWaveSet(const std::string& id) {
  const auto settings = Settings::Get<StageWaveSettings>("StageWaveSettings");
  if (id.empty() || !settings) return nullptr;
  for (const auto& set : settings->m_List) {
    if (set && set->name == id) return set->m_wave_set;
  }
  return nullptr;
}

// If the layout is missing, the stage before stays the current one, with its name and its models.
bool UseStage(const std::string& name) {
  const auto stage = ReadStageJson(name);
  if (!stage) {
    LogWarning("StageJsonManager -> UseStage failed ! " + name);
    return false;
  }
  m_CurrentStage = stage;
  m_CurrentStageName = name;
  WaveInfo info;
  info.Add(*stage);
  m_CurrentBundleList = std::move(info.bundle_hash);
  return true;
}

template <class Point> static void BuildObjectPoints(const List<Row<typename Point::Params>>& records) {
  for (const auto& record : records) BuildObjectPoint<Point>(record);
}

void BuildStageDataToObjectPoints() {
  if (!m_CurrentStage) return LogWarning("there is no stage to build");
  BuildObjectPoints<CharacterPoint>(m_CurrentStage->m_cp_params);
  BuildObjectPoints<TransportPoint>(m_CurrentStage->m_tp_params);
  BuildObjectPoints<StartPoint>(m_CurrentStage->m_sp_params);
  BuildObjectPoints<TriggerArea>(m_CurrentStage->m_ta_params);
  BuildObjectPoints<SpawnPoint>(m_CurrentStage->m_spawn_params);
  BuildObjectPoints<SummonPointByCharData>(m_CurrentStage->m_SummonPointParam);
  BuildObjectPoints<FriendPoint>(m_CurrentStage->m_FriendPointParam);
}

Row<stage_blocks_info> GetStageBlocksInfo(int chapter_id, int stage_id, int rank_id) {
  stage_blocks_info info;
  WaveInfo all;
  // The number asked for is one more than the blocks found so far, so a gap ends the stage: with
  // blocks 1, 2 and 4 the count is 2.
  while (const auto block = ReadStageJson(
             StageConfig::GetStageNameWithRank(chapter_id, stage_id, rank_id, info.m_total_block_cnt + 1))) {
    all.Add(*block);
    ++info.m_total_block_cnt;
    info.m_total_trigger_area_cnt += static_cast<int>(block->m_ta_params.size());
  }
  if (info.m_total_block_cnt == 0) return nullptr;
  info.m_total_enemies_cnt = all.enemy_cnt;
  info.m_total_key_man_cnt = all.key_enemy_cnt;
  info.m_bundle_list.assign(all.bundle_hash.begin(), all.bundle_hash.end());
  return MakeRow(info);
}

// Calls back before it returns. A failed attempt also replaces the result that was kept before
// with null.
void PreLoadStageBlocksJson(int chapter_id, int stage_id, int rank_id, const Callback<bool>& done) {
  s_preloaded = GetStageBlocksInfo(chapter_id, stage_id, rank_id);
  done(s_preloaded != nullptr);
}

Row<stage_blocks_info> GetStageBlocksInfo() { return s_preloaded; }

}  // namespace StageJsonManager
