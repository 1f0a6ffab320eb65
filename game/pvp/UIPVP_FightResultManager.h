// How a fight in the ranked arena has ended, and what it has changed.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/net/operations/arena.h"
#include "game/ui/MenuManager_return.h"

class UIPVP_FightResultManager : public Component {
  COMPONENT(UIPVP_FightResultManager, Component)
  FIELD(Ref<SceneObject>, m_PvpHideMask);
  FIELD(Ref<SceneObject>, m_PvpEndAnim);  // above all the rest but the board
  FIELD(Ref<Animation>, m_PvpResultObj);
  FIELD(Ref<SceneObject>, m_PvpWinTextAnim);
  FIELD(Ref<SceneObject>, m_PvpLoseAnim);
  FIELD(Ref<Animation>, m_PvpWinLightAnim);
  FIELD(Ref<SceneObject>, m_EquipButton);
  FIELD(Ref<SceneObject>, Win_Value);
  FIELD(Ref<SceneObject>, Lose_Value);
  FIELD(Ref<SceneObject>, Win_ConfirmButton);
  FIELD(Ref<SceneObject>, Lose_Label);
  FIELD(Ref<UILabel>, m_rank_label);
  FIELD(Ref<UILabel>, m_rank_plus);
  FIELD(Ref<UISprite>, m_rise_arrow);
  FIELD(Ref<UISprite>, m_deuce_tag);
  FIELD(Ref<UILabel>, m_score_label);
  FIELD(Ref<UILabel>, m_destiny_points_label);
  FIELD(Ref<UILabel>, m_plays_label);
  FIELD(Ref<UILabel>, m_total_plays_label);
  FIELD(Ref<SceneObject>, m_spriteSoul);  // what stands beside these numbers, after a win and after a defeat
  FIELD(Ref<SceneObject>, m_title02);
  FIELD(Ref<SceneObject>, m_title03);
  FIELD(Ref<SceneObject>, m_lose_spriteSoul);
  FIELD(Ref<SceneObject>, m_lose_title01);
  FIELD(Ref<SceneObject>, m_BoardObj);  // a best place
  FIELD(Ref<UILabel>, m_best_rank);
  FIELD(Ref<UILabel>, m_new_rank);
  FIELD(Ref<UILabel>, m_reward_label);

  OPERATION(PvpWinText_End);  // the ribbon has come to rest
  OPERATION(OnClickConfirmPvpResult) { MenuManager::LeaveFightFor(WayBack()); }
  OPERATION(OnClickConfirmBoard) { m_BoardObj->SetActive(false); }  // the result lies below it
  OPERATION(OnClick_ToEquipStrengthen) { LeaveFor(MenuManager::MENU::EQUIP_STRENGTHEN); }
  OPERATION(OnClick_ToCharStrengthen) { LeaveFor(MenuManager::MENU::CHAR); }
  OPERATION(OnClick_ToMarketSummon) { LeaveFor(MenuManager::MENU::MARKET_SUMMON); }

 private:
  using Answer = PVPB_SaveMatchResult_Handler::Response;
  void Awake() override;
  void Start() override;
  void ShowPvpbResult(GameEvent& evt);
  void OnGiveUp();
  static void Report(int result, const _OnResponseCallback& reported = {});
  void SavePvpbMatchResultCallback(const Row<WWWResponse>& response, int code, const std::string&);
  void SetPvpResult(const Answer& result);
  void ShowNumbers();
  void TellMarquee(const Answer& result) const;  // of a streak, or of a great leap
  void SetRankVariation(int rank);
  void ShowBoard() { m_BoardObj->SetActive(true); }
  static MenuManager::MENU WayBack();
  static void LeaveFor(MenuManager::MENU menu);

  bool m_is_win = false;
  int m_original_rank = 0;  // before the fight, as the next one
  int m_best_ranking = 0;
};
