/*
 * Runs the menu in which the player puts together his tower team. An event names the floor and
 * opens the menu, which asks the server for the heroes' health; the answer takes the dead out of
 * the team and opens the way to the fight. Clicks in the list and moves in the slots change the
 * one team row that GameDataSystem holds, after which it is saved and drawn again. The server is
 * told when the menu closes or the fight starts.
 */
#include "game/tower/TowerTeamMenuUIManager.h"

#include "engine/ui/UITexture.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/battle/PowerManager.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameModeManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/teams/TeamLeader.h"
#include "game/tower/GameEventDef_tower.h"
#include "game/tower/TowerHealth.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/stringExtensionMethods.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(TowerTeamMenuUIManager)

namespace {

constexpr int kTeam = TEAM_TYPE::PVPC_TEAM;
Row<t_account_team> Team() { return GameDataSystem::GetFightTeam(kTeam); }

}  // namespace

// ---- Coming and going

void TowerTeamMenuUIManager::Awake() {
  Listen(this, Event::TREASURE_FIGHT_PREPARE_SHOW, &TowerTeamMenuUIManager::TreasureFightPrepareShow);
  m_slots->onRemove = {this, &TowerTeamMenuUIManager::SetupCharLeaveTeam};
  m_slots->onReorder = {this, &TowerTeamMenuUIManager::UpdateNowTeam};
  m_memberList->onClickMember = {this, &TowerTeamMenuUIManager::OnAddCharInTeamBySn};
  // Hidden until the event above arrives, whose handler switches the menu on again through
  // ShowMenu.
  object().SetActive(false);
}

void TowerTeamMenuUIManager::TreasureFightPrepareShow(GameEvent& evt) {
  // Kept for OnClickEnterPvpcStage, which finds the floor's data and its opponent by it.
  m_CurPvpcStageId = evt.id;
  MenuManager::AddToPopupMenuList(&object(), true);
  ShowMenu();
}

void TowerTeamMenuUIManager::ShowMenu() {
  MenuSoundManager::PlaySound("TEAM");
  GameDataSystem::SetupCurrentFightTeam(kTeam);
  object().SetActive(true);
  m_skillWindow->SetActive(false);
  // The power has to be set before the bar is scaled, as the ratio on the next line is taken from
  // it.
  PowerManager::SetPlayerPower(GameDataSystem::m_my_pvpc_team_rage_points);
  m_SpriteRageBar->SetLocalScale({PowerManager::GetPlayerPowerRatio(), 1, 1});
  SetReviveInfo();
  // Goes through the tab's own handler, which marks the first tab, sets m_iDisplayType and fills
  // the list in one go. The health may still be old here; the answer to AskForHealth draws
  // everything again.
  Select_Element(&tabs[0]->object());
  SetMyPvpTeam();
  AskForHealth();
}

void TowerTeamMenuUIManager::AskForHealth() {
  // Cleared with each request, so an earlier answer doesn't let the player into a fight while the
  // new one is under way.
  m_bHealthKnown = false;
  AppNetworkSystem::PVPC_GetMyWarehouseCharData({this, &TowerTeamMenuUIManager::PVPC_GetMyWarehouseCharData_Callback});
}

// The dead stay behind.
void TowerTeamMenuUIManager::PVPC_GetMyWarehouseCharData_Callback(const Row<WWWResponse>&, int code,
                                                                  const std::string&) {
  // After an error m_bHealthKnown stays false, and the next press on the enter button asks again
  // instead of starting the fight.
  if (code < 0) return;
  m_bHealthKnown = true;
  for (int i = 0; i < 5; ++i) {
    const auto hero = GameDataSystem::GetMyChar(Team()->GetCharSn(i));
    if (hero && ClimberHealth(*hero) <= 0) Team()->RemoveCharSn(i);
  }
  Refresh();
}

void TowerTeamMenuUIManager::HideMenu() {
  // Reads and clears the flag in one step: a team nobody has touched costs no request, and closing
  // twice sends it once.
  if (std::exchange(m_bEditTeam, false)) {
    GameDataSystem::UpdateStateByEditTeam();
    AppNetworkSystem::AccountTeam(kTeam);
  }
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET);
  object().SetActive(false);
}

// ---- The team

void TowerTeamMenuUIManager::OnAddCharInTeamBySn(const std::string& sn) {
  const auto hero = GameDataSystem::GetMyChar(sn);
  // Unknown heroes and those below the limit are passed over without a sound. With a limit of 20,
  // level 19 ends here and level 20 goes on.
  if (!hero || hero->level < TowerLevelLimit()) return;
  MenuSoundManager::PlaySound("SELECT2");
  // A dead hero doesn't join. His click leads through the VIP check to the revive window, and once
  // he is revived just the texts and the list are refreshed: it takes another click to put him in
  // the team.
  if (ClimberHealth(*hero) <= 0) {
    constexpr int kRevival = 17;
    const auto revived = [this] {
      SetReviveInfo();
      Refresh();
    };
    const auto ask = [this, hero, revived] { m_reviveWindow->TurnOnConfirmWindow(hero, {this, revived}); };
    return dispatchEvent(Event::VIP_CHECK_UNLOCK, {.id = kRevival, .btn_yes_callback = {this, ask}});
  }
  // A copy, taken before Toggle changes the row, because ChooseSkills compares the old places with
  // the new ones.
  const auto before = Team()->team_sns;
  if (!TeamSlots::Toggle(*Team(), sn)) return;
  ChooseSkills(before);
  UpdatePvpcTeam();
}

// Who is new at the back brings his own skill, not that of who was there. Who was there already takes his along.
void TowerTeamMenuUIManager::ChooseSkills(const t_account_team::Slots& before) {
  // Both skills are copied first, since the loop overwrites them. Say A stood at the back with
  // skill 2 and B beside him with skill 0, and they swap: B is found at old place 1 and takes
  // skills[1] = 0 along, A at old place 0 and takes 2.
  const std::array skills{Team()->sub_sk_1, Team()->sub_sk_2};
  const auto supporters = std::span(before).last(skills.size());
  for (int i = TeamSlots::kFirstSupporter; i < std::ssize(before); ++i) {
    const auto sn = Team()->GetCharSn(i);
    // For a hero who wasn't at the back, find stops at the end and place becomes 2, the size of
    // skills. That holds for one who has moved here from the front, too: he gets his own default
    // skill.
    const auto place = static_cast<std::size_t>(std::ranges::find(supporters, sn) - supporters.begin());
    TeamSlots::SupportSkill(*Team(), i) =
        place < skills.size() ? skills[place] : GameDataSystem::GetCharSupportSkillIdx(sn);
  }
}

void TowerTeamMenuUIManager::SetupCharLeaveTeam(int place) {
  // "0" marks an empty place. Without this check a click on one would save the team and mark it as
  // edited.
  if (Team()->GetCharSn(place) == "0") return;
  Team()->RemoveCharSn(place);
  UpdatePvpcTeam();
}

void TowerTeamMenuUIManager::UpdateNowTeam() {
  const auto before = Team()->team_sns;
  // When the cards lie as the team already has them, there is nothing to save or send.
  if (m_slots->shown() == before) return;
  // The slots know the new order before the team row does. ChooseSkills reads the new places from
  // the row, so the row has to be brought in line first.
  Team()->ResetTeamSns(m_slots->shown());
  ChooseSkills(before);
  UpdatePvpcTeam();
}

// Where adding, removing and reordering end: the team is saved, marked for HideMenu to send, and
// drawn again.
void TowerTeamMenuUIManager::UpdatePvpcTeam() {
  GameDataSystem::SaveTeam();
  m_bEditTeam = true;
  Refresh();
}

void TowerTeamMenuUIManager::Refresh() {
  SetMyPvpTeam();
  m_memberList->Refresh(Team(), m_iDisplayType, SORTING_TYPE::RANK, false, 0);
}

void TowerTeamMenuUIManager::SetMyPvpTeam() {
  const auto team = Team();
  // Worked out anew at each drawing and stored in the row, because OnClickEnterPvpcStage holds
  // this number against the floor's limit and sends it along.
  team->fight_points = FightPoint::GetPvpcTeamFightPoints();
  m_labelTeamFightPoint->SetText(LanguageStringTable::GetText(
      "TREASURESTAGE_23_TEAMBATTLE_VALUE", stringExtensionMethods::CoverWithYellowBBCode(Number(team->fight_points))));
  // The button is merely dimmed and can still be pressed; HasLeader in OnClickEnterPvpcStage is
  // what stops a team without a leader.
  const float light = team->HasNoLeader() ? 0.5f : 1;
  m_EnterButtonBg->SetColour({light, light, light, 1});
  m_slots->Show(*team);
  for (int i = 0; i < 5; ++i) {
    const auto card = m_slots->m_Grids[i]->object().child(0);
    const auto hero = GameDataSystem::GetMyChar(team->GetCharSn(i));
    // Places without a card or a hero have nothing to show.
    if (!card || !hero) continue;
    card->FindChild("Sprite - hp")->GetComponent<UISprite>()->SetFillAmount(ClimberHealth(*hero));
    const auto skill = m_slots->m_NowTeamMember[i]->FindChild("Texture - Called");
    const auto icons = ListUITools::GetCharNormalSkillData(hero->sn);
    // Heroes in front show their first skill, those at the back the one chosen for them. An index
    // past the end of the icons leaves the picture as it is.
    const int chosen = i < TeamSlots::kFirstSupporter ? 0 : TeamSlots::SupportSkill(*team, i);
    if (skill && chosen < std::ssize(icons)) skill->GetComponent<UITexture>()->Load(icons[chosen]);
  }
}

void TowerTeamMenuUIManager::SetReviveInfo() {
  m_labelReviveInfo->SetText(LanguageStringTable::GetText("TREASURESTAGE_48_PVPC_REVIVE_INFO",
                                                          GameDataSystem::GetAccountResource("revive_points"),
                                                          GameDataSystem::GetRemainReviveTimes()));
}

void TowerTeamMenuUIManager::Select_Element(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  const auto chosen = SwitchTabUI::IndexOf(tabs, tab);
  SwitchTabUI::Mark(tabs, chosen);
  // The tab's index is cast straight to the enum, so a tab added or moved in the scene has to
  // follow the enum's order.
  m_iDisplayType = static_cast<ElementDisplayType>(chosen);
  m_memberList->Refresh(Team(), m_iDisplayType, SORTING_TYPE::RANK, true, 0);
}

// ---- What those at the back are called for

void TowerTeamMenuUIManager::OnClick_ShowSkillWindow(Ref<SceneObject> button) {
  // Remembered for OnClick_SubMemberSkill, which is given the skill's button and not the hero's.
  m_skill_place = m_slots->PlaceOf(button);
  const auto sn = Team()->GetCharSn(m_skill_place);
  if (sn == "0") return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_skillWindow->SetActive(true);
  TeamSlots::ShowSkills(m_ObjSelectSkill, sn, TeamSlots::SupportSkill(*Team(), m_skill_place));
}
void TowerTeamMenuUIManager::OnClick_SubMemberSkill(Ref<SceneObject> button) {
  // The choice is read from the button's name, so renaming the buttons changes which skill is
  // picked.
  TeamSlots::SupportSkill(*Team(), m_skill_place) = TeamSlots::SkillIndex(button->name);
  GameDataSystem::SaveTeam();
  OnClick_HideSkillWindow();
}
void TowerTeamMenuUIManager::OnClick_HideSkillWindow() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  m_skillWindow->SetActive(false);
  // Draws the cards again, which is how a newly chosen skill gets its icon there.
  SetMyPvpTeam();
}

// ---- Up

// Without the heroes' health the fight's end would overwrite it.
void TowerTeamMenuUIManager::OnClickEnterPvpcStage() {
  const auto team = Team();
  const auto floor = GameDataSystem::GetPVPC_StageDataById(m_CurPvpcStageId);
  // The press is used up by the question: once the answer is in, the player has to press again.
  if (!m_bHealthKnown) return AskForHealth();
  if (!floor || !HasLeader(kTeam)) return;
  if (!GameDataSystem::CheckFightPointLimitPass(FPLimitType::Pvpc, floor->fight_points_limit, team->fight_points)) {
    return AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey("STAGE_CANT_PLAY_BY_LIMIT"));
  }
  constexpr int kRank = 1;
  GameDataSystem::UpdateStateByEditTeam();
  // Sent here whether edited or not, so the server has the current team before it hears of the
  // fight.
  AppNetworkSystem::AccountTeam(kTeam);
  GameModeManager::SetupGameMode(floor->chapter_id, floor->stage_id, kRank, GameMode::EXPEDITION_MODE, 1);
  GameDataSystem::SetupCurrentFightTeam(kTeam);
  // Floors count from 1 and their records from 0: for floor 7 the opponent's points below come
  // from record 6, which has to be there by now.
  AppNetworkSystem::PVPC_UpdateMyTeam(m_CurPvpcStageId, team->fight_points, team);
  // The stage compares both sides before the answer can come.
  GameDataSystem::SetFightPoints(
      team->fight_points, GameDataSystem::m_pvpc_stage_records[m_CurPvpcStageId - 1]->opponent_team_fight_points);
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{floor->chapter_id, floor->stage_id, kRank}});
}
