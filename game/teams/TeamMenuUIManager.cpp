/*
 * Runs the screen where a team is put together, for the stage team, the PVP team or one of the
 * three arena teams. An event brings the team's id, ShowMenu makes that team the current one, and
 * picks, removals and carried cards all change it through Team(). SaveChange stores each of them,
 * notes the team's type in m_edited and redraws slots and picker. Sending waits until HideMenu, so
 * a row of changes costs one request. Only one hero leads, and CheckLeader holds the player back
 * while the place is empty and can be filled.
 */
#include "game/teams/TeamMenuUIManager.h"

#include "engine/ui/UITapArea.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/cards/CharCapabilityUnit.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(TeamMenuUIManager)

namespace {

struct EditedTeam {
  int type;
  const char* title;
};
// By the id that the event brings.
constexpr std::array kTeams{EditedTeam{TEAM_TYPE::STAGE_TEAM, "CHARLIST_INTEAM_CHAR_STAGE"},
                            EditedTeam{TEAM_TYPE::PVPB_TEAM, "CHARLIST_INTEAM_CHAR_PVP"},
                            EditedTeam{TEAM_TYPE::CROSS_ARENA_TEAM_A, "CHARLIST_INTEAM_CHAR_PVP"},
                            EditedTeam{TEAM_TYPE::CROSS_ARENA_TEAM_B, "CHARLIST_INTEAM_CHAR_PVP"},
                            EditedTeam{TEAM_TYPE::CROSS_ARENA_TEAM_C, "CHARLIST_INTEAM_CHAR_PVP"}};

// Asked anew at each use instead of being kept, since SetupCurrentFightTeam sets which team this
// is. It can be null, so callers check first.
const Row<t_account_team>& Team() { return GameDataSystem::m_curr_fight_team; }

// As the lobby and the map show it. At the fair all five fight.
int Might(int team_type) {
  // Relies on the arena's types being numbered after all the others.
  if (team_type < TEAM_TYPE::CROSS_ARENA_TEAM_A) return FightPoint::GetTeamFinalFightPoint(Team(), false);
  int points = 0;
  for (const auto& sn : Team()->team_sns) points += FightPoint::GetCharFinalFightPoints(sn);
  return points;
}

}  // namespace

// ---- Coming and going

void TeamMenuUIManager::Awake() {
  Listen(this, Event::TEAM_MENU_SHOW, &TeamMenuUIManager::OnShow);
  Listen(this, Event::TEAM_MENU_HIDE, &TeamMenuUIManager::HideMenu);
  Listen(this, Event::REFRESH_MASTER_VALUE, &TeamMenuUIManager::RefreshMaster);
  m_slots->onRemove = {this, &TeamMenuUIManager::RemoveMember};
  m_slots->onReorder = {this, &TeamMenuUIManager::CheckOrder};
  m_memberList->onClickMember = {this, &TeamMenuUIManager::ClickMember};
  m_memberList->onHoldMember = {this, &TeamMenuUIManager::HoldMember};
  RegisterLessons();
  // Comes after the listening above, as TEAM_MENU_SHOW has to find this screen while it is
  // switched off.
  object().SetActive(false);
}

void TeamMenuUIManager::RegisterLessons() {
  using Step = TeachingFuncID;
  const auto teach = [this](Step step, auto action) {
    TeachingManager::RegisterTeachingFuncByID(step, {this, action});
  };
  // Runs as the step begins, apart from the function for the step's own click that the loop below
  // registers.
  TeachingManager::RegisterTeachingBeginFuncByID(Step::CLICK_OFF_MEMBER_1, {this, [this] { RemoveMember(0); }});
  const std::array off{Step::CLICK_OFF_MEMBER_1, Step::CLICK_OFF_MEMBER_2, Step::CLICK_OFF_MEMBER_3};
  for (int i = 0; i < std::ssize(off); ++i) teach(off[i], [this, i] { RemoveMember(i); });
  const std::array pick{Step::CLICK_EDIT_MEMBER_1, Step::CLICK_EDIT_MEMBER_2, Step::CLICK_EDIT_MEMBER_3,
                        Step::CLICK_EDIT_SUPPORT_1};
  // Picks by position in the list as it is sorted and filtered at that moment, and a position past
  // its end gives an empty serial, which ClickMember ignores.
  for (int i = 0; i < std::ssize(pick); ++i) teach(pick[i], [this, i] { ClickMember(m_memberList->GetCharSn(i)); });
  teach(Step::CLICK_EDIT_MEMBER_BY_CID, [this] {
    if (const auto hero = GameDataSystem::GetCharByCid(TeachingManager::m_strCid)) ClickMember(hero->sn);
  });
  teach(Step::OPEN_SUB_SKILL_WINDOW, [this] { ShowSkillWindow(TeamSlots::kFirstSupporter); });
  teach(Step::CLICK_SUB_SKILL, [this] { OnClick_SubMemberSkill(m_ObjSelectSkill->FindChild("Skill1")); });
  teach(Step::CLICK_CLOSE_SUB_SKILL, [this] { OnClick_HideSkillWindow(); });
}

void TeamMenuUIManager::OnShow(GameEvent& evt) {
  // Kept in a field because ShowMenu can run again without an event to bring the id.
  m_edit_teamID = evt.iData;
  ShowMenu();
}

// Also the way back from a hero.
void TeamMenuUIManager::ShowMenu() {
  const auto& edited = kTeams.at(m_edit_teamID);
  if (m_edit_teamID == 0) m_slots->m_iNowTeamId = GameDataSystem::m_now_team_id;
  GameDataSystem::SetupCurrentFightTeam(edited.type);
  // Registered at each opening, so that leaving asks about the leader first.
  MenuManager::RegisterLeaveCallback({this, &TeamMenuUIManager::CheckLeader});
  object().SetActive(true);
  m_labelTitle->SetText(LanguageStringTable::GetText(edited.title));
  m_skillWindow->SetActive(false);
  m_slots->Select(-1);
  HoldMember("");
  RefreshMaster();
  // Fills the picker before it is hidden below; it is only switched on again half a second later,
  // with its cells ready.
  SelectElement(ElementDisplayType::All);
  m_memberList->object().SetActive(false);
  StartRoutine(UnfoldPicker());
  MenuSoundManager::PlaySound("TEAM");
  MenuManager::AddToPopupMenuList(&object(), true);
}

Routine TeamMenuUIManager::UnfoldPicker() {
  co_await Seconds(0.5f);
  m_memberList->object().SetActive(true);
}

// Where nobody is left who could lead, the team stays empty. Else the player sees all who could.
void TeamMenuUIManager::CheckLeader(bool& leaves) {
  // The player is held back only if all four hold: the screen is open, there is a team, it has no
  // leader, and some hero is free. If other arena teams have taken everyone, he may leave.
  leaves = !object().active() || !Team() || !Team()->HasNoLeader() || !m_memberList->anybodyIsFree();
  if (!leaves) SelectElement(ElementDisplayType::All);
}

void TeamMenuUIManager::HideMenu() {
  if (!m_edited.empty()) GameDataSystem::UpdateStateByEditTeam();
  // The set is emptied before anything is sent, so that a failed answer can put its type back
  // without disturbing this loop.
  for (const int type : std::exchange(m_edited, {})) {
    if (type <= TEAM_TYPE::PVPB_TEAM) {
      Send(type);
    } else {
      dispatchEvent(Event::REFRESH_CROSS_ARENA_TEAM);  // that screen sends its teams itself
    }
  }
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}

void TeamMenuUIManager::Send(int team_type) {
  AppNetworkSystem::AccountTeam(team_type,
                                {this, [this, team_type](const Row<WWWResponse>&, int code, const std::string&) {
                                   // A failed team is noted again and goes out when the screen is
                                   // next closed, even if nothing else was changed.
                                   if (code < 0) m_edited.insert(team_type);  // the next time, then
                                 }});
}

// ---- Changes

void TeamMenuUIManager::ClickMember(const std::string& sn) {
  if (!Team() || sn.empty()) return;
  // True if the tapped hero is the one in the selected place. A quick second tap would otherwise
  // toggle him straight out again.
  const bool just_seated = m_slots->selected() >= 0 && Team()->GetCharSn(m_slots->selected()) == sn;
  if (just_seated && UIEvents::Rest() < 1) return;  // a second tap was meant to seat him, too
  MenuSoundManager::PlaySound("SELECT2");
  const auto place = TeamSlots::Toggle(*Team(), sn);
  // No place means that the team did not change, so there is nothing to select or save.
  if (!place) return;
  m_slots->Select(*place);
  SaveChange();
}

void TeamMenuUIManager::HoldMember(const std::string& sn) {
  const auto hero = GameDataSystem::GetChar(sn);
  m_heldHero->object().SetActive(hero != nullptr);
  if (!hero) return;
  m_heldHero->SetCharData(hero);
  m_heldHero->SetCharSkill(sn);
  m_heldHero->object().GetComponent<CharCapabilityUnit>()->Refresh(hero);
}

void TeamMenuUIManager::RemoveMember(int place) {
  // "0" stands for an empty place, here and wherever a serial is asked for by place.
  if (!Team() || Team()->GetCharSn(place) == "0") return;
  MenuSoundManager::PlaySound("SELECT2");
  Team()->RemoveCharSn(place);
  m_slots->Select(-1);
  SaveChange();
}

// Cards were carried: the team becomes what is seen.
void TeamMenuUIManager::CheckOrder() {
  // A card that was put back where it came from leaves the order equal, and nothing is saved or
  // marked for sending.
  if (!Team() || m_slots->shown() == Team()->team_sns) return;
  Team()->ResetTeamSns(m_slots->shown());
  m_slots->Select(-1);
  SaveChange();
}

void TeamMenuUIManager::OnClick_Clear() {
  if (!Team()) return;
  // Doesn't pass through SaveChange, so this step by itself notes nothing in m_edited.
  Team()->ClearCharSn();
  m_slots->Select(-1);
  RefreshSlots();
  RefreshPicker();
}

void TeamMenuUIManager::SaveChange() {
  GameDataSystem::SaveTeam();
  // Set up again after saving and before the redraw, because slots and picker both read Team().
  GameDataSystem::SetupCurrentFightTeam(kTeams.at(m_edit_teamID).type);
  m_edited.insert(kTeams.at(m_edit_teamID).type);
  RefreshSlots();
  RefreshPicker();
}

void TeamMenuUIManager::RefreshSlots() {
  if (!Team()) return;
  const int points = Might(kTeams.at(m_edit_teamID).type);
  // The points are written into the team too, so the label and the team's own value stay the same.
  Team()->fight_points = points;
  m_labelTeamFightPoint->SetText(LanguageStringTable::GetText("TREASURESTAGE_23_TEAMBATTLE_VALUE", points));
  m_slots->Show(*Team());
}

// ---- The picker

void TeamMenuUIManager::RefreshPicker() {
  // Must come before Refresh, which marks the bonds from this set while it makes the entries.
  m_memberList->CheckRelatedKarma(Team());
  // The flag is used up here: choosing an element scrolls to the top once, and the picks after it
  // keep the position.
  m_memberList->Refresh(Team(), m_iDisplayType, m_SortState, std::exchange(m_bResetCharListPos, false), m_edit_teamID);
}

void TeamMenuUIManager::OnClick_Sorting() {
  constexpr int kOrders = 4;
  // Goes round from 1 to 4: 3 becomes 4, and 4 % 4 + 1 is 1 again. Zero is never reached.
  m_SortState = static_cast<SORTING_TYPE>(static_cast<int>(m_SortState) % kOrders + 1);
  m_spriteSort->SetSprite("sort_text_0" + std::to_string(static_cast<int>(m_SortState)));
  MenuSoundManager::PlaySound("CLICK_PAGE");
  RefreshPicker();
}

void TeamMenuUIManager::OnSelect_Element(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // The tab's index is taken as the enum's value, so the tabs must stand in the order All, Power,
  // Skill, Speed.
  SelectElement(static_cast<ElementDisplayType>(SwitchTabUI::IndexOf(tabs, tab)));
}

void TeamMenuUIManager::SelectElement(ElementDisplayType type) {
  m_iDisplayType = type;
  SwitchTabUI::Mark(tabs, static_cast<std::size_t>(type));
  m_bResetCharListPos = true;
  RefreshPicker();
}

// ---- One hero

// Who came last, or the leader.
void TeamMenuUIManager::OnClick_CharInfo() {
  // With nothing selected the index is -1, and max turns it into 0, the leader's place.
  const auto sn = Team() ? Team()->GetCharSn(std::max(m_slots->selected(), 0)) : "0";
  if (sn == "0") return ShowMessageBox(StringTable::GetStringByKey("PLEASE_SELECT_A_CHARACTER"));
  MenuSoundManager::PlaySound("OPEN");
  dispatchEvent(Event::CHAR_INFO_SHOW, {.strData = sn});
  // Closing also sends the changes made so far.
  HideMenu();
}

void TeamMenuUIManager::OnClick_ShowSkillWindow(Ref<SceneObject> button) { ShowSkillWindow(m_slots->PlaceOf(button)); }

void TeamMenuUIManager::ShowSkillWindow(int place) {
  const auto sn = Team() ? Team()->GetCharSn(place) : "0";
  if (!GameDataSystem::GetChar(sn)) return;
  // Remembered because the skill's button later brings only its own name, not whose skill it is.
  m_iSkillPos = place;
  m_skillWindow->SetActive(true);
  // While the window is open, going back closes it and not the whole screen;
  // OnClick_HideSkillWindow takes this off again.
  MenuManager::RegisterBackCallback(this, {this, &TeamMenuUIManager::OnClick_HideSkillWindow});
  TeamSlots::ShowSkills(m_ObjSelectSkill, sn, GameDataSystem::GetSupportSkill(m_slots->m_iNowTeamId, sn));
  MenuSoundManager::PlaySound("SELECT2");
}

void TeamMenuUIManager::OnClick_SubMemberSkill(Ref<SceneObject> skill) {
  // Has to come before the window is closed, since closing redraws the slots and would otherwise
  // show the old skill.
  m_slots->SelectSkill(m_iSkillPos, skill->name);
  OnClick_HideSkillWindow();
}

void TeamMenuUIManager::OnClick_HideSkillWindow() {
  MenuManager::RegisterBackCallback(nullptr, {});
  m_skillWindow->SetActive(false);
  RefreshSlots();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
