// The player's account: the rows that the login's answers tell of it. A verb changes them and writes, in the same go,
// the lines of the account log that tell the client. What the account lacks is refused.
#pragma once

#include <functional>
#include <random>

#include "engine/formats/Json.h"
#include "peer/Rows.h"

struct t_item_data;
struct t_vip_unlock_data;

namespace peer {

// A currency or counter, by its number or by its name: "game_money".
struct Resource {
  Resource(int id) : id(id) {}
  Resource(const char* name);
  int id;
};

class Account {
 public:
  // Begins as a sample of content/tables/accounts, or as the file has it. Without a file it is gone at the end.
  explicit Account(const std::string& sample, const std::string& file = "");

  // A part of the account, such as Get<Warehouse>(). Any record will do: a topic keeps its own.
  template <class T> T& Get();
  // What an operation of the login answers, if anything has changed it; else the sample is right.
  const std::string* Find(const std::string& operation) const;

  // After each operation: what has changed is written down, or all is as before.
  void Keep();
  void Undo();
  std::vector<std::string> TakeLog() { return std::exchange(log_, {}); }
  Rows<t_account_warehouse_char> TakeNewHeroes() { return std::exchange(new_heroes_, {}); }

  template <class... Fields> void Log(const char* token, const Fields&... fields) {
    log_.push_back(Join(",", token, fields...));
  }

  const std::string& guid() { return Get<AccountData>().account_level->guid; }
  int team_level() { return Get<AccountData>().account_level->team_level; }
  int vip() { return Get<AccountData>().account_level->vip; }
  std::string country = "uk";  // whose texts the player reads
  std::string NewSerial();

  // ---- Time. It begins on the samples' first morning, until FollowWall sets the player's own.
  long Now();  // in seconds
  void Pass(long seconds) { Get<Life>().began -= seconds; }
  void SetClock(const std::string& text) { Pass(Time(text) - Now()); }
  std::string Today() { return TimeText(Now()); }
  long Registered() { return Time(Get<AccountData>().account_info_row->register_time); }
  static int DayOf(long time);  // begins at five in the morning
  int Day() { return DayOf(Now()); }
  int Week() { return Day() / 7; }  // begins on a Thursday
  bool IsNewDay();                  // for the first who asks on a day
  static std::string TimeText(long time);
  static long Time(const std::string& text);
  t_account_warehouse_timer& Timer(const char* name);
  bool IsOver(const char* timer);

  // ---- Chance
  std::mt19937 chance{std::random_device()()};
  int Draw(int from, int end) { return std::uniform_int_distribution(from, end - 1)(chance); }
  bool Luck(int percent) { return Draw(0, 100) < percent; }

  // ---- Currencies and counters
  int Amount(Resource resource) { return RowOf(resource).resource_value; }
  void SetAmount(Resource resource, int amount) { RowOf(resource).resource_value = amount; }  // between logins only
  void Pay(Resource resource, int amount);
  void Gain(Resource resource, int amount);
  bool IsFull(Resource resource);  // more of it would be lost: nobody should pay for that
  void GainTeamExp(int exp);       // with the levels that it brings
  void AnnounceFeatures();         // those that have opened since the last time
  void GainMasterExp(int exp);
  void OpenMonthlyCard(int days);  // or keeps it open for longer
  bool HasMonthlyCard();
  // What refills with time: as much as has come since the last look.
  t_account_warehouse_timer& Refill(Resource resource);
  int LimitOf(Resource resource);  // 0 for what does not refill

  // ---- Items, of any kind
  int Count(int item_id);
  int ItemOf(const std::string& sn);  // the item of a stack with this serial
  void Give(int item_id, int amount);
  void Take(int item_id, int amount);
  // As all tables name rewards: 0 is an item, 200 a package, 500 a hero, the others are currencies.
  void Reward(int type, int item_id, int amount, const std::string& cid = "");

  t_account_warehouse_equip& Equip(const std::string& sn, int sub_type);
  t_account_warehouse_equip* Worn(const t_account_warehouse_char& hero, int sub_type, int pos);  // or none
  void Wear(t_account_warehouse_equip& equip, int sub_type, int pos, t_account_warehouse_char& hero);
  void TakeOff(t_account_warehouse_equip& equip, int sub_type);
  void DropEquip(const std::string& sn, int sub_type);
  void SetEquipLevel(t_account_warehouse_equip& equip, int sub_type, int level);
  void Forge(t_account_warehouse_equip& equip, int sub_type, int steps);
  void Enchant(t_account_warehouse_equip& equip, int sub_type, int item_id);
  void GainEquipStarExp(t_account_warehouse_equip& equip, int sub_type, int exp);  // with the stars that it brings
  void GainArtifactExp(t_account_warehouse_equip& artifact, int exp);              // with the levels
  void ResetEquip(t_account_warehouse_equip& equip, int sub_type);
  static void Weigh(t_account_warehouse_equip& equip);  // its fight points; all of these do it

  // ---- Heroes. Whoever comes a second time leaves corners of his ticket.
  t_account_warehouse_char& Hero(const std::string& sn);
  void GiveHero(const std::string& cid);
  int HeroLevelLimit();
  void GainHeroExp(t_account_warehouse_char& hero, int exp);
  void FillStarSlot(t_account_warehouse_char& hero, int slot);
  void RaiseStar(t_account_warehouse_char& hero);
  void RaiseSkill(t_account_warehouse_char& hero, int slot);  // 1 to 3, passives 4 and 5
  void Strengthen(t_account_warehouse_char& hero);
  void UseMagicPieces(t_account_warehouse_char& hero, int amount);
  static int SpentCorners(const t_account_warehouse_char& hero);  // on his steps after the first, which he keeps
  void ResetHero(t_account_warehouse_char& hero);
  void Unmask(t_account_warehouse_char& hero, const std::string& cid);  // he turns out to be somebody else
  void TradeTraining(t_account_warehouse_char& one, t_account_warehouse_char& other);
  void DropHero(const std::string& sn);
  void Measure(t_account_warehouse_char& hero);  // his fight points; all of these do it, and what he wears does
  // The same for whoever is not the account's. The points of what he wears count a sixth.
  static void Weigh(t_account_warehouse_char& hero, int gear);

  // The n-th use of a privilege on a day, or none for who is no regular of its level.
  const t_vip_unlock_data* Privilege(int kind, int use = 1);

  // ---- Records
  static constexpr int kLastFirstLesson = 23;  // features are taught after these
  bool HasLearned(int tutorial_id);
  void AddLesson(int tutorial_id);
  t_market_record_data& Purchase(int shop_id, int shop_item_id);
  void CountPurchase(int shop_id, int shop_item_id, int amount);
  t_account_stage_log* StageLog(int chapter_id, int stage_id, int rank_id);  // none for a closed stage
  t_account_stage_log& OpenStage(int chapter_id, int stage_id, int rank_id);
  t_account_team& Team(int team_id);  // empty before it was ever saved

 private:
  template <class T> static constexpr const char* NameOf() {
    if constexpr (requires { T::kAnswers; }) return T::kAnswers;
    return T::kName;
  }
  std::string ReadPart(const std::string& name) const;
  t_account_warehouse_resources& RowOf(Resource resource);
  void CatchUp(Resource resource);
  void CountGold(int earned);
  void KeepUpWithTables();
  template <class F> auto WithStacks(const t_item_data& item, F f);
  Rows<t_account_warehouse_equip>& Equips(int sub_type);
  void GiveEquip(const t_item_data& item);
  void Measure(t_account_warehouse_equip& equip, int sub_type);

  struct Part {
    const engine::Kind* kind;
    std::shared_ptr<void> record;
    std::string text;  // as it was read or last kept
  };
  const std::string sample_;
  const std::string file_;
  std::map<std::string, Part> parts_;         // that have been looked at since the last Undo
  std::map<std::string, std::string> texts_;  // of what is no longer as in the sample
  std::vector<std::string> log_;
  Rows<t_account_warehouse_char> new_heroes_;
};

template <class T> T& Account::Get() {
  Part& part = parts_[NameOf<T>()];
  if (!part.record) {
    const auto record = std::make_shared<T>();
    // The file may be older than this program.
    if (const auto text = ReadPart(NameOf<T>()); !text.empty()) ReadJson(text, *record, Json::Unknown::kIgnored);
    part = {&KindOf<T>(), record, WriteJson(*record)};
  }
  return *static_cast<T*>(part.record.get());
}
// What everybody asks for is built once, and not in each file.
extern template AccountData& Account::Get();
extern template Warehouse& Account::Get();
extern template Purchases& Account::Get();
extern template Life& Account::Get();

}  // namespace peer
