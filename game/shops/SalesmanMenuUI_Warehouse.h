// Sells more room in the bag, when it is full or when the player asks for it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

class SalesmanMenuUI_Warehouse : public Component {
  COMPONENT(SalesmanMenuUI_Warehouse, Component)
  CHILDREN("Texture - Icon", "Label - Title", "Node - BuyTip");
  FIELD(Ref<SceneObject>, nodeWarehouseExpand);
  enum SALE_WAREHOUSE { CHAR = 1, EQUIP, SPELL, STORE_ITEM, TREASURE };

  OPERATION(OnClick_BuyWarehouseExpand);
  OPERATION(OnClick_Close) { nodeWarehouseExpand->SetActive(false); }

 private:
  void Awake() override;
  void Show(SALE_WAREHOUSE kind, bool full);
  void Answer(const Row<WWWResponse>& response, int code, const std::string& message);
};
