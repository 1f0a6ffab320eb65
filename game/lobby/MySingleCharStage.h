// The hero beside his values, or on the board of the dice game. A finger turns him round.
#pragma once

#include "engine/ui/UIModel.h"
#include "game/app/GameEventManager.h"

class MySingleCharStage : public Component {
  COMPONENT(MySingleCharStage, Component)
  FIELD(Ref<UIModel>, m_MyPos);
  FIELD(bool, m_bEnableCharRotation) = true;

 private:
  enum class ShowCharType { TYPE_NORMAL, TYPE_RICHGAME };
  void Awake() override;
  void OnPress(bool pressed) override;
  void OnDrag(Vec2 delta) override;

  void Show(bool show);
  void OnChange(GameEvent& event);
  void OnRotation(GameEvent& event);
  void OnRunning(GameEvent& event);

  std::string m_PreviewCharId;
  ShowCharType m_ShowType = ShowCharType::TYPE_NORMAL;
  bool m_bEnableTouch = false;
  bool m_clicked = false;        // the finger has come down on him
  float m_clicked_rotation = 0;  // as he stood then
};
