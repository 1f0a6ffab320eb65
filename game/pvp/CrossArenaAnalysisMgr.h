// Who stands in whose teams at the fair: of one player, or both sides of a bout.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

class CrossArenaTeamMgr;

class CrossArenaAnalysisMgr : public Component {
  COMPONENT(CrossArenaAnalysisMgr, Component)
  FIELD(Ref<SceneObject>, m_panelPlayerTeamList);
  FIELD(Ref<CrossArenaTeamMgr>, m_upPlayerTeam);
  FIELD(Ref<SceneObject>, m_panelScoreAnalysis);
  FIELD(Ref<CrossArenaTeamMgr>, m_leftTeamListMgr);
  FIELD(Ref<CrossArenaTeamMgr>, m_rightTeamListMgr);
  FIELD(Ref<SceneObject>, m_panelFinalRoundTeam);  // a bout that is still to come
  FIELD(Ref<CrossArenaTeamMgr>, m_battle_ing_leftTeamMgr);
  FIELD(Ref<CrossArenaTeamMgr>, m_battle_ing_rightTeamMgr);

  // The event's iData. Its texts are both names and both accounts, its numbers both servers, team level and VIP level.
  enum WindowType { kFinalist, kPreMatchPlayer, kOwnFight, kFoughtBout, kNextBout };

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickClose);

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void Analysis_Show(GameEvent& event);
  void ShowPlayer(const GameEvent& event);
  void ShowNextBout(const GameEvent& event);
  void Ask(const GameEvent& event, const std::function<void()>& show);
};
