// Artifacts out of their corners, and raids for the missing ones. The server decides how a raid ends.
#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"
#include "peer/rules/revenge.h"
#include "peer/rules/teams.h"

namespace peer {

namespace {

// Shows which corners of an artifact the account has, joins a full set into the artifact, and runs
// raids that can bring a missing corner. A corner's number decides which eight rivals are
// proposed, and a rival's number decides his pool. Quick raids are settled here by comparing
// strength, while for those fought in the client its result is taken; a win ends in Plunder both
// ways. The padlock's timer is ended by a quick raid on a player and prolonged by a rule of its
// own.
enum Pool { kPlayer, kNpc };
constexpr int kPieceIsGone = -5788;
constexpr int kOpponents = 8;

// Two of eight are players.
Pool PoolOf(const std::string& guid) { return NumberOf(guid) % 4 == 0 ? kPlayer : kNpc; }

// Filled by position in PVP_AF_GetOpponentCharData_Handler. Neighbouring fields share a type, so
// another order would still build but mix up the heroes.
struct Opponent {
  RECORD(Opponent)
  FIELD(std::string, guid);
  FIELD(std::string, main_sn_1);
  FIELD(std::string, main_sn_2);
  FIELD(std::string, main_sn_3);
  FIELD(std::string, sub_sn_1);
  FIELD(std::string, sub_sn_2);
  FIELD(std::string, team_name);
  FIELD(int, team_level);
  FIELD(int, fight_points);
  FIELD(Rows<t_account_warehouse_char>, m_chars);
};

const t_item_data& Corner(int piece) {
  const auto& item = kItems.Get(&t_item_data::guid, piece);
  Need(item.sub_type == ITEM_TYPE::ARTIFACT_PIECE, "ERR_NOT_FOUND");
  return item;
}
std::vector<const t_item_data*> CornersOf(int artifact) {
  std::vector<const t_item_data*> corners;
  for (const auto* item : kItems.All(&t_item_data::id_tag, artifact)) {
    if (item->sub_type == ITEM_TYPE::ARTIFACT_PIECE) corners.push_back(item);
  }
  // Without this, FusionArtifactHandler would find nothing missing for an unknown number and give
  // the item for free.
  Need(!corners.empty(), "ERR_NOT_FOUND");
  return corners;
}

constexpr int kFirstRaid = 130;  // its lesson, which is sure to bring the corner

bool GetsCorner(Account& account, int piece, Pool pool) {
  if (!account.HasLearned(kFirstRaid)) return true;
  const int rank = Corner(piece).rank;
  // For a player 45 up to rank 4 and 40 above. For the others it falls by 5 a rank: 25 at rank 4,
  // 20 at rank 5, 15 at rank 6.
  return account.Luck(pool == kPlayer ? (rank > 4 ? 40 : 45) : 25 - 5 * (rank - 4));
}

// A raid that is won: Coppers, and with luck the corner.
bool Plunder(Account& account, int piece, const std::string& guid) {
  account.Gain("game_money", 100 * account.team_level());
  const bool corner = GetsCorner(account, piece, PoolOf(guid));
  if (corner) account.Give(piece, 1);
  return corner;
}

}  // namespace

RULE(GetArtifactPiecesHandler) {
  const int artifact = ask.Number("complete_item_id");
  Rows<t_account_warehouse_artifact_pieces> corners;
  for (const auto& corner : account.Get<Warehouse>().account_warehouse_artifact_pieces_rows) {
    if (corner->complete_item_id == artifact) corners.push_back(corner);
  }
  answer.Set("complete_item_id", artifact);
  answer.Set("account_warehouse_artifact_pieces_rows", corners);
}

RULE(FusionArtifactHandler) {
  const int artifact = ask.Number("complete_item_id");
  const auto corners = CornersOf(artifact);
  for (const auto* corner : corners) {
    // All corners are looked at before the first is taken, so a missing one costs nothing.
    if (account.Count(corner->guid) < 1) return void(answer.code = kPieceIsGone);
  }
  for (const auto* corner : corners) account.Take(corner->guid, 1);
  account.Give(artifact, 1);
  Did(account, deeds::kMendArtifact);
}

RULE(PVP_AF_GetMyOpponent_Handler) {
  const int piece = Corner(ask.Number("artifact_piece_id")).guid;
  for (int i = 0; i < kOpponents; ++i) {
    // The same corner brings the same eight. Corner 7 starts at 7 * 8 = 56, which with 40 rivals
    // gives the numbers 16 to 23.
    const auto rival = Rival(account, (piece * kOpponents + i) % kRivals);
    account.Log("+pvp_af_account", rival.guid, PoolOf(rival.guid), piece);
  }
  answer.code = 1;
  answer.Set("artifact_piece_id", piece);
}

RULE(PVP_AF_GetOpponentCharData_Handler) {
  Rows<Opponent> opponents;
  for (const auto& guid : ask.Texts("guids")) {
    const auto rival = Rival(account, guid);
    const auto& team = rival.team;
    opponents.push_back(MakeRow(Opponent{rival.guid, team.main_sn_1, team.main_sn_2, team.main_sn_3, team.sub_sn_1,
                                         team.sub_sn_2, rival.username, rival.level, team.fight_points, rival.heroes}));
  }
  answer.Set("opponent_char_datas", opponents);
}

constexpr const char* kPadlock = "block_aritfact_fight_time";
long PadlockSeconds() { return kTimers.Get(&t_timer_def::timer_name, kPadlock).timer_recover_time; }

// Ten raids end with the first corner. Whoever breaks in somewhere leaves his own door open.
RULE(PVP_AF_StartQuickMatch_Handler) {
  const int piece = Corner(ask.Number("artifact_piece_id")).guid;
  const int times = ask.Number("mode", 1, 10);
  const auto rival = Rival(account, ask.Text("match_guid"));
  if (PoolOf(rival.guid) == kPlayer) {
    // Set so far back that the padlock has run out exactly now.
    account.Timer(kPadlock).timer_value = Account::TimeText(account.Now() - PadlockSeconds());
    LockDoor(account, false);
  }
  const int mine = MightOf(account, TEAM_TYPE::STAGE_TEAM);
  // With 12000 against 9000 this is 50 + 25 = 75. The limits leave some hope and some risk, and a
  // team without strength does not divide by zero.
  const int chance = std::clamp(50 + 100 * (mine - rival.team.fight_points) / std::max(mine, 1), 10, 95);
  bool won = false, corner = false;
  // The first raid goes to Pay whatever the purse holds; later ones stop quietly when the books
  // are gone.
  for (int i = 0; i < times && !corner && (i == 0 || account.Amount("blood_books") > 0); ++i) {
    account.Pay("blood_books", 1);
    if (times > 1) account.Log("playstage-quickly-log");
    Did(account, deeds::kRaid);
    // Only a single raid can be lost, and not before the lesson is learned. The book is spent by
    // then.
    if (times == 1 && account.HasLearned(kFirstRaid) && !account.Luck(chance)) break;
    won = true;
    corner = Plunder(account, piece, rival.guid);
  }
  answer.code = corner ? 1 : 0;
  answer.Set("mode", times);
  answer.Set("win_flag", won ? 1 : 0);
  answer.Set("match_logs", times > 1 ? std::to_string(corner) : Join(",", piece, corner ? 1 : 0));
}

// Raids that the player fights himself.
RULE(PVP_AF_StartMatch_Handler) {
  Rival(account, ask.Text("match_guid"));
  ask.Number("mode", 1, 10);
  answer.Set("can_start", 1);
}
RULE(PVP_AF_SaveMatchResult_Handler) {
  const int piece = Corner(ask.Number("artifact_piece_id")).guid;
  const auto rival = Rival(account, ask.Text("opponent_guid"));
  const bool ten = ask.Number("mode", 1, 10) > 1;
  account.Pay("blood_books", 1);
  Did(account, deeds::kRaid);
  // Plunder runs only after a win, so a lost raid brings neither Coppers nor a corner, though it
  // has cost the book.
  const bool corner = ask.Number("match_result", -1, 1) == 1 && Plunder(account, piece, rival.guid);
  answer.Set("match_logs", ten ? std::to_string(corner) : Join(",", piece, corner ? 1 : 0));
}

RULE(PVP_AF_UseBlockFight_Handler) {
  const bool large = ask.Number("block_type", 0, 1) == 1;
  account.Pay(large ? "block_fight_points_b" : "block_fight_points_s", 1);
  const long more = PadlockSeconds();
  auto& begins = account.Timer(kPadlock).timer_value;
  // If a padlock lasts 2 hours and the old one has 1 hour left, a small one now ends in 3 hours. A
  // large one begins 6 hours later still and ends in 9, worth four small ones.
  const long from = std::max(account.Now(), Account::Time(begins) + more);  // after the padlock that still holds
  begins = Account::TimeText(from + (large ? 3 * more : 0));
  LockDoor(account, true);
  answer.code = 1;
}

}  // namespace peer
