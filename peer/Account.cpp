#include "peer/Account.h"

#include <time.h>

#include <chrono>
#include <cstdio>
#include <set>

#include "engine/formats/File.h"
#include "engine/formats/Safekeeping.h"
#include "engine/formats/Text.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"

namespace peer {

template AccountData& Account::Get();
template Warehouse& Account::Get();
template Purchases& Account::Get();
template Life& Account::Get();

using namespace std::chrono;

namespace {

const Table<t_market_cost_type> kCurrencies("GetStaticTable_Basic", "market_cost_type");
const Table<t_team_level_data> kTeamLevels("GetStaticTable_Basic", "team_level_data");
const Table<t_friend_count_limit_data> kFriendLimits("GetStaticTable_Basic", "friend_count_limit_data");
const Table<t_vip_def> kRegulars("GetStaticTable_Basic", "vip_def_rows");
const Table<t_team_level_unlock_data> kFeatures("GetStaticTable_Basic", "team_level_unlock_data");

// All sample accounts were made on this morning.
constexpr sys_seconds kStart = sys_days(2024y / January / 1) + 8h;

// The wall's time. It is read once: whoever moves the wall's hands while the game is open moves nothing here.
long Clock() {
  const auto running = [] {
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    return time.tv_sec;
  };
  static const long kBefore = duration_cast<seconds>(system_clock::now().time_since_epoch()).count() - running();
  return kBefore + running();
}

// What refills with time, up to its limit.
struct Refilling {
  const char* name;
  const char* timer;
  const char* limit;  // none is 1
};
const Refilling kRefilling[]{
    {"game_ap", "game_ap", "game_ap_max"},
    {"spell_points", "spell_points_time", "spell_points_max"},
    {"blood_books", "blood_books_time", "blood_books_max"},
    {"free_gold_draw", "free_gold_draw", nullptr},
};
const Refilling* FindRefilling(Resource resource) {
  const auto found =
      std::ranges::find_if(kRefilling, [&](const auto& row) { return Resource(row.name).id == resource.id; });
  return found == std::end(kRefilling) ? nullptr : found;
}

// A damaged file keeps nobody from playing: it is set aside, and the account begins anew.
std::map<std::string, std::string> ReadKept(const std::string& file) try {
  const auto kept = ReadText(file);
  if (!kept) throw Json::Error("it cannot be opened");
  return ReadJson<std::map<std::string, std::string>>(*kept);
} catch (const Json::Error& error) {
  if (!SetAside(file)) throw;
  std::fprintf(stderr, "The account in %s is damaged and was set aside: %s\n", file.c_str(), error.what());
  return {};
}

}  // namespace

Resource::Resource(const char* name) : id(kCurrencies.Get(&t_market_cost_type::cost_fieldname, name).cost_type) {}

Account::Account(const std::string& sample, const std::string& file) : sample_(sample), file_(file) {
  if (!FileExists(TablesFolder() + "/accounts/" + sample + "/GetAccountDataHandler.json")) {
    throw std::runtime_error("there is no sample account " + sample);
  }
  if (FileExists(file)) texts_ = ReadKept(file);
  auto& life = Get<Life>();
  if (life.began != 0) {
    Pass(std::max(0L, life.seen - Now()));  // this machine's clock may have been set back
    KeepUpWithTables();
  } else {
    life.began = Clock();
    life.day = Day();
  }
  Keep();
}

const std::string* Account::Find(const std::string& operation) const {
  const auto text = texts_.find(operation);
  return text == texts_.end() ? nullptr : &text->second;
}

std::string Account::ReadPart(const std::string& name) const {
  if (const auto* const text = Find(name)) return *text;
  const auto sample = ReadText(TablesFolder() + "/accounts/" + sample_ + "/" + name + ".json");
  return sample ? *sample : ReadText(TablesFolder() + "/answers/" + name + ".json").value_or("");
}

void Account::Keep() {
  auto texts = texts_;
  for (auto& [name, part] : parts_) {
    auto text = Json::Write(*part.kind, part.record.get());
    if (text != part.text) texts[name] = std::move(text);
  }
  if (texts == texts_) return;
  if (!file_.empty() && !WriteFile(file_, WriteJson(texts), Readers::kOwner)) {
    throw std::runtime_error("the account cannot be written to " + file_);  // and nothing has happened
  }
  texts_ = std::move(texts);
  for (auto& [name, part] : parts_) part.text = texts_.contains(name) ? texts_[name] : part.text;
}
void Account::Undo() {
  parts_.clear();
  log_.clear();
  new_heroes_ = {};
}

std::string Account::NewSerial() { return guid() + std::to_string(50000 + ++Get<Life>().serials); }

// ---- Time

long Account::Now() { return kStart.time_since_epoch().count() + Clock() - Get<Life>().began; }
int Account::DayOf(long time) { return static_cast<int>((time - 5 * 3600) / 86400); }
bool Account::IsNewDay() { return std::exchange(Get<Life>().day, Day()) != Day(); }

std::string Account::TimeText(long time) {
  const sys_seconds at{seconds(time)};
  const auto day = floor<days>(at);
  const year_month_day date(day);
  const hh_mm_ss clock(at - day);
  char text[40];
  std::snprintf(text, sizeof text, "%04d-%02u-%02u %02d:%02d:%02d", static_cast<int>(date.year()),
                static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()),
                static_cast<int>(clock.hours().count()), static_cast<int>(clock.minutes().count()),
                static_cast<int>(clock.seconds().count()));
  return text;
}
long Account::Time(const std::string& text) {
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
  if (std::sscanf(text.c_str(), "%d-%d-%d %d:%d:%d", &year, &month, &day, &hour, &minute, &second) < 3) return 0;
  const sys_days date = std::chrono::year(year) / month / day;
  return sys_seconds(date).time_since_epoch().count() + hour * 3600 + minute * 60 + second;
}

t_account_warehouse_timer& Account::Timer(const char* name) {
  const int id = kTimers.Get(&t_timer_def::timer_name, name).timer_id;
  auto& timers = Get<AccountData>().account_warehouse_timer;
  for (const auto& timer : timers) {
    if (timer->timer_id == id) return *timer;
  }
  timers.push_back(MakeRow(t_account_warehouse_timer{guid(), id, Today()}));
  return *timers->back();
}

bool Account::IsOver(const char* timer) {
  return Now() >= Time(Timer(timer).timer_value) + kTimers.Get(&t_timer_def::timer_name, timer).timer_recover_time;
}

// ---- Currencies and counters

t_account_warehouse_resources& Account::RowOf(Resource resource) {
  auto& rows = Get<AccountData>().account_warehouse_resources;
  for (const auto& row : rows) {
    if (row->resource_id == resource.id) return *row;
  }
  rows.push_back(MakeRow(t_account_warehouse_resources{guid(), resource.id, 0}));
  return *rows->back();
}

void Account::Pay(Resource resource, int amount) {
  if (amount == 0) return;
  const bool refills = FindRefilling(resource);
  if (refills) Refill(resource);
  auto& row = RowOf(resource);
  Need(amount > 0 && row.resource_value >= amount, "ERR_NOT_ENOUGH");
  row.resource_value -= amount;
  if (refills) {
    Log("ar=", resource.id, row.resource_value);
  } else {
    Log("ar-", resource.id, amount);
  }
  if (resource.id == MARKET_COST_TYPE::GOLD) Did(*this, deeds::kSpendGold, amount);
}

// With what has refilled since the client was told.
void Account::CatchUp(Resource resource) {
  if (!FindRefilling(resource)) return;
  const int before = Amount(resource);
  Refill(resource);
  if (Amount(resource) != before) Log("ar=", resource.id, Amount(resource));
}

void Account::Gain(Resource resource, int amount) {
  if (amount == 0) return;
  CatchUp(resource);
  auto& row = RowOf(resource);
  const auto& currency = kCurrencies.Get(&t_market_cost_type::cost_type, resource.id);
  const long sum = std::min<long>(currency.cost_max_value, long{row.resource_value} + amount);
  row.resource_value = static_cast<int>(sum);
  Log("ar+", resource.id, amount);
  if (resource.id == MARKET_COST_TYPE::GOLD) CountGold(amount);
}

// Who has earned enough of it is a regular of the next level.
void Account::CountGold(int earned) {
  Did(*this, deeds::kEarnGold, earned);
  int& vip = Get<AccountData>().account_level->vip;
  while (const auto* const next = kRegulars.Find(&t_vip_def::vip_level, vip + 1)) {
    if (Counted(*this, deeds::kEarnGold.counter) < next->vip_exp) return;
    Log("+vip_level", guid(), ++vip);
    const auto brings = [&](int kind) {
      return kPrivileges.Find(&t_vip_unlock_data::vip_type, kind, &t_vip_unlock_data::vip_level, vip);
    };
    if (brings(VIP_TYPE::SPELL_POINTS_MAX)) Gain("spell_points_max", 10);
    if (brings(VIP_TYPE::BLOOD_BOOK_MAX_UP)) Gain("blood_books_max", 4);
  }
}

bool Account::IsFull(Resource resource) {
  const int most = kCurrencies.Get(&t_market_cost_type::cost_type, resource.id).cost_max_value;
  if (most == 0) return false;  // no currency: things, parcels, guests
  CatchUp(resource);
  return Amount(resource) >= most;
}

t_account_warehouse_timer& Account::Refill(Resource resource) {
  const Refilling* const refilling = FindRefilling(resource);
  if (!refilling) throw std::logic_error("nothing refills " + std::to_string(resource.id));
  auto& row = RowOf(resource);
  auto& timer = Timer(refilling->timer);
  const long step = kTimers.Get(&t_timer_def::timer_name, refilling->timer).timer_recover_time;
  const long since = Time(timer.timer_value), steps = std::max(0L, (Now() - since) / step);
  int limit = LimitOf(resource);
  // Crowbars grow back further for regulars, as the screen of raids says. One purchase brings no more for that.
  if (resource.id == Resource("blood_books").id) {
    for (int rise = 1; Privilege(VIP_TYPE::BLOOD_BOOK_MAX_UP, rise); ++rise) limit += 10;
  }
  const bool full = row.resource_value >= limit;
  if (!full) row.resource_value = static_cast<int>(std::min<long>(limit, row.resource_value + steps));
  // The game counts on while there is no room. Only a free draw is made anew from its last one on.
  timer.timer_value = full && !refilling->limit ? Today() : TimeText(since + steps * step);
  return timer;
}

int Account::LimitOf(Resource resource) {
  const Refilling* const refilling = FindRefilling(resource);
  return !refilling ? 0 : refilling->limit ? Amount(refilling->limit) : 1;
}

void Account::GainTeamExp(int exp) {
  auto& level = *Get<AccountData>().account_level;
  level.team_exp += exp;
  while (true) {
    const auto* const next = kTeamLevels.Find(&t_team_level_data::team_level, level.team_level + 1);
    if (!next || level.team_exp < next->team_exp) break;
    ++level.team_level;
    Gain("game_ap", kConstants.Get(&t_game_cost_data::_name, "team_level_up_ap_reward")._value);
  }
  Log("team_exp=", guid(), level.team_exp, level.team_level);
  const Resource seats = "friends_cnt_max";
  for (const auto& band : kFriendLimits.rows()) {
    if (level.team_level < band.low_bound || Amount(seats) >= band._amount) continue;
    SetAmount(seats, band._amount);
    Log("ar=", seats.id, band._amount);
  }
  AnnounceFeatures();
}

// By the number before the feature's own: the lesson itself comes next. It waits for what it uses.
void Account::AnnounceFeatures() {
  constexpr int kBlankCorners = 170;                          // has nothing before it
  constexpr int kBackOfTheMap = 1002, kPlacesForGear = 1004;  // these come with its first fight
  static const std::set<int> kGear{102, 106, 114, 134};       // the workbench, and what is worked on
  if (!HasLearned(kLastFirstLesson)) return;
  const auto* const back = StageLog(101, 1, 1);
  for (const auto& feature : kFeatures.rows()) {
    const int id = feature.unlock_teaching_id, announcement = id == kBlankCorners ? id : id - 1;
    const bool gear = kGear.contains(id);
    const bool waits =
        id == kPlacesForGear || (id == kBackOfTheMap && !back) || (gear && !(back && back->win_times > 0));
    if (waits || feature.team_level > team_level() || HasLearned(id) || HasLearned(announcement)) continue;
    AddLesson(announcement);
    Log("team_level_unlock_teaching", announcement);
  }
}

void Account::GainMasterExp(int exp) {
  if (exp == 0) return;
  Get<AccountData>().account_master_level->add_exp += exp;
  Log("+master_exp", guid(), exp);
}

void Account::OpenMonthlyCard(int days) {
  auto& card = Get<AccountData>().account_monthly_card_data;
  const auto end = TimeText(std::max(Now(), Time(card["valid_date"].Text())) + days * 86400);
  card.Set("valid_date", end);
  Log("+add_in_monthly", 0, Today(), end, "");
}
bool Account::HasMonthlyCard() {
  return Now() < Time(Get<AccountData>().account_monthly_card_data["valid_date"].Text());
}

}  // namespace peer
