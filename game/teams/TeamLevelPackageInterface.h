// A card in the list of parcels. It stands for both when a level has two.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/missions.h"

class TeamLevelPackageInterface : public Component {
  COMPONENT(TeamLevelPackageInterface, Component)
  FIELD(Ref<UILabel>, labelRequestLevel);
  FIELD(std::vector<Ref<UISprite>>, ColorMgr);  // tinted with the icon
  FIELD(Ref<UISprite>, spriteIcon);
  FIELD(Ref<UITexture>, textureIcon);
  FIELD(Ref<UILabel>, labelPackageName);
  FIELD(Ref<UILabel>, labelLookPackage);
  FIELD(Ref<SceneObject>, canNotBuy_1);
  FIELD(Ref<SceneObject>, canNotBuy_2);
  FIELD(Ref<SceneObject>, alreadyBuy);
  FIELD(Ref<SceneObject>, buttonCollider);

  void RefreshPackageUI(const Row<t_team_level_package_data>& row);
  void RefreshCanBuy(bool can_buy);
  // A picture that is no sprite is a texture.
  static void ShowIcon(const std::string& icon, const Ref<UISprite>& sprite, const Ref<UITexture>& texture);

  Row<t_team_level_package_data> info;
  Row<t_team_level_package_data> info_2;  // none on a card for one

 private:
  void TurnFramColor(const Colour& colour);
};
