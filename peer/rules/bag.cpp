// What lies in the bag is used, changed and sold.
#include "engine/formats/Text.h"
#include "peer/Rule.h"
#include "peer/Tables.h"

namespace peer {

namespace {

// Turns what an account holds into something else: pieces into whole items, coupons and refills
// into their effect, chests into equipment, and goods into money. The handlers look the item up in
// the static tables, take what is spent and give or pay for it. An item's id_tag and int_tag carry
// targets and amounts, and what they mean depends on its kind.
const Table<t_strengthen_data> kLevelPrices("GetStaticTable_Character", "strengthen_data_equip");
const Table<t_merge_fusion_data> kRecipes("GetStaticTable_Character", "merge_fusion_data_rows");

const t_item_data& Item(int id) { return kItems.Get(&t_item_data::guid, id); }

// Pieces make up what they are pieces of.
void ChangePiece(Account& account, const Ask& ask) {
  const auto& piece = Item(account.ItemOf(ask.Text("piece_sn")));
  Need(piece.item_type == ITEM_TYPE::PIECE && piece.id_tag > 0, "ERR_NOT_ALLOWED");
  Need(piece.sub_type != ITEM_TYPE::ARTIFACT_PIECE, "ERR_NOT_ALLOWED");  // these go together by their places
  // With an int_tag of 20, twenty pieces go for one whole item.
  account.Take(piece.guid, piece.int_tag);
  account.Give(piece.id_tag, 1);
}

void UseItem(Account& account, const t_item_data& item) {
  account.Take(item.guid, 1);
  // For a coupon int_tag goes to the monthly card; for a refill id_tag names the purse and int_tag
  // the amount. Other kinds are refused.
  if (item.sub_type == ITEM_TYPE::MONTHLY_COUPON) {
    account.OpenMonthlyCard(item.int_tag);
  } else {
    Need(item.sub_type == ITEM_TYPE::ADD_AP, "ERR_NOT_ALLOWED");
    Need(!account.IsFull(item.id_tag), "ERR_PURSE_FULL");
    account.Gain(item.id_tag, item.int_tag);
  }
}

}  // namespace

RULE(ChangePieceToEquipHandler) { ChangePiece(account, ask); }
RULE(ChangePieceToFusionHandler) { ChangePiece(account, ask); }

RULE(UseStoreItemHandler) { UseItem(account, Item(ask.Number("item_id"))); }
RULE(ChangeApHandler) { UseItem(account, Item(ask.Number("ap_item_id"))); }

RULE(MergeFusionHandler) {
  const int id = ask.Number("fusion_id");
  // The number asked for is both the recipe's and that of the item made. Without a recipe the item
  // is made from its own pieces.
  if (const auto* const recipe = kRecipes.Find(&t_merge_fusion_data::id, id)) {
    account.Pay("game_money", recipe->money);
    for (std::size_t i = 0; i < recipe->fusion_ids.size(); ++i) {
      account.Take(recipe->fusion_ids[i], recipe->numbers[i]);
    }
  } else {
    const auto& piece = kItems.Get(&t_item_data::item_type, ITEM_TYPE::PIECE, &t_item_data::id_tag, id);
    Need(piece.sub_type != ITEM_TYPE::ARTIFACT_PIECE, "ERR_NOT_ALLOWED");
    account.Take(piece.guid, piece.int_tag);
  }
  account.Give(id, 1);
}

RULE(OpenChestHandler) {
  const auto& chest = Item(ask.Number("storeItem_id"));
  const int times = ask.Number("open_times", 1, 10);
  Need(chest.sub_type == ITEM_TYPE::CHEST, "ERR_NOT_ALLOWED");
  account.Take(chest.guid, times);
  // What id_tag names is used up too: at an int_tag of 2, ten openings take 20.
  account.Take(chest.id_tag, chest.int_tag * times);
  const auto finds = kItems.All(&t_item_data::item_type, ITEM_TYPE::EQUIP, &t_item_data::rank, chest.rank);
  // Draw leaves out its upper end, so the size is a fitting bound. Each find is drawn anew, so the
  // same one may come twice.
  for (int i = 0; i < times; ++i) account.Give(finds[account.Draw(0, static_cast<int>(finds.size()))]->guid, 1);
}

// ---- Sales

// What was paid for its levels comes back.
RULE(SellEquipHandler) {
  using Price = t_strengthen_data;
  const int sub_type = ask.Number("sub_type");
  const auto sns = ask.Texts("item_sns");
  int money = 0;
  for (const auto& sn : sns) {
    const auto& equip = account.Equip(sn, sub_type);
    const auto& item = Item(equip.equip_id);
    money += item.sell_money;
    // Equipment at level 3 was raised at the prices of levels 0, 1 and 2. A level without a price
    // adds nothing.
    for (int level = 0; level < equip.equip_level; ++level) {
      const auto* const price =
          kLevelPrices.Find(&Price::rank, item.rank, &Price::strengthen, level, &Price::sub_type, item.sub_type);
      if (price) money += price->money;
    }
    // Only now, after its item and level have been read through equip.
    account.DropEquip(sn, sub_type);
  }
  account.Gain("game_money", money);
  answer.Set("item_sns", sns);
  answer.Set("add_money", money);
}

RULE(SellPieceHandler) {
  const auto sns = ask.Texts("piece_sns");
  const auto numbers = ask.Numbers("numbers");
  // The lists are read in pairs, so each piece needs its own number.
  if (sns.size() != numbers.size()) throw WrongRequest("piece_sns and numbers do not fit");
  int money = 0;
  for (std::size_t i = 0; i < sns.size(); ++i) {
    const int piece = account.ItemOf(sns[i]);
    account.Take(piece, numbers[i]);
    money += Item(piece).sell_money * numbers[i];
  }
  account.Gain("game_money", money);
  answer.Set("piece_sns", sns);
  answer.Set("numbers", numbers);
  answer.Set("add_money", money);
}

// The client sends one amount in both lists, whichever holds the item.
RULE(SellTreasureHandler) {
  int money = 0;
  const auto sell = [&](const char* ids_name, const char* numbers_name) {
    const auto ids = ask.Texts(ids_name);
    const auto numbers = ask.Numbers(numbers_name);
    // More numbers than ids are allowed, since the list without the item still gets the amount;
    // with fewer, the loop would read past their end.
    if (ids.size() > numbers.size()) throw WrongRequest(std::string(numbers_name) + " is too short");
    for (std::size_t i = 0; i < ids.size(); ++i) {
      const auto& item = Item(engine::ToInt(ids[i]));
      account.Take(item.guid, numbers[i]);
      money += item.sell_money * numbers[i];
    }
    answer.Set(ids_name, ids);
    answer.Set(numbers_name, numbers);
  };
  // Both lists add to the same sum, which is paid once below.
  sell("store_ids", "store_numbers");
  sell("fusion_ids", "fusion_numbers");
  account.Gain("game_money", money);
  answer.Set("add_money", money);
}

}  // namespace peer
