/*
 * Fills the panel of one opponent, found by the wanted corner and his guid. Without a usable team
 * the panel is hidden; otherwise it shows his heroes, name, fight points and the chance of winning
 * the corner, which follows from the corner's rank and the pool he is from.
 */
#include "game/artifacts/ArtifactMatchTeam.h"

#include "engine/ui/Markup.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/social/Relation.h"
#include "game/tower/TowerStageUnit.h"

REGISTER(ArtifactMatchTeam)

namespace {

// Takes each part from 0 to 255 and gives an opaque colour.
Colour Rgb(int red, int green, int blue) { return Colour(Vec3(red, green, blue) / 255.0f, 1); }

// How a chance is shown: its message, the two ends of the text's gradient and the colour behind
// it.
struct Chance {
  int text;  // the number of its message
  Colour top, bottom, back;
};
// Ranks up to 4, also 0 for an unknown corner, give message 1 for players and 2 for npc. Above
// that players get 3, while npc get 4 at rank 5 and 5 at higher ranks.
const Chance& ChanceOf(int rank, bool npc) {
  static const Chance kPlayer{1, Rgb(255, 125, 0), Rgb(170, 153, 0), Rgb(132, 56, 9)};
  static const Chance kNpc{2, Rgb(255, 255, 128), Rgb(228, 156, 0), Rgb(116, 96, 71)};
  static const Chance kHighPlayer{3, Rgb(121, 220, 255), Rgb(0, 142, 234), Rgb(71, 99, 116)};
  static const Chance kHighNpc{4, Rgb(208, 255, 121), Rgb(59, 184, 4), Rgb(39, 112, 6)};
  static const Chance kHighestNpc{5, Rgb(207, 207, 207), Rgb(110, 110, 110), Rgb(116, 96, 71)};
  if (rank <= 4) return npc ? kNpc : kPlayer;
  if (!npc) return kHighPlayer;
  return rank == 5 ? kHighNpc : kHighestNpc;
}

}  // namespace

bool ArtifactMatchTeam::Refresh_TeamList(const std::string& guid, int piece, Pool pool) {
  const auto team = Lookup(Lookup(GameDataSystem::m_pvp_af_opponent_teams, piece), guid);
  const auto person = Lookup(Lookup(GameDataSystem::m_pvp_af_opponent_data, piece), guid);
  const auto& sns = team ? team->team_sns : t_account_team::Slots();
  // A slot with "0" holds no hero. Only the first three slots decide, though all five are shown
  // below.
  const bool known = team && std::any_of(sns.begin(), sns.begin() + 3, [](const auto& sn) { return sn != "0"; });
  object().SetActive(known);
  if (!known) return false;
  // Stored only once the team is known, so after a false the getters still tell the previous
  // opponent. ShowChance needs the pool set by then.
  m_guid = guid;
  m_pool = pool;
  for (std::size_t i = 0; i < m_Members.size(); ++i) {
    const auto hero = GameDataSystem::GetChar(sns[i]);
    m_Members[i]->object().SetActive(hero != nullptr);
    if (!hero) continue;
    const auto member = MakeRow(UITeamMemberData());
    member->now_char = hero;
    m_Members[i]->Refresh(member);
  }
  m_labelTeamName->SetText(person ? Markup::Harmless(person->team_name) : "");
  m_labelTeamLevel->SetText(StringTable::GetStringByKey("ARTIFACT_FIGHT_FIGHT_POINT", team->fight_points));
  const auto& mine = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  // Red from more than a tenth above one's own stage team: against 1000 points, 1200 is red and
  // 1050 is not.
  const bool stronger = static_cast<float>(team->fight_points) > 1.1f * static_cast<float>(mine->fight_points);
  m_labelTeamLevel->SetColour(stronger ? Rgb(255, 90, 72) : Colour(1));
  ShowRelation(m_IconHatred, guid);
  const auto corner = GameDataSystem::GetItemDef(piece);
  ShowChance(corner ? corner->rank : 0);
  m_btnTenFight->SetActive(pool != Pool::Player);
  return true;
}

void ArtifactMatchTeam::ShowChance(int rank) {
  // StrongNpc is shown with the same texts and colours as Player.
  const auto& chance = ChanceOf(rank, m_pool == Pool::Npc);
  m_labelPro->SetText(LanguageStringTable::GetText("ARTIFACT_PROBABILITY_COLOR_" + std::to_string(chance.text)));
  m_labelPro->SetGradient(true, chance.top, chance.bottom);
  m_spriteDropProBG->SetColour(chance.back);
}
