// Errands: each group offers two of its missions a day, and another one for a fee.
#include "peer/rules/errands.h"

#include "game/data/records/journeys.h"
#include "game/data/records/social.h"
#include "peer/Rule.h"
#include "peer/Table.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

using Mission = t_xiatravel_mission_data;
const Table<Mission> kMissions("GetXiaTravelMissionDataHandler", "xiatravel_mission_data");
// Exchanges are counted for each group apart. XiaTravelChangeMissionHandler clamps the count to
// the rows here.
const Table<t_xiatravel_change_mission_cost> kChanges("GetStaticTable_Character", "xiatravel_change_mission_cost_rows");
const Table<t_package_reward_data> kPackages("GetMarketShopDataHandler", "package_reward_data_rows");

// kOffered has to stay 0, since Offer() resets a slot without naming its _state.
enum State { kOffered, kAway, kClosed };

struct Errands : LoginAnswer {
  RECORD(Errands, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountXiaTravelMissionHandler";
  FIELD(Rows<t_account_xiatravel_mission>, account_xiatravel_mission);
};
using Slot = t_account_xiatravel_mission;

// The whole slot is overwritten, so state, times and reward ratio of the former mission go too.
// "0" stands for a place without a hero.
void Offer(Account& account, Slot& slot, const Mission& mission) {
  slot = {.guid = account.guid(), .mission_order = mission._order, .mission_group = mission.mission_group};
  slot.sn1 = slot.sn2 = slot.sn3 = slot.sn4 = slot.sn5 = "0";
}

// The slots are made when first asked for, two to a group in the order of the table. An empty
// list, or one as long as the table, is made anew. This counts on some group having more than two
// missions: otherwise the finished list would be as long as the table, and be rebuilt with its
// states lost at the next call.
Rows<Slot>& SlotsOf(Account& account) {
  auto& slots = account.Get<Errands>().account_xiatravel_mission;
  if (slots && !slots.empty() && slots.size() < kMissions.rows().size()) return slots;
  slots = std::vector<Row<Slot>>();
  for (const auto& mission : kMissions.rows()) {
    const auto offered =
        std::ranges::count_if(slots, [&](const auto& slot) { return slot->mission_group == mission.mission_group; });
    if (offered >= 2) continue;
    slots.push_back(MakeRow<Slot>());
    Offer(account, *slots->back(), mission);
  }
  return slots;
}

// Finds a slot by its mission and insists on its state, so a rule that asks for kAway can't run on
// a mission that is merely offered or already closed.
Slot& SlotOf(Account& account, int order, State state) {
  for (const auto& slot : SlotsOf(account)) {
    if (slot->mission_order != order) continue;
    Need(slot->_state == state, "ERR_ALREADY_DONE");
    return *slot;
  }
  throw Refusal("ERR_NOT_FOUND");
}

// Another mission of the same group takes its place.
void Exchange(Account& account, Slot& slot) {
  const auto& slots = SlotsOf(account);
  for (const auto* mission : kMissions.All(&Mission::mission_group, slot.mission_group)) {
    const bool offered =
        std::ranges::any_of(slots, [&](const auto& other) { return other->mission_order == mission->_order; });
    if (!offered) return Offer(account, slot, *mission);
  }
  // With no other mission left in the group, the same one starts afresh. The slot's own mission
  // counts as offered in the loop above, so this is the one way to get it again.
  Offer(account, slot, kMissions.Get(&Mission::_order, slot.mission_order));
}

// The order must match the names "sn1" to "sn5" in XiaTravelStartMissionHandler, which walks both
// lists with one index.
std::array<std::string Slot::*, 5> kHeroes{&Slot::sn1, &Slot::sn2, &Slot::sn3, &Slot::sn4, &Slot::sn5};

}  // namespace

// A closed slot still holds its heroes' numbers until it is exchanged, hence the look at the
// state.
int ErrandOf(Account& account, const std::string& hero_sn) {
  for (const auto& slot : SlotsOf(account)) {
    const bool goes = std::ranges::any_of(kHeroes, [&](auto hero) { return (*slot).*hero == hero_sn; });
    if (slot->_state == kAway && goes) return slot->mission_order;
  }
  return 0;
}

RULE(GetXiaTravelMissionDataHandler) {
  std::vector<Mission> missions;
  for (const auto& slot : SlotsOf(account)) missions.push_back(kMissions.Get(&Mission::_order, slot->mission_order));
  answer.Set("xiatravel_mission_data", missions);
}
RULE(GetAccountXiaTravelMissionHandler) { answer.Set("account_xiatravel_mission", SlotsOf(account)); }

RULE(XiaTravelStartMissionHandler) {
  auto& slot = SlotOf(account, ask.Number("mission_order"), kOffered);
  const auto& mission = kMissions.Get(&Mission::_order, slot.mission_order);
  std::set<std::string> heroes;
  for (std::size_t i = 0; i < kHeroes.size(); ++i) {
    const auto sn = ask.Text(std::array{"sn1", "sn2", "sn3", "sn4", "sn5"}[i]);
    // Cleared first, so that a place left empty now doesn't keep a number from before.
    slot.*kHeroes[i] = "0";
    if (sn.empty() || sn == "0") continue;
    if (!IsLentByAFriend(account, sn)) account.Hero(sn);
    // ErrandOf() finds heroes on other errands; the set finds one who is named twice in this
    // request. This slot isn't kAway yet and doesn't get in the way.
    Need(ErrandOf(account, sn) == 0 && heroes.insert(sn).second, "ERR_ALREADY_DONE");
    slot.*kHeroes[i] = sn;
  }
  Need(std::ssize(heroes) >= mission.member_limit, "ERR_NOT_ENOUGH");
  // A basic 40, 4 element points at 5 and a speciality of 10 make 70. The cap keeps it a
  // percentage.
  slot.reward_ratio = std::min(
      mission.basic_ratio + mission.element_ratio * ask.Number("element_point") + ask.Number("speciality_ratio"), 100);
  slot._state = kAway;
  slot.start_time = account.Today();
  // _time is in hours.
  slot.end_time = Account::TimeText(account.Now() + mission._time * 3600L);
  answer.Set("account_xiatravel_mission", SlotsOf(account));
}

RULE(XiaTravelChangeMissionHandler) {
  auto& slot = SlotOf(account, ask.Number("mission_order"), kOffered);
  auto& changes = account.Get<AccountData>().account_xiatravel_change_mission_rows;
  auto change = std::ranges::find(changes, slot.mission_group, [](const auto& row) { return row->_group; });
  if (change == changes.end()) {
    changes.push_back(MakeRow(t_account_xiatravel_change_mission{account.guid(), slot.mission_group, 0}));
    // push_back() may move the rows, so the old iterator can't be used any more.
    change = changes.end() - 1;
  }
  const int prices = static_cast<int>(kChanges.rows().size());
  // With five rows, counts 0 and 1 pay the first, 4 pays the fourth, and 9 still pays the fifth.
  const auto& price = kChanges.Get(&t_xiatravel_change_mission_cost::_count, std::clamp((*change)->_count, 1, prices));
  account.Pay(price._type, price._cost);
  // The count goes up after the price has been chosen by its old value, and the log gets the new
  // one.
  account.Log("xiatravel-change-mission", "", slot.mission_group, ++(*change)->_count);
  Exchange(account, slot);
  answer.Set("account_xiatravel_mission", SlotsOf(account));
}

// A full bar brings everything home; else it's a matter of luck.
RULE(ConfirmXiaTravelMissionRewardHandler) {
  auto& slot = SlotOf(account, ask.Number("mission_order"), kAway);
  const long left = Account::Time(slot.end_time) - account.Now();
  constexpr long kStep = 300;  // seconds for a piece of gold
  if (ask.Number("finish_now", 0, 1) == 0) {
    Need(left <= 0, "ERR_NOT_OPEN");
  } else if (left > 0) {
    // Rounded up, so a started step costs a whole piece: 301 seconds cost 2.
    account.Pay("game_gold", static_cast<int>((left + kStep - 1) / kStep));
  }
  const auto& mission = kMissions.Get(&Mission::_order, slot.mission_order);
  const auto gifts = kPackages.All(&t_package_reward_data::_id, mission.package_id);
  // Without luck just the first gift is given, and none if the package is empty.
  const std::size_t kinds = account.Luck(slot.reward_ratio) ? gifts.size() : std::min<std::size_t>(gifts.size(), 1);
  for (std::size_t i = 0; i < kinds; ++i) {
    account.Reward(gifts[i]->_type, gifts[i]->_item_id, gifts[i]->_amount, gifts[i]->_cid);
  }
  // SlotOf() asks for kAway, so closing the slot keeps the reward from being fetched twice.
  slot._state = kClosed;
  account.Log("confirm-xiatravel-reward", "", slot.mission_order);
}

DAILY(Errands) {
  account.Get<AccountData>().account_xiatravel_change_mission_rows = {};  // the first exchanges of a day are cheap
  for (const auto& slot : SlotsOf(account)) {
    // Missions that are still offered stay as they are.
    if (slot->_state == kClosed) Exchange(account, *slot);
    slot->expired = slot->_state == kAway;  // those of yesterday leave room for today's
  }
}

}  // namespace peer
