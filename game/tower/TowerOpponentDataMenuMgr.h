// Who guards a floor of the tower, how they are, and what the floor pays.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILayout.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/tower/PvpcOpponentCharDataUnit.h"

// The floor number passes through all the steps: the event sets it, ShowMenu asks for that floor's
// guards, the reply fills the cells, and the button asks for the match.
class TowerOpponentDataMenuMgr : public Component {
  COMPONENT(TowerOpponentDataMenuMgr, Component)
  FIELD(Ref<SceneObject>, m_treasure_stage_list);
  FIELD(std::array<Ref<PvpcOpponentCharDataUnit>, 5>, m_opponent_char);  // three who fight, two who help
  FIELD(Ref<UILabel>, m_StagePlayerLabel);
  FIELD(Ref<UILabel>, m_StageIdLabel);
  FIELD(Ref<UILabel>, m_OppoFightPointsLabel);
  FIELD(Ref<UISprite>, m_BtnSprite);
  FIELD(Ref<UIButton>, m_BtnCollider);
  FIELD(Ref<UIGrid>, gridReward);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClickEnterTreasurePrepare);

 private:
  void Awake() override;
  void OpponentDataShow(GameEvent& evt);
  void PVPC_GetOpponemtCharData_CallBack(const Row<WWWResponse>&, int code, const std::string&);
  void PVPC_StartMatch_CallBack(const Row<WWWResponse>&, int code, const std::string&);
  void SetOpponentCharData();
  void SetPvpcRewardData();

  // Starts at 0, which has no record, so ShowMenu does nothing until an event has named a floor.
  int m_CurPvpcStageId = 0;
};
