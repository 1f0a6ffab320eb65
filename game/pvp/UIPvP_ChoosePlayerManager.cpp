/*
 * Shows three opponents with the best place first, lets the player ask for others once a countdown
 * has run out, and takes him into a fight. Opponents come from GameDataSystem and are kept in
 * m_opponents at the same index as their row in m_OpponentPlayer, which is how a clicked button
 * finds its opponent. A challenge passes the local checks, then asks for the opponent's
 * characters, and loads the stage when that succeeds. m_ready_to_fight bars a second challenge
 * from the request until a failure or the next Reset.
 */
#include "game/pvp/UIPvP_ChoosePlayerManager.h"

#include "engine/core/Time.h"
#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/ObjSetForceIcon.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameModeManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/social/Relation.h"
#include "game/teams/TeamLeader.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/ReadyButton.h"

REGISTER(UIPvP_ChoosePlayerManager)

namespace {

using LanguageStringTable::GetText;
void Say(const char* message) { AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey(message)); }

}  // namespace

void UIPvP_ChoosePlayerManager::Reset() {
  // At the first opening m_known is false, so the grid stays hidden and Update rests until
  // opponents arrive. Later openings go on counting towards the old m_endTime; if that has passed,
  // the next Update brings the button back.
  SetRefreshButtonState(false);
  m_ready_to_fight = false;
  m_start_count = m_known;  // if there is no answer this time, the last ones are still there
  m_OpponentGrid->SetActive(m_known);
}

// ---- Who they are

void UIPvP_ChoosePlayerManager::SetPlayerData() {
  m_known = true;
  m_OpponentGrid->SetActive(true);
  // A copy, so that sorting and resizing leave the stored match data as it is.
  std::vector<Row<t_pvpb_groupdata>> opponents;
  for (const auto& opponent : GameDataSystem::m_pvpb_match_opponents_data) opponents.push_back(opponent);
  // Compared as numbers, which puts place 9 before place 10.
  std::ranges::stable_sort(opponents, {}, [](const auto& opponent) { return ToInt(opponent->pvp_ranking); });
  // Makes exactly three, as the loop and the copy into m_opponents need. A shorter list is filled
  // up with null rows, shown as not found; a longer one loses its worst places, because it is
  // sorted first.
  opponents.resize(m_OpponentPlayer.size());
  for (std::size_t i = 0; i < m_OpponentPlayer.size(); ++i) SetOpponentPlayer(m_OpponentPlayer[i], opponents[i]);
  std::ranges::copy(opponents, m_opponents.begin());
}

void UIPvP_ChoosePlayerManager::SetOpponentPlayer(const Ref<SceneObject>& row, const Row<t_pvpb_groupdata>& opponent) {
  const auto write = [&](const char* label, const std::string& text) {
    row->FindChild(label)->GetComponent<UILabel>()->SetText(text);
  };
  // An opponent whose character has no definition here is treated like a missing one: no button,
  // no icon, empty labels.
  const bool known = opponent && GameDataSystem::GetCharacterDef(opponent->cid);
  row->FindChild("Button - Challenge")->SetActive(known);
  row->FindChild("Texture - Icon")->SetActive(known);
  ShowRelation(row->FindChild("Texture - Hatred")->GetComponent<UISprite>(), known ? opponent->guid : "");
  write("Label - Name", known ? Markup::Harmless(opponent->username) : GetText("PLAYER_NOT_FOUND"));
  write("Label - teamLV", known ? opponent->team_lv : "");
  write("Label - rank", known ? GetText("PVPB_34_RANK", opponent->pvp_ranking) : "");
  write("Label - fightpoints", known ? GetText("PVPB_35_BATTLE_POINT", Number(ToInt(opponent->fight_points))) : "");
  row->GetComponent<ObjSetForceIcon>()->SetForceSprite(known ? opponent->force_id : "");
  // From here on cid is read, which a null row doesn't have.
  if (!known) return;
  row->FindChild("Texture - Icon")
      ->GetComponent<UITexture>()
      ->Load(GameDataSystem::GetCharHeadTexName(opponent->cid) + "_h");
}

void UIPvP_ChoosePlayerManager::SetChallengeable(bool can) {
  // The first row gets the gold button; after the sorting it holds the best place.
  for (const auto& row : m_OpponentPlayer) {
    const auto button = row->FindChild("Button - Challenge");
    button->GetComponent<UIButton>()->SetClickable(can);
    ShowReady(button->FindChild("Sprite - bg")->GetComponent<UISprite>(),
              button->FindChild("Label - text")->GetComponent<UILabel>(), can,
              row == m_OpponentPlayer.front() ? "btn_gold" : "btn_paper");
  }
}

// ---- Others instead

void UIPvP_ChoosePlayerManager::SetCdTimer() {
  // A fixed end on the real clock, so the countdown doesn't depend on how often Update runs. The
  // remaining time must be up to date in GameDataSystem before this is called.
  m_endTime = Time::real_now + GameDataSystem::m_pvpb_refresh_player_remain_time;
  m_start_count = true;
  SetRefreshButtonState(false);
}

void UIPvP_ChoosePlayerManager::Update() {
  if (!m_start_count) return;
  // Stops at zero so the label never shows a negative time. Rounding up makes 4.2 seconds read as
  // 5, and 0 appears just when the wait is over.
  const double left = std::max(m_endTime - Time::real_now, 0.0);
  m_RefreshTimeLabel->SetText(GetText("PVPB_TIMELEFT", std::to_string(static_cast<int>(std::ceil(left)))));
  if (left > 0) return;
  m_start_count = false;
  SetRefreshButtonState(true);
}

void UIPvP_ChoosePlayerManager::SetRefreshButtonState(bool ready) {
  // One of the two labels is visible at a time, and the refresh label doubles as the flag that
  // OnClickRefreshOpponentData checks.
  m_RefreshTimeLabel->object().SetActive(!ready);
  m_RefreshTextLabel_refresh->object().SetActive(ready);
  ShowReady(m_RefreshBtnBgSprite, m_RefreshTimeLabel, ready, "btn_paper");
}

void UIPvP_ChoosePlayerManager::OnClickRefreshOpponentData() {
  if (!m_RefreshTextLabel_refresh->object().activeSelf()) return;
  MenuSoundManager::PlaySound("OPEN");
  AskForOthers(false);
}

void UIPvP_ChoosePlayerManager::AskForOthers(bool by_itself) {
  // Hides the refresh label at once, so further clicks do nothing while the request is under way.
  SetRefreshButtonState(false);
  AppNetworkSystem::PVPB_GetMyOpponent(1, by_itself, {this, &UIPvP_ChoosePlayerManager::GetPvpbOpponentData});
}

void UIPvP_ChoosePlayerManager::GetPvpbOpponentData(const Row<WWWResponse>&, int, const std::string&) {
  // Starting the countdown again is what later gives back the button that AskForOthers took away.
  SetCdTimer();
  SetPlayerData();
}

// ---- Into a fight

void UIPvP_ChoosePlayerManager::OnClickEnterPvpb(Ref<SceneObject> button) {
  // The button must be a direct child of its row. One from elsewhere finds no row, gives a null
  // opponent and ends at the next check.
  const auto row = std::ranges::find(m_OpponentPlayer, button->parent());
  const auto opponent = row == m_OpponentPlayer.end() ? nullptr : m_opponents[row - m_OpponentPlayer.begin()];
  if (m_ready_to_fight || !opponent) return;
  MenuSoundManager::PlaySound("OPEN");
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::PVPB_TEAM);
  // The checks from here on come before m_ready_to_fight is set, so after a refusal the player can
  // mend his team and press again.
  if (team->IsEmpty()) return Say("PVP_B_TEAM_EMPTY");
  if (!HasLeader(TEAM_TYPE::PVPB_TEAM)) return;
  if (GameDataSystem::GetAccountResource("pvp_ap") < 1) {
    // Buying doesn't resume the challenge; the callback just asks for the points to be refreshed,
    // and the player has to press again.
    const _GameEventCallback refresh(this, [] { dispatchEvent(Event::PVPB_REFRESH_AP); });
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_PVPB_AP_CNT, .btn_yes_callback = refresh});
  }
  if (!GameDataSystem::CheckFightPointLimitPass(FPLimitType::Pvpb, ToInt(opponent->fight_points),
                                                FightPoint::GetPvpbTeamFightPoints())) {
    return Say("STAGE_CANT_PLAY_BY_LIMIT");
  }
  // Set before the request, so a second press can't start another while this one waits for its
  // answer.
  m_ready_to_fight = true;
  GameDataSystem::own::m_pvpb_opponent_team = MakeRow(t_account_team(opponent->guid, 0));
  AppNetworkSystem::PVPB_GetOpponentCharData(opponent->guid, "0",
                                             {this, &UIPvP_ChoosePlayerManager::GetOpponentCharDataCallback});
}

void UIPvP_ChoosePlayerManager::GetOpponentCharDataCallback(const Row<WWWResponse>&, int code, const std::string&) {
  constexpr int kHasMoved = -9102, kIsFighting = -7998;
  if (code == 0) return SendEnterPvpEvent();
  // Any failure frees the buttons again. The two codes named above also fetch other opponents, as
  // the listed ones no longer hold; other failures leave the list as it is.
  m_ready_to_fight = false;
  if (code == kHasMoved || code == kIsFighting) AskForOthers(true);
}

void UIPvP_ChoosePlayerManager::SendEnterPvpEvent() {
  constexpr int kChapter = 901, kStage = 1, kRank = 1;
  GameGlobalVariables::m_bRevengeModeFlag = false;  // the last revenge may have been left by another way
  // Mode, team and fight points are set before the event at the end, so whoever loads the stage
  // finds them ready. The opponent's points come from the team that OnClickEnterPvpb put in place
  // before its request.
  GameModeManager::SetupGameMode(kChapter, kStage, kRank, GameMode::PVPB_MODE, 1);
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::PVPB_TEAM);
  AppNetworkSystem::PVPB_UpdateMyTeam();
  GameDataSystem::SetFightPoints(FightPoint::GetPvpbTeamFightPoints(),
                                 GameDataSystem::m_pvpb_opponent_team->fight_points);
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{kChapter, kStage, kRank}});
}
