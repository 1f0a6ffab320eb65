// Guests and finds are drawn, and what refills with time is asked for.
#include <set>

#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"
#include "peer/rules/tutorial.h"

namespace peer {

namespace {

// Handles the draws of guests and of finds, and the questions about amounts that refill with time.
// Both draw handlers check the box and the count, record the deed, and then take a lesson or a
// payment before anything is handed out. Guests depend on the account's running number of draws,
// which decides who is a five fold, while each find is rolled on its own. The free draws spend
// amounts that the Check handlers at the end report.
const Table<t_draw_card_fake_random_data> kFirstDraws("GetStaticTable_Basic", "draw_card_fake_random_data_rows");

// The handlers check draw_box by the first and last of a range, so the guest boxes, 2 to 4, and
// the find boxes, 5 to 7, must each stay consecutive.
enum Box { kTutorialGuest = 2, kGuest = 3, kFreeGuest = 4, kFind = 5, kFreeFind = 6, kTutorialFind = 7 };
constexpr auto kFirstGuest = "Char_QVMC0101";  // the lessons count on this one
// Whom the first lessons bring, the last of them made of corners: he can't be made if he is there. And a newcomer who
// draws meets somebody new.
const std::set<std::string> kExpected{kFirstGuest, "Char_QVMB0003", "Char_QVMC0104", "Char_QVMB0001"};
constexpr int kLastExpected = 18;  // the lesson
constexpr int kNewcomer = 10;      // up to this level
constexpr int kFiveFold = 5;

template <class Row> const Row& Pick(Account& account, const std::vector<const Row*>& rows) {
  return *rows.at(account.Draw(0, static_cast<int>(rows.size())));
}

// As the client says before each draw: some of the first bring one of five folds, by the list for the team's level, and
// later those whose number ends in 6.
bool IsFiveFold(Account& account, int draw) {
  // Takes the first row whose limit reaches the team's level, so the closest limit wins only while
  // the rows are sorted by rising limit.
  const auto list =
      std::ranges::find_if(kFirstDraws.rows(), [&](auto& row) { return row.level_up_limit >= account.team_level(); });
  if (list != kFirstDraws.rows().end()) {
    int last = 0;
    for (const auto* row : kFirstDraws.All(&t_draw_card_fake_random_data::level_up_limit, list->level_up_limit)) {
      if (row->draw_times == draw) return true;
      last = std::max(last, row->draw_times);
    }
    // Up to its last number the list alone decides. If it named 3 and 8, draw 6 would be no five
    // fold, and the next one after 8 would be 16.
    if (draw < last) return false;
  }
  return draw % 10 == 6;
}

std::string DrawGuest(Account& account, bool five_fold) {
  const int rank = five_fold ? kFiveFold : account.Luck(30) ? 4 : 3;
  auto corners = kItems.All(&t_item_data::sub_type, ITEM_TYPE::CHAR_PIECE, &t_item_data::rank, rank);
  // Each filter narrows what the one before has left, but is dropped if nobody would remain, so a
  // filter can't leave Pick with an empty list.
  const auto leave_out = [&](auto is_known) {
    auto others = corners;
    std::erase_if(others, [&](auto* corner) { return is_known(corner->string_tag); });
    if (!others.empty()) corners = others;
  };
  if (!account.HasLearned(kLastExpected)) leave_out([](auto& cid) { return kExpected.contains(cid); });
  if (account.team_level() <= kNewcomer) {
    const auto& here = account.Get<Warehouse>().account_warehouse_char_rows;
    leave_out([&](auto& cid) { return std::ranges::any_of(here, [&](auto& hero) { return hero->cid == cid; }); });
  }
  return Pick(account, corners).string_tag;
}
int DrawFind(Account& account) {
  // The second Luck is rolled only when the first has failed, so its 40 applies to what rank 4
  // leaves over.
  const int rank = account.Luck(10) ? 4 : account.Luck(40) ? 3 : 2;
  const int kind = account.Luck(60) ? ITEM_TYPE::FUSION : ITEM_TYPE::EQUIP;
  return Pick(account, kItems.All(&t_item_data::item_type, kind, &t_item_data::rank, rank)).guid;
}

void PayDraws(Account& account, const std::string& kind, int count) {
  // Ten draws have a price row of their own, whose value is paid as it stands and not multiplied
  // by the count.
  const auto& price = kConstants.Get(&t_game_cost_data::_name, kind + (count == 1 ? "_once" : "_ten_times"));
  account.Pay(price._resource.c_str(), price._value);
}
int AskCount(const Ask& ask, bool single) {
  const int count = ask.Number("draw_count", 1, 10);
  if (count != 1 && (single || count != 10)) throw WrongRequest("draw_count is neither 1 nor 10");
  return count;
}
// Each lesson has one draw, and is learnt with it.
void TakeLesson(Account& account, const Ask& ask, int lesson) {
  // Called for its bounds alone: with both set to the lesson, no other number fits.
  ask.Number("tutorial_mode", lesson, lesson);
  Need(!account.HasLearned(lesson), "ERR_ALREADY_DONE");
  Learn(account, lesson);
}

}  // namespace

RULE(MarketDrawCardHandler) {
  const int box = ask.Number("draw_box", kTutorialGuest, kFreeGuest);
  const int count = AskCount(ask, box != kGuest);
  Did(account, deeds::kDrawGuest, count);
  if (box == kTutorialGuest) {
    TakeLesson(account, ask, 3);
    return account.GiveHero(kFirstGuest);
  }
  if (box == kFreeGuest) {
    account.Pay("free_gold_draw", 1);
    answer.Set("timer_data", account.Timer("free_gold_draw"));
  } else {
    PayDraws(account, "draw_card", count);
  }
  // Did has already counted this request, so the numbers run back from the new total: ten draws
  // that bring it to 16 are numbered 7 to 16. The lesson's draw counts, too.
  const int drawn = Counted(account, deeds::kDrawGuest.counter);
  for (int draw = drawn - count + 1; draw <= drawn; ++draw)
    account.GiveHero(DrawGuest(account, IsFiveFold(account, draw)));
}

RULE(MarketDrawItemHandler) {
  const int box = ask.Number("draw_box", kFind, kTutorialFind);
  const int count = AskCount(ask, box != kFind);
  Did(account, deeds::kDrawFind, count);
  if (box == kTutorialFind) {
    // Unlike the guest's lesson, which brings a fixed hero, this one only replaces the payment and
    // goes on to a random find.
    TakeLesson(account, ask, 15);
  } else if (box == kFreeFind) {
    Need(account.IsOver("free_money_draw"), "ERR_NOT_OPEN");
    account.Pay("free_money_draw", 1);
    auto& timer = account.Timer("free_money_draw");
    // The timer is held by reference, so its new start stays with the account as well as going
    // into the answer.
    timer.timer_value = account.Today();
    answer.Set("timer_data", timer);
  } else {
    PayDraws(account, "draw_item", count);
  }
  for (int i = 0; i < count; ++i) account.Give(DrawFind(account), 1);
}

// The amount is set, not added to, so unused free finds don't pile up.
DAILY(FreeDraws) { account.SetAmount("free_money_draw", 5); }

// ---- What refills with time

static void Tell(Account& account, Answer& answer, const char* name) {
  // Refill has to come before Amount is read, or the answer would lack what time has just added.
  const auto& timer = account.Refill(name);
  answer.Set("ap_data", t_ap_data{name, account.Amount(name)});
  answer.Set("timer_data", timer);
}

RULE(CheckGameApHandler) { Tell(account, answer, "game_ap"); }
RULE(CheckSpellPointsHandler) { Tell(account, answer, "spell_points"); }
RULE(CheckBloodBooksHandler) { Tell(account, answer, "blood_books"); }
RULE(CheckFreeGoldDrawApHandler) { Tell(account, answer, "free_gold_draw"); }

RULE(CheckBlockFightTimeHandler) { answer.Set("timer_data", account.Timer("block_aritfact_fight_time")); }

static void TellFreeFinds(Account& account, Answer& answer) {
  answer.Set("ap_data", t_ap_data{"free_money_draw", account.Amount("free_money_draw")});
  answer.Set("timer_data", account.Timer("free_money_draw"));
}
RULE(CheckFreeMoneyDrawApHandler) { TellFreeFinds(account, answer); }
RULE(RefreshFreeMoneyDrawTimerHandler) { TellFreeFinds(account, answer); }

}  // namespace peer
