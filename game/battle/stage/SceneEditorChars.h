// Heroes that a scene brings along for its fight.
#pragma once

#include "game/game.h"

// One hero as the scene describes him. strCid is the id that GetCharacterDataById compares.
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

// Holds the lists and hands out pointers into them. StageConfig reads the players, supporters and
// friends during the first lesson.
class SceneEditorChars : public Component {
  COMPONENT(SceneEditorChars, Component)
  FIELD(std::vector<SceneCharacterData>, m_PlayerDatas);
  FIELD(std::vector<SceneCharacterData>, m_SupporterDatas);
  FIELD(std::vector<SceneCharacterData>, m_FriendDatas);
  FIELD(std::vector<SceneCharacterData>, m_OpponentDatas);
  FIELD(std::vector<SceneCharacterData>, m_OpponentSupporterDatas);
  FIELD(std::vector<int>, m_SupporterSpellIndexes);
  FIELD(std::vector<int>, m_OpponentSupporterSpellIndexes);

  // None where there is no such hero.
  static const SceneCharacterData* GetCharacterDataSafely(const std::vector<SceneCharacterData>& heroes, int index);
  // The result points into the given vector, so it is valid only until that vector changes or goes
  // away.
  static const SceneCharacterData* GetCharacterDataById(const std::vector<SceneCharacterData>& heroes,
                                                        const std::string& id);
};
