// The old hand's window: one level that all heroes of an account share, and what it gives them.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/app/Number.h"
#include "game/cards/PlusValuesUI.h"
#include "game/cards/UIBarValue.h"
#include "game/data/records/heroes.h"
#include "game/net/WWWResponse.h"

// How far the account is on its way to a level.
struct MasterProgress {
  explicit MasterProgress(const t_master_level_data& next);
  std::string text() const { return Number(progress) + " / " + Number(needed); }

  int progress = 0, needed = 0;
  float part = 0;
};

class MasterUIManager : public Component {
  COMPONENT(MasterUIManager, Component)
  FIELD(Ref<SceneObject>, objMaster);
  FIELD(std::vector<Ref<UILabel>>, Current_value);  // health, attack, defence, critical rate and guard
  FIELD(std::vector<Ref<UILabel>>, Next_value);
  FIELD(Ref<UILabel>, Current_Level);
  FIELD(Ref<UILabel>, Next_level);
  FIELD(Ref<SceneObject>, Max_Level_Tips_1);
  FIELD(Ref<SceneObject>, Max_Level_Tips_2);
  FIELD(Ref<SceneObject>, m_PriceTips);
  FIELD(Ref<SceneObject>, m_btn_Buy);
  FIELD(Ref<SceneObject>, Next_level_Cont);
  FIELD(Ref<UIBarValue>, m_MasterBar);
  FIELD(Ref<UILabel>, m_MasterValue);
  FIELD(Ref<UILabel>, m_MoneySpending);
  FIELD(Ref<UILabel>, m_PointsSpending);
  FIELD(Ref<SceneObject>, m_GoTo);
  FIELD(Ref<Animation>, m_LevelUp_Anim);
  FIELD(Ref<UILabel>, m_number1);
  FIELD(Ref<UILabel>, m_number2);
  FIELD(Ref<PlusValuesUI>, m_plusValuesUI);
  FIELD(Ref<SceneObject>, m_noteWindows);
  FIELD(Ref<SceneObject>, m_EXPTips);
  FIELD(Ref<SceneObject>, m_PointTips);
  FIELD(Ref<SceneObject>, m_MasterTips);

  OPERATION(OnClick_Master_LevelUp);
  OPERATION(OnClick_HideMasterWindow);
  OPERATION(OnClick_HideNotice);
  OPERATION(OnClick_MasterTips) { m_MasterTips->SetActive(true); }
  OPERATION(OnClick_GoToCharList);  // or to where points are earned

 private:
  using Values = std::array<int, 7>;
  void Awake() override;
  void Update() override;
  void ShowMasterWindows();
  void HideMasterWindows();

  void RefreshValue();
  void ShowPrice(const t_master_level_data& next);
  void ShowNotice(const Ref<SceneObject>& text, bool has_way);
  void OnClick_GoToXiaTravel();
  void Response_Strengthen(const Row<WWWResponse>& response, int code, const std::string& message);
  void ShowPlusValue();

  Values pre_Data{}, now_Data{};           // of this level and the next
  std::vector<int> type_list, value_list;  // what is still to float away
  bool m_levelUpPlays = false;
};
