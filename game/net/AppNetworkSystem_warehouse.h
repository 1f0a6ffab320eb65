// Magic weapons, the master level and the warehouse.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// Declares the requests for magic weapons, the master level, warehouse sales, the exchange of
// pieces and the use of items. Every function takes its callback last and may be called without
// one. None returns a value, so a caller who needs the outcome has to pass a callback.
void MW_GetAccountUnlock(_OnResponseCallback callback = {});
void MW_GetAccountValues(_OnResponseCallback callback = {});
void MW_CheckUnlock(_OnResponseCallback callback = {});
void MW_Unlock(int mw_id, _OnResponseCallback callback = {});
void MW_Succinct(int mw_id, int cost_type, int times, _OnResponseCallback callback = {});
void MW_SuccinctCancel(int mw_id, _OnResponseCallback callback = {});
void ConfirmAccountMasterLevelUp(_OnResponseCallback callback = {});
// One sub_type holds for the whole list, so goods of different sub types need separate calls.
void WarehouseSellEquip(const List<std::string>& sns, int sub_type, _OnResponseCallback callback = {});
void WarehouseSellSpellBook(const List<std::string>& sns, _OnResponseCallback callback = {});
// Two kinds of goods go in one call, each as a list of ids beside a list of numbers. The caller
// keeps each pair of lists in step.
void WarehouseSellTreasure(const List<std::string>& store_ids, const List<int>& store_numbers,
                           const List<std::string>& fusion_ids, const List<int>& fusion_numbers,
                           _OnResponseCallback callback = {});
void WarehouseSellChar(const List<std::string>& sns, _OnResponseCallback callback = {});
void WarehouseSellPiece(const List<std::string>& sns, const List<int>& numbers, _OnResponseCallback callback = {});
void CharPieceToHeroPoints(const List<std::string>& sns, const List<int>& numbers, _OnResponseCallback callback = {});
void ChangeMagicPieces(int total_tag, int magic_piece_id, const std::string& char_sn,
                       _OnResponseCallback callback = {});
// This and the next three have the same parameters, so a mix-up between them still compiles. Each
// takes a single piece_sn, not a list.
void ChangePieceToChar(const std::string& piece_sn, _OnResponseCallback callback = {});
void ChangePieceToEquip(const std::string& piece_sn, _OnResponseCallback callback = {});
void ChangePieceToSpell(const std::string& piece_sn, _OnResponseCallback callback = {});
void ChangePieceToFusion(const std::string& piece_sn, _OnResponseCallback callback = {});
// Both numbers are plain ints, so the compiler does not notice when they are swapped.
void OpenChest(int storeItem_id, int open_times, _OnResponseCallback callback = {});
void ChangeApItem(int ap_Item_id, _OnResponseCallback callback = {});
void UseStoreItem(int Item_id, _OnResponseCallback callback = {});
void MergeFusion(int fusion_id, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
