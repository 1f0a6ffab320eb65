/*
 * Fills one line of a ranking from four kinds of record: another player or the player himself, in
 * the arena or in one of the other rankings. Each Refresh writes name, level and place, then hands
 * score, force and leader to the shared helpers, which cope with values or widgets that are
 * absent. A missing record leaves the line as it was.
 */
#include "game/social/PlayerRankingUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/Number.h"
#include "game/assets/SpriteNameTable.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/social/Relation.h"

REGISTER(PlayerRankingUnit)
SPARE_WIDGETS(PlayerRankingUnit);

void PlayerRankingUnit::Refresh(const Row<t_pvpb_groupdata>& player) {
  if (!player || player->cid.empty()) return;
  // Kept for whoever opens this player's team; the other overloads do not set it.
  guid = player->guid;
  Cards::Write(labelUserName, Markup::Harmless(player->username));
  Cards::Write(labelTeamLevel, player->level);
  Cards::Write(labelRank, player->ranking);
  SetScore(RankingType::PVPB, player->pvp_ranking);
  ShowCheck(true);
  SetForce(0, false);
  SetMark(player->guid);
  SetLeader(player->cid);
}

void PlayerRankingUnit::Refresh(const Row<t_pvpb_mydata>& me) {
  if (!me) return;
  Cards::Write(labelUserName, Markup::Harmless(me->username));
  Cards::Write(labelTeamLevel, me->level);
  Cards::Write(labelRank, Number(me->pvp_ranking));
  SetScore(RankingType::PVPB, Number(me->pvp_ranking));
  ShowCheck(true);
  // Arena lines show no force, so the icon and its name are switched off here.
  SetForce(0, false);
  SetLeader(me->cid);
}

void PlayerRankingUnit::Refresh(const Row<t_ranking_groupdata>& player, RankingType type) {
  if (!player) return;
  Cards::Write(labelUserName, Markup::Harmless(player->username));
  Cards::Write(labelTeamLevel, std::to_string(player->team_level));
  Cards::Write(labelRank, Number(player->ranking));
  SetScore(type, Number(player->points));
  ShowCheck(false);
  // The force's name appears in the ranking by force feats alone; elsewhere its icon has to do.
  SetForce(player->force_id, type == RankingType::FORCE_FEAT);
  SetMark(player->guid);
  SetLeader(player->cid);
}

void PlayerRankingUnit::Refresh(const Row<t_ranking_mydata>& me, RankingType type) {
  if (!me) return;
  // The record holds just place and points, so name, level and leader come from the account's own
  // data.
  Cards::Write(labelUserName, Markup::Harmless(GameGlobalVariables::account_username));
  Cards::Write(labelTeamLevel, std::to_string(GameDataSystem::team_level()));
  constexpr int kNone = -1;
  // A place of -1 means that he is not ranked, and a text in bold stands where the number would
  // be.
  Cards::Write(labelRank, me->ranking == kNone ? "[b]" + StringTable::GetStringByKey("UI_OUT_OFF_RANKING_TEXT") + "[/b]"
                                               : Number(me->ranking));
  SetScore(type, Number(me->points));
  ShowCheck(false);
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  const auto leader = team ? GameDataSystem::GetChar(team->main_sn_1) : nullptr;
  // Without a team, or without a hero in its first place, the empty id makes SetLeader clear the
  // picture.
  SetLeader(leader ? leader->cid : "");
}

void PlayerRankingUnit::SetLeader(const std::string& cid) {
  const auto hero = GameDataSystem::GetCharacterDef(cid);
  if (hero && spriteBackFrame) spriteBackFrame->SetColour(ListUITools::GetCharRankTintColor(hero->rank));
  // The head picture is the hero's texture name with _h added. An empty id must stay empty, or _h
  // alone would be loaded.
  Cards::Load(textLeaderIcon, cid.empty() ? "" : GameDataSystem::GetCharHeadTexName(cid) + "_h");
}

void PlayerRankingUnit::SetScore(RankingType type, const std::string& score) {
  static const std::map<RankingType, std::string> kTexts{
      {RankingType::PVPB, "RANKINGBOARD_15_PVP_TEXT"},
      {RankingType::TEAM_LEVEL, "RANKINGBOARD_18_TEAM_LEVEL_TEXT"},
      {RankingType::FIGHT_POINTS, "RANKINGBOARD_16_FIGHT_POINT_TEXT"},
      {RankingType::TOWER_LAYER, "RANKINGBOARD_17_TOWER_LAYER_TEXT"},
      {RankingType::FORCE_FEAT, "RANKINGBOARD_20_FORCE_FEAT_TEXT"},
      {RankingType::Daily_BOSS_DAMAGE, "RANKINGBOARD_22_DAILY_BOSS"}};
  const auto text = Lookup(kTexts, type);
  // The score is set into the sentence that belongs to the ranking. A type missing from the table
  // empties the label.
  Cards::Write(labelScore, text.empty() ? "" : LanguageStringTable::GetText(text, score));
}

void PlayerRankingUnit::SetForce(int force_id, bool named) {
  if (spriteForceIcon) {
    // Force 0 stands for none. Force 2 would show the sprite that goes by
    // MainMenuAtlas_FORCE_ICON2.
    spriteForceIcon->object().SetActive(force_id != 0);
    if (force_id != 0) {
      WidgetExtensionMethods::SetSpriteNameByID(spriteForceIcon, "MainMenuAtlas_FORCE_ICON" + std::to_string(force_id));
    }
  }
  if (!labelForceName) return;
  labelForceName->object().SetActive(force_id != 0 && named);
  if (force_id != 0 && named) labelForceName->SetText(LanguageStringTable::GetText(Join("", "FORCE_NO", force_id)));
}

void PlayerRankingUnit::SetMark(const std::string& guid) {
  if (objHatredIcon) ShowRelation(objHatredIcon, guid);
}

void PlayerRankingUnit::ShowCheck(bool shown) { Cards::Switch(spriteCheck, shown); }
