// Where a fighter of the team, or of the other one, begins.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

struct SceneCharacterData;

class StartPoint : public ParamPoint<SP_params> {
  COMPONENT(StartPoint, ObjectPoint)
  std::string defaultID() const override { return "StartPoint"; }
  std::string defaultInstanceName() const override { return "start"; }

  // The team with its friends and supporters, or those who come from the block before.
  Ref<SceneObject> CreateSceneObject() override;

  // Against other players. In arenas each point has one hero, and all fight at once.
  void CreatePvpChar();
  void CreateSupporter_PvpMode();
  // In duels a point has a whole team, whose first stands on the stage.
  void CreateEscortRobPlayer();
  void CreateEscortRobOpponet();
  void CreateForceWarRobPlayer();
  void CreateForceWarRobOpponet();

  void CreateEscortGuardPlayer();
  void CreateEscortGuardHourse();

 private:
  using Fighter = Ref<SceneObject>;
  Fighter MakeFighter(const std::string& cid, const SceneCharacterData* levels, const SceneObject& place) const;
  Fighter CreatePlayer(int slot) const;
  Fighter CreateOpponent(int slot) const;
  void CreateFriends() const;
  void CreateSupporters(bool player_side) const;
  std::vector<Fighter> CreatePlayers(int most) const;
  std::vector<Fighter> CreateOpponents() const;
  void StartPlayerTeam(const std::vector<Fighter>& team, bool gains_power = false);
  void StartOpponentTeam(const std::vector<Fighter>& team);
};
