// A group of the first weeks' missions, as the button that opens it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/data/records/missions.h"

// Shows one mission group as a button. Refresh fills in icon, title and dot, while the caller
// decides whether a reward waits; the frame changes only in OnSelectButton, so the choice has to
// be set separately.
class NewbieMissionUnit : public Component {
  COMPONENT(NewbieMissionUnit, Component)
  FIELD(Ref<UISprite>, spriteFrame);
  FIELD(Ref<UISprite>, spriteIcon);
  FIELD(Ref<UILabel>, labelTitle);
  FIELD(Ref<SceneObject>, objRedBall);

  void Refresh(const t_newbie_mission_group_def& group, bool waits) {
    spriteIcon->SetSprite(group.group_icon);
    // Comes after SetSprite so that the size follows the new icon.
    spriteIcon->MakePixelPerfect();
    labelTitle->SetText(group.group_description);
    objRedBall->SetActive(waits);
  }
  void OnSelectButton(bool selected) { spriteFrame->SetSprite(selected ? "help_btn02" : "help_btn01"); }
};
