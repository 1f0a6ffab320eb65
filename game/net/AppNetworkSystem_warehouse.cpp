/*
 * Sends the requests for MW_ values, for selling and exchanging what the warehouse holds, and for
 * opening, using and merging items. Owned things are named by sn as text, kinds of item by a
 * numeric id. Each function passes its arguments on as they are, so an empty list or a zero count
 * is not stopped here. Nothing in the client's stored data is changed by this code itself.
 */
#include "game/net/AppNetworkSystem_warehouse.h"

#include "game/net/operations/draws.h"
#include "game/net/operations/heroes.h"
#include "game/net/operations/magic_weapons.h"
#include "game/net/operations/refining.h"
#include "game/net/operations/vip.h"
#include "game/net/operations/warehouse.h"

namespace AppNetworkSystem {

void MW_GetAccountUnlock(_OnResponseCallback callback) { Post<MW_GetAccountUnlockHandler>(callback); }

void MW_GetAccountValues(_OnResponseCallback callback) { Post<MW_GetAccountValuesHandler>(callback); }

// Asks about unlocking in general, while MW_Unlock names one mw_id.
void MW_CheckUnlock(_OnResponseCallback callback) { Post<MW_CheckUnlockHandler>(callback); }

void MW_Unlock(int mw_id, _OnResponseCallback callback) {
  Post<MW_UnlockHandler>(callback, [&](auto& request) { request.mw_id = mw_id; });
}

// Three ints in a row: MW_Succinct(5, 1, 10) sends mw_id 5, cost_type 1 and times 10.
void MW_Succinct(int mw_id, int cost_type, int times, _OnResponseCallback callback) {
  Post<MW_SuccinctHandler>(callback, [&](auto& request) {
    request.mw_id = mw_id;
    request.cost_type = cost_type;
    request.times = times;
  });
}

// Only the mw_id is sent, so the caller does not repeat the cost_type or times of the earlier
// MW_Succinct.
void MW_SuccinctCancel(int mw_id, _OnResponseCallback callback) {
  Post<MW_SuccinctCancelHandler>(callback, [&](auto& request) { request.mw_id = mw_id; });
}

void ConfirmAccountMasterLevelUp(_OnResponseCallback callback) { Post<ConfirmAccountMasterLevelUpHandler>(callback); }

// One sub_type goes with the whole list, so equipment of different sub types needs separate calls.
void WarehouseSellEquip(const List<std::string>& sns, int sub_type, _OnResponseCallback callback) {
  Post<SellEquipHandler>(callback, [&](auto& request) {
    request.item_sns = sns;
    request.sub_type = sub_type;
  });
}

void WarehouseSellSpellBook(const List<std::string>& sns, _OnResponseCallback callback) {
  Post<SellSpellBookHandler>(callback, [&](auto& request) { request.item_sns = sns; });
}

// Store items and fusion items each have a list of ids and a list of numbers, joined only by
// position. Ids "3", "8" with numbers 2, 5 stand for 2 of "3" and 5 of "8", so sorting or
// filtering one list means doing the same to the other.
void WarehouseSellTreasure(const List<std::string>& store_ids, const List<int>& store_numbers,
                           const List<std::string>& fusion_ids, const List<int>& fusion_numbers,
                           _OnResponseCallback callback) {
  Post<SellTreasureHandler>(callback, [&](auto& request) {
    request.store_ids = store_ids;
    request.store_numbers = store_numbers;
    request.fusion_ids = fusion_ids;
    request.fusion_numbers = fusion_numbers;
  });
}

// Whole characters are named one by one, so no numbers are needed as they are for pieces.
void WarehouseSellChar(const List<std::string>& sns, _OnResponseCallback callback) {
  Post<SellCharHandler>(callback, [&](auto& request) { request.char_sns = sns; });
}

// Entry i of numbers belongs to entry i of sns, so both lists must have the same length.
void WarehouseSellPiece(const List<std::string>& sns, const List<int>& numbers, _OnResponseCallback callback) {
  Post<SellPieceHandler>(callback, [&](auto& request) {
    request.piece_sns = sns;
    request.numbers = numbers;
  });
}

// Sends the same fields as WarehouseSellPiece; the handler type alone makes it an exchange for
// points and not a sale.
void CharPieceToHeroPoints(const List<std::string>& sns, const List<int>& numbers, _OnResponseCallback callback) {
  Post<CharPieceToHeroPointsHandler>(callback, [&](auto& request) {
    request.piece_sns = sns;
    request.numbers = numbers;
  });
}

// The character is given by sn and the piece by id, since one is a certain owned thing and the
// other a kind.
void ChangeMagicPieces(int total_tag, int magic_piece_id, const std::string& char_sn, _OnResponseCallback callback) {
  Post<ChangeMagicPiecesHandler>(callback, [&](auto& request) {
    request.total_tag = total_tag;
    request.magic_piece_id = magic_piece_id;
    request.char_sn = char_sn;
  });
}

// The four ChangePieceTo functions send just a piece_sn. The result depends on which one is
// called, so the caller must match it to the kind of piece.
void ChangePieceToChar(const std::string& piece_sn, _OnResponseCallback callback) {
  Post<ChangePieceToCharHandler>(callback, [&](auto& request) { request.piece_sn = piece_sn; });
}

void ChangePieceToEquip(const std::string& piece_sn, _OnResponseCallback callback) {
  Post<ChangePieceToEquipHandler>(callback, [&](auto& request) { request.piece_sn = piece_sn; });
}

void ChangePieceToSpell(const std::string& piece_sn, _OnResponseCallback callback) {
  Post<ChangePieceToSpellHandler>(callback, [&](auto& request) { request.piece_sn = piece_sn; });
}

void ChangePieceToFusion(const std::string& piece_sn, _OnResponseCallback callback) {
  Post<ChangePieceToFusionHandler>(callback, [&](auto& request) { request.piece_sn = piece_sn; });
}

// One request covers all open_times, so the caller need not repeat it for each chest.
void OpenChest(int storeItem_id, int open_times, _OnResponseCallback callback) {
  Post<OpenChestHandler>(callback, [&](auto& request) {
    request.storeItem_id = storeItem_id;
    request.open_times = open_times;
  });
}

void ChangeApItem(int ap_Item_id, _OnResponseCallback callback) {
  // The field is written ap_item_id, all in small letters, unlike the parameter.
  Post<ChangeApHandler>(callback, [&](auto& request) { request.ap_item_id = ap_Item_id; });
}

// No count is sent, unlike OpenChest, so the request does not say how many to use.
void UseStoreItem(int Item_id, _OnResponseCallback callback) {
  Post<UseStoreItemHandler>(callback, [&](auto& request) { request.item_id = Item_id; });
}

// Takes the numeric id of a fusion, not the piece_sn that ChangePieceToFusion wants.
void MergeFusion(int fusion_id, _OnResponseCallback callback) {
  Post<MergeFusionHandler>(callback, [&](auto& request) { request.fusion_id = fusion_id; });
}

}  // namespace AppNetworkSystem
