#include "peer/Players.h"

#include "engine/formats/Text.h"
#include "peer/Table.h"
#include "peer/rules/forces.h"

namespace peer {

namespace {

const Table<t_username> kNames("RandomUsernameHandler.uk", "username_array");

constexpr int kFirstGuid = 200000;
constexpr int kMost = 1000;
constexpr int kFirstRival = 900;

}  // namespace

int NumberOf(const std::string& guid) {
  const int number = engine::ToInt(guid) - kFirstGuid;
  return number >= 0 && number < kMost ? number : -1;
}

Player MakePlayer(int number, int level) {
  static Account full("full");
  const auto& samples = full.Get<Warehouse>().account_warehouse_char_rows;
  const auto& names = kNames.rows();
  Player player;
  player.guid = std::to_string(kFirstGuid + number);
  player.username = names[number % names.size()].lastname + " " + names[(number / names.size() + number * 7) % names.size()].username;
  for (int i = 0; i < 5; ++i) {
    const auto hero = MakeRow(*samples[(number * 5 + i) % samples.size()]);
    hero->sn = player.guid + "0" + std::to_string(i + 1);
    hero->guid = player.guid;
    hero->level = level;
    hero->strengthen = std::min(7, level / 13);
    hero->star = std::min(7, level / 14);
    hero->spell_lv_1 = hero->spell_lv_2 = hero->spell_lv_3 = hero->passive_lv_1 = hero->passive_lv_2 = level;
    hero->spell_lvs = std::vector{level, level, level, level, level, 1, 1};
    Account::Weigh(*hero);
    player.heroes.push_back(hero);
  }
  auto& team = player.team = t_account_team(player.guid, TEAM_TYPE::STAGE_TEAM);
  player.level = level;
  player.force = number % 3 + 1;
  team.main_sn_1 = player.heroes[0]->sn;
  team.main_sn_2 = player.heroes[1]->sn;
  team.main_sn_3 = player.heroes[2]->sn;
  team.sub_sn_1 = player.heroes[3]->sn;
  team.sub_sn_2 = player.heroes[4]->sn;
  for (int i = 0; i < 5; ++i) {
    team.fight_points += i < 3 ? player.heroes[i]->fight_points : player.heroes[i]->skill_fight_points;
  }
  return player;
}

t_account_friends_info AsFriend(const Player& player, const std::string& last_login_time) {
  const auto& hero = *player.heroes[0];
  return {.friend_guid = player.guid,
          .main_sn_1 = hero.sn,
          .cid = hero.cid,
          .rank = std::to_string(hero.rank),
          .star = std::to_string(hero.star),
          .level = std::to_string(hero.level),
          .strengthen = std::to_string(hero.strengthen),
          .last_login_time = last_login_time,
          .username = player.username,
          .fight_points = std::to_string(player.team.fight_points)};
}

Player Rival(Account& account, int number) {
  constexpr int kHighest = 99;
  const int level = account.team_level(), difference = (number % 3 - 1) * std::max(1, level / 10);
  return MakePlayer(kFirstRival + number, std::clamp(level + difference, 1, kHighest));
}

Player Rival(Account& account, const std::string& guid) {
  const int number = NumberOf(guid) - kFirstRival;
  Need(number >= 0 && number < kRivals, "ERR_NOT_FOUND");
  return Rival(account, number);
}

Player Self(Account& account, int team_id) {
  const auto& force = account.Get<Force>().force_data;
  Player self{.guid = account.guid(),
              .username = account.Get<Life>().username,
              .team = account.Team(team_id),
              .level = account.team_level(),
              .force = force ? force->force_id : 0};
  self.team.BuildTeamSns();
  for (const auto& sn : self.team.team_sns) {
    if (sn != "0") self.heroes.push_back(MakeRow(account.Hero(sn)));
  }
  return self;
}

void Bring(Answer& answer, const Player& player) {
  answer.Set("main_sn_1", player.team.main_sn_1);
  answer.Set("main_sn_2", player.team.main_sn_2);
  answer.Set("main_sn_3", player.team.main_sn_3);
  answer.Set("sub_sn_1", player.team.sub_sn_1);
  answer.Set("sub_sn_2", player.team.sub_sn_2);
  answer.Set("m_chars", player.heroes);
}
void BringToFight(Answer& answer, const Player& player) {
  answer.Set("m_master_data", t_account_master_level{.guid = player.guid});
  Bring(answer, player);
}

}  // namespace peer
