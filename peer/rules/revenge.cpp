// Who has attacked the account while its player was away: somebody every day, in one way or another. He may get even.
#include "engine/formats/Text.h"
#include "game/data/records/missions.h"
#include "game/data/records/social.h"
#include "peer/Players.h"
#include "peer/Tables.h"

namespace peer {

namespace {

const Table<t_team_level_unlock_data> kFeatures("GetStaticTable_Basic", "team_level_unlock_data");

using Letter = t_account_revenge_mail_info;
const Table<Letter> kLetters("GetAccountRevengeMailListHandler", "m_list");  // one of each kind, without a name

// In the arena, on the road, for a piece of an artifact: what has to be open for it, and what a revenge costs.
struct Kind {
  int feature;
  const char* cost;
};
constexpr std::array kKinds{Kind{110, "pvp_ap"}, Kind{148, nullptr}, Kind{130, "blood_books"}};
constexpr int kForPiece = 2;

struct Attacks {
  RECORD(Attacks)
  FIELD(Rows<Letter>, letters);
};

Rows<Letter> Newer(Account& account, const std::vector<std::string>& last) {
  Rows<Letter> newer = std::vector<Row<Letter>>();
  for (const auto& letter : account.Get<Attacks>().letters) {
    if (engine::ToLong(letter->sn) > engine::ToLong(last.at(letter->mail_tag))) newer.push_back(letter);
  }
  return newer;
}

}  // namespace

DAILY(Attacks) {
  const int day = account.Day(), kind = day % static_cast<int>(kKinds.size());
  const auto& feature = kFeatures.Get(&t_team_level_unlock_data::unlock_teaching_id, kKinds[kind].feature);
  if (account.team_level() < feature.team_level) return;
  const auto rival = Rival(account, day % kRivals);
  Letter letter = kLetters.Get(&Letter::mail_tag, kind);
  letter.sn = account.NewSerial();
  letter.sender_guid = rival.guid;
  letter.sender_username = rival.username;
  letter.mail_time = account.Today();
  letter.mail_content = rival.username + " " + letter.mail_content;
  if (kind == kForPiece) {
    const auto pieces = kItems.All(&t_item_data::sub_type, static_cast<int>(ITEM_TYPE::ARTIFACT_PIECE));
    letter.int_tag = pieces.at(day % pieces.size())->guid;
  }
  account.Get<Attacks>().letters.push_back(MakeRow(letter));
}

RULE(GetAccountRevengeMailListHandler) { answer.Set("m_list", Newer(account, ask.Texts("last_sns"))); }
RULE(CheckAccountLatestRevengeMail) { answer.code = !Newer(account, ask.Texts("last_sns")).empty(); }

RULE(MailRevengedHandler) {
  const int kind = ask.Number("mail_type", 0, kForPiece);
  const auto& sn = ask.Text("mail_sn");
  const auto& letters = account.Get<Attacks>().letters;
  const auto letter =
      std::ranges::find_if(letters, [&](const auto& one) { return one->mail_tag == kind && one->sn == sn; });
  Need(letter != letters.end() && kKinds[kind].cost, "ERR_NOT_FOUND");
  Need((*letter)->revenge_flag == 0, "ERR_ALREADY_DONE");
  Need(account.Amount(kKinds[kind].cost) > 0, "ERR_NOT_ENOUGH");
  (*letter)->revenge_flag = 1;
}

}  // namespace peer
