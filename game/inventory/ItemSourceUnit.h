// A place where a thing is to be had, with the way there.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

// Who asks, and so which screen closes on the way.
enum class SourceHintType { charStarUp, equipStarUp, charPiece, godWeapon, magicPiece };

class ItemSourceUnit : public Component {
  COMPONENT(ItemSourceUnit, Component)
  FIELD(Ref<SceneObject>, stageDetail);
  FIELD(Ref<UILabel>, stageType);
  FIELD(Ref<UILabel>, stageRank);
  FIELD(Ref<UILabel>, stageId);
  FIELD(Ref<UILabel>, labelTitle);
  FIELD(Ref<SceneObject>, bossTag);
  FIELD(Ref<UILabel>, otherSource);  // with a way there
  FIELD(Ref<UILabel>, onlyHint);     // without
  FIELD(Ref<SceneObject>, btnGoToStage);

  // "3-4-1": chapter, stage and rank. One that the player has not reached only shows.
  void RefreshStageHintDetail(const std::string& key, bool legal, SourceHintType type);
  void SetOtherSource(int type);
  static std::string NamesOf(const std::string& sources);  // of a list like "1,5,13"
  void RegisterTutorial();
  OPERATION(OnClick_GoToSourceStage);
  void OnClick_TutorialSource_1();

 private:
  void SetStageRank();
  void CheckGoToStageLegalOrNot(bool legal);
  void GoToStage();
  void HideNowMenu();

  int m_iChapter = 0;
  int m_iStage = 0;
  int m_iRank = 0;
  int m_iSourceType = -1;  // a stage
  SourceHintType m_iType = SourceHintType::charPiece;
};
