// The card of a hero: one's own, a friend's, the sender of a letter, or one out of the tables.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/cards/UIBarValue.h"

class CharCapabilityUnit;
class CharKarmaInfoUnit;
class CharSkillInfoUnit;
class StarUpFusionUnit;
struct t_account_friends_info;
struct t_account_warehouse_char;
struct t_character_data;
struct t_sender_info;

// A hero's `star` is shown as "+3", the `strengthen` as stars.
class CharInfoUnit : public Component {
  COMPONENT(CharInfoUnit, Component)
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_labelLevel);
  FIELD(Ref<UILabel>, m_labelLevel_info);          // in the colours of the hero's own screen
  FIELD(Ref<UILabel>, m_labelStrength);            // "+3"
  FIELD(Ref<UILabel>, m_labelStrength_ColorBold);  // the same in the colour of the rank
  FIELD(Ref<UILabel>, m_upLedderValue);            // 3
  FIELD(Ref<UILabel>, m_labelFightPoint);
  FIELD(Ref<UITexture>, m_textureIcon);
  FIELD(Ref<UITexture>, m_textureShadow);
  FIELD(Ref<UILabel>, m_LableCharName);  // with its level, in the colour of the rank
  FIELD(Ref<UISprite>, m_spriteWeek);    // under the word for strong or weak against the boss
  FIELD(Ref<UILabel>, m_labelElement);
  FIELD(Ref<UISprite>, m_light);
  FIELD(std::vector<Ref<UISprite>>, m_spriteStars);
  FIELD(Ref<UIBarValue>, m_exp);
  FIELD(Ref<CharCapabilityUnit>, m_capabilityUnit);
  FIELD(Ref<CharSkillInfoUnit>, m_skillInfoUnit);
  FIELD(Ref<CharKarmaInfoUnit>, m_karmaInfoUnit);
  FIELD(Ref<StarUpFusionUnit>, m_starUpFusion);
  FIELD(bool, m_nameMergeStrength);  // the level stands before the name
  FIELD(bool, m_activeDefaultStar);  // "+0" is shown, too

  void Refresh(const Row<t_account_warehouse_char>& hero);
  void Refresh(const Row<t_account_friends_info>& person);
  void Refresh(const Row<t_sender_info>& person);
  void Refresh(const Row<t_character_data>& hero, bool piece = false);
  void Refresh_SetBossElementHint(const Row<t_account_warehouse_char>& hero, int boss_element);

  // The key is cid and rank: "QVMC0101-3".
  void SetName(const std::string& key, int level = 0, int rank = 0);
  void SetLevel(int star, int level, int most = 99);
  void SetStar(int value);
  void SetStar2(int value, int rank = 0);
  void SetFightPoint(const std::string& text);
  void SetStrength(int value);
  void SetHeadTex(const std::string& cid);
  void SetIcon(const std::string& texture);
  void SetHeadNameTex(const std::string& cid, int level = 0);
  void SetExp(const Row<t_account_warehouse_char>& hero);
  void SetSkill(const Row<t_account_warehouse_char>& hero);
  void SetKarma(const Row<t_account_warehouse_char>& hero);  // none hides the panel
  void SetCapability(const Row<t_account_warehouse_char>& hero);
  void SetStarUpFusion(const Row<t_account_warehouse_char>& hero);
  void SetLight(int rank);
  void SetBossElementHint(int element, int boss_element);
};
