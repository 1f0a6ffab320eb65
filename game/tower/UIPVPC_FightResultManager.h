// How a fight in the tower has ended: who is still on their feet, what the floor pays, and whether the player keeps it.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/app/GameEventManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/net/WWWResponse.h"
#include "game/tower/PvpcOpponentCharDataUnit.h"
#include "game/ui/MenuManager_return.h"

struct t_pvp_c_warehouse_char;

class UIPVPC_FightResultManager : public Component {
  COMPONENT(UIPVPC_FightResultManager, Component)
  FIELD(Ref<SceneObject>, m_ResultObj);
  FIELD(Ref<SceneObject>, m_ResultAnim);  // the rewards
  FIELD(Ref<SceneObject>, m_HideMask);
  FIELD(std::array<Ref<PvpcOpponentCharDataUnit>, 5>, m_TeamMember);
  FIELD(Ref<UILabel>, m_LabelTitle);
  FIELD(Ref<UISprite>, m_TitlePadLeft);
  FIELD(Ref<UISprite>, m_TitlePadRight);
  FIELD(Ref<SceneObject>, m_WinLight);
  FIELD(Ref<UILabel>, m_LabelTime);
  FIELD(Ref<UILabel>, m_LabelRage);
  FIELD(Ref<SceneObject>, m_SpriteRageBar);
  FIELD(Ref<UIGrid>, m_GridAward);
  FIELD(Ref<SceneObject>, m_ConfirmButton);
  FIELD(Ref<SceneObject>, m_NextStageButton);
  // Told at the end to who has been the fastest on this floor.
  FIELD(Ref<SceneObject>, m_KeeperPad);
  FIELD(Ref<SceneObject>, m_Keeper);
  FIELD(Ref<SceneObject>, m_KeeperDetail);
  FIELD(Ref<UILabel>, m_LabelHint);
  FIELD(std::array<Ref<ItemInfoUnit>, 3>, m_itemInfoUnit);

  OPERATION(OnClickConfirmPvpResult) { MenuManager::LeaveFightFor(MenuManager::MENU::PVPC_MAIN_MENU); }
  OPERATION(OnClickTowerNextStage) { MenuManager::LeaveFightFor(MenuManager::MENU::TOWER_NEXT_STAGE); }

 private:
  void Awake() override;
  void Start() override;
  void ShowPvpcResult(GameEvent& evt);
  void OnGiveUp();
  void SetTitleSprite();
  void SetFightMemberData();
  void SetFightResultData();
  void SetPvpcLocalFightData();
  void ShowWaysOn(bool next);
  void SavePvpcStageRecord_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void GetPvpCRewardItemCallback(const Row<WWWResponse>&, int code, const std::string&);
  void SetRewardList(bool chest);
  Routine PlayKeeperAnimation();

  bool m_is_win = false;
  bool m_bPlayKeeperAnim = false;
};
