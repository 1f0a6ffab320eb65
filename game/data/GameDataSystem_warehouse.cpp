/*
 * Changes what the account owns: equipment, books, item stacks, and the removal of a hero. What is
 * worn is kept on the thing itself, as equip_char_sn and pos, so putting on and taking off alter a
 * row and no table. The sub type of equipment picks its table through two maps, one for the
 * account and one for the player on view, and GetEquip tries the account's first. Removing a hero
 * reaches into the teams as well and saves them to the device.
 */
#include "game/data/GameDataSystem_warehouse.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"

namespace GameDataSystem {

// Three artifact keys lead to one table, so a loop over the map meets its rows three times.
const std::map<int, EquipTable*> m_my_warehouse_equips{
    {ITEM_TYPE::WEAPON, &own::m_warehouse_equips_weapon},
    {ITEM_TYPE::ARMOR, &own::m_warehouse_equips_armor},
    {ITEM_TYPE::ACC, &own::m_warehouse_equips_acc},
    {ITEM_TYPE::EQUIP_ARTIFACT, &own::m_warehouse_equips_artifact},
    {ITEM_TYPE::ATK_ARTIFACT, &own::m_warehouse_equips_artifact},
    {ITEM_TYPE::DEF_ARTIFACT, &own::m_warehouse_equips_artifact},
};
const std::map<int, EquipTable*> m_other_warehouse_equips{
    {ITEM_TYPE::WEAPON, &own::m_other_player_equips_weapon},
    {ITEM_TYPE::ARMOR, &own::m_other_player_equips_armor},
    {ITEM_TYPE::ACC, &own::m_other_player_equips_acc},
    {ITEM_TYPE::EQUIP_ARTIFACT, &own::m_other_player_equips_artifact},
    {ITEM_TYPE::ATK_ARTIFACT, &own::m_other_player_equips_artifact},
    {ITEM_TYPE::DEF_ARTIFACT, &own::m_other_player_equips_artifact},
};

namespace {

// For equipment and books alike.
template <class T> void PutOn(const Row<T>& thing, int pos, const std::string& char_sn) {
  // Refuses heroes that the account does not own. What already holds that place stays marked;
  // taking it off is left to the caller.
  if (!thing || !m_warehouse_chars.contains(char_sn)) return;
  thing->equip_char_sn = char_sn;
  thing->pos = pos;
}
template <class T> void TakeOff(const Row<T>& thing) {
  if (!thing) return;
  thing->equip_char_sn = "0";
  thing->pos = 0;
}

template <class T> void AddAmount(OrderedMap<std::string, Row<T>>& stacks, int T::*item, const std::string& sn,
                                  const std::string& item_id, int amount) {
  // A new id makes an empty entry, filled at once. sn counts only then; a stack already there
  // keeps its own.
  auto& stack = stacks[item_id];
  if (!stack) {
    stack = MakeRow<T>();
    stack->sn = sn;
    (*stack).*item = ToInt(item_id);
  }
  stack->numbers += amount;
}
template <class T> void DelAmount(const Row<T>& stack, int amount) {
  // Stops at zero: taking 5 from 3 leaves 0.
  if (stack) stack->numbers = std::max(stack->numbers - amount, 0);
}

}  // namespace

void DelWarehouseChar(const std::string& sn) {
  if (const auto hero = Lookup(m_warehouse_chars, sn)) {
    // Another hero may have taken over this cid, and his entry has to stay.
    if (Lookup(m_warehouse_chars_cids, hero->cid) == hero) own::m_warehouse_chars_cids.erase(hero->cid);
    own::m_warehouse_chars.erase(sn);
    own::m_warehouse_chars_group.erase(sn);

    // Collected first, because erasing inside the loop would break its iterator.
    std::vector<std::string> books;
    for (const auto& [book_sn, book] : m_warehouse_spell_books) {
      if (book->equip_char_sn == sn && book->pos > 0) books.push_back(book_sn);
    }
    for (const auto& book_sn : books) own::m_warehouse_spell_books.erase(book_sn);
    for (const auto& [sub_type, equips] : m_my_warehouse_equips) {
      for (const auto& [equip_sn, equip] : *equips) {
        // Rows of the artifact table come round again, but no longer name the hero by then.
        if (equip->equip_char_sn == sn) TakeOff(equip);
      }
    }
  }
  // Also runs for a hero who is not in the warehouse, which clears places that still name him.
  for (const auto& [type, team] : m_team_dict) {
    const bool escort = type == TEAM_TYPE::ESCORT_ROB_TEAM || type == TEAM_TYPE::ESCORT_GUARD_TEAM;
    if (!escort && team->CheckInTeam(sn)) team->RemoveCharSn(team->GetCharPos(sn));
  }
  // Without this the device's copies would still name him, and TryGetTeamFromClient rejects a
  // whole team for one missing hero.
  SaveTeam();
}

Row<t_account_warehouse_equip> GetEquip(const std::string& sn, int sub_type) {
  for (const auto* tables : {&m_my_warehouse_equips, &m_other_warehouse_equips}) {
    const auto* const equips = Lookup(*tables, sub_type);
    if (const auto equip = equips ? Lookup(*equips, sn) : nullptr) return equip;
  }
  return {};
}

void AddWarehouseEquip_Mine(const Row<t_account_warehouse_equip>& equip) {
  const auto item = GetItemDef(equip->equip_id);
  if (!item) return;
  const bool artifact = item->item_type == ITEM_TYPE::ARTIFACT;
  // Sub types beyond the accessories are artifacts, and those have their own item type.
  if (!artifact && (item->item_type != ITEM_TYPE::EQUIP || item->sub_type > ITEM_TYPE::ACC)) return;
  const int sub_type = artifact ? ITEM_TYPE::EQUIP_ARTIFACT : item->sub_type;
  if (auto* const equips = Lookup(m_my_warehouse_equips, sub_type)) (*equips)[equip->sn] = equip;
}

void DelWarehouseEquip_Mine(const std::string& sn, int sub_type) {
  if (auto* const equips = Lookup(m_my_warehouse_equips, sub_type)) equips->erase(sn);
}

void EquipOnChar(const std::string& equip_sn, int pos, const std::string& char_sn, int sub_type) {
  PutOn(GetEquip(equip_sn, sub_type), pos, char_sn);
}
void TakeOffEquip(const std::string& sn, int sub_type) { TakeOff(GetEquip(sn, sub_type)); }

void AddWarehouseSpellBook(const Row<t_account_warehouse_spell_book>& book) {
  own::m_warehouse_spell_books[book->sn] = book;
  if (book->innate == 0) return;
  // The hero has to be there before his innate books, or his spell_sns is not filled here.
  const auto hero = GetChar(book->equip_char_sn);
  // Places count from 1: pos 1 goes to spell_sns[0], while pos 0 or one past the end is left out.
  if (hero && book->pos >= 1 && book->pos <= static_cast<int>(hero->spell_sns.size())) {
    hero->spell_sns[book->pos - 1] = book->sn;
  }
}

Row<t_account_warehouse_spell_book> GetSpellBook(const std::string& sn) {
  const auto book = Lookup(m_warehouse_spell_books, sn);
  return book ? book : Lookup(m_other_player_books, sn);
}

void DelWarehouseSpellBook(const std::string& sn) { own::m_warehouse_spell_books.erase(sn); }
void SpellOnChar(const std::string& book_sn, int pos, const std::string& char_sn) {
  PutOn(GetSpellBook(book_sn), pos, char_sn);
}
void TakeOffSpell(const std::string& sn) { TakeOff(GetSpellBook(sn)); }

void AddWarehouseFusionItemAmount(const std::string& sn, const std::string& item_id, int amount) {
  AddAmount(own::m_warehouse_fusion_items, &t_account_warehouse_fusion_item::fusion_item_id, sn, item_id, amount);
}
// Goes by item id alone, as the table has one stack for each; an id without a stack is ignored.
void DelWarehouseFusionItemAmount(const std::string& item_id, int amount) {
  DelAmount(Lookup(m_warehouse_fusion_items, item_id), amount);
}
// Shares AddAmount with the fusion items; only the table and the id field differ.
void AddWarehouseStoreItemAmount(const std::string& sn, const std::string& item_id, int amount) {
  AddAmount(own::m_warehouse_store_items, &t_account_warehouse_store_item::store_item_id, sn, item_id, amount);
}
void DelWarehouseStoreItemAmount(const std::string& item_id, int amount) {
  DelAmount(Lookup(m_warehouse_store_items, item_id), amount);
}

}  // namespace GameDataSystem
