/*
 * Runs the screen of one hero. An event or a direct call names him, ShowMenu opens the screen, and
 * Refresh_Char stores his row, builds his fight values and hands him to the info card, the tab
 * components, the stars and the model preview. The list of members is turned so that the shown
 * hero stands first, and the arrows rely on that. Tabs call back into the public methods here for
 * green dots, hints and a fresh drawing of the hero.
 */
#include "game/heroes/RoleInfoSystem.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/battle/CharData.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(RoleInfoSystem)
REGISTER(RoleInfoTab)

namespace {

constexpr int kStageTeam = 1;
constexpr int kMostStars = 7;

// Channels are written from 0 to 255 and scaled to 0 to 1, so the alpha of 121 becomes about 0.47.
// A rank outside 3 to 6 gets the green of the default.
Colour LightOf(int rank) {
  switch (rank) {
    case 3:
      return Colour(19, 156, 255, 121) / 255.f;
    case 4:
      return Colour(178, 71, 255, 121) / 255.f;
    case 5:
      return Colour(255, 209, 64, 121) / 255.f;
    case 6:
      return Colour(170, 30, 30, 121) / 255.f;
    default:
      return Colour(13, 232, 0, 121) / 255.f;
  }
}

// Reads the level from the table once; 0 means not read yet. If the row is missing, the value
// stays 0 and the next refresh tries again.
void CacheEvolutionLevelLock() {
  if (GameDataSystem::m_evolution_level_lock != 0) return;
  const auto row = Lookup(GameDataSystem::m_game_evolution_data, "evo_char_level");
  if (row) GameDataSystem::own::m_evolution_level_lock = row->_value;
}

}  // namespace

void RoleInfoSystem::Awake() {
  Listen(this, Event::CHAR_INFO_SHOW, &RoleInfoSystem::OnShow);
  Listen(this, Event::CHAR_INFO_HIDE, &RoleInfoSystem::HideMenu);
  Listen(this, Event::CHAR_INFO_GREEN_POINT_SHOW, &RoleInfoSystem::OnGreenPoint);
  // Kept as laid out, since ShowStars shifts from here; shifting from the current place would add
  // up with every hero shown.
  m_starPosition = StarsPosition->localPosition();

  constexpr int kSkipFrontTeaching = 5004, kStarUp = 1319, kSkill = 1320;
  TeachingManager::RegisterTeachingFuncByID(kSkipFrontTeaching, {this, &RoleInfoSystem::OnTutorialSkipFrontTeaching});
  const auto select_at = [this](int step, std::size_t tab) {
    TeachingManager::RegisterTeachingBeginFuncByID(
        step, {this, [this, tab] { OnSelect_Tab(&detailTabs.at(tab)->object()); }});
  };
  select_at(kStarUp, 0);
  select_at(kSkill, 1);
}

void RoleInfoSystem::OnDisable() {
  if (nodeStrengthenAnim->activeSelf()) EndStrengthenUp();
  dispatchEvent(Event::HIDE_PLAYER_PREVIEW);
  dispatchEvent(Event::MENU_UI_BG_HIDE);
  nodeFusionAnim->SetActive(false);
}

// Gathered anew on each call, in the order in which the components sit on the object, which is the
// order the tabs are told in.
std::vector<Ref<RoleInfoTab>> RoleInfoSystem::tabs() const {
  std::vector<Ref<RoleInfoTab>> tabs;
  for (const auto& component : object().components()) {
    if (auto* tab = dynamic_cast<RoleInfoTab*>(component.get())) tabs.emplace_back(tab);
  }
  return tabs;
}

// ---- Which hero

void RoleInfoSystem::OnShow(GameEvent& evt) {
  SetTeamMember(evt.strDataArray);
  ShowMenuByChar(evt.strData);
}

// A given list is used even if it is empty, and then the arrows do nothing. Only a null list falls
// back to the five places of the stage team. Empty places, "" or "0", are dropped.
void RoleInfoSystem::SetTeamMember(const List<std::string>& sns) {
  m_member_sns.clear();
  const auto add = [this](const std::string& sn) {
    if (!sn.empty() && sn != "0") m_member_sns.push_back(sn);
  };
  if (sns) {
    for (const auto& sn : *sns) add(sn);
  } else if (const auto team = GameDataSystem::GetFightTeam(kStageTeam)) {
    for (int i = 0; i < 5; ++i) add(team->GetCharSn(i));
  }
}

void RoleInfoSystem::ShowMenuByChar(const std::string& sn) {
  m_now_char_sn = sn;
  OnSelect_Tab(&detailTabs.at(0)->object());
  ShowMenu();
}

void RoleInfoSystem::ShowMenu() {
  // Has to be asked before the object is switched on: a screen that is already open must not enter
  // the popup list a second time.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  for (const auto& tab : tabs()) tab->CloseWindows();
  GameDataSystem::SetupCurrentFightTeam(kStageTeam);
  dispatchEvent(Event::SHOW_PLAYER_PREVIEW);
  dispatchEvent(Event::MENU_UI_BG_SHOW);

  // Who is shown, in this order: the hero asked for, the first member, the first hero in the
  // warehouse.
  if (m_now_char_sn.empty()) m_now_char_sn = GetNowSn();
  if (m_now_char_sn.empty()) {
    const auto heroes = GameDataSystem::GetWareHouseChars_List();
    if (heroes && !heroes->empty()) m_now_char_sn = heroes->front()->sn;
  }
  Refresh_Char(m_now_char_sn);
  for (const auto& tab : tabs()) tab->CheckUnlock();
  texCharBG->Load("char_info_cha_bg");
}

void RoleInfoSystem::Refresh_Char(const std::string& sn) {
  // Going to a hero by his sn closes the tabs' windows. The overload that takes a row leaves them
  // open, so a tab can have the same hero drawn again under its window.
  for (const auto& tab : tabs()) tab->CloseWindows();
  Refresh_Char(GameDataSystem::GetChar(sn));
}

void RoleInfoSystem::Refresh_Char(const Row<t_account_warehouse_char>& hero) {
  m_now_char = hero;
  CacheEvolutionLevelLock();
  if (!hero) return;
  m_now_char_sn = hero->sn;
  // Comes before the tabs are refreshed, because they can read it through charData().
  m_now_charData = GameDataSystem::BuildCharData(hero->cid, hero->rank, hero->level, hero->sn, GameMode::UI_MODE);
  charInfoUnit->Refresh(hero);
  for (const auto& tab : tabs()) tab->Refresh(hero);
  ShowElement();
  spriteLight->SetColour(LightOf(hero->rank));
  ShowStars(hero->strengthen);
  dispatchEvent(Event::CHANGE_PLAYER_PREVIEW, {.iData = ToInt(hero->sn), .strData = hero->cid});
  RotateTeamMember(hero->sn);
  for (const auto& content : tabContent) ResetList(content);
  itemSourceHint->HideItemSourceHint();
  ShowEvolutionButton();
}

// A list that does not hold him ends as it was.
void RoleInfoSystem::RotateTeamMember(const std::string& sn) {
  const auto found = std::ranges::find(m_member_sns, sn);
  // With a, b, c and b shown the list becomes b, c, a: the right arrow takes the second, c, and
  // the left arrow the last, a.
  if (found != m_member_sns.end()) std::ranges::rotate(m_member_sns, found);
}

void RoleInfoSystem::OnClick_RightArrow() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // A copy, because Refresh_Char turns the very list this sn comes from.
  if (m_member_sns.size() > 1) Refresh_Char(std::string(m_member_sns[1]));
}
void RoleInfoSystem::OnClick_LeftArrow() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (m_member_sns.size() > 1) Refresh_Char(std::string(m_member_sns.back()));
}

// ---- How he looks

void RoleInfoSystem::ShowElement() {
  const auto definition = GameDataSystem::GetCharacterDef(m_now_char->cid);
  if (definition) spriteElementBall->SetSprite("type_iconball0" + std::to_string(definition->element));
}

// One hollow star follows the filled ones, but at least three stand in the row and none follows
// from seven on: 0 gives 3 hollow, 1 gives 2, 3 gives 1, 7 gives 0. For 3 stars the widths are 279
// and 92, and the hollow sprite is placed 4 * 44.52 = 178.08 to the right of the filled one. The
// whole row moves left by half a step, 22.26, for each hollow star.
void RoleInfoSystem::ShowStars(int count) {
  constexpr int kFilled = 93, kHollow = 92;
  constexpr float kStep = 44.52f;  // from star to star on the screen
  int hollow = 1;
  if (count < 2) hollow = 3 - count;
  if (count >= kMostStars) hollow = 0;
  spriteStar->SetWidth(static_cast<float>(count * kFilled));
  spriteStar_Hollow->SetWidth(static_cast<float>(hollow * kHollow));
  Vec3 place = spriteStar_Hollow->object().localPosition();
  place.x = spriteStar->object().localPosition().x + static_cast<float>(count + hollow) * kStep;
  spriteStar_Hollow->object().SetLocalPosition(place);
  StarsPosition->SetLocalPosition(m_starPosition - Vec3(static_cast<float>(hollow) * kStep / 2, 0, 0));
}

void RoleInfoSystem::ShowEvolutionButton() {
  constexpr auto kEvolution = TeachingDef::EVOLUTION;
  m_EvolutionButton->SetActive(GameDataSystem::CheckFunctionOpenFlag(kEvolution) && GameDataSystem::IsOpen(kEvolution));
  m_EvolutionButtonMask->SetActive(false);
}

// ---- Tabs

void RoleInfoSystem::OnSelect_Tab(Ref<SceneObject> selected) {
  for (std::size_t i = 0; i < detailTabs.size(); ++i) {
    // Tabs are told apart by object name, so two with the same name would both be selected.
    const bool is_it = detailTabs[i]->object().name == selected->name;
    detailTabs[i]->Select(is_it);
    // A tab may have no content of its own; it is still marked above.
    if (i >= tabContent.size()) continue;
    tabContent[i]->SetActive(is_it);
    ResetList(tabContent[i]);
  }
}

void RoleInfoSystem::ResetList(const Ref<SceneObject>& content) {
  // Found by this child name; content without such a list is left as it is.
  const auto list = content->FindChild("Panel - List");
  if (const auto view = list ? list->GetComponent<UIScrollView>() : nullptr) view->ResetPosition();
}

void RoleInfoSystem::SetDetailActive(bool active) {
  nodeDetail->SetActive(active);
  dispatchEvent(Event::SHOW_MAIN_MENU_TOP_BUTTON, {.bData = active, .bFlag = true});
  dispatchEvent(active ? Event::SHOW_PLAYER_PREVIEW : Event::HIDE_PLAYER_PREVIEW);
}

void RoleInfoSystem::SetGreenPointHint(int type, bool show) {
  // The number can come straight from an event, so one out of range, or a place with no sprite, is
  // ignored.
  if (type < 0 || type >= std::ssize(spriteGreenPoint) || !spriteGreenPoint[type]) return;
  spriteGreenPoint[type]->SetActive(show);
}

// Off and on again, so that its fade begins anew.
void RoleInfoSystem::SetFlashWindowHintActive(const std::string& hint, bool active) {
  if (labelFlashWindowHint) labelFlashWindowHint->SetText(hint);
  flashWindowHint->SetActive(false);
  flashWindowHint->SetActive(active);
}

void RoleInfoSystem::ShowSourceStageHint(int item_id, int require_numbers, SourceHintType type) {
  itemSourceHint->sourceHintType = type;
  itemSourceHint->object().SetActive(true);
  itemSourceHint->SetItemDetail(item_id, require_numbers);
}

void RoleInfoSystem::OnTutorialSkipFrontTeaching() {
  TeachingManager::Run(TeachingManager::m_iNextIdForSkip, TeachingManager::m_iNextSubIdForSkip, false);
  TeachingManager::m_iNextIdForSkip = TeachingManager::m_iNextSubIdForSkip = 0;
}
