/*
 * Keeps the account's heroes in three tables that have to agree: rows by serial number, rows by
 * cid, and group ids by serial number. Adding, replacing and renewing go through all three, while
 * ClearWareHouse empties them together with the other warehouse tables. Heroes of other players
 * and observed heroes have separate tables. GetChar searches the account's heroes and then those
 * of other players, but not the observed ones.
 */
#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

// A hero without a definition keeps the group that he had.
void UpdateGroup(const std::string& char_sn, const std::string& cid) {
  // A group is changed here but not created. That happens when the hero is added, and only if he
  // had a definition then.
  if (!m_warehouse_chars_group.contains(char_sn)) return LogWarning("The hero " + char_sn + " has no group");
  if (const auto hero = GetCharacterDef(cid)) own::m_warehouse_chars_group[char_sn] = hero->group_id;
}

}  // namespace

Row<t_account_warehouse_char> GetChar(const std::string& char_sn) {
  const auto hero = GetMyChar(char_sn);
  // The account's own row wins over another player's row with the same serial number. Null means
  // that neither side has the hero.
  return hero ? hero : Lookup(m_other_player_chars, char_sn);
}

List<Row<t_account_warehouse_char>> GetWareHouseChars_List() { return Values(m_warehouse_chars); }

void AddWarehouseChar(const List<Row<t_account_warehouse_char>>& char_rows) {
  for (const auto& hero : char_rows) AddWarehouseChar(hero->sn, hero);
  // Done once after the loop, so that the achievements see the whole batch.
  RefreshAccountAchievementStatus_ByGroup(8, 0);   // how many heroes
  RefreshAccountAchievementStatus_ByGroup(10, 0);  // and of which ranks
  dispatchEvent(GameEventDef::REFRESH_ACHIEVEMENT);
}

void AddWarehouseChar(const std::string& char_sn, const Row<t_account_warehouse_char>& data) {
  // The cid decides whether a hero is new. A second row with the same cid is dropped here, before
  // the other two tables are touched, even if its serial number differs.
  if (!own::m_warehouse_chars_cids.emplace(data->cid, data).second) {
    return LogWarning("There is already a hero " + data->cid);
  }
  AddOnce(own::m_warehouse_chars, char_sn, data);
  if (const auto hero = GetCharacterDef(data->cid)) {
    // Without a definition the hero still stands in both row tables, but without a group.
    AddOnce(own::m_warehouse_chars_group, char_sn, hero->group_id);
  } else {
    LogWarning("No definition of the hero " + data->cid);
  }
}

void ReplaceWarehouseChar(const List<Row<t_account_warehouse_char>>& char_rows) {
  for (const auto& hero : char_rows) ReplaceWarehouseChar(hero->sn, hero);
}

void ReplaceWarehouseChar(const std::string& char_sn, const Row<t_account_warehouse_char>& data) {
  // Replacing keeps the cid: the new row must carry one that is already on file, otherwise nothing
  // changes. A hero whose cid changes has to go through RenewWarehouseChar.
  if (!m_warehouse_chars_cids.contains(data->cid)) return LogWarning("There is no hero " + data->cid + " to replace");
  own::m_warehouse_chars_cids[data->cid] = data;
  if (m_warehouse_chars.contains(char_sn)) {
    own::m_warehouse_chars[char_sn] = data;
  } else {
    LogWarning("There is no hero " + char_sn + " to replace");
  }
  UpdateGroup(char_sn, data->cid);
}

void RenewWarehouseChar(const List<Row<t_account_warehouse_char>>& char_rows) {
  for (const auto& hero : char_rows) RenewWarehouseChar(hero->sn, hero);
}

void RenewWarehouseChar(const std::string& char_sn, const Row<t_account_warehouse_char>& data) {
  // The old row is fetched before the table entry is overwritten, because its team state and its
  // cid are needed below.
  const auto old = GetMyChar(char_sn);
  if (!old) return LogWarning("There is no hero " + char_sn + " to renew");
  // The team state is carried over from the old row, so whatever the new row says about it is
  // lost.
  data->exist_team_state = old->exist_team_state;
  own::m_warehouse_chars[char_sn] = data;
  // The cid may have changed. If a hero goes from cid "7" to "8", the entry "7" is removed and "8"
  // gets the new row; with the same cid the entry is removed and set again.
  if (own::m_warehouse_chars_cids.erase(old->cid) > 0) {
    own::m_warehouse_chars_cids[data->cid] = data;
  } else {
    LogWarning("There is no hero " + old->cid + " to renew");
  }
  UpdateGroup(char_sn, data->cid);
}

void ClearWareHouse() {
  own::m_warehouse_chars_cids.clear();
  own::m_warehouse_chars.clear();
  own::m_warehouse_chars_group.clear();
  own::m_warehouse_spell_books.clear();
  own::m_warehouse_fusion_items.clear();
  own::m_warehouse_store_items.clear();
  own::m_warehouse_pieces.clear();
  own::m_warehouse_artifact_pieces.clear();
  own::m_warehouse_artifact_pieces_data.clear();
  for (const auto* tables : {&m_my_warehouse_equips, &m_other_warehouse_equips}) {
    // Only the tables that the maps point to are emptied. The maps keep their entries, so that a
    // lookup by sub type works again as soon as new equips arrive.
    for (const auto& [sub_type, equips] : *tables) equips->clear();
  }

  own::m_pvpb_observed_chars.clear();
  own::m_other_player_master_level.clear();
  own::m_other_player_chars.clear();
  own::m_other_player_books.clear();
  own::m_pvp_af_match_refresh.clear();
  own::m_pvp_af_match_can_refresh_flag.clear();
  own::m_force_warehouse_char_dict.clear();
  own::m_force_warehouse_char_other_dict.clear();
  own::m_force_event_broadcast_records.clear();
}

void SetupOtherPlayerWarehouse(const List<Row<t_account_warehouse_char>>& m_chars,
                               const List<Row<t_account_warehouse_spell_book>>& m_books,
                               const List<Row<t_account_warehouse_equip>>& m_weapons,
                               const List<Row<t_account_warehouse_equip>>& m_armors,
                               const List<Row<t_account_warehouse_equip>>& m_accs,
                               const List<Row<t_account_warehouse_equip>>& m_artifacts,
                               const List<Row<t_account_warehouse_char_evo_slot>>& m_evos) {
  // Heroes come before books, since each book looks up its hero to enter itself there.
  for (const auto& hero : m_chars) own::m_other_player_chars[hero->sn] = hero;
  for (const auto& book : m_books) {
    own::m_other_player_books[book->sn] = book;
    const auto hero = Lookup(m_other_player_chars, book->equip_char_sn);
    // Positions count from 1, so position 3 fills spell_sns[2]. A book with position 0, one beyond
    // the last slot, or one of an unknown hero stays in the book table but enters no slot.
    if (hero && book->pos >= 1 && book->pos <= static_cast<int>(hero->spell_sns.size())) {
      hero->spell_sns[book->pos - 1] = book->sn;
    }
  }
  AddWarehouseEquips_Others(m_weapons, m_armors, m_accs, m_artifacts);
  UpdateOthersCharEvoSlotData(m_evos);
}

void SetupObservedWarehouseChars(const List<Row<t_account_warehouse_char>>& m_chars) {
  for (const auto& hero : m_chars) own::m_pvpb_observed_chars[hero->sn] = hero;
}
void SetupGVGObservedWarehouseChars(const List<Row<t_account_warehouse_char>>& m_chars) {
  for (const auto& hero : m_chars) own::m_gvg_observed_chars[hero->sn] = hero;
}

std::array<std::string, 5> GetSpellBooksOfChar(const std::string& char_sn) {
  // A slot without a book keeps "0". The result follows the books' own rows and does not read the
  // hero's spell_sns.
  std::array<std::string, 5> books{"0", "0", "0", "0", "0"};
  for (const auto& [sn, book] : InMyWareHouse(char_sn) ? m_warehouse_spell_books : m_other_player_books) {
    // The range check guards the index: position 5 goes to books[4]. Should two books claim one
    // position, the one met later stays.
    if (book->equip_char_sn == char_sn && book->pos >= 1 && book->pos <= 5) books[book->pos - 1] = sn;
  }
  return books;
}

}  // namespace GameDataSystem
