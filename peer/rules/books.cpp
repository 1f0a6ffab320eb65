// Books of skills are sold.
#include "peer/Rule.h"
#include "peer/Tables.h"

namespace peer {

// Takes the asked books out of the warehouse one by one and pays their summed sell price once,
// after the last.
RULE(SellSpellBookHandler) {
  auto& books = *account.Get<Warehouse>().account_warehouse_spell_book_rows;
  const auto sns = ask.Texts("item_sns");
  int money = 0;
  for (const auto& sn : sns) {
    const auto book = std::ranges::find_if(books, [&](const auto& row) { return row->sn == sn; });
    Need(book != books.end(), "ERR_NOT_FOUND");
    money += kItems.Get(&t_item_data::guid, (*book)->spell_id).sell_money;
    // Erased at once, so a serial that is sent twice isn't found again and the request is refused.
    books.erase(book);
    account.Log("-spell", sn);
  }
  account.Gain("game_money", money);
  answer.Set("item_sns", sns);
  answer.Set("add_money", money);
}

}  // namespace peer
