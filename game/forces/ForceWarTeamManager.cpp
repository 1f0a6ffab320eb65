/*
 * Edits the war team and offers rests to tired heroes. Changes go into the shared team row and
 * raise m_bEditTeam; leaving through HideMenu packs the team and sends it to the server. Opened
 * for recovery, the same taps offer a rest instead of moving heroes. The back button leads to
 * ReturnToWarMain, which reloads the main screen.
 */
#include "game/forces/ForceWarTeamManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarHealth.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(ForceWarTeamManager)

namespace {

constexpr const char* kWindow = "ForceWarTeamManager";
constexpr int kTeam = TEAM_TYPE::FORCE_WAR_TEAM;
constexpr int kRecovery = 49;
Row<t_account_team> Team() { return GameDataSystem::GetFightTeam(kTeam); }

using LanguageStringTable::GetText;

}  // namespace

// Closes the gaps, and lets the last hero keep his skill if he moves up to the first supporter's
// place: his choice sits in sub_sk_2 and must go to sub_sk_1. He is read before the reset, for
// afterwards his place may be empty. Without the check for "0", two empty places would pass for
// the same hero.
void ForceWarTeamManager::Pack(t_account_team& team) {
  const auto last = team.GetCharSn(4);
  team.ResetTeamSns(team.ConvertToTeamSnsArray_NoEmpty());
  if (last != "0" && team.GetCharSn(TeamSlots::kFirstSupporter) == last) team.sub_sk_1 = team.sub_sk_2;
}

// ---- Coming and going

void ForceWarTeamManager::Awake() {
  m_slots->onRemove = {this, &ForceWarTeamManager::OnClick_CharLeaveTeam};
  m_slots->onReorder = {this, &ForceWarTeamManager::UpdateNowTeam};
  m_memberListMgr->onClickMember = {this, &ForceWarTeamManager::OnAddCharInTeamBySn};
}

void ForceWarTeamManager::Open(bool recovery) {
  MenuSoundManager::PlaySound("TEAM");
  object().SetActive(true);
  // Set before Select_Element, which already fills the member list.
  m_recovery = m_memberListMgr->m_fallen_first = recovery;
  GameDataSystem::SetupCurrentFightTeam(kTeam);
  MenuManager::RegisterBackCallback(this, {this, &ForceWarTeamManager::ReturnToWarMain});
  m_panelSelectSkill->SetActive(false);
  m_RecoveryMenu->SetActive(false);
  m_TipLevel->SetText(GetText("FORCE_WAR_TEAM_LEVEL_TIP", ForceWarLevelLimit()));
  Select_Element(&tabs[0]->object());
  // Draws what is known so far; the callback draws again with the health from the server.
  SetMyGVGTeam();
  AppNetworkSystem::GVG_GetWarehouseCharData({this, &ForceWarTeamManager::GVG_GetMyWarehouseCharData_Callback});
}

// Whoever lies down leaves the team, but for when he is to get up.
void ForceWarTeamManager::GVG_GetMyWarehouseCharData_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  const auto team = Team();
  for (int i = 0; i < 5 && !m_recovery; ++i) {
    const auto hero = GameDataSystem::GetMyChar(team->GetCharSn(i));
    if (hero && WarHealth(*hero) <= 0) team->RemoveCharSn(i);
  }
  // A team with an empty place counts as changed even if nobody was removed now, so HideMenu will
  // pack and send it.
  m_bEditTeam |= !team->IsFull();
  Refresh();
}

void ForceWarTeamManager::RefreshTeamData() {
  OnClickClose_Mask();
  Refresh();
}

void ForceWarTeamManager::HideMenu() {
  // Clears the mark as it reads it, so hiding twice sends once. Packing comes before saving and
  // sending, so both get the team without gaps.
  if (std::exchange(m_bEditTeam, false)) {
    Pack(*Team());
    GameDataSystem::SaveTeam();
    GameDataSystem::UpdateStateByEditTeam();
    AppNetworkSystem::AccountTeam(kTeam);
  }
  OnClickClose_Mask();
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}

void ForceWarTeamManager::ReturnToWarMain() {
  MenuManager::RegisterBackCallback(nullptr, {});
  // Before ReloadTeamData, so that the main screen reads the packed team.
  HideMenu();
  m_MainWarUIManager->m_Main->SetActive(true);
  m_MainWarUIManager->ReloadTeamData();
}

// ---- The team

void ForceWarTeamManager::OnAddCharInTeamBySn(const std::string& sn) {
  const auto hero = GameDataSystem::GetMyChar(sn);
  if (!hero) return;
  // Checked before the level: a fallen hero gets the offer of a rest whatever his level, while one
  // below the limit is passed over in silence.
  if (m_recovery || WarHealth(*hero) <= 0) return OfferRest(hero);
  if (hero->level < ForceWarLevelLimit()) return;
  MenuSoundManager::PlaySound("SELECT2");
  if (TeamSlots::Toggle(*Team(), sn)) UpdateGVGTeam();
}

void ForceWarTeamManager::OnClick_CharLeaveTeam(int place) {
  if (m_recovery) return OfferRest(GameDataSystem::GetMyChar(Team()->GetCharSn(place)));
  MenuSoundManager::PlaySound("SELECT2");
  Team()->RemoveCharSn(place);
  UpdateGVGTeam();
}

void ForceWarTeamManager::UpdateNowTeam() {
  // A hero dropped back on his own place changes nothing, and must not mark the team as edited.
  if (m_slots->shown() == Team()->team_sns) return;
  Team()->ResetTeamSns(m_slots->shown());
  UpdateGVGTeam();
}

void ForceWarTeamManager::UpdateGVGTeam() {
  GameDataSystem::SaveTeam();
  m_bEditTeam = true;
  Refresh();
}

void ForceWarTeamManager::Refresh() {
  SetMyGVGTeam();
  m_memberListMgr->Refresh(Team(), m_iDisplayType, SORTING_TYPE::RANK, false, 0);
}

void ForceWarTeamManager::SetMyGVGTeam() {
  const auto team = Team();
  // Stored in the team as well as shown, so it has to be worked out again after each change.
  team->fight_points = FightPoint::GetGVGTeamFightPoints();
  m_labelTeamFightPoint->SetText(Number(team->fight_points));
  m_slots->Show(*team);
  for (int i = 0; i < 5; ++i) {
    const auto card = m_slots->m_Grids[i]->object().child(0);
    const auto hero = GameDataSystem::GetMyChar(team->GetCharSn(i));
    const auto skill = m_slots->m_NowTeamMember[i]->FindChild("Button - Skill");
    // Comes before the check for a hero, so that an empty place hides its button too.
    if (skill) skill->SetActive(hero != nullptr);
    if (!card || !hero) continue;
    ShowWarHealth(card->FindChild("Sprite - hp")->GetComponent<UIProgressBar>(), WarHealth(*hero));
    card->FindChild("Lable - FightPoint")
        ->GetComponent<UILabel>()
        ->SetText(GetText("FORCE_WAR_FIGHTPOINT", hero->fight_points));
    if (!skill) continue;
    const auto icons = ListUITools::GetCharNormalSkillData(hero->sn);
    const int chosen = TeamSlots::SupportSkill(*team, i);
    // A choice beyond the icons that he has leaves the picture as it is.
    if (chosen < std::ssize(icons)) skill->GetComponentInChildren<UITexture>()->Load(icons[chosen]);
  }
}

void ForceWarTeamManager::Select_Element(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto chosen = SwitchTabUI::IndexOf(tabs, tab);
  SwitchTabUI::Mark(tabs, chosen);
  // The place among the tabs becomes the element, so their order must match ElementDisplayType.
  m_iDisplayType = static_cast<ElementDisplayType>(chosen);
  m_memberListMgr->Refresh(Team(), m_iDisplayType, SORTING_TYPE::RANK, true, 0);
}

// ---- What those at the back are called for

void ForceWarTeamManager::OnClick_ShowSkillWindow(Ref<SceneObject> button) {
  // Remembered for OnClick_SubMemberSkill, whose button tells the skill but not the hero.
  m_skill_place = m_slots->PlaceOf(button);
  const auto team = Team();
  if (team->GetCharSn(m_skill_place) == "0") return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_panelSelectSkill->SetActive(true);
  TeamSlots::ShowSkills(m_ObjSelectSkill, team->GetCharSn(m_skill_place),
                        TeamSlots::SupportSkill(*team, m_skill_place));
}
void ForceWarTeamManager::OnClick_SubMemberSkill(Ref<SceneObject> button) {
  // SupportSkill gives a reference, so this writes straight into the team. The redraw comes from
  // OnClick_HideSkillWindow.
  TeamSlots::SupportSkill(*Team(), m_skill_place) = TeamSlots::SkillIndex(button->name);
  m_bEditTeam = true;
  GameDataSystem::SaveTeam();
  OnClick_HideSkillWindow();
}
void ForceWarTeamManager::OnClick_HideSkillWindow() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_panelSelectSkill->SetActive(false);
  SetMyGVGTeam();
}

// ---- Rests

// Only for those whom a fight has seen.
void ForceWarTeamManager::OfferRest(const Row<t_account_warehouse_char>& hero) {
  if (!hero) return;
  const auto state = Lookup(GameDataSystem::m_force_warehouse_char_dict, hero->sn);
  // No row, or -1 in it, means that he has not fought, and the player gets a message instead.
  if (state && state->char_hp != -1) return ShowRecoveryMenu(hero);
  AppNetworkSystem::ShowMsgBox(GetText("FORCE_UI_TEXT_69_WARRING"));
}

void ForceWarTeamManager::ShowRecoveryMenu(const Row<t_account_warehouse_char>& hero) {
  const int rests = GameDataSystem::GetAccountResource(kRecovery);
  // Kept for OnClickRecoveryUnit; closing the window does not clear it.
  m_QueueCharSn = hero->sn;
  m_RecoveryUnit->Refresh(hero);
  // One of the two buttons shows: use with at least one rest in stock, buy with none.
  m_UseItem->SetActive(rests > 0);
  m_BuyItem->SetActive(rests < 1);
  m_HaveGold->SetText(GetText("FORCE_UI_TEXT_66_HAVE", rests));
  m_RecoveryBuyCost->SetText(
      Number(ForceWarUIManager::GetItemDataBuyCost_Recovery(ForceWarUIManager::NextUse(kRecovery))));
  m_RecoveryMenu->SetActive(true);
  MenuManager::AddShowingMenu(kWindow, {this, &ForceWarTeamManager::OnClickClose_Mask});
}

void ForceWarTeamManager::OnClickClose_Mask() {
  MenuManager::RemoveShowingMenu(kWindow);
  m_RecoveryMenu->SetActive(false);
}

void ForceWarTeamManager::OnClickRecoveryUnit() {
  const auto rested = [this](const Row<WWWResponse>&, int code, const std::string&) {
    // A refused rest leaves the main screen's data alone; the window is closed by then either way.
    if (code >= 0) m_MainWarUIManager->RefreshRecovery();
  };
  OnClickClose_Mask();
  AppNetworkSystem::GVG_UseGoldPellet(m_QueueCharSn, {this, rested});
}
