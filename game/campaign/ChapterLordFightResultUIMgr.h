// The score of a fight against a chapter's lords.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class ChapterLordFightResultUIMgr : public Component {
  COMPONENT(ChapterLordFightResultUIMgr, Component)
  FIELD(Ref<SceneObject>, hideMask);
  FIELD(Ref<SceneObject>, animEnd);
  FIELD(Ref<SceneObject>, resultObj);
  FIELD(Ref<SceneObject>, animWinText);
  FIELD(Ref<SceneObject>, animWinLight);
  FIELD(Ref<SceneObject>, animLose);
  FIELD(Ref<UILabel>, labelHp);
  FIELD(Ref<UILabel>, labelTime);
  FIELD(Ref<UILabel>, labelScore);
  FIELD(Ref<UILabel>, labelScoreGap);

  void Refresh(float team_hp, float timer, float score, float score_gap, int win);  // timer: the time left
  OPERATION(OnClickConfirmLordResult);

 private:
  void EnableResultObj() { resultObj->SetActive(true); }
  bool m_isFightInvite = false;  // it has been confirmed
};
