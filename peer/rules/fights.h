// What fights of all modes share.
#pragma once

#include "peer/Rule.h"

namespace peer {

const t_stage_data& AskStage(const Ask& ask);  // by its chapter_id, stage_id and rank_id

// The answer of a start brings whoever fights along.
void SendSupporter(Account& account, const Ask& ask, Answer& answer);
void ThankSupporter(Account& account);

// Gives the key that ends this fight. Modes other than the campaign put their name before the stage: each pays differently.
std::string BeginFight(Account& account, const std::string& stage, const std::vector<int>& drops = {});
// What the enemies carried. Refused for any other stage or key.
std::vector<int> EndFight(Account& account, const std::string& stage, const std::string& key);
// Who wins meets somebody now and then; the answer brings them.
void MeetSomebody(Account& account, Answer& answer);
void PostponeEncounters(Account& account, long seconds);

// The most that the player has done to the boss of the day.
struct BossDamage {
  RECORD(BossDamage)
  FIELD(int, today);
};
int BossOfToday(Account& account);  // a stage of his chapter
void CountFight(Account& account, const t_stage_data& stage, bool won);
void TeachTeam(Account& account, int team_id, int exp);
// Money, experience and drops.
void PayFight(Account& account, const t_stage_data& stage, int team_id, const std::vector<int>& drops);

}  // namespace peer
