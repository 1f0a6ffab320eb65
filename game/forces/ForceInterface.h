// The card of somebody with an office: what he is called, and how strong he is.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/forces.h"

class ForceInterface : public Component {
  COMPONENT(ForceInterface, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelScore);
  FIELD(Ref<UILabel>, m_lbOfficialRank);
  FIELD(Ref<UILabel>, m_lbVIP);
  FIELD(Ref<UILabel>, m_lbLV);
  FIELD(Ref<SceneObject>, m_TransformRank);  // behind a title
  FIELD(Ref<SceneObject>, m_TransformInt);   // behind a number: those who share one title are counted

  void Refresh(const Row<t_force_ranking>& member);
};
