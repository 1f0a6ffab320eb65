// Which hero of the team is steered, and how another one takes over: when the player asks for him, or when one falls.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

class FightComponent;
class StageCharSystem;
class StageRoster;

class StageHeroChange {
 public:
  using Fighter = Ref<SceneObject>;
  StageHeroChange(StageCharSystem& fight, StageRoster& roster) : m_fight(fight), m_roster(roster) {}

  bool m_bChangePlayWithoutGCD = false;  // the next change leaves the skills ready

  // ---- The player asks for somebody, who comes as soon as the steered one has nothing else to do
  bool ChangePlayerRequest(int a_iChangeToIndex);
  bool IsChangePlayerRequesting() const { return m_change_player_request_id > 0; }
  bool ChangePlayerTeam1();
  bool ChangePlayerTeam2() { return ChangePlayerTeamToIndex(1); }
  bool ChangePlayerTeam3() { return ChangePlayerTeamToIndex(2); }
  bool ChangePlayerTeamToIndex(int index);
  bool ChangePlayerToNext();
  void UpdateCheckChangePlayer();

  // ---- The steered one has fallen: whether somebody takes over
  bool PVE_CheckChangeTeamPlayer(const Fighter& player, const Ref<FightComponent>& fcom);

  // ---- The change
  bool StartChangePlayerProcess(int a_iId);
  void OnPlayerChangeChar(GameEvent& evt);
  void CacheCurrentPlayerFightComponent();
  void RefreshSpellPanelForCurrentPlayer(bool with_gcd = false);

 private:
  bool CanTakeOver(int index) const;
  int PVE_CheckOtherPlayerCanChange() const;  // -1 when nobody can
  void PVE_ForceChangeTeamPlayer(const Fighter& player, const Ref<FightComponent>& fcom);

  StageCharSystem& m_fight;
  StageRoster& m_roster;
  Ref<FightComponent> m_curr_fcom;     // of the steered one
  int m_change_player_request_id = 0;  // a place in the team; 0: nobody is wanted
  std::string m_iLastPlayerId;
};
