// The player's heroes: those in a team, the others, and those who would come for the corners of their ticket.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/UIRedBall.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"
#include "game/heroes/CharPieceExchange.h"
#include "game/heroes/GetRoleInfoMenuManager.h"
#include "game/inventory/ItemSourceHint.h"
#include "game/ui/SwitchTabUI.h"

struct WWWResponse;

// UIChar serves heroes the player has and heroes still to come, so one kind of cell fills all
// three grids. Presses arrive as scene objects; OnClick_Fusion turns one into its cell with Find
// and from then on works with the hero's cid, which is also the key of the maps at the end of the
// class.
class CharListMenuUIManager : public Component {
  COMPONENT(CharListMenuUIManager, Component)
  enum class ElementDisplayType { All, Power, Skill, Speed, Piece };
  FIELD(Ref<SceneObject>, m_PanelContent);
  // The order in the scene has to follow the enum: 0 is All, 1 Power, 2 Skill, 3 Speed and 4
  // Piece.
  FIELD(std::vector<Ref<SwitchTabUI>>, typeTabs);  // by ElementDisplayType
  // Index 1 belongs to element 3 and index 2 to element 2, so an element less one can't serve as
  // the index here.
  FIELD(std::vector<Ref<UILabel>>, TabLabels);     // heroes of the elements 1, 3 and 2
  FIELD(Ref<SceneObject>, panelCharList);
  FIELD(Ref<UIScrollBar>, scrollBarCharacter);
  FIELD(Ref<SceneObject>, nodeTeamCharacter);
  FIELD(Ref<SceneObject>, nodeOwnCharacter);
  FIELD(Ref<SceneObject>, nodeToBeObtain);
  FIELD(Ref<UIGrid>, gridTeamCharacter);
  FIELD(Ref<UIGrid>, gridOwnCharacter);
  FIELD(Ref<UIGrid>, gridTobeObtain);
  FIELD(Ref<UILabel>, spriteOwnStr);
  FIELD(Ref<UILabel>, m_teamLabel);
  FIELD(Ref<SceneObject>, nodeHideObj);  // keeps cells that nobody needs now
  FIELD(Ref<StateCountUnit>, statePieceToChar);
  FIELD(Ref<GetRoleInfoMenuManager>, roleInfoWindow);
  FIELD(Ref<ItemSourceHint>, itemSourceHint);
  FIELD(Ref<SceneObject>, m_TransGoTo);
  FIELD(Ref<CharPieceExchange>, pieceExchange);
  FIELD(Ref<SceneObject>, btnExchange);  // among the corners
  FIELD(Ref<SceneObject>, btnTraining);  // among the others
  FIELD(Ref<SceneObject>, TrainingRooms);
  FIELD(Ref<SceneObject>, m_masterNode);
  FIELD(Ref<UISprite>, m_masterIcon);
  FIELD(Ref<UIWidget>, m_masterTitle);
  FIELD(Ref<UIWidget>, m_lockHint);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(SelectElementDisplayType, Ref<SceneObject> tab);
  OPERATION(OnSelect_DisplayCharacter) {}  // the tab itself tells which one it is
  // Both arrows hand over a plain sum, such as 6 from team 0 or 9 from team 3, and leave it to
  // SelectTeam to make a team of it. Adding 6 instead of taking 1 away keeps the step back from 0
  // above zero.
  OPERATION(OnClick_LeftArrow) { SelectTeam(m_nowTeamType + 6); }
  OPERATION(OnClick_RightArrow) { SelectTeam(m_nowTeamType + 1); }
  OPERATION(OnClick_Info, Ref<SceneObject> cell);
  OPERATION(OnClick_Source, Ref<SceneObject> cell);
  OPERATION(OnClick_Fusion, Ref<SceneObject> cell);
  OPERATION(OnSelect_CharPiece);
  OPERATION(OnSelect_Training);
  OPERATION(OnClick_OpenMasterWindows);
  OPERATION(OnClick_ShowHowToGetWindow) { itemSourceHint->object().SetActive(true); }
  OPERATION(OnClick_CloseSourceHint) { itemSourceHint->HideItemSourceHint(); }

  bool m_bChar_strengthMode = false;  // a hero is to be picked, not shown

 private:
  struct UIChar {
    Ref<SceneObject> cell;
    Ref<CharInfoUnit> info;
    // Held beside the hero's row, because a hero who isn't the player's has no row to read it
    // from.
    std::string cid;
    Row<t_account_warehouse_char> hero;  // none: he isn't the player's
    Row<t_item_data> piece;
  };
  void Awake() override;
  void Start() override { HideMenu(); }
  void OnDisable() override;
  void OnEventListener_ShowMenu(GameEvent& evt);
  void ShowForAdventure(const GameEvent& evt);
  void Refresh_WarehousePiece();
  void Refresh_Character();
  void Refresh_Account();
  void CountAndSetTabLables();
  bool IsListed(const t_item_data& piece, const t_character_data& definition) const;
  UIChar& TakeCell(std::size_t number);
  std::string ShowOwned(UIChar& ui, const t_character_data& definition);
  std::string ShowObtainable(UIChar& ui, const Row<t_character_data>& definition);
  bool CanBreakUp(const UIChar& ui) const;
  bool ShowTeam(const UIChar& ui);
  void SelectTeam(int team);
  void ShowTeamName();
  void Arrange();
  int CountPieces(const std::string& cid) const;
  // Null when the object belongs to no cell, so the result has to be tested, as OnClick_Fusion
  // does. The pointer leads to an element of a vector and mustn't be kept past anything that adds
  // cells.
  UIChar* Find(Ref<SceneObject> object);  // the cell that it is, or stands in
  void ShowHowToGet(const Row<t_item_data>& piece, const std::string& cid, int needed, bool light);
  void MakeHero(const std::string& cid);
  void Response_PieceToChar(const Row<WWWResponse>& response, int code, const std::string& message);
  void MasterIconRefresh();
  void ClickFirst();
  void ClickByCid();

  // This map and the next two share the cid as their key, so one string finds a hero's definition,
  // his corner and the player's stack of them.
  OrderedMap<std::string, Row<t_character_data>> m_character_data;  // by cid
  OrderedMap<std::string, Row<t_item_data>> m_piece_chars;          // the corner of each hero's ticket, by his cid
  // A cid may be missing here; MakeHero then sends no request.
  OrderedMap<std::string, Row<t_account_warehouse_pieces>> m_warehouse_piece_chars;
  std::vector<UIChar> m_cells;
  // Cells past this number are spare, so a walk over the heroes on show ends here and not at
  // m_cells.size().
  std::size_t m_used = 0;  // of the cells
  ElementDisplayType m_iDisplayType = ElementDisplayType::All;
  int m_nowTeamType = 0;  // 0: any team
  bool m_opens = false;
  float m_fSelect_position = 0;
  // Set by MakeHero when the request goes out and read by Response_PieceToChar, which takes the
  // hero's cid from here and not from the answer.
  std::string m_pieceToChar_cid;
  bool m_masterFlag = false;
};
