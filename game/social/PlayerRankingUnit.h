// A player in a ranking: his place, his leader, and what he is ranked by.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/arenas.h"

enum class RankingType { PVPB, TEAM_LEVEL, FIGHT_POINTS, TOWER_LAYER, FORCE_FEAT, Daily_BOSS_DAMAGE };

class PlayerRankingUnit : public Component {
  COMPONENT(PlayerRankingUnit, Component)
  FIELD(Ref<UILabel>, labelRank);
  FIELD(Ref<UITexture>, textLeaderIcon);
  FIELD(Ref<UISprite>, spriteBackFrame);
  FIELD(Ref<UILabel>, labelScore);
  FIELD(Ref<UILabel>, labelTeamLevel);
  FIELD(Ref<UILabel>, labelUserName);
  FIELD(Ref<SceneObject>, spriteCheck);  // a button: each screen decides what it does
  FIELD(Ref<UISprite>, spriteForceIcon);
  FIELD(Ref<UILabel>, labelForceName);
  FIELD(Ref<UISprite>, objHatredIcon);  // a friend or an enemy
  std::string guid;                     // whose it is, where his team can be looked at

  void Refresh(const Row<t_pvpb_groupdata>& player);
  void Refresh(const Row<t_pvpb_mydata>& me);
  void Refresh(const Row<t_ranking_groupdata>& player, RankingType type);
  void Refresh(const Row<t_ranking_mydata>& me, RankingType type);

 private:
  void SetLeader(const std::string& cid);
  void SetScore(RankingType type, const std::string& score);
  void SetForce(int force_id, bool named);
  void SetMark(const std::string& guid);
  void ShowCheck(bool shown);
};
