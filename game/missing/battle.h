// What leads into fights and does not exist yet.
#pragma once

#include "game/game.h"

struct SceneCharacterData {
  RECORD(SceneCharacterData)
  FIELD(std::string, strCid);
  FIELD(int, iRank);
  FIELD(int, iLv);
  FIELD(int, iHpLv);
  FIELD(int, iAtkLv);
  FIELD(int, iDefLv);
  FIELD(int, iSpeedLv);
  FIELD(std::string, aiRoadmap);
  FIELD(bool, bExpand);
};
class SceneEditorChars : public Component {
  COMPONENT(SceneEditorChars, Component)
  FIELD(std::vector<SceneCharacterData>, m_PlayerDatas);
  FIELD(std::vector<SceneCharacterData>, m_SupporterDatas);
  FIELD(std::vector<SceneCharacterData>, m_FriendDatas);
  FIELD(std::vector<SceneCharacterData>, m_OpponentDatas);
  FIELD(std::vector<SceneCharacterData>, m_OpponentSupporterDatas);
  FIELD(std::vector<int>, m_SupporterSpellIndexes);
  FIELD(std::vector<int>, m_OpponentSupporterSpellIndexes);
};

namespace StageConfig {
inline List<std::string> battleNameList, supportNameList, opponentNameList;
inline List<int> supportSpellIndexList, opponentSupportSpellIndexList;
inline void Clear() {
  battleNameList = std::vector<std::string>(4);
  supportNameList = std::vector<std::string>(2);
  opponentNameList = std::vector<std::string>(3);
  supportSpellIndexList = std::vector<int>(2);
  opponentSupportSpellIndexList = std::vector<int>(2);
}
inline std::string GetStageNameWithRank(int chapter, int stage, int rank, int block) {
  return Join("_", chapter, stage, rank, block);
}
}  // namespace StageConfig
namespace StageLoadingSystem {
inline std::string m_stage_name;
inline bool m_is_teaching_stage = false;
}  // namespace StageLoadingSystem
namespace TeamManager {
inline void ClearAll() {}
}  // namespace TeamManager
