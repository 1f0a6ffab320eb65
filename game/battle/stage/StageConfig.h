// Who fights in the next fight, by hero id and by the serial number of the owned hero ("0" for none), and what its
// stages are called.
#pragma once

#include "game/game.h"

class SceneEditorChars;
struct SceneCharacterData;

namespace StageConfig {

inline constexpr int FRIEND_INDEX = 3;

inline std::array<std::string, 7> battleNameList;  // three heroes and a friend, or further members of a team stage
inline std::array<std::string, 7> battleSNList;
inline std::array<std::string, 2> supportNameList, supportSNList;
inline std::array<int, 2> supportSpellIndexList;
inline std::array<std::string, 5> opponentNameList, opponentSNList;
inline std::array<std::string, 2> opponentSupportNameList, opponentSupportSNList;
inline std::array<int, 2> opponentSupportSpellIndexList;
inline std::array<std::string, 3> hourseNameList;  // first the cart of an escort

void Clear();  // the skills of supporters stay
void SetupFriend(const std::string& id, const std::string& sn);
inline bool HasFriend() { return !battleNameList[FRIEND_INDEX].empty(); }

// The name of a stage's layout: "3_2_1", or "3_2_1_B" where each difficulty has its own.
std::string GetStageNameWithRank(int chapter_id, int stage_id, int rank_id, int block_id);
std::string FixStageNameWithRankData(const std::string& stage_name, int rank_id, int rank_xml);
std::string RankIdToDifficult(int rank_id);

inline Ref<SceneEditorChars> m_sceneCharacterDataStatic;  // who stands in the first lesson's fight
// In the first lesson's fight the scene says how strong its heroes are. None at any other time.
const SceneCharacterData* GetPlayerSceneCharacterData(int index);
const SceneCharacterData* GetPlayerSceneCharacterData(const std::string& id);
const SceneCharacterData* GetSupporterSceneCharacterData(int index);
const SceneCharacterData* GetFriendSceneCharacterData();

// What a layout made under this id.
Ref<SceneObject> SceneGetCharacterObjectByGid(const std::string& gid);

}  // namespace StageConfig
