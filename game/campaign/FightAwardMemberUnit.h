// One hero of the team after a fight: his experience runs to its new value, with a flash for each level gained.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class CharInfoUnit;
class PlusValuesUI;
class UIBarValue;
struct t_account_warehouse_char;

class FightAwardMemberUnit : public Component {
  COMPONENT(FightAwardMemberUnit, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UILabel>, m_CharLvLabel);
  FIELD(Ref<UIBarValue>, m_ExpBar);
  FIELD(Ref<SceneObject>, m_levelUpAni);
  FIELD(Ref<PlusValuesUI>, m_PlusValueUI);  // what he gains with each level, for whoever shows that, too

  void ShowGain(const Row<t_account_warehouse_char>& before, const Row<t_account_warehouse_char>& after);
  void SetChar(const Row<t_account_warehouse_char>& hero);
  void SetCharLV(int level);
  // With values, `InitCacheChar` says between which two states of the hero they lie.
  void SetCharLevelExp(int oldLV, int oldExp, int oldTotalExp, int newLV, int newExp, int newTotalExp,
                       int showLvU_andValue);
  void InitCacheChar(const Row<t_account_warehouse_char>& old_char, const Row<t_account_warehouse_char>& new_char);

  OPERATION(OnLevelUp);
  OPERATION(OnLevelUp_Value);
  OPERATION(Listener_LvUp_TweenFinish, Ref<SceneObject> flash);

 private:
  void OnEnable() override;
  void RunBar(bool with_values);
  void RaiseLevel();
  void ShowEquipPlusValue();

  Row<t_account_warehouse_char> cache_old_char, cache_new_char;
  int m_current_level = 0;  // whose gains come next
  int m_target_level = 0;
  int m_iCurrLV = 0;
  struct Experience {
    int level = 0, now = 0, total = 0;
    float ratio() const { return static_cast<float>(now) / static_cast<float>(total); }
  };
  Experience old_, new_;
  bool m_bRefreshExp = false;  // the bar waits until it can be seen
  int m_iCharStar = 0;
  int m_iCharMaxLevel = 0;
};
