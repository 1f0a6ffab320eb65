// A hero who isn't the player's yet: who he is, what he can do, and how much of his ticket is here.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UISprite.h"
#include "game/cards/CharKarmaInfoUnit.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/data/records/heroes.h"

class GetRoleInfoMenuManager : public Component {
  COMPONENT(GetRoleInfoMenuManager, Component)
  FIELD(Ref<SceneObject>, targetTexture);  // the hero
  FIELD(Ref<UILabel>, m_LableCharName);
  FIELD(Ref<UILabel>, m_pieceText);
  FIELD(Ref<UIProgressBar>, m_pieceSpriteValue);
  FIELD(std::vector<Ref<SceneObject>>, m_selectButton);
  FIELD(std::vector<Ref<SceneObject>>, m_detailInfo);  // the page of each button
  FIELD(Ref<UISprite>, spriteElementBall);
  FIELD(Ref<UISprite>, spriteLight);
  FIELD(Ref<CharSkillInfoUnit>, skillInfoUnit);
  FIELD(Ref<CharKarmaInfoUnit>, karmaInfoUnit);
  FIELD(Ref<CharKarmaInfoUnit>, godWeaponInfoUnit);

  OPERATION(OnSelect_Button, Ref<SceneObject> button);
  OPERATION(OnClose_DetailInfo) { OnSelect_Button(nullptr); }
  OPERATION(HideItemSourceHint);
  // So many corners of his ticket are wanted. In the shade he is only an outline.
  void SetRoleInfo(int item_id, int amount, const std::string& cid, bool bFlag_Light);
  void SetTypeAdventure() { m_isAdventure = true; }  // nothing lies below it

 private:
  void OnEnable() override;
  void OnDisable() override;
  void Refresh_Char(const std::string& cid);
  bool m_isAdventure = false;
};
