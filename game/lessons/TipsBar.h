// Says in the lobby that there is something new, with a picture for each lesson.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"

class TipsBar : public Component {
  COMPONENT(TipsBar, Component)
  FIELD(std::array<Ref<UILabel>, 1>, m_TipTextArray);
  FIELD(Ref<Animation>, m_NewTipTextAni);
  FIELD(Ref<SceneObject>, m_Tips);               // above them all: "Tip-17" belongs to lesson 17
  FIELD(std::vector<std::string>, m_TipSounds);  // of the picture at the same place

  OPERATION(OnClick);

 private:
  void Awake() override;
  void OnTipsBarShow(GameEvent& evt);

  Ref<SceneObject> m_CurTip;
  int m_CurIndex = 0;
};
