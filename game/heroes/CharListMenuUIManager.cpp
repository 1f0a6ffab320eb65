/*
 * Shows the heroes of the account, and those whose corners are still being gathered, in three
 * grids under tabs. Awake builds the lasting tables of definitions and corner items;
 * Refresh_WarehousePiece counts the corners at hand, and Refresh_Character then fills a reused
 * cell for each listed hero before Arrange stacks the grids. The corners must be counted first,
 * because the cells read those counts. A press is traced back to its cell by Find and leads to the
 * hero's page or to the sources of his corners. The place in the list is kept in
 * m_fSelect_position for the way back.
 */
#include "game/heroes/CharListMenuUIManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/FadingHint.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/UIScrollViewVisibleCheck.h"

REGISTER(CharListMenuUIManager)

namespace {

// A list sorted by these names shows the best heroes first.
std::string FormatName(const t_item_data& piece, const t_character_data& definition, const std::string& key,
                       const std::string& sn) {
  // Earlier parts outweigh later ones: key K, order 12, tag Char_A and sn s1 give K-12-Char_A-s1.
  // Tag and sn keep the names of otherwise equal heroes apart.
  return Join("-", key, definition.order_id, piece.string_tag, sn);
}
std::string KeyOf(int rank, int level, int strengthen, int star, int element) {
  // Level and rank change places in this call. Both are plain numbers, so the compiler would not
  // notice a mix-up.
  return ListUITools::SortingMethod(level, rank, strengthen, star, element, SORTING_TYPE::RANK);
}

void Switch(const Ref<SceneObject>& cell, const char* child, bool on) {
  // A cell without such a child is passed over.
  if (const auto found = cell->FindChild(child)) found->SetActive(on);
}

float HeightOf(const Ref<UIGrid>& grid) {
  // A grid that is switched off takes no room, so what lies below moves up.
  return grid->object().active() ? static_cast<float>(grid->lines()) * grid->m_cellHeight : 0;
}
void SetHeight(const Ref<SceneObject>& node, float y) {
  const Vec3& place = node->localPosition();
  node->SetLocalPosition({place.x, y, place.z});
}

}  // namespace

void CharListMenuUIManager::Awake() {
  Listen(this, Event::CHAR_LIST_SHOW, &CharListMenuUIManager::OnEventListener_ShowMenu);
  Listen(this, Event::CHAR_LIST_HIDE, &CharListMenuUIManager::HideMenu);
  Listen(this, Event::CHECK_CHAR_PIECE, &CharListMenuUIManager::Refresh_WarehousePiece);

  using Step = TeachingFuncID;
  TeachingManager::RegisterTeachingFuncByID(Step::CLICK_CHAR_INFO_1, {this, &CharListMenuUIManager::ClickFirst});
  TeachingManager::RegisterTeachingFuncByID(Step::CLICK_CHAR_INFO_BY_CID, {this, &CharListMenuUIManager::ClickByCid});
  TeachingManager::RegisterTeachingFuncByID(Step::CLICK_PIECE_FUSION_CHAR,
                                            {this, [this] { MakeHero("Char_QVMB0001"); }});
  // The last tab is taken as the one for corners, so a new tab has to go before it.
  TeachingManager::RegisterTeachingFuncByID(Step::CLICK_CHAR_PIECE_TAB,
                                            {this, [this] { SelectElementDisplayType(&typeTabs.back()->object()); }});
  TeachingManager::RegisterTeachingFuncByID(Step::OPEN_MASTER_MENU,
                                            {this, &CharListMenuUIManager::OnClick_OpenMasterWindows});

  // Enemies and special figures have no place in the order.
  for (const auto& row : GameDataSystem::GetCharacterDefList()) {
    if (row->order_id > 0 && row->order_id != 9) m_character_data[row->cid] = row;
  }
  // Must follow the loop above. Only heroes found there are taken, which is why a later at() with
  // a key of m_piece_chars finds its definition.
  for (const auto& item : GameDataSystem::GetItemDefList()) {
    const bool is_corner = item->item_type == ITEM_TYPE::PIECE && item->sub_type == ITEM_TYPE::CHAR_PIECE;
    if (is_corner && m_character_data.contains(item->string_tag)) m_piece_chars[item->string_tag] = item;
  }
  Refresh_WarehousePiece();
  // Cells parked under this node vanish with it; new copies start there and unused ones return to
  // it.
  nodeHideObj->SetActive(false);
  itemSourceHint->HideItemSourceHint();
}

void CharListMenuUIManager::OnDisable() {
  // Forgets the place in the list whenever the menu goes, so a caller who wants to keep it must
  // set it again afterwards.
  m_fSelect_position = 0;
  roleInfoWindow->object().SetActive(false);
  itemSourceHint->HideItemSourceHint();
}

// ---- Coming and going

void CharListMenuUIManager::OnEventListener_ShowMenu(GameEvent& evt) {
  const bool adventure = evt.bFlag && evt.strDataArray && evt.strDataArray->front() == "Adventure";
  // Three cases: a flagged event for Adventure shows the sources, one without the flag opens the
  // menu afresh, and another flagged one only refreshes the master icon.
  if (adventure) {
    ShowForAdventure(evt);
  } else if (!evt.bFlag) {
    m_opens = true;
    ShowMenu();
  }
  MasterIconRefresh();
}

// Also the way back from a hero: the tab and the place in the list are as they were.
void CharListMenuUIManager::ShowMenu() {
  // Asked before SetActive, after which the answer would always be yes and the menu would not be
  // added to the list.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  m_bChar_strengthMode = false;
  const float place = m_fSelect_position;
  object().SetActive(true);
  m_PanelContent->SetActive(true);
  if (m_opens) {
    ShowTeamName();
    SelectElementDisplayType(&typeTabs.at(0)->object());
  } else {
    // Arrange, at the end of this call, scrolls to the remembered place.
    Refresh_Account();
    m_fSelect_position = place;
  }
  // Cleared only now, since SelectElementDisplayType plays no sound while the menu is opening.
  m_opens = false;
}

// Somebody on the road asks for a hero's corners: only how to get them is shown.
void CharListMenuUIManager::ShowForAdventure(const GameEvent& evt) {
  const auto piece = Lookup(GameDataSystem::m_item_data, evt.iValue);
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  // The second entry of the array is the hero's cid, and at() throws if only the first was sent.
  // An unknown item leaves the window without new details.
  if (piece) ShowHowToGet(piece, evt.strDataArray->at(1), evt.iData, true);
  roleInfoWindow->SetTypeAdventure();
  m_PanelContent->SetActive(false);
  // Has to come after ShowHowToGet, which switches this node on.
  m_TransGoTo->SetActive(false);
}

void CharListMenuUIManager::SelectElementDisplayType(Ref<SceneObject> selected) {
  m_fSelect_position = 0;
  for (std::size_t i = 0; i < typeTabs.size(); ++i) {
    // Tabs are told apart by object name, so two of them must not share one. If none matches, the
    // former type stays.
    const bool is_it = typeTabs[i]->object().name == selected->name;
    typeTabs[i]->Select(is_it);
    // The position of the tab becomes the type, so the tabs must stand in the order of the enum.
    if (is_it) m_iDisplayType = static_cast<ElementDisplayType>(i);
  }
  const bool all = m_iDisplayType == ElementDisplayType::All, pieces = m_iDisplayType == ElementDisplayType::Piece;
  nodeToBeObtain->SetActive(!all);
  nodeTeamCharacter->SetActive(all);
  spriteOwnStr->SetText(LanguageStringTable::GetText(all      ? "CHARLIST_NO_INTEAM_CHAR"
                                                     : pieces ? "CHARLIST_CAN_GET_CHAR"
                                                              : "CHARLIST_HAVE_CHAR"));
  // Comes after the nodes are switched, because Arrange measures only what is active.
  Refresh_Account();
  btnTraining->SetActive(!pieces);
  if (!m_opens) MenuSoundManager::PlaySound("CLICK_PAGE");
}

// The first entry stands for all teams together. The others follow the order of exist_team_state,
// shifted by one.
constexpr std::array kTeamNames{"", "_STAGE", "_PVP", "_TOWER", "_FORCE", "_ESCORT_ROB", "_ESCORT_GUARD"};
void CharListMenuUIManager::SelectTeam(int team) {
  // With seven names, 7 leads back to 0. The number must not be negative, as the remainder would
  // be too and at() would throw.
  m_nowTeamType = team % static_cast<int>(kTeamNames.size());
  ShowTeamName();
  Refresh_Character();
}
void CharListMenuUIManager::ShowTeamName() {
  // Team 2, for example, asks for the text CHARLIST_INTEAM_CHAR_PVP.
  const auto id = std::string("CHARLIST_INTEAM_CHAR") + kTeamNames.at(m_nowTeamType);
  m_teamLabel->SetText(LanguageStringTable::GetText(id));
}

// ---- What the account has

void CharListMenuUIManager::Refresh_Account() {
  Refresh_WarehousePiece();
  Refresh_Character();
}

void CharListMenuUIManager::Refresh_WarehousePiece() {
  m_warehouse_piece_chars.clear();
  bool can_come = false;
  for (const auto& row : GameDataSystem::GetPiecesItemList()) {
    const auto item = Lookup(GameDataSystem::m_item_data, row->piece_id);
    if (!item || row->numbers == 0 || item->sub_type != ITEM_TYPE::CHAR_PIECE) continue;
    m_warehouse_piece_chars.emplace(item->string_tag, row);
    // An item that names no positive amount is never enough; otherwise the exact amount will do,
    // so 30 of 30 counts.
    const bool enough = item->int_tag > 0 && row->numbers >= item->int_tag;
    // Corners of a hero who is already here do not light the mark.
    can_come |= enough && !GameDataSystem::GetCharByCid(item->string_tag);
  }
  // A mark and not a tally: several heroes who could come still give 1.
  statePieceToChar->SetCount(can_come ? 1 : 0);
  // The button needs corners of some hero, owned or not, so it can show while the list of this tab
  // is empty.
  btnExchange->SetActive(m_iDisplayType == ElementDisplayType::Piece && !m_warehouse_piece_chars.empty());
}

// Answers from the last count, so corners gained since then appear only after
// Refresh_WarehousePiece.
int CharListMenuUIManager::CountPieces(const std::string& cid) const {
  const auto row = Lookup(m_warehouse_piece_chars, cid);
  return row ? row->numbers : 0;
}

void CharListMenuUIManager::CountAndSetTabLables() {
  std::array<int, 4> owned{}, all{};  // by element
  for (const auto& [cid, piece] : m_piece_chars) {
    const int element = m_character_data.at(cid)->element;
    // Keeps the index within the four slots, of which the first stays unused so that an element is
    // its own index.
    if (element < 1 || element > 3) continue;
    ++all.at(element);
    if (GameDataSystem::GetCharByCid(cid)) ++owned.at(element);
  }
  // The order on the screen, not that of the numbers: the second label shows element 3. This list
  // and the names below must be changed together.
  const std::array elements{1, 3, 2};
  const std::array names{"CHARLIST_POWER", "CHARLIST_SPEED", "CHARLIST_SKILL"};
  for (std::size_t i = 0; i < names.size(); ++i) {
    const int element = elements[i];
    // With 3 of 12 heroes owned, the name is followed by 3/12.
    TabLabels.at(i)->SetText(LanguageStringTable::GetText(names[i]) + " " + Join("/", owned[element], all[element]));
  }
}

// ---- The list

bool CharListMenuUIManager::IsListed(const t_item_data& piece, const t_character_data& definition) const {
  const bool owned = GameDataSystem::GetCharByCid(piece.string_tag) != nullptr;
  if (!owned && piece.id_tag == 1) return false;  // he is a secret until he comes
  // In spite of its name this tab leaves out heroes who are not owned.
  if (m_iDisplayType == ElementDisplayType::All) return owned;
  if (m_iDisplayType == ElementDisplayType::Piece) return !owned && CountPieces(piece.string_tag) > 0;
  // For the remaining tabs the position is the element itself, so the tab at index 2 lists element
  // 2.
  return definition.element == static_cast<int>(m_iDisplayType);
}

CharListMenuUIManager::UIChar& CharListMenuUIManager::TakeCell(std::size_t number) {
  // Grows by one, so the number may be at most the present count of cells. A reference from an
  // earlier call should not be used once another cell is added.
  if (number == m_cells.size()) {
    const auto cell = Copy(gridTeamCharacter->m_template, nodeHideObj);
    cell->AddComponent<UIScrollViewVisibleUnit>()->m_visibleRect = cell->GetComponent<UIWidget>();
    m_cells.push_back({cell, cell->GetComponentInChildren<CharInfoUnit>()});
  }
  return m_cells[number];
}

void CharListMenuUIManager::Refresh_Character() {
  CountAndSetTabLables();
  // Done before the cells are filled, as ShowTeam asks for the teams of each hero.
  GameDataSystem::RebuildAllTeamSns();
  m_used = 0;
  // Walks the corner items, so a hero without one does not appear even if the account has him.
  for (const auto& [cid, piece] : m_piece_chars) {
    const auto& definition = m_character_data.at(cid);
    if (!IsListed(*piece, *definition)) continue;
    auto& ui = TakeCell(m_used++);
    ui.cid = cid;
    ui.piece = piece;
    ui.hero = GameDataSystem::GetCharByCid(cid);
    // A reused cell may have shown the other kind of hero before, so all three parts are set each
    // time.
    Switch(ui.cell, "Node - StarFusion", ui.hero != nullptr);
    Switch(ui.cell, "Node - CharPiece", !ui.hero);
    Switch(ui.cell, "Sprite - Mask", !ui.hero);
    // Both methods also hang the cell into its grid. The returned name decides its place there, so
    // it must be set before Arrange.
    ui.cell->name = ui.hero ? ShowOwned(ui, *definition) : ShowObtainable(ui, definition);
  }
  // Surplus cells are kept for a longer list; left in their grids, they would still take up lines.
  for (std::size_t i = m_used; i < m_cells.size(); ++i) m_cells[i].cell->AttachTo(nodeHideObj);
  Arrange();
}

std::string CharListMenuUIManager::ShowOwned(UIChar& ui, const t_character_data& definition) {
  const auto& hero = *ui.hero;
  ui.info->Refresh(ui.hero);
  const bool can_break_up = CanBreakUp(ui);
  Switch(ui.cell, "Anim - CanBreakUp", can_break_up);
  ui.cell->AttachTo(&(ShowTeam(ui) ? gridTeamCharacter : gridOwnCharacter)->object());
  ui.cell->GetComponent<UIButton>()->SetClick(&object(), "OnClick_Info");
  const auto key = KeyOf(ui.piece->rank, hero.level, hero.strengthen, hero.star, definition.element);
  // The prefix keeps heroes who are ready for another star together in the sorted list.
  return (can_break_up ? "[BreakUp]" : "") + FormatName(*ui.piece, definition, key, hero.sn);
}

// Whether he has the corners for another star.
bool CharListMenuUIManager::CanBreakUp(const UIChar& ui) const {
  constexpr int kMostStars = 7;
  if (ui.hero->strengthen >= GameConstant("char_strengthen_max", kMostStars)) return false;
  // Without a next step the answer is no, however many corners there are. If the step asks for 30,
  // then 30 are enough.
  const auto step = GameDataSystem::GetNextStar(*ui.hero);
  return step && CountPieces(ui.cid) >= step->pieces;
}

std::string CharListMenuUIManager::ShowObtainable(UIChar& ui, const Row<t_character_data>& definition) {
  const int needed = ui.piece->int_tag, have = CountPieces(ui.cid);
  const bool enough = needed > 0 && have >= needed, pieces = m_iDisplayType == ElementDisplayType::Piece;
  ui.info->Refresh(definition);
  Switch(ui.cell, "Label - LV", false);
  Switch(ui.cell, "Label - TeamInfo", false);
  Switch(ui.cell, "Anim - CanSummon", enough);
  // Colours both numbers when there are enough corners, only the amount at hand when there are
  // some, and none at 0. With 10 of 30, just the 10 is coloured.
  const char* format = enough ? "[C4E88E]{0}/{1}[-]" : have < 1 ? "{0}/{1}" : "[C4E88E]{0}[-]/{1}";
  const auto amount = UITools::GetComponentInChild<UILabel>(ui.cell, "Label - Amount");
  amount->SetText(StringUtility::StringFormat(format, have, needed));
  const auto bar = UITools::GetComponentInChild<UIProgressBar>(ui.cell, "Sprite - ValueBar");
  // Avoids a division by zero; without a needed amount the bar is not touched.
  if (needed != 0) bar->SetValue(static_cast<float>(have) / static_cast<float>(needed));
  // A hero who can be made now stands among the owned ones, and a press makes him. The others stay
  // below, and a press tells where their corners come from.
  ui.cell->AttachTo(&(enough ? gridOwnCharacter : gridTobeObtain)->object());
  ui.cell->GetComponent<UIButton>()->SetClick(&object(), enough ? "OnClick_Fusion" : "OnClick_Source");

  // He is ranked as a beginner with level 1 and one star. On the corner tab the element is 0 for
  // all, so it does not divide the list.
  auto key = KeyOf(ui.piece->rank, 1, 0, 1, pieces ? 0 : definition->element);
  // Two digits let text sort like numbers: 25 of 30 adds 05, which comes before 12. More corners
  // than needed count as 00, not as a negative number.
  if (pieces) key += StringUtility::StringFormat("{0:00}", std::max(needed - have, 0));
  return (enough && !pieces ? "[first]" : "") + FormatName(*ui.piece, *definition, key, "");
}

// Whether he stands in a team that the list shows; his cell says in which.
bool CharListMenuUIManager::ShowTeam(const UIChar& ui) {
  constexpr std::array names{"CHARLIST_00_INSTAGE", "CHARLIST_01_INPVPB", "CHARLIST_02_INPVPC",
                             "CHARLIST_03_INFORCE", "CHARLIST_04_INROB",  "CHARLIST_05_INGUARD"};
  const auto& teams = ui.hero->exist_team_state;
  const auto label = UITools::GetComponentInChild<UILabel>(ui.cell, "Label - TeamInfo");
  // Hidden first, since a reused cell may carry the team of another hero and several returns
  // follow.
  label->object().SetActive(false);
  if (m_iDisplayType != ElementDisplayType::All || !GameDataSystem::CheckInAllTeamOrNot(ui.hero->sn)) return false;
  // Type 0 means whichever team, so the chosen team 3 is found at index 2. No label is needed
  // then, as the title names the team.
  if (m_nowTeamType > 0) return teams.at(m_nowTeamType - 1);
  // Of several teams the first in order is named: with only the second and third true, the text is
  // CHARLIST_01_INPVPB.
  const auto first = std::ranges::find(teams, true);
  if (first == teams.end()) return false;
  label->SetText(LanguageStringTable::GetText(names.at(first - teams.begin())));
  label->object().SetActive(true);
  return true;
}

void CharListMenuUIManager::Arrange() {
  for (const auto& grid : {gridTeamCharacter, gridOwnCharacter, gridTobeObtain}) grid->Reposition();
  const float team = HeightOf(gridTeamCharacter), own = HeightOf(gridOwnCharacter);
  const float title = nodeTeamCharacter->activeSelf() ? 50 : 0;  // above the teams
  // Each block hangs below the ones before it. With the title, 240 for the teams and 360 for the
  // own heroes, this node goes to -15 - 50 - 240 = -305 and the next to -115 - 50 - 240 - 360 =
  // -765.
  SetHeight(nodeOwnCharacter, -15 - title - team);
  SetHeight(nodeToBeObtain, -115 - title - team - own);
  Switch(nodeToBeObtain, "Node - NotYet", gridTobeObtain->lines() > 0);
  spriteOwnStr->object().SetActive(gridOwnCharacter->lines() > 0);
  Switch(nodeOwnCharacter, "Sprite - line_crease", gridOwnCharacter->lines() > 0);
  const auto view = UITools::GetComponentInChild<UIScrollView>(panelCharList, "Panel - List");
  view->object().GetComponent<UIScrollViewVisibleCheck>()->ResetRegisterClipMove();
  view->ResetPosition();
  // Follows the reset, which would otherwise undo it. At 0 the list stays where the reset has put
  // it.
  if (m_fSelect_position > 0) view->SetAmount({0, m_fSelect_position});
}

// Climbs from the pressed object through its parents until one is a known cell, so a press on a
// part of the cell works too. The pointer leads into m_cells and should not outlive a refresh;
// without a match it is null.
CharListMenuUIManager::UIChar* CharListMenuUIManager::Find(Ref<SceneObject> object) {
  for (; object; object = object->parent()) {
    const auto found = std::ranges::find(m_cells, object, &UIChar::cell);
    if (found != m_cells.end()) return &*found;
  }
  return nullptr;
}

// ---- Heroes are pressed

void CharListMenuUIManager::OnClick_Info(Ref<SceneObject> object_pressed) {
  const auto* pressed = Find(object_pressed);
  if (!pressed) return;
  // Read before the menu is hidden, because OnDisable sets the remembered place to 0; it is
  // written back further down.
  const float place = scrollBarCharacter->value();
  if (pressed->hero && !m_bChar_strengthMode) {
    // The arrows there lead through this grid.
    std::vector<std::string> sns;
    const auto grid = pressed->cell->parent()->GetComponent<UIGrid>();
    for (const auto& cell : grid->cells()) {
      const auto* other = Find(cell);
      // A hero who can be made but is not owned leaves an empty entry, so the entries keep the
      // order and number of the grid's cells.
      sns.push_back(other && other->hero ? other->hero->sn : "");
    }
    const auto sn = pressed->hero->sn;
    dispatchEvent(Event::CHAR_INFO_SHOW, {.strData = sn, .strDataArray = sns});
    HideMenu();
  }
  m_fSelect_position = place;
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void CharListMenuUIManager::OnClick_Source(Ref<SceneObject> cell) {
  const auto* pressed = Find(cell);
  // For an owned hero nothing happens here, as his cell is bound to OnClick_Info.
  if (pressed && !pressed->hero) ShowHowToGet(pressed->piece, pressed->cid, pressed->piece->int_tag, false);
}

void CharListMenuUIManager::ShowHowToGet(const Row<t_item_data>& piece, const std::string& cid, int needed,
                                         bool light) {
  roleInfoWindow->object().SetActive(true);
  roleInfoWindow->SetRoleInfo(piece->guid, needed, cid, light);
  itemSourceHint->HideItemSourceHint();
  itemSourceHint->sourceHintType = SourceHintType::charPiece;
  itemSourceHint->SetItemDetail(piece->guid, needed);
  m_TransGoTo->SetActive(true);
}

// ---- The way to the old hands

void CharListMenuUIManager::MasterIconRefresh() {
  constexpr auto kMaster = TeachingDef::MASTER_SYSTEM;
  m_lockHint->object().SetActive(false);
  const bool open = GameDataSystem::CheckFunctionOpenFlag(kMaster);
  m_masterNode->SetActive(open);
  // Two questions are asked: the first decides whether the icon is seen at all, the second whether
  // it also works. Seen but not working, it is drawn in grey.
  m_masterFlag = open && GameDataSystem::IsOpen(kMaster);
  const Colour colour = m_masterFlag ? Colour(1) : Colour(0.31f, 0.31f, 0.31f, 1);
  m_masterIcon->SetColour(colour);
  m_masterTitle->SetColour(m_masterFlag ? Colour(1) : Colour(0.8f, 0.8f, 0.8f, 1));
}

void CharListMenuUIManager::OnClick_OpenMasterWindows() {
  // While the way is closed, the press is answered with a hint that names the level.
  if (m_masterFlag) return dispatchEvent(Event::SHOW_MASTRER_WINDOW);
  const int level = GameDataSystem::LevelOf(TeachingDef::MASTER_SYSTEM);
  const auto text = LanguageStringTable::GetText("MASTER_10_MASTER_UNLOCK_TIPS_CONTENT");
  ShowFadingHint(m_lockHint, StringUtility::StringFormat(text, level));
}

// ---- Lessons

void CharListMenuUIManager::ClickFirst() {
  // Takes the first cell of the team grid only; if no hero stands there, the step does nothing.
  const auto cells = gridTeamCharacter->cells();
  if (!cells.empty()) OnClick_Info(cells.front());
}
void CharListMenuUIManager::ClickByCid() {
  const auto found = std::ranges::find(m_cells, TeachingManager::m_strCid, &UIChar::cid);
  if (found != m_cells.end()) OnClick_Info(found->cell);
}
