/*
 * Keeps the list of presents for team levels and the lobby button that stands for the next of
 * them. Refresh_RewardData rebuilds the list from the game's tables and records and picks
 * m_wait_receive_reward, which the button's look and its click both go by. A click either asks the
 * server for the present or opens the list, depending on the team's level. A successful answer
 * rebuilds everything, so that the button moves on.
 */
#include "game/teams/TeamLevelRewardMgr.h"

#include "engine/ui/UIButton.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/teams/TeamLevelRewardInterface.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(TeamLevelRewardMgr)

void TeamLevelRewardMgr::Awake() {
  // Both events redraw just the button: the level may have changed meanwhile, and hiding the menu
  // has switched the button off. The list itself is not rebuilt here.
  Listen(this, Event::MAIN_MENU_SHOW, &TeamLevelRewardMgr::Refresh_ReceiveReward);
  Listen(this, Event::VIP_LEVEL_UP, &TeamLevelRewardMgr::Refresh_ReceiveReward);
  Listen(this, Event::MAIN_MENU_HIDE, [this](GameEvent&) { btnReceiveReward->SetActive(false); });
}
void TeamLevelRewardMgr::Start() {
  // Has to be set before the first refresh below, as the grid's cells are filled through it.
  gridReward->OnSetValue = {this, &TeamLevelRewardMgr::SetUIRewardData};
  Refresh_RewardData();
  nodeDetailWindow->SetActive(false);
  // The lobby's buttons are drawn over its menus, but not over this.
  if (const auto front = SceneObject::Find("MenuFront")) nodeDetailWindow->AttachTo(front);
  nodeDetailWindow->FindChild("Button - OnClick_CloseDetailWindow")
      ->GetComponent<UIButton>()
      ->SetClick(&object(), "OnClick_CloseDetailWindow");
}

void TeamLevelRewardMgr::Refresh_RewardData() {
  m_wait_receive_reward = nullptr;
  auto& list = gridReward->GetListData();
  list.clear();
  List<Row<t_team_level_reward_data>> rows;
  for (const auto& row : GameDataSystem::m_team_level_reward_data) {
    const bool taken = GameDataSystem::m_team_lv_reward_records_dict.contains(row->team_level);
    // A row is left out only if it has been taken and its level is reached. With the team at 15, a
    // record for 10 drops its row, while one for 20 would keep it.
    if (taken && GameDataSystem::team_level() >= row->team_level) continue;
    if (!m_wait_receive_reward) m_wait_receive_reward = row;
    rows.push_back(row);
  }
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->team_level; });
  for (const auto& row : rows) list.emplace_back(row);
  gridReward->Refresh();
  scrollReward->ResetPosition();
  Refresh_ReceiveReward();
}

void TeamLevelRewardMgr::SetUIRewardData(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto row = entry.As<t_team_level_reward_data>();
  cell->GetComponent<TeamLevelRewardInterface>()->Refresh(row);
  cell->name = std::to_string(row->team_level);
}

// Reads the waiting row without a check, so callers must have made sure there is one.
bool TeamLevelRewardMgr::IsReached() const { return GameDataSystem::team_level() >= m_wait_receive_reward->team_level; }

void TeamLevelRewardMgr::Refresh_ReceiveReward() {
  // With nothing left to receive the button vanishes, and the label, light and red ball are not
  // touched.
  btnReceiveReward->SetActive(m_wait_receive_reward != nullptr);
  if (!m_wait_receive_reward) return;
  const bool reached = IsReached();
  labelReceiveLv->SetText(
      reached ? StringTable::GetStringByKey("LEVEL_REWARD_RECEIVE")
              : StringTable::GetStringByKey("LEVEL_REWARD_WAIT_RECEIVE", m_wait_receive_reward->team_level));
  spriteReceiveLight->SetActive(reached);
  objRedBall->SetActive(reached);
}

void TeamLevelRewardMgr::OnClick_TeamLvReward() {
  if (!m_wait_receive_reward) return;
  // If the present is for level 10, a team at 9 gets the list to look at, and a team at 10 sends
  // the request.
  if (IsReached()) {
    AppNetworkSystem::ConfirmTeamLvReward(m_wait_receive_reward->team_level,
                                          {this, &TeamLevelRewardMgr::Response_ConfirmTeamLvReward});
  } else {
    nodeDetailWindow->SetActive(true);
    scrollReward->ResetPosition();
    // The window's name is the key here and in OnClick_CloseDetailWindow, so it must not change
    // while the window is open.
    MenuManager::AddShowingMenu(nodeDetailWindow->name, {this, &TeamLevelRewardMgr::OnClick_CloseDetailWindow});
  }
  MenuSoundManager::PlaySound("SELECT2");
}

void TeamLevelRewardMgr::OnClick_CloseDetailWindow() {
  nodeDetailWindow->SetActive(false);
  MenuManager::RemoveShowingMenu(nodeDetailWindow->name);
  MenuSoundManager::PlaySound("SELECT2");
}

void TeamLevelRewardMgr::Response_ConfirmTeamLvReward(const Row<WWWResponse>&, int code, const std::string&) {
  // Any code below 1 leaves the button and list as they are, and the player can press again.
  if (code < 1) return;
  // Nothing is read from the response itself. The rebuild goes by GameDataSystem's records, which
  // must already hold the new one for the button to move on.
  Refresh_RewardData();
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}
