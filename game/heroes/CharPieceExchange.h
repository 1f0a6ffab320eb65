// Corners of heroes' tickets that the player can spare become thanks and coppers.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

struct WWWResponse;

class CharPieceExchange : public Component {
  COMPONENT(CharPieceExchange, Component)
  FIELD(Ref<UIGrid>, gridPiece);
  FIELD(Ref<SceneObject>, nodeExchange);  // asks once more, with what they bring
  FIELD(Ref<UIGrid>, gridExchange);
  CHILDREN("Btn -  SellMode", "Btn -  BrowseMode");

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_SwitchSellPiece) { SetPieceSellMode(!m_bPiece_sellMode); }
  OPERATION(OnClick_AddExcPiece, Ref<SceneObject> cell);
  OPERATION(OnClick_SellPiece);
  OPERATION(OnClick_RemoveExcPiece, Ref<SceneObject> button);
  OPERATION(OnClick_ConfirmSellPiece);
  OPERATION(OnClick_CloseSellPieceWindow);

 private:
  // A stack of corners in the list, and its row in the window while it is picked.
  struct Stack {
    Row<t_account_warehouse_pieces> pieces;
    Row<t_item_data> item;
    Ref<SceneObject> cell;
    Ref<SceneObject> row;
    int points = 0;
    int money = 0;
    bool picked = false;
  };
  void Start() override { HideMenu(); }
  void Refresh();
  void OnPrices(const Row<WWWResponse>&, int, const std::string&) { Refresh(); }
  void SetPieceSellMode(bool sells);
  void Pick(Stack& stack, bool picked);
  void FillRow(Stack& stack);
  void Response_ExcPiece(const Row<WWWResponse>& response, int code, const std::string& message);

  std::vector<Stack> m_stacks;
  bool m_bPiece_sellMode = false;
};
