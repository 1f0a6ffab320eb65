// The three forces, to choose from: for who has none yet, and for who leaves his own.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/net/WWWResponse.h"

class ForceSelectList : public Component {
  COMPONENT(ForceSelectList, Component)
  FIELD(Ref<SceneObject>, m_CheckBtn);                  // asks whether he means it
  FIELD(std::array<Ref<SceneObject>, 3>, m_Mask);       // his own, and those that are full
  FIELD(std::array<Ref<SceneObject>, 3>, m_ForceIcon);  // around the one that he has picked
  FIELD(std::array<Ref<SceneObject>, 3>, m_GiftIcon);   // the last one has something for newcomers
  FIELD(std::array<Ref<SceneObject>, 3>, m_BlockTips);  // what each wants
  FIELD(Ref<UILabel>, m_lbTip);

  OPERATION(SelectForce, int force_id);
  OPERATION(ClickYes);
  OPERATION(ClickNo) { Pick(0); }
  void Refresh();

 private:
  void OnEnable() override;
  void Pick(int force_id);
  void GetForceCallback(const Row<WWWResponse>&, int, const std::string&) { Refresh(); }

  int m_SelectForce = 0;
  double m_Time = 0;  // until then he has just decided
};
