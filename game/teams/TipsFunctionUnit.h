// A tip, shown as long as there is something in it for the player, with a button that leads there.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/cards/HoldOnPress.h"
#include "game/data/records/missions.h"

class TipsFunctionUnit : public Component {
  COMPONENT(TipsFunctionUnit, Component)
  FIELD(Ref<UISprite>, spriteIcon);
  FIELD(Ref<UILabel>, LabelTitle);
  FIELD(Ref<UILabel>, labelDescription);
  FIELD(Ref<UILabel>, labelDropMsg);
  FIELD(Ref<UIButtonMsg_String>, objGoToBtn);

  void Refresh(const Row<t_tips_def_data>& tip);
};
