#include "peer/rules/tutorial.h"

#include "game/data/records/missions.h"
#include "peer/Rule.h"
#include "peer/Table.h"

namespace peer {

static const Table<t_team_level_data> kTeamLevels("GetStaticTable_Basic", "team_level_data");

void Learn(Account& account, int lesson) {
  if (account.HasLearned(lesson)) return;
  account.AddLesson(lesson);
  switch (lesson) {  // content/tables/design/story.md says why
    case 6:
      return account.GiveHero("Char_QVMB0003");
    case 9:
      return account.GiveHero("Char_QVMC0104");
    case 12:
      return account.Give(5001, 20);
    case 14: {
      const auto& team = *account.Get<AccountData>().account_level;
      const auto& next = kTeamLevels.Get(&t_team_level_data::team_level, team.team_level + 1);
      return account.GainTeamExp(next.team_exp - team.team_exp);
    }
    case 22:
      return account.Give(321, 2);
    case Account::kLastFirstLesson:
      account.Give(1111, 1);
      return account.AnnounceFeatures();
    case 104:
      for (int pledge = 3101; pledge <= 3106; ++pledge) account.Give(pledge, 1);
      return;
    case 130:
      for (int part = 982; part <= 985; ++part) account.Give(part, 1);
      return;
  }
}

RULE(UpdateAccountTutorialHandler) {
  answer.heroes = "reward_char_rows";
  Learn(account, ask.Number("tutorial_id", 1));
}

}  // namespace peer
