// The lessons of a hero: experience that the account keeps for all becomes levels of this one.
#pragma once

#include "engine/ui/UIProgressBar.h"
#include "engine/world/Animation.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/PlusValuesUI.h"
#include "game/cards/UIBarValue.h"
#include "game/data/records/warehouse.h"

struct WWWResponse;

class CharHeroExpUI : public Component {
  COMPONENT(CharHeroExpUI, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UIBarValue>, charExpBar);
  FIELD(Ref<UIProgressBar>, sliderAddExpBar);  // how far the rest of the experience would lead
  // Level, health, attack, defence and fight points.
  FIELD(std::vector<Ref<UILabel>>, labelOldLevel);
  FIELD(std::vector<Ref<UILabel>>, labelNewLevel);
  FIELD(std::vector<Ref<UISprite>>, spriteArrow);
  FIELD(Ref<UILabel>, labelTotalHeroExp);
  FIELD(Ref<UILabel>, labelCostHeroExp);
  FIELD(Ref<UILabel>, labelCostHeroExp_ForFive);
  FIELD(Ref<SceneObject>, groupBtn);
  FIELD(Ref<SceneObject>, nodeOn);
  FIELD(Ref<SceneObject>, nodeOff);  // he has learned all that he can for now
  FIELD(Ref<SceneObject>, btnPlusOne);
  FIELD(Ref<SceneObject>, btnPlusFive);
  FIELD(Ref<Animation>, m_ExpUpAnime);
  FIELD(Ref<PlusValuesUI>, m_plusValuesUI);
  CHILDREN("Button - OnClick_CancelAnim");

  OPERATION(OnLevelPlusOne) { Learn(m_lvUpOne_HeroExp); }
  OPERATION(OnLevelPlusFive) { Learn(m_lvUpMax_HeroExp); }
  OPERATION(OnClick_CancelAnim) { OnExpBar_Finish(); }
  OPERATION(OnExpBar_Loop);
  OPERATION(OnExpBar_Finish);

  Callback<Row<t_account_warehouse_char>> onCharLevelUp;
  void Refresh(const std::string& sn);

  // No hero outgrows his team.
  static int HighestLevel(const t_account_warehouse_char& hero);
  static bool HasRoom(const t_account_warehouse_char& hero);
  static int CostOf(const t_account_warehouse_char& hero, int level);  // in the account's points, to get there

 private:
  void Awake() override;
  void OnEnable() override;
  void Update() override;
  void ShowCosts();
  void ShowValues();
  void ShowPreview();
  void ShowButton(const Ref<SceneObject>& button, bool active);
  void ShowRunning(bool running);
  void Learn(int points);
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);
  void PlayExpAnim();
  void CollectGains();

  Row<t_account_warehouse_char> m_oldChar;  // a copy: he as he was before the last lesson
  Row<t_account_warehouse_char> m_newChar;  // he himself
  int m_shown_level = 0;                    // that the bar has reached
  int m_currHeroExp = 0;
  int m_lvUpOne_HeroExp = 0;
  int m_lvUpMax_HeroExp = 0;
  std::vector<int> type_list, value_list;  // what he has gained, to be shown after the light
};
