// What the player has achieved: the rewards that wait, and the next goal of each kind.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class AchievementMenuUIManager : public Component {
  COMPONENT(AchievementMenuUIManager, Component)
  FIELD(Ref<UIScrollView>, m_NodeAchieveList);
  FIELD(Ref<CustomGenericGrid>, m_NodeAchieveGrid);
  FIELD(Ref<SceneObject>, m_BtnObjXia);  // the heroes' errands
  FIELD(Ref<SceneObject>, m_XiaRedBallObj);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void SetAchieveDataList();
  void SetCell(Ref<SceneObject> cell, const GridEntry& entry);
  void CheckXiaMissionReward();
  void GetAchievementDataValueCallback(const Row<WWWResponse>&, int code, const std::string&);
};
