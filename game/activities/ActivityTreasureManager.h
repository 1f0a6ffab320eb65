// The treasure bowl: gold goes in, the bowls change places, and one of them gives some back.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/world/Animation.h"
#include "game/activities/ActivityPage.h"
#include "game/net/WWWResponse.h"

class ActivityTreasureManager : public ActivityPage {
  COMPONENT(ActivityTreasureManager, ActivityPage)
  FIELD(Ref<Animation>, m_AniTreasure);
  FIELD(Ref<SceneObject>, m_SelectObj);  // the bowls, as soon as one can be chosen
  FIELD(Ref<SceneObject>, m_TalkObj);
  FIELD(Ref<SceneObject>, m_AniMask);
  FIELD(Ref<SceneObject>, m_BtnStart);
  FIELD(Ref<UILabel>, m_LbCost);
  FIELD(Ref<UILabel>, m_LbMax);
  FIELD(Ref<UILabel>, m_LbTotal);
  FIELD(Ref<UILabel>, m_LbTimes);
  FIELD(std::vector<Ref<SceneObject>>, m_GoldRank);  // what comes out: some gold, or the most that there is

  OPERATION(OnClick_Start);
  OPERATION(OnClick_Bowl1, Ref<SceneObject> bowl) { Open(bowl); }
  OPERATION(OnClick_Bowl2, Ref<SceneObject> bowl) { Open(bowl); }
  OPERATION(OnClick_Bowl3, Ref<SceneObject> bowl) { Open(bowl); }
  OPERATION(OnOpenBowlFinish);
  void AniFinish();  // the bowls have come to rest

 private:
  enum AniMode { STATE_NORMAL, STATE_ROLL, STATE_SELECT };
  void Awake() override;
  void OnDisable() override;
  std::string Schedule() const override;
  void OnOpen() override;

  void RefreshData();
  void SetRunning(bool runs);
  void ShowBowls();
  void Open(const Ref<SceneObject>& bowl);
  void Rest();
  void Response_Records(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Draw(const Row<WWWResponse>&, int code, const std::string&);

  AniMode m_StateStep = STATE_NORMAL;
  bool m_rolls = false;
  bool m_waits = false;  // for what the server says of the draw
  Ref<SceneObject> m_QueueBowl;
  int m_CheckCost = 0;  // of the next draw; 0 when there is none
  int m_NowGetGoldMax = 0;
  int m_LastGold = 0;
  bool m_best = false;  // the last draw
};
