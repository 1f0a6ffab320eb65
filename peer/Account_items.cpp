// What the account keeps in its bag and its heroes wear.
#include "engine/formats/Text.h"
#include "peer/Account.h"
#include "peer/Tables.h"

namespace peer {

namespace {

using EquipRow = t_account_warehouse_equip;

const Table<t_package_reward_data> kPackages("GetMarketShopDataHandler", "package_reward_data_rows");
const Table<t_star_up_equip_exp_set> kEquipStars("GetStaticTable_Character", "star_up_set_equip_exp_rows");
const Table<t_strengthen_data_artifact_level> kArtifactLevels("GetStaticTable_Character",
                                                              "strengthen_data_artifact_level_data_rows");

const t_item_data& DefinitionOf(const EquipRow& gear) { return kItems.Get(&t_item_data::guid, gear.equip_id); }

template <class T> T* FindStack(const Rows<T>& stacks, int T::*item, int item_id) {
  for (const auto& stack : stacks) {
    if ((*stack).*item == item_id) return stack.get();
  }
  return nullptr;
}

}  // namespace

// Calls with the shelf that holds stacks of this item, its member for the item, and the words of the log.
template <class F> auto Account::WithStacks(const t_item_data& item, F f) {
  auto& house = Get<Warehouse>();
  if (item.item_type == ITEM_TYPE::FUSION) {
    return f(house.account_warehouse_fusion_item_rows, &t_account_warehouse_fusion_item::fusion_item_id, "+fusion",
             "-fusion");
  }
  if (item.item_type == ITEM_TYPE::STORE) {
    return f(house.account_warehouse_store_item_rows, &t_account_warehouse_store_item::store_item_id, "+store",
             "-store");
  }
  if (item.item_type == ITEM_TYPE::PIECE && item.sub_type == ITEM_TYPE::ARTIFACT_PIECE) {
    return f(house.account_warehouse_artifact_pieces_rows, &t_account_warehouse_artifact_pieces::piece_id,
             "add-artifact-pieces", "del-artifact-pieces");
  }
  Need(item.item_type == ITEM_TYPE::PIECE, "ERR_NOT_FOUND");
  return f(house.account_warehouse_pieces_rows, &t_account_warehouse_pieces::piece_id, "add-pieces", "del-pieces");
}

int Account::Count(int item_id) {
  return WithStacks(kItems.Get(&t_item_data::guid, item_id), [&](auto& stacks, auto member, auto...) {
    const auto* const stack = FindStack(stacks, member, item_id);
    return stack ? stack->numbers : 0;
  });
}

int Account::ItemOf(const std::string& sn) {
  auto& house = Get<Warehouse>();
  int item_id = 0;
  const auto look = [&](const auto& stacks, auto member) {
    for (const auto& stack : stacks) {
      if (stack->sn == sn) item_id = (*stack).*member;
    }
  };
  look(house.account_warehouse_fusion_item_rows, &t_account_warehouse_fusion_item::fusion_item_id);
  look(house.account_warehouse_store_item_rows, &t_account_warehouse_store_item::store_item_id);
  look(house.account_warehouse_pieces_rows, &t_account_warehouse_pieces::piece_id);
  look(house.account_warehouse_artifact_pieces_rows, &t_account_warehouse_artifact_pieces::piece_id);
  if (item_id == 0) throw Refusal("ERR_NOT_FOUND", "a stack " + sn);
  return item_id;
}

void Account::Give(int item_id, int amount) {
  const auto& item = kItems.Get(&t_item_data::guid, item_id);
  if (item.item_type == ITEM_TYPE::EQUIP || item.item_type == ITEM_TYPE::ARTIFACT) {
    for (int i = 0; i < amount; ++i) GiveEquip(item);
    return;
  }
  WithStacks(item, [&]<class T>(Rows<T>& stacks, int T::*member, const char* add, const char*) {
    auto* stack = FindStack(stacks, member, item_id);
    if (!stack) {
      stacks.push_back(MakeRow<T>());
      stack = stacks->back().get();
      stack->sn = NewSerial();
      stack->guid = guid();
      stack->*member = item_id;
    }
    stack->numbers += amount;
    if constexpr (requires { stack->complete_item_id; }) {
      stack->complete_item_id = item.id_tag;
      stack->piece_pos = item.int_tag;
      Log(add, stack->sn, item.id_tag, item.int_tag, item_id, amount);
    } else {
      Log(add, stack->sn, item_id, amount);
    }
  });
}

void Account::Take(int item_id, int amount) {
  if (amount == 0) return;
  WithStacks(kItems.Get(&t_item_data::guid, item_id), [&](auto& stacks, auto member, const char*, const char* remove) {
    auto* const stack = FindStack(stacks, member, item_id);
    Need(stack && amount > 0 && stack->numbers >= amount, "ERR_NOT_ENOUGH");
    stack->numbers -= amount;
    if constexpr (requires { stack->complete_item_id; }) {
      Log(remove, guid(), item_id, amount);
    } else {
      Log(remove, item_id, amount);
    }
  });
}

void Account::Reward(int type, int item_id, int amount, const std::string& cid) {
  if (amount == 0) return;
  switch (type) {
    case MARKET_COST_TYPE::OTHER:
      return Give(item_id, amount);
    case MARKET_COST_TYPE::PACKAGE: {
      const auto rewards = kPackages.All(&t_package_reward_data::_id, item_id);
      if (rewards.empty()) throw Refusal("ERR_NOT_FOUND", "package " + std::to_string(item_id));
      for (int i = 0; i < amount; ++i) {
        for (const auto* reward : rewards) Reward(reward->_type, reward->_item_id, reward->_amount, reward->_cid);
      }
      return;
    }
    case MARKET_COST_TYPE::CHARACTER:
      for (int i = 0; i < amount; ++i) GiveHero(cid);
      return;
    case MARKET_COST_TYPE::TEAM_EXP:
      return GainTeamExp(amount);
    default:
      return Gain(type, amount);
  }
}

// ---- Equipment

Rows<EquipRow>& Account::Equips(int sub_type) {
  auto& house = Get<Warehouse>();
  switch (sub_type) {
    case ITEM_TYPE::WEAPON:
      return house.account_warehouse_equip_weapon_rows;
    case ITEM_TYPE::ARMOR:
      return house.account_warehouse_equip_armor_rows;
    case ITEM_TYPE::ACC:
      return house.account_warehouse_equip_acc_rows;
    case ITEM_TYPE::EQUIP_ARTIFACT:
    case ITEM_TYPE::ATK_ARTIFACT:
    case ITEM_TYPE::DEF_ARTIFACT:
    case ITEM_TYPE::ARTIFACT_EXP:
      return house.account_warehouse_equip_artifact_rows;
  }
  throw WrongRequest(std::to_string(sub_type) + " is no kind of equipment");
}

EquipRow& Account::Equip(const std::string& sn, int sub_type) {
  for (const auto& equip : Equips(sub_type)) {
    if (equip->sn == sn) return *equip;
  }
  throw Refusal("ERR_NOT_FOUND", "equipment " + sn);
}

EquipRow* Account::Worn(const t_account_warehouse_char& hero, int sub_type, int pos) {
  for (const auto& equip : Equips(sub_type)) {
    if (equip->equip_char_sn == hero.sn && equip->pos == pos) return equip.get();
  }
  return nullptr;
}

void Account::GiveEquip(const t_item_data& item) {
  const auto equip = MakeRow(EquipRow{.sn = NewSerial(), .guid = guid(), .equip_id = item.guid});
  equip->equip_char_sn = "0";
  equip->star = 1;
  Equips(item.sub_type).push_back(equip);
  Log("+equip", equip->sn, item.guid, 0, "0", 0, "", 0, 0);
  Measure(*equip, item.item_type == ITEM_TYPE::ARTIFACT ? ITEM_TYPE::EQUIP_ARTIFACT : item.sub_type);
}

void Account::Wear(EquipRow& equip, int sub_type, int pos, t_account_warehouse_char& hero) {
  equip.equip_char_sn = hero.sn;
  equip.pos = pos;
  Log("eq-char", equip.sn, pos, hero.sn, sub_type);
  Measure(hero);
}
void Account::TakeOff(EquipRow& equip, int sub_type) {
  auto& hero = Hero(std::exchange(equip.equip_char_sn, "0"));
  equip.pos = 0;
  Log("uneq-char", equip.sn, sub_type);
  Measure(hero);
}

void Account::DropEquip(const std::string& sn, int sub_type) {
  Need(Equip(sn, sub_type).equip_char_sn == "0", "ERR_NOT_ALLOWED");
  std::erase_if(*Equips(sub_type), [&](const auto& equip) { return equip->sn == sn; });
  Log("-equip", sn, sub_type);
}

void Account::SetEquipLevel(EquipRow& equip, int sub_type, int level) {
  equip.equip_level = level;
  Log("str-equip", equip.sn, sub_type, level);
  Measure(equip, sub_type);
}
void Account::Forge(EquipRow& equip, int sub_type, int steps) {
  equip.forging += steps;
  Log("forging-equip", equip.sn, sub_type, steps);
  Measure(equip, sub_type);
}
void Account::Enchant(EquipRow& equip, int sub_type, int item_id) {
  equip.enchanting = item_id;
  Log("enchanting-equip", equip.sn, sub_type, item_id);
  Measure(equip, sub_type);
}

void Account::GainEquipStarExp(EquipRow& equip, int sub_type, int exp) {
  equip.star_exp += exp;
  Log("star-up-equip-exp", equip.sn, sub_type, exp);
  for (const auto* star : kEquipStars.All(&t_star_up_equip_exp_set::exp_type, DefinitionOf(equip).id_tag)) {
    if (equip.star_exp >= star->add_exp && equip.equip_level >= star->lock_level) {
      equip.star = std::max(equip.star, star->now_star);
    }
  }
  Log("star-up-equip", equip.sn, sub_type, "", equip.star);
  Measure(equip, sub_type);
}

void Account::GainArtifactExp(EquipRow& artifact, int exp) {
  artifact.strengthen_exp += exp;
  using Level = t_strengthen_data_artifact_level;
  for (const auto* level : kArtifactLevels.All(&Level::exp_type, DefinitionOf(artifact).id_tag)) {
    if (artifact.strengthen_exp >= level->add_exp && team_level() >= level->lock_level) {
      artifact.equip_level = std::max(artifact.equip_level, level->now_level);
    }
  }
  Log("str-artifact", artifact.sn, artifact.equip_level, artifact.strengthen_exp);
  Measure(artifact, ITEM_TYPE::EQUIP_ARTIFACT);
}

void Account::ResetEquip(EquipRow& equip, int sub_type) {
  equip.equip_level = equip.forging = equip.star_exp = 0;
  equip.star = 1;
  Log("recasting-equip", equip.sn, sub_type);
  Measure(equip, sub_type);
}

void Account::Weigh(EquipRow& equip) {
  const int rank = DefinitionOf(equip).rank, level = std::max(12, 4 * rank);  // which makes more of a better piece
  equip.fight_points = rank * (10 + 10 * equip.star) + level * equip.equip_level + 2 * equip.forging;
}
void Account::Measure(EquipRow& equip, int sub_type) {
  Weigh(equip);
  Log("update-equip-fight-points", equip.sn, sub_type, equip.fight_points);
  if (equip.equip_char_sn != "0") Measure(Hero(equip.equip_char_sn));
}

}  // namespace peer
