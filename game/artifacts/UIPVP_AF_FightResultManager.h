// How a raid has ended that the player fought himself, and what it has brought.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/ui/MenuManager_return.h"

class PlayAFQuicklyResultUI;
class RewardWindowManager;

// Lives in the fight scene's result screen and is driven by two events, one server reply and the
// buttons. Its operations are entry points for buttons and animations, so their names must stay in
// step with whatever invokes them.
class UIPVP_AF_FightResultManager : public Component {
  COMPONENT(UIPVP_AF_FightResultManager, Component)
  FIELD(Ref<SceneObject>, m_PvpHideMask);
  FIELD(Ref<Animation>, m_PvpEndAnim);
  FIELD(Ref<SceneObject>, m_ResultPanelObj);
  FIELD(Ref<SceneObject>, m_PvpResultObj);
  FIELD(Ref<SceneObject>, m_PvpResultObj_Lose);
  FIELD(Ref<SceneObject>, m_PvpWinTextAnim);
  FIELD(Ref<Animation>, m_PvpWinLightAnim);
  FIELD(Ref<SceneObject>, m_PvpLoseAnim);
  FIELD(Ref<UILabel>, m_labelResult);
  FIELD(Ref<Animation>, m_ChestObj);
  FIELD(Ref<SceneObject>, m_btnOpenChest);
  // Active from the click on the chest until OnOpenChestEnd; also blocks further clicks.
  FIELD(Ref<SceneObject>, m_ChestMask);
  FIELD(Ref<RewardWindowManager>, m_GotChestItemWindow);
  FIELD(Ref<SceneObject>, m_nodeGetPiece);
  FIELD(Ref<SceneObject>, m_nodeNoPiece);
  // Takes the place of the chest in every mode other than 1.
  FIELD(Ref<PlayAFQuicklyResultUI>, m_TenMatchWindow);

  OPERATION(ActiveResultAnim);  // the ribbon has come to rest
  OPERATION(OnClickOpenChest);
  // Hides the result panel and the mask, so it belongs after the opening animation.
  OPERATION(OnOpenChestEnd);
  OPERATION(OnClickConfirmPvpResult);
  OPERATION(OnClickFightAgain);
  OPERATION(OnClickToEquip) { MenuManager::LeaveFightFor(MenuManager::MENU::EQUIP_STRENGTHEN); }
  OPERATION(OnClickToChar) { MenuManager::LeaveFightFor(MenuManager::MENU::CHAR); }
  OPERATION(OnClick_ToMarketSummon) { MenuManager::LeaveFightFor(MenuManager::MENU::MARKET_SUMMON); }

 private:
  void Awake() override;
  void Start() override;
  void ShowPvpAfResult(GameEvent& evt);
  // Static, so a reply without a callback needs nothing from this object.
  static void Report(int result, const _OnResponseCallback& reported = {});
  void OnGiveUp();
  void SavePvpAfMatchResultCallback(const Row<WWWResponse>& response, int code, const std::string&);
  void PvpResultMode_One(const std::string& logs);
  void Response_FightAgain(const Row<WWWResponse>& response, int code, const std::string&);

  // Read again when the reply arrives and when the ribbon gives way to the panel.
  bool m_is_win = false;
  // Chooses between the two nodes of the chest window, and between the main menu and the fight
  // menu on confirming.
  bool m_add_piece = false;
};
