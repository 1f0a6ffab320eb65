// The tower: a column of floors that are won one after another, its resets, and the quick way up.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/campaign/QuickPlayResultUIMgr.h"
#include "game/net/WWWResponse.h"
#include "game/tower/TowerStageUnit.h"

class TowerMenuUIManager : public Component {
  COMPONENT(TowerMenuUIManager, Component)
  FIELD(Ref<SceneObject>, m_treasure_stage_panel);
  FIELD(Ref<QuickPlayResultUIMgr>, m_quick_play_result);
  FIELD(Ref<UIScrollView>, m_treasure_stage_list);
  FIELD(Ref<SceneObject>, m_RuleObject);
  FIELD(Ref<SceneObject>, m_ConfirmWindow);
  FIELD(Ref<UILabel>, m_StageResetCountLabel);
  FIELD(Ref<UILabel>, m_BestLayer);
  FIELD(Ref<UILabel>, m_CurrentLayer);
  FIELD(Ref<UILabel>, m_QuickPlayTarget);
  FIELD(Ref<UILabel>, m_QuickPlayCostHint);
  FIELD(Ref<SceneObject>, m_btnQuickPlay);
  FIELD(Ref<UIGrid>, m_tower_stage_grid);  // the floors between the first and the top one, from above
  FIELD(Ref<TowerStageUnit>, m_FirstFloorObj);
  FIELD(Ref<TowerStageUnit>, m_TopFloorObj);
  FIELD(Ref<Animation>, m_StoneAnim);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickCheckoutThisTowerStage, Ref<SceneObject> floor);
  OPERATION(OnClickShowKeeperDetail, Ref<SceneObject> button);
  OPERATION(OnClickResetTreasureStage);
  OPERATION(OnClickPvpcShop);
  OPERATION(OnClickShowRule);
  OPERATION(OnClickHideRule) { m_RuleObject->SetActive(false); }
  OPERATION(OnClick_ConfirmQuickPlay);
  OPERATION(OnClick_CloseQuickPlay) { m_ConfirmWindow->SetActive(false); }
  OPERATION(OnClick_QuickPlay);

 private:
  void Awake() override;
  void Update() override;
  void TreasureStageMenuShow();
  void NextStageMenuShow();
  void PVPC_GetData_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void PVPC_GetDataAndGoNextStage_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void PVPC_QuickPlay_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void StartAgain();
  void PVPC_ResetTowerData(const Row<WWWResponse>&, int code, const std::string&);

  void Join();  // the screens that lead back to each other
  void PlayMusic();
  void Build();
  void SetTowerStageList();
  void SetupStageListPosition();
  void SetQuickPlayDisplay();
  void OpenFloor(int floor);

  int m_CurPvpcStageId = 1;  // the highest floor that is reached
  int m_iTargetLayer = 0;    // where the quick way ends
  float m_curr_list_position = 0;
};
