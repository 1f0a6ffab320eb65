/*
 * Shows in a popup who stands in the teams of one player or of both sides of a bout. One event
 * brings the type, the team text, names, accounts and numbers; the type picks one of three panels.
 * If the text of a single player or of a coming bout is missing, Ask fetches it, and the same
 * loaders draw again from the stored answer.
 */
#include "game/pvp/CrossArenaAnalysisMgr.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/pvp/CrossArenaTeamMgr.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/ui/MenuManager.h"

REGISTER(CrossArenaAnalysisMgr)

void CrossArenaAnalysisMgr::Awake() {
  Listen(this, Event::SHOW_CROSS_ARENA_ANALYSIS, &CrossArenaAnalysisMgr::Analysis_Show);
}

void CrossArenaAnalysisMgr::ShowMenu() {
  // Only a hidden menu joins the list, so showing it twice does not enter it twice.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
}
void CrossArenaAnalysisMgr::HideMenu() {
  MenuManager::RegisterClear();
  object().SetActive(false);
}
void CrossArenaAnalysisMgr::OnClickClose() { MenuManager::instance->BackToLastPopupMenu(); }

void CrossArenaAnalysisMgr::Analysis_Show(GameEvent& event) {
  const int type = event.iData;
  // Read before the type is looked at, so every event must bring at least two texts. A question to
  // the server reads four.
  const std::string &text = event.strData, &left = event.strDataArray[0], &right = event.strDataArray[1];
  m_panelPlayerTeamList->SetActive(type == kFinalist || type == kPreMatchPlayer);
  m_panelScoreAnalysis->SetActive(type == kOwnFight || type == kFoughtBout);
  m_panelFinalRoundTeam->SetActive(type == kNextBout);
  ShowMenu();
  if (type == kOwnFight || type == kFoughtBout) {
    m_leftTeamListMgr->LoadLeftTeamData(text, left);
    m_rightTeamListMgr->LoadRightTeamData(text, right);
  } else if (type == kNextBout) {
    ShowNextBout(event);
  } else {
    ShowPlayer(event);
  }
}

static bool IsMissing(const std::string& text) { return text.empty() || text == "0"; }

void CrossArenaAnalysisMgr::ShowPlayer(const GameEvent& event) {
  const auto& name = event.strDataArray[0];
  const int level = event.iDataArray[2], vip = event.iDataArray[3];
  if (event.iData == kPreMatchPlayer) {
    m_upPlayerTeam->LoadOppTeamData(event.strData, name, level, vip);
  } else {
    // The server's answer is loaded this way too, for both types.
    m_upPlayerTeam->LoadOppTeamData_Second(event.strData, name, level, vip);
  }
  if (!IsMissing(event.strData)) return;
  // Name and numbers are copied, since the event may be gone when the answer comes.
  Ask(event, [this, name, level, vip] {
    m_upPlayerTeam->LoadOppTeamData_Second(GameDataSystem::m_cross_arena_now_look_team_data, name, level, vip);
  });
}

void CrossArenaAnalysisMgr::ShowNextBout(const GameEvent& event) {
  const auto show = [this, left = event.strDataArray[0], right = event.strDataArray[1]](const std::string& text) {
    m_battle_ing_leftTeamMgr->LoadLeftTeamData(text, left);
    m_battle_ing_rightTeamMgr->LoadRightTeamData(text, right);
  };
  // Draws at once with what there is; a missing text is replaced once the answer is in.
  show(event.strData);
  if (!IsMissing(event.strData)) return;
  // Server and account without a gap, as the dictionary has them: server 7 and account abc give
  // 7abc.
  const auto key = [&](int side) { return std::to_string(event.iDataArray[side]) + event.strDataArray[2 + side]; };
  Ask(event, [show, left = key(0), right = key(1)] {
    const auto& teams = GameDataSystem::m_cross_arena_other_team_dic;
    show("0,0,0;" + Lookup(teams, left) + Lookup(teams, right));
  });
}

// An answer that comes late belongs to somebody else by now.
void CrossArenaAnalysisMgr::Ask(const GameEvent& event, const std::function<void()>& show) {
  // Shared by all questions. If the first is still open when the second goes out, its number 1 no
  // longer equals 2 and its answer is dropped.
  static int asked = 0;
  List<int> servers;
  List<std::string> guids;
  for (int side = 0; side < 2; ++side) {
    // A single player leaves the second account empty, so one server and one account are sent.
    // Both lists grow together and keep the same order.
    if (event.strDataArray[2 + side].empty()) continue;
    servers.push_back(event.iDataArray[side]);
    guids.push_back(event.strDataArray[2 + side]);
  }
  AppNetworkSystem::CA_GetOthersTeamData(servers, guids,
                                         {this, [show, number = ++asked](const auto&, int code, const auto&) {
                                            if (code >= 0 && number == asked) show();
                                          }});
}
