#include "peer/Players.h"

#include "engine/formats/Text.h"
#include "peer/Tables.h"
#include "peer/rules/forces.h"
#include "peer/rules/teams.h"

namespace peer {

namespace {

const Table<t_username> kNames("RandomUsernameHandler.uk", "username_array");
const Table<t_username> kChineseNames("RandomUsernameHandler.tw", "username_array");
bool chinese = false;
std::string taken;  // the player's name

const Table<t_karma_data> kBonds("GetStaticTable_Character", "karma_data_rows");
const Table<t_character_karma_data> kBondsOfHeroes("GetStaticTable_Character", "character_karma_data_rows");

constexpr int kFirstGuid = 200000;
constexpr int kMost = 1000;  // older accounts know people by larger numbers, too
constexpr int kFirstRival = 100;
constexpr int kHighest = 99;  // level
// Those whom the story awaits are with nobody before it has found them.
constexpr int kAwaited = 6;  // their rank
constexpr int kFound = 55;   // the level

// What a hero of his level wears: a weapon, an armour or a charm.
t_account_warehouse_equip GearOf(const t_account_warehouse_char& hero, int sub_type) {
  const int place = sub_type - ITEM_TYPE::WEAPON + 1, rank = std::min(6, 1 + hero.level / 12);
  t_account_warehouse_equip gear{.sn = hero.sn + std::to_string(place), .guid = hero.guid};
  gear.equip_id = 1010 + 100 * place + rank;
  gear.equip_level = hero.level * 9 / 10;
  gear.equip_char_sn = hero.sn;
  gear.pos = place;
  gear.star = std::max(1, hero.star);
  Account::Weigh(gear);
  return gear;
}
Rows<t_account_warehouse_equip> GearOf(const Player& player, int sub_type) {
  Rows<t_account_warehouse_equip> gear;
  for (const auto& hero : player.heroes) gear.push_back(MakeRow(GearOf(*hero, sub_type)));
  return gear;
}

// The others learn overnight: by day the account leaves them behind, but never far.
struct Town {
  RECORD(Town)
  FIELD(int, level);
};
int LowestOfTown(Account& account) { return account.team_level() - std::min(2, account.team_level() / 10); }
int LevelOfTown(Account& account) { return std::max(account.Get<Town>().level, LowestOfTown(account)); }

// What his five are to each other, hero by hero: "2009000001,1010-1,1011-1;". They wear no artifacts.
std::string BondsOf(const Player& player) {
  const auto star_of = [&](int group) {
    for (const auto& hero : player.heroes) {
      if (kHeroes.Get(&t_character_data::cid, hero->cid).group_id == group) return hero->star;
    }
    return -1;  // he is not there
  };
  const auto is_met = [&](const t_karma_data& bond) {
    if (bond.target_type == KARMA_TYPE::CHAR_STAR) return star_of(bond.target_id_1) >= bond.target_limit_value;
    const std::array targets{bond.target_id_1, bond.target_id_2, bond.target_id_3, bond.target_id_4, bond.target_id_5};
    return bond.target_type == KARMA_TYPE::CHAR &&
           std::ranges::all_of(targets, [&](int group) { return group < 1 || star_of(group) >= 0; });
  };
  std::string text;
  for (const auto& hero : player.heroes) {
    text += hero->sn;
    for (const auto* row : kBondsOfHeroes.All(&t_character_karma_data::cid, hero->cid)) {
      const auto& bond = kBonds.Get(&t_karma_data::id, row->karma_id, &t_karma_data::sub_id, row->karma_sub_id);
      if (is_met(bond)) text += "," + Join("-", bond.id, bond.sub_id);
    }
    text += ";";
  }
  return text;
}

}  // namespace

int NumberOf(const std::string& guid) {
  const int number = engine::ToInt(guid) - kFirstGuid;
  return number >= 0 && number < kMost ? number % kPeople : -1;
}

int Strength(const Rows<t_account_warehouse_char>& heroes) {
  int points = 0;
  for (const auto& hero : heroes) points += hero->fight_points;
  return points;
}

void NamePlayersFor(Account& account) {
  chinese = account.country == "tw";
  taken = account.Get<Life>().username;
}

Player MakePlayer(int number, int level) {
  static Account full("full");
  const auto& samples = full.Get<Warehouse>().account_warehouse_char_rows;
  const auto& names = (chinese ? kChineseNames : kNames).rows();
  Player player;
  player.guid = std::to_string(kFirstGuid + number);
  std::size_t first = number / names.size() + number * 7;
  do {
    player.username =
        names[number % names.size()].lastname + (chinese ? "" : " ") + names[first++ % names.size()].username;
  } while (player.username == taken);
  for (int next = number * 5; player.heroes.size() < 5; ++next) {
    const auto& sample = *samples[next % samples.size()];
    if (sample.rank == kAwaited && level < kFound) continue;
    const auto hero = MakeRow(sample);
    hero->sn = player.guid + "0" + std::to_string(player.heroes.size() + 1);
    hero->guid = player.guid;
    hero->level = level;
    hero->strengthen = std::min(7, level / 13);
    hero->star = std::min(7, level / 14);
    const int skill = std::max(1, level * 6 / 10);
    hero->spell_lv_1 = hero->spell_lv_2 = hero->spell_lv_3 = hero->passive_lv_1 = hero->passive_lv_2 = skill;
    hero->spell_lvs = std::vector{skill, skill, skill, skill, skill, 1, 1};
    int gear = 0;
    for (const int sub_type : {ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC}) {
      gear += GearOf(*hero, sub_type).fight_points;
    }
    Account::Weigh(*hero, gear);
    player.heroes.push_back(hero);
  }
  auto& team = player.team = t_account_team(player.guid, TEAM_TYPE::STAGE_TEAM);
  player.level = level;
  player.force = number % 3 + 1;
  player.vip = number * 7 % 9;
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

Player MakePlayerWith(int number, int fight_points) {
  int low = 1, high = kHighest;
  while (low < high) {
    const int level = (low + high) / 2;
    if (MakePlayer(number, level).team.fight_points < fight_points)
      low = level + 1;
    else
      high = level;
  }
  return MakePlayer(number, low);
}

// Levels are spread evenly round the town's: a tenth up and down among rivals, a fifth among the others.
Player Person(Account& account, int number) {
  const int town = LevelOfTown(account), rival = number - kFirstRival;
  const bool is_rival = rival >= 0 && rival < kRivals;
  const int all = is_rival ? kRivals : kPeople, place = is_rival ? rival : number * 7 % kPeople;
  const int most = is_rival ? 1 + town / 10 : town / 5;
  return MakePlayer(number, std::clamp(town + most - (2 * most + 1) * place / all, 1, kHighest));
}
Player Person(Account& account, const std::string& guid) {
  const int number = NumberOf(guid);
  Need(number >= 0, "ERR_NOT_FOUND");
  return Person(account, number);
}

DAILY(Town) {
  int& level = account.Get<Town>().level;
  level = std::clamp(level + 1, LowestOfTown(account), account.team_level());
}

int DaysOfTown(Account& account) { return account.Day() - Account::DayOf(account.Registered()); }

t_account_friends_info AsFriend(Account& account, const Player& player) {
  const auto& hero = *player.heroes[0];
  const int number = std::max(NumberOf(player.guid), 0);  // the account's own is none
  const long pause = 3600 * (1 + number % 6);             // everybody looks in again and again
  const long seen = account.Now() - (account.Now() + 977L * number) % pause;
  return {.friend_guid = player.guid,
          .main_sn_1 = hero.sn,
          .cid = hero.cid,
          .rank = std::to_string(hero.rank),
          .star = std::to_string(hero.star),
          .level = std::to_string(hero.level),
          .strengthen = std::to_string(hero.strengthen),
          .last_login_time = Account::TimeText(seen),
          .username = player.username,
          .fight_points = std::to_string(player.team.fight_points)};
}

Player Rival(Account& account, int number) { return Person(account, kFirstRival + number); }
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
              .force = force ? force->force_id : 0,
              .vip = account.vip()};
  self.team.fight_points = MightOf(account, team_id);  // its row has that of the day on which it was saved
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
  answer.Set("m_karma_data", BondsOf(player));
  answer.Set("m_weapons", GearOf(player, ITEM_TYPE::WEAPON));
  answer.Set("m_armors", GearOf(player, ITEM_TYPE::ARMOR));
  answer.Set("m_accs", GearOf(player, ITEM_TYPE::ACC));
  Bring(answer, player);
}

}  // namespace peer
