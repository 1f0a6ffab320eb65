// Books of skills: several are bound into one, or they are sold.
#include "peer/Rule.h"
#include "peer/Tables.h"

namespace peer {

namespace {

using Book = t_account_warehouse_spell_book;

const Table<t_strengthen_data> kPrices("GetStaticTable_Character", "strengthen_data_spell_book");

Book& Find(Account& account, const std::string& sn) {
  for (const auto& book : account.Get<Warehouse>().account_warehouse_spell_book_rows) {
    if (book->sn == sn) return *book;
  }
  throw Refusal("ERR_NOT_FOUND", "a book " + sn);
}
void Drop(Account& account, const std::string& sn) {
  std::erase_if(*account.Get<Warehouse>().account_warehouse_spell_book_rows,
                [&](const auto& book) { return book->sn == sn; });
  account.Log("-spell", sn);
}
const t_item_data& ItemOf(const Book& book) { return kItems.Get(&t_item_data::guid, book.spell_id); }

// A better one brings more, whatever it has grown to.
int ExpOf(int ranks_below) {
  constexpr std::array kByRanksBelow{25, 12, 6, 3, 1};
  return ranks_below < 0 ? 50 : kByRanksBelow.at(std::min(ranks_below, 4));
}

}  // namespace

RULE(StrengthenSpellBookHandler) {
  constexpr int kExpOfLevel = 100, kHighest = 9;
  auto& book = Find(account, ask.Text("main_spell_sn"));
  Need(book.spell_level < kHighest, "ERR_LIMIT_REACHED");
  const int rank = ItemOf(book).rank;
  const int price =
      kPrices.Get(&t_strengthen_data::rank, rank, &t_strengthen_data::strengthen, book.spell_level).money;
  int bound = 0;
  for (const auto& sn : ask.Texts("sub_sns")) {
    if (sn == "0") continue;  // an empty place
    const auto& other = Find(account, sn);
    Need(sn != book.sn && other.equip_char_sn == "0", "ERR_NOT_ALLOWED");
    book.strengthen_exp += ExpOf(rank - ItemOf(other).rank);
    Drop(account, sn);
    ++bound;
  }
  Need(bound > 0, "ERR_NOT_ENOUGH");
  account.Pay("game_money", price * bound);
  book.spell_level = std::min(book.strengthen_exp / kExpOfLevel + 1, kHighest);
  account.Log("str-spell-book", book.sn, book.spell_level, book.strengthen_exp);
}

RULE(SellSpellBookHandler) {
  const auto sns = ask.Texts("item_sns");
  int money = 0;
  for (const auto& sn : sns) {
    money += ItemOf(Find(account, sn)).sell_money;
    Drop(account, sn);
  }
  account.Gain("game_money", money);
  answer.Set("item_sns", sns);
  answer.Set("add_money", money);
}

}  // namespace peer
