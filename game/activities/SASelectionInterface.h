// An activity in the list: its name and picture, and whether it is new or has something to take.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/activities.h"

struct UISASelectionData {
  Row<t_activity_schedule> m_schedule;
  bool red_ball = false;
  bool new_Tip = false;  // never looked at
  bool select = false;

  // Some stand first, then the new ones.
  auto Order() const {
    const bool pinned = m_schedule->order == 0;
    return std::tuple(!pinned, !pinned && !new_Tip, m_schedule->order, pinned ? "" : m_schedule->sn);
  }
};

class SASelectionInterface : public Component {
  COMPONENT(SASelectionInterface, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UISprite>, m_spriteTip);
  FIELD(Ref<UILabel>, m_LabelTip);
  FIELD(Ref<UISprite>, m_spriteFrame);
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(Ref<SceneObject>, m_redBall);

  void Refresh(const UISASelectionData& data);

 private:
  void SetTip(int tip);
};
