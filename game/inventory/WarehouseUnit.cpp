#include "game/inventory/WarehouseUnit.h"

#include "engine/assets/SceneCompletion.h"

REGISTER(WarehouseUnit)
SPARE_WIDGETS(WarehouseUnit);

void WarehouseUnit::Awake() {}
void WarehouseUnit::Refresh(const Row<t_account_warehouse_char>&) {}
void WarehouseUnit::Refresh(const Row<t_account_warehouse_equip>&, const Row<t_account_warehouse_equip>&, bool) {}
void WarehouseUnit::Refresh(const Row<t_account_warehouse_spell_book>&) {}
void WarehouseUnit::Refresh(const Row<t_account_warehouse_pieces>&) {}
void WarehouseUnit::Refresh(const Row<t_account_warehouse_fusion_item>&) {}
void WarehouseUnit::Refresh(const Row<t_account_warehouse_store_item>&) {}
void WarehouseUnit::Refresh_Multi(const Row<t_account_warehouse_fusion_item>&) {}
void WarehouseUnit::Refresh(const Row<t_character_data>&) {}
void WarehouseUnit::Refresh(const Row<t_item_data>&) {}
void WarehouseUnit::SetSelect(bool) {}
void WarehouseUnit::SetIcon(const std::string&, const TexturePtr&) {}
void WarehouseUnit::SetPieceChangeMode(bool) {}
