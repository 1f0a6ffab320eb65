// One parcel in the window that sells it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/missions.h"

// One parcel on offer in the buying window, together with the record it was drawn from. A click
// hands the unit to the manager, which reads that record to know what to buy.
class TeamLevelPackageInfoUnit : public Component {
  COMPONENT(TeamLevelPackageInfoUnit, Component)
  FIELD(Ref<UILabel>, labelName);
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UISprite>, spriteMask);
  FIELD(Ref<UISprite>, spritePiece);
  FIELD(Ref<UISprite>, moneyIconFake);
  FIELD(Ref<UILabel>, price_fake);  // what it costs elsewhere
  FIELD(Ref<SceneObject>, button_buy);
  FIELD(Ref<UILabel>, canNotButText);

  void Refresh(const Row<t_team_level_package_data>& row);
  // Can be called alone after a purchase, to switch the button without drawing the rest again.
  void SetBuyButtonShow(int level, bool bought);
  const Row<t_team_level_package_data>& packageInfo() const { return m_packageInfo; }

 private:
  Row<t_team_level_package_data> m_packageInfo;
};
