// Who has attacked the account while its player was away. He may get even.
#include "peer/rules/revenge.h"

#include "engine/formats/Text.h"
#include "game/data/records/social.h"
#include "peer/Tables.h"
#include "peer/rules/arena.h"

namespace peer {

namespace {

using Letter = t_account_revenge_mail_info;
const Table<Letter> kLetters("GetAccountRevengeMailListHandler", "m_list");  // one of each kind, without a name

// In the arena, on the road, for a piece of an artifact.
enum Kind { kInArena, kOnRoad, kForPiece };
constexpr std::array kCosts{"pvp_ap", "", "blood_books"};  // of a revenge; nobody gets even on the road
constexpr int kWearArtifact = 152;                         // the lesson that needs the first corners

struct Attacks {
  RECORD(Attacks)
  FIELD(Rows<Letter>, letters);
  FIELD(bool, locked);
};

void Tell(Account& account, Kind kind, const Player& attacker, int piece = 0) {
  Letter letter = kLetters.Get(&Letter::mail_tag, int{kind});
  letter.sn = account.NewSerial();
  letter.sender_guid = attacker.guid;
  letter.sender_username = attacker.username;
  letter.mail_time = account.Today();
  letter.mail_content = attacker.username + " " + letter.mail_content;
  if (kind == kForPiece) {
    letter.int_tag = piece;
    letter.mail_content += " " + kItems.Get(&t_item_data::guid, piece).c_name;
  }
  account.Get<Attacks>().letters.push_back(MakeRow(letter));
}

// One that the account has, or 0. The login tells.
int StealPiece(Account& account) {
  std::vector<t_account_warehouse_artifact_pieces*> stacks;
  for (const auto& stack : account.Get<Warehouse>().account_warehouse_artifact_pieces_rows) {
    if (stack->numbers > 0) stacks.push_back(stack.get());
  }
  if (stacks.empty()) return 0;
  auto& stack = *stacks[account.Draw(0, static_cast<int>(stacks.size()))];
  --stack.numbers;
  return stack.piece_id;
}

Rows<Letter> Newer(Account& account, const std::vector<std::string>& last) {
  Rows<Letter> newer = std::vector<Row<Letter>>();
  for (const auto& letter : account.Get<Attacks>().letters) {
    if (engine::ToLong(letter->sn) > engine::ToLong(last.at(letter->mail_tag))) newer.push_back(letter);
  }
  return newer;
}

}  // namespace

void TellOfRobbery(Account& account, const Player& robber) { Tell(account, kOnRoad, robber); }
void LockDoor(Account& account, bool locked) { account.Get<Attacks>().locked = locked; }

// On one day somebody takes the account's place in the arena, on the next one somebody comes for a corner.
DAILY(Attacks) {
  const int day = account.Day();
  const bool locked =
      std::exchange(account.Get<Attacks>().locked, false) || !account.IsOver("block_aritfact_fight_time");
  if (day % 3 == 0) {
    if (const auto winner = LosePlace(account)) Tell(account, kInArena, *winner);
  } else if (day % 3 == 2 && !locked && account.HasLearned(kWearArtifact)) {
    if (const int piece = StealPiece(account)) Tell(account, kForPiece, Rival(account, day % kRivals), piece);
  }
}

RULE(GetAccountRevengeMailListHandler) { answer.Set("m_list", Newer(account, ask.Texts("last_sns"))); }
RULE(CheckAccountLatestRevengeMail) { answer.code = !Newer(account, ask.Texts("last_sns")).empty(); }

RULE(MailRevengedHandler) {
  const int kind = ask.Number("mail_type", 0, kForPiece);
  const auto& sn = ask.Text("mail_sn");
  const auto& letters = account.Get<Attacks>().letters;
  const auto letter =
      std::ranges::find_if(letters, [&](const auto& one) { return one->mail_tag == kind && one->sn == sn; });
  Need(letter != letters.end() && kind != kOnRoad, "ERR_NOT_FOUND");
  Need((*letter)->revenge_flag == 0, "ERR_ALREADY_DONE");
  if (kind == kForPiece) account.Refill(kCosts[kind]);
  Need(account.Amount(kCosts[kind]) > 0, "ERR_NOT_ENOUGH");
  (*letter)->revenge_flag = 1;
  if (kind == kInArena) ExpectRevenge(account, (*letter)->sender_guid);
}

}  // namespace peer
