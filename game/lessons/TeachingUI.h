// Shows the steps of the lessons over all screens, and takes their clicks.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/tutorial/TeachingManager.h"

class TeachingUnitUI;

class TeachingUI : public Component {
  COMPONENT(TeachingUI, Component)
  FIELD(Ref<SceneObject>, m_Panel);  // its place is the upper left corner of a screen of 1280 x 720
  static inline Ref<TeachingUI> instance;

  const Ref<TeachingUnitUI>& shown() const { return m_teachingUnit; }
  bool OnClick(const TeachingUnitUI& step);  // false while a screen is on its way: the click does not count

 private:
  void Awake() override;
  void Start() override;
  void Update() override { m_Panel->SetActive(!TeachingManager::StandsBack()); }
  void OnShow(GameEvent& evt);
  void OnHide();
  void OnPartHide();
  void OnUnlock();
  void OnClickEnd();

  Ref<TeachingUnitUI> m_teachingUnit;
};
