/*
 * Lets the player put together the five who guard or rob, and keeps device and server in step.
 * Opening it first asks the server for the team, and the screen appears with the answer. Every
 * change, whether by list, removal or carried card, ends in EditEscortTeam, which saves on the
 * device and marks the team as edited. The server hears of it only on leaving or starting, through
 * SyncEscortTeam, and only if the team is full. From there guards go on to the roads and robbers
 * to a target.
 */
#include "game/escort/EscortTeamMenuUIManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(EscortTeamMenuUIManager)

Row<t_account_team> EscortTeamMenuUIManager::Team() const {
  // Nearly all methods here work on this team, so m_bGuards must be right before any of them runs.
  return m_bGuards ? GameDataSystem::m_escort_guard_team : GameDataSystem::m_escort_rob_team;
}

// ---- Coming and going

void EscortTeamMenuUIManager::Awake() {
  Listen(this, Event::ESCORT_TEAM_SHOW, &EscortTeamMenuUIManager::TeamMenuShow);
  m_slots->onRemove = {this, &EscortTeamMenuUIManager::RemoveMember};
  m_slots->onReorder = {this, &EscortTeamMenuUIManager::UpdateNowTeam};
  m_memberListMgr->onClickMember = {this, &EscortTeamMenuUIManager::OnAddCharInTeamBySn};
  object().SetActive(false);
}

// It appears once the server has told which team it keeps.
void EscortTeamMenuUIManager::TeamMenuShow(GameEvent& evt) {
  // Has to come first, since the setup, Team and Send all go by it.
  m_bGuards = evt.iData == 0;
  m_bDefaultOffered = m_bEditTeam = false;
  GameDataSystem::SetupEscortFightTeam(m_bGuards ? TEAM_TYPE::ESCORT_GUARD_TEAM : TEAM_TYPE::ESCORT_ROB_TEAM);
  MenuManager::AddToPopupMenuList(&object());
  // Already in the list of screens but not yet visible; OnTeamAnswer finishes or undoes this.
  Send(kAsk, Team(), {this, &EscortTeamMenuUIManager::OnTeamAnswer});
}

void EscortTeamMenuUIManager::Send(Mode mode, const Row<t_account_team>& team, const _OnResponseCallback& callback) {
  (m_bGuards ? AppNetworkSystem::AccountEscortGuardTeam : AppNetworkSystem::AccountEscortRobTeam)(mode, team, callback);
}

void EscortTeamMenuUIManager::OnTeamAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  if (!MenuManager::CheckAnchorInMenuList(&object())) return;  // the player has gone back meanwhile
  if (code == 1) return ShowMenu();
  // If the first question fails, the screen never appeared and leaves the list again. If only
  // storing the default fails, it is open and stays.
  if (!object().active()) MenuManager::instance->BackToLastPopupMenu();
}

void EscortTeamMenuUIManager::ShowMenu() {
  object().SetActive(true);
  // Must come before the default: a team whose heroes are all gone is empty only after this, and
  // then gets a new one.
  DropLostHeroes();
  IfTeamNullSetDefault();
  m_slots->Select(-1);
  RefreshNowTeam();
  SelectElement(ElementDisplayType::All);
  m_CharListUI->SetActive(false);
  StartRoutine(UnfoldPicker());
  MenuSoundManager::PlaySound("TEAM");
}

void EscortTeamMenuUIManager::DropLostHeroes() {
  for (int i = 0; i < 5; ++i) {
    if (!GameDataSystem::GetMyChar(Team()->GetCharSn(i))) Team()->RemoveCharSn(i);
  }
}

// Whoever fights at the moment will do, for a beginning. The last team that was looked at may have gaps.
void EscortTeamMenuUIManager::IfTeamNullSetDefault() {
  // The offer is used up only by an empty team. Its answer runs ShowMenu again, and without the
  // flag a team that stayed empty would be sent over and over.
  if (!Team()->IsEmpty() || std::exchange(m_bDefaultOffered, true)) return;
  const auto& current = GameDataSystem::m_curr_fight_team;
  const auto team = current && current->IsFull() ? current : GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  // A team without a leader isn't sent, and the player begins with empty places.
  if (!team->HasNoLeader()) Send(kStore, team, {this, &EscortTeamMenuUIManager::OnTeamAnswer});
}

Routine EscortTeamMenuUIManager::UnfoldPicker() {
  co_await Seconds(0.5f);
  m_CharListUI->SetActive(true);
}

void EscortTeamMenuUIManager::HideMenu() {
  SyncEscortTeam();
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}

// One with gaps stays on the device.
void EscortTeamMenuUIManager::SyncEscortTeam() {
  // Cleared before sending, so that a change made while the answer is under way sets it again and
  // isn't lost.
  if (!std::exchange(m_bEditTeam, false)) return;
  GameDataSystem::UpdateStateByEditTeam();
  if (!Team()->IsFull()) return;
  Send(kStore, Team(), {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                          if (code < 0) m_bEditTeam = true;  // the next time, then
                        }});
}

// ---- Changes

void EscortTeamMenuUIManager::OnAddCharInTeamBySn(const std::string& sn) {
  MenuSoundManager::PlaySound("SELECT2");
  // No place means that there is nothing to select or save.
  const auto place = TeamSlots::Toggle(*Team(), sn);
  if (!place) return;
  m_slots->Select(*place);
  EditEscortTeam();
}

void EscortTeamMenuUIManager::RemoveMember(int place) {
  // "0" marks an empty place.
  if (Team()->GetCharSn(place) == "0") return;
  MenuSoundManager::PlaySound("SELECT2");
  Team()->RemoveCharSn(place);
  m_slots->Select(-1);
  EditEscortTeam();
}

// Cards were carried: the team becomes what is seen.
void EscortTeamMenuUIManager::UpdateNowTeam() {
  // A card put back where it was is no change, and nothing is saved or sent.
  if (m_slots->shown() == Team()->team_sns) return;
  Team()->ResetTeamSns(m_slots->shown());
  m_slots->Select(-1);
  EditEscortTeam();
}

void EscortTeamMenuUIManager::EditEscortTeam() {
  // Saved at once, so a team with gaps also outlasts the screen, though the server never gets it.
  GameDataSystem::SaveTeam();
  m_bEditTeam = true;
  RefreshNowTeam();
  RefreshCharList();
}

void EscortTeamMenuUIManager::RefreshNowTeam() {
  // Reckoned anew and written into the team before the label and the slots show it.
  Team()->fight_points = FightPoint::GetEscortTeamFightPoints(m_bGuards);
  m_labelTeamFightPoint->SetText(Number(Team()->fight_points));
  const auto current = std::exchange(GameDataSystem::own::m_curr_fight_team, Team());  // whose bonds are looked at
  m_slots->Show(*Team());
  // The swap holds only while the slots are drawn. m_curr_fight_team is shared, and
  // IfTeamNullSetDefault takes its proposal from it.
  GameDataSystem::own::m_curr_fight_team = current;
}

// Nobody is kept out because he stands in another team.
void EscortTeamMenuUIManager::RefreshCharList() {
  // The list jumps to its beginning once after a change of tab; after other changes it stays where
  // the player had scrolled.
  m_memberListMgr->Refresh(Team(), m_iDisplayType, SORTING_TYPE::RANK, std::exchange(m_bResetCharListPos, false), 0);
}

void EscortTeamMenuUIManager::Select_Element(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  SelectElement(static_cast<ElementDisplayType>(SwitchTabUI::IndexOf(tabs, tab)));
}
void EscortTeamMenuUIManager::SelectElement(ElementDisplayType type) {
  m_iDisplayType = type;
  SwitchTabUI::Mark(tabs, static_cast<std::size_t>(type));
  m_bResetCharListPos = true;
  RefreshCharList();
}

// ---- One hero

// Who came last, or the leader.
void EscortTeamMenuUIManager::OnClickCharInfo() {
  // With nothing selected it is -1, which becomes 0, the leader's place.
  const auto sn = Team()->GetCharSn(std::max(m_slots->selected(), 0));
  if (sn == "0") return ShowMessageBox(StringTable::GetStringByKey("PLEASE_SELECT_A_CHARACTER"));
  MenuSoundManager::PlaySound("OPEN");
  dispatchEvent(Event::CHAR_INFO_SHOW, {.strData = sn});
  // Closing this way also sends the changes, as HideMenu does so first.
  HideMenu();
}

// ---- Onwards. It stays in the list of screens, so that the way back leads here.

void EscortTeamMenuUIManager::OnStartEscort() {
  MenuSoundManager::PlaySound("UI_UB_start");
  if (!Team()->IsFull()) return ShowMessageBox(StringTable::GetStringByKey("ESCORT_TEAM_NOT_FULL"));
  // The team is sent before the cart is asked for, so the server gets the two in this order.
  SyncEscortTeam();
  if (!m_bGuards) {
    // Robbers wait here for a target, while guards go on at once.
    return AppNetworkSystem::RefreshEscortRobCart(0, {this, &EscortTeamMenuUIManager::OnRobCartAnswer});
  }
  dispatchEvent(Event::ESCORT_PATH_SHOW);
  object().SetActive(false);
}

void EscortTeamMenuUIManager::OnRobCartAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // Without a target the team stays open, and the player can try again.
  if (code < 1) return;
  dispatchEvent(Event::ESCORT_ROB_CART_SHOW);
  object().SetActive(false);
}
