// Good evening, everybody: three ways to greet the force, each once a day. They bring merit.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/cards/PlusValuesUI.h"
#include "game/net/WWWResponse.h"

class ForceSendMessage : public Component {
  COMPONENT(ForceSendMessage, Component)
  FIELD(Ref<UILabel>, m_lbTeaCost);
  FIELD(Ref<UILabel>, m_lbWineCost);
  FIELD(Ref<UILabel>, m_lbNormalRewardCount);
  FIELD(Ref<UILabel>, m_lbTeaRewardCount);
  FIELD(Ref<UILabel>, m_lbWineRewardCount);
  FIELD(Ref<SceneObject>, m_NormalMask);
  FIELD(Ref<SceneObject>, m_TeaMask);
  FIELD(Ref<SceneObject>, m_WineMask);
  FIELD(Ref<PlusValuesUI>, m_PVUI);

  OPERATION(OnClickTalk);
  OPERATION(OnClickTea);
  OPERATION(OnClickWine);
  OPERATION(OnClickAny);

  void RefreshUI();  // what has been done today
  void OnClickMissionSendMessage(int mission_id, int mission_rank);

 private:
  enum Greeting { NORMAL = 1, TEA, WINE };
  void Start() override;
  void Greet(Greeting kind);
  void OnGreeted(const Row<WWWResponse>&, int code, const std::string&);

  Greeting greeting_ = NORMAL;  // the one that has been sent
};
