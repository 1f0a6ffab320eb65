// Heroes and pieces. What the account does not have stays out of it.
#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/AccountLog.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_training.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace GameDataSystem {

namespace {

// Index 0 is star_up_1 and index 5 is star_up_6, matching the indices of star_ups.
constexpr int t_account_warehouse_char::*kStarUps[] = {
    &t_account_warehouse_char::star_up_1, &t_account_warehouse_char::star_up_2, &t_account_warehouse_char::star_up_3,
    &t_account_warehouse_char::star_up_4, &t_account_warehouse_char::star_up_5, &t_account_warehouse_char::star_up_6};

// The value is kept twice, in the star_ups array and in a field of its own, and writing through
// here keeps the two equal. The slot must be 0 to 5; callers see to that.
void SetStarUp(t_account_warehouse_char& hero, int slot, int value) {
  hero.star_ups[slot] = value;
  hero.*kStarUps[slot] = value;
}
void ClearStarUps(t_account_warehouse_char& hero) {
  for (int slot = 0; slot < 6; ++slot) SetStarUp(hero, slot, 0);
}

}  // namespace

// Only tells of the hero: the answer brings its row besides.
LOG_COMMAND("+char") {
  // Fields 1 and 2 must be there; the later ones count as 0 when the command is shorter.
  const auto reward = MakeRow(t_reward_char{.char_sn = log.Text(1),
                                            .char_id = log.Text(2),
                                            .char_rank = log.NumberOr0(3),
                                            .strengthen = log.NumberOr0(5),
                                            .char_amount = log.NumberOr0(8),
                                            .is_piece = log.NumberOr0(6),
                                            .piece_id = log.NumberOr0(7)});
  // Only whole heroes are cached here; "add-pieces" enters its pieces itself.
  if (reward->is_piece < 1) CacheRewardLogs_Char(reward);
}

LOG_COMMAND("-char") { DelWarehouseChar(log.Text(1)); }

LOG_COMMAND("char+exp") {
  // Read before the hero is looked up, so a bad number ends the command before half a change is
  // made.
  const int exp = log.Number(4), level = log.Number(6);
  if (const auto hero = GetChar(log.Text(1))) {
    hero->level = level;
    hero->add_exp = exp;
  }
}

LOG_COMMAND("destiny-up-char") {
  using Hero = t_account_warehouse_char;
  // Maps the name in field 3 to the member it raises, so that one command serves seven values. An
  // unknown name changes nothing.
  static const std::map<std::string, int Hero::*> destinies{
      {"destiny_hp", &Hero::destiny_hp},   {"destiny_atk", &Hero::destiny_atk},
      {"destiny_def", &Hero::destiny_def}, {"destiny_rev", &Hero::destiny_rev},
      {"destiny_cri", &Hero::destiny_cri}, {"destiny_anti_cri", &Hero::destiny_anti_cri},
      {"destiny_cdr", &Hero::destiny_cdr}};
  const auto destiny = destinies.find(log.Text(3));
  const auto hero = GetChar(log.Text(1));
  if (hero && destiny != destinies.end()) (*hero).*destiny->second += log.Number(4);
}

LOG_COMMAND("str-char") {
  if (const auto hero = GetChar(log.Text(1))) {
    ++hero->strengthen;
    hero->magic_piece_usage = 0;
  }
}

LOG_COMMAND("str-spell") {
  const int slot = log.Number(2);
  const auto hero = GetChar(log.Text(1));
  if (!hero || slot < 1) return;
  // Slots count from 1 in the log and from 0 in spell_lvs: slot 3 raises spell_lvs[2].
  ++hero->spell_lvs[slot - 1];
  hero->FixedSpellLv();
}

LOG_COMMAND("star-up-char") {
  const int slot = log.Number(2), value = log.Number(3);
  const auto hero = GetChar(log.Text(1));
  if (!hero) return;
  // Slot 0 raises the star itself and clears the six slots; slots 1 to 6 set one of them. Slot 4,
  // for example, writes star_ups[3] and star_up_4.
  if (slot == 0) {
    ++hero->star;
    ClearStarUps(*hero);
  } else if (slot >= 1 && slot <= 6) {
    SetStarUp(*hero, slot - 1, value);
  }
}

LOG_COMMAND("refresh-magic-pieces") {
  const int usage = log.Number(2);
  if (const auto hero = GetChar(log.Text(1))) hero->magic_piece_usage = usage;
}

// Back to the first state, but for one destiny.
LOG_COMMAND("recasting-char") {
  const auto hero = GetChar(log.Text(1));
  if (!hero) return;
  // A strengthen of 5 falls to 1, but 0 stays 0.
  hero->strengthen = std::min(hero->strengthen, 1);
  hero->level = 1;
  hero->add_exp = hero->star = 0;
  ClearStarUps(*hero);
  // The destiny that is kept is destiny_rev.
  hero->destiny_hp = hero->destiny_atk = hero->destiny_def = 0;
  hero->destiny_cdr = hero->destiny_anti_cri = hero->destiny_cri = 0;
  std::ranges::fill(hero->spell_lvs, 1);
  hero->FixedSpellLv();
}

LOG_COMMAND("update-char-fight-points") {
  const int points = log.Number(2), skill = log.Number(3), next = log.Number(4);
  if (const auto hero = GetChar(log.Text(1))) {
    hero->fight_points = points;
    hero->skill_fight_points = skill;
    hero->next_fight_points = next;
  }
}

LOG_COMMAND("add-pieces") {
  const auto& id = log.Text(2);
  // Field 2 is both the key as text and the piece id as a number. The numbers are read before the
  // stack is looked up with [], which adds an empty entry for a new id.
  const int piece_id = log.Number(2), amount = log.Number(3);
  auto& stack = own::m_warehouse_pieces[id];
  if (!stack) {
    stack = MakeRow(t_account_warehouse_pieces{log.Text(1), GameGlobalVariables::account_guid, piece_id});
  }
  stack->numbers += amount;
  CacheRewardLogs_Item(id, amount);
  m_isPieceTipNeedRefresh = true;
}

LOG_COMMAND("del-pieces") {
  const int amount = log.Number(2);
  // Taking 5 from a stack of 3 leaves 0; a stack that is not there is not made.
  if (const auto stack = Lookup(m_warehouse_pieces, log.Text(1))) stack->numbers = std::max(stack->numbers - amount, 0);
  m_isPieceTipNeedRefresh = true;
}

LOG_COMMAND("char_pieces_to_evo_book") {
  OriEvoChar = log.Text(1);
  HaveCharPiecesToEvoBook = true;
}

LOG_COMMAND("add-artifact-pieces") {
  const int artifact = log.Number(2), pos = log.Number(3), id = log.Number(4), amount = log.Number(5);
  // Unlike in "add-pieces", the row for a new stack already holds the whole amount, so only an
  // existing stack is added to.
  if (const auto stack = Lookup(m_warehouse_artifact_pieces, id)) {
    stack->numbers += amount;
  } else {
    AddWarehouseArtifactPiecesItemData(
        MakeRow(t_account_warehouse_artifact_pieces{"", GameGlobalVariables::account_guid, artifact, pos, id, amount}));
  }
  CacheRewardLogs_Item(std::to_string(id), amount);
}

LOG_COMMAND("del-artifact-pieces") {
  const int id = log.Number(2), amount = log.Number(3);
  if (log.Text(1) != GameGlobalVariables::account_guid) return;
  if (const auto stack = Lookup(m_warehouse_artifact_pieces, id)) stack->numbers = std::max(stack->numbers - amount, 0);
}

// Who trains in a room from now on, and until when; "0" has left it.
LOG_COMMAND("training-room") {
  const int room_id = log.Number(2);
  // The list is built anew without this room's old row, so the room has at most one row
  // afterwards. With "0" in field 3 none is added and the room is left empty.
  std::vector<Row<t_account_training_room>> rooms;
  for (const auto& room : m_account_training_rooms) {
    if (room->room_id != room_id) rooms.push_back(room);
  }
  if (log.Text(3) != "0") {
    rooms.push_back(MakeRow(t_account_training_room{log.Text(1), room_id, log.Text(3), log.Text(4), log.Text(5)}));
  }
  own::m_account_training_rooms = rooms;
}

}  // namespace GameDataSystem
