// Duels of two teams in one stage, one after the other: a banner, the fight, how it has ended, and the next pair behind
// a screen of paper. Each mode says who comes next and when one side has won.
#pragma once

#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/pvp/DuelCell.h"
#include "game/pvp/DuelPlate.h"

class DuelSeries : public Component {
  COMPONENT(DuelSeries, Component)
  FIELD(Ref<DuelPlate>, m_PlayerPlate);
  FIELD(Ref<DuelPlate>, m_OpponentPlate);
  FIELD(std::array<Ref<DuelCell>, 5>, m_PlayerTeam);
  FIELD(std::array<Ref<DuelCell>, 5>, m_OpponentTeam);
  FIELD(Ref<SceneObject>, m_FightRound);
  FIELD(Ref<UILabel>, m_labelFightRound);
  FIELD(Ref<SceneObject>, m_FightResult);
  FIELD(Ref<UISprite>, m_spriteFightResult);
  FIELD(Ref<UILabel>, m_labelFightResult);
  FIELD(Ref<Animation>, m_AllMask);
  FIELD(Ref<SceneObject>, m_animeResultWin);
  FIELD(Ref<SceneObject>, m_animeResultWinLight);
  FIELD(Ref<SceneObject>, m_animeResultLose);
  FIELD(Ref<SceneObject>, m_objResultInfo);

  // At the ends of the clips.
  OPERATION(OnFightRoundSound);
  OPERATION(OnFightRoundEnd) { dispatchEvent(Event::GAME_START); }
  OPERATION(OnFightResultEnd);
  OPERATION(OnFadeOutEnd);
  OPERATION(OnFadeInEnd);

 protected:
  void Awake() override;
  void BeginDuel();
  void ShowFightResult(bool won);  // of the whole series

  virtual std::string RoundText() const = 0;
  virtual void ShowFighters() = 0;     // of the coming duel
  virtual void Count(int result) = 0;  // 1 is won, -1 lost, 0 out of time
  virtual int Decide() const = 0;      // 1 or -1 once the series is won or lost
  virtual void CallNext() = 0;         // the next ones into the stage
  virtual void MarkCells() = 0;
  virtual void Report(bool won) = 0;  // to the server
  virtual void ShowResource() = 0;    // what it has brought

 private:
  void OnDuelEnd(GameEvent& evt);
  void StartFadeOut();
  void ShowResultInfo();
  bool m_bFirstInitHp = true;
};
