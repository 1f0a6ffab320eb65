// An experience bar that runs from an old value to a new one, once round for each level gained.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIProgressBar.h"
#include "game/game.h"

class UIBarValue : public Component {
  COMPONENT(UIBarValue, Component)
  FIELD(Ref<UIProgressBar>, m_sliderBar);
  FIELD(Ref<UILabel>, m_labelPerVal);
  FIELD(float, m_speed) = 0.5f;  // bars a second
  bool isMax = false;            // there is no next level: it may stay full

  void Set(float value);  // at once
  void Set(float start, float final, int loops);
  // Operations that are told at the end of each round, and at the end of all.
  void SetLoopTimesListener(const Ref<SceneObject>& target, const std::string& operation);
  void SetFinishListemer(const Ref<SceneObject>& target, const std::string& operation);

 private:
  struct Receiver {
    Ref<SceneObject> target;
    std::string operation;
    void Tell() const {
      if (target) target->Send(operation);
    }
  };
  void Update() override;
  void RunRound();
  void Show();

  float m_finalVal = 0;
  float m_iCurrVal = 0;
  int m_iLoopTimes = 0;  // rounds still to run
  int m_iPlaySoundFrame = 0;
  bool m_bUpdate = false;
  Receiver loop_, finish_;
};
