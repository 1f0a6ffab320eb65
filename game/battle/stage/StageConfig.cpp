/*
 * Resets the shared lineup of the next fight, builds the names of stage layouts and looks up
 * heroes that the scene describes itself. The lookups go through FirstLesson, so outside that
 * lesson they all give null, and callers must be ready for it.
 */
#include "game/battle/stage/StageConfig.h"

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/SceneEditorChars.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/records/stages.h"
#include "game/tutorial/TeachingManager.h"

namespace StageConfig {

void Clear() {
  battleNameList.fill("");
  battleSNList.fill("0");
  supportNameList.fill("");
  supportSNList.fill("0");
  opponentNameList.fill("");
  opponentSNList.fill("0");
  opponentSupportNameList.fill("");
  opponentSupportSNList.fill("0");
  hourseNameList.fill("");
}

void SetupFriend(const std::string& id, const std::string& sn) {
  // The friend has the fourth place, index 3. HasFriend looks at the id alone, so an empty id
  // means no friend, whatever the serial number.
  battleNameList[FRIEND_INDEX] = id;
  battleSNList[FRIEND_INDEX] = sn;
}

std::string GetStageNameWithRank(int chapter_id, int stage_id, int rank_id, int block_id) {
  const auto name = Join("_", chapter_id, stage_id, block_id);
  const auto stage = GameDataSystem::GetStageData(chapter_id, stage_id, rank_id);
  if (!stage) LogWarning("there is no stage " + Join(",", chapter_id, stage_id, rank_id));
  // For chapter 3, stage 2, block 1 and rank 2 this gives "3_2_1_B" if rank_xml is 1, else
  // "3_2_1". An unknown stage is logged and keeps the plain name.
  return stage ? FixStageNameWithRankData(name, rank_id, stage->rank_xml) : name;
}

std::string FixStageNameWithRankData(const std::string& stage_name, int rank_id, int rank_xml) {
  return rank_xml == 1 ? stage_name + "_" + RankIdToDifficult(rank_id) : stage_name;
}

std::string RankIdToDifficult(int rank_id) {
  // Ranks 1 to 3 become A, B and C; any other gives an empty string instead of reading outside the
  // letters.
  return rank_id >= 1 && rank_id <= 3 ? std::string(1, "ABC"[rank_id - 1]) : "";
}

static Ref<SceneEditorChars> FirstLesson() {
  // Both must hold: a tutorial is running and lesson 1 is the one due.
  const bool runs = TeachingManager::IsTutorialRunning() && TeachingManager::CheckNowShouldBeTeaching() == 1;
  return runs ? m_sceneCharacterDataStatic : nullptr;
}

const SceneCharacterData* GetPlayerSceneCharacterData(int index) {
  const auto heroes = FirstLesson();
  // The pointer leads into the scene component's own list, so it shouldn't be kept beyond that
  // scene.
  return heroes ? SceneEditorChars::GetCharacterDataSafely(heroes->m_PlayerDatas, index) : nullptr;
}
const SceneCharacterData* GetPlayerSceneCharacterData(const std::string& id) {
  const auto heroes = FirstLesson();
  return heroes ? SceneEditorChars::GetCharacterDataById(heroes->m_PlayerDatas, id) : nullptr;
}
const SceneCharacterData* GetSupporterSceneCharacterData(int index) {
  const auto heroes = FirstLesson();
  return heroes ? SceneEditorChars::GetCharacterDataSafely(heroes->m_SupporterDatas, index) : nullptr;
}
const SceneCharacterData* GetFriendSceneCharacterData() {
  const auto heroes = FirstLesson();
  // Only the first friend counts, as the lineup has one place for him.
  return heroes ? SceneEditorChars::GetCharacterDataSafely(heroes->m_FriendDatas, 0) : nullptr;
}

Ref<SceneObject> SceneGetCharacterObjectByGid(const std::string& gid) { return ObjectPoint::GetSceneObjectByGid(gid); }

}  // namespace StageConfig
