/*
 * Shows how a decided raid went. QuickFightShow unpacks the event into members and starts the
 * leaders' animation. OnFightAnimeEnd then uses them and the stored fight mode to pick the defeat,
 * the single result or the window for many fights. The buttons close the view, and those for the
 * result also tell other screens by event what to refresh.
 */
#include "game/artifacts/ArtifactQuickFightManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/Markup.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/artifacts/ArtifactMenuUIManger.h"
#include "game/artifacts/GameEventDef_artifacts.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/social/GameEventDef_social.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameUISystem.h"

REGISTER(ArtifactQuickFightManager)

void ArtifactQuickFightManager::Awake() {
  for (const auto event : {Event::ARTIFACT_FIGHT_QUICK_SHOW, Event::REVENGE_ARTIFACT_FIGHT_SHOW}) {
    Listen(this, event, &ArtifactQuickFightManager::QuickFightShow);
  }
  // The teaching system holds on to this callback, so OnDestroy has to take it out again.
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_ARTIFACT_QUICK_FIGHT_END,
                                            {this, &ArtifactQuickFightManager::OnClick_EndFightWin});
  object().SetActive(false);
}
void ArtifactQuickFightManager::OnDestroy() {
  TeachingManager::RemoveTeachingFuncByID(static_cast<int>(TeachingFuncID::CLICK_ARTIFACT_QUICK_FIGHT_END));
}

void ArtifactQuickFightManager::QuickFightShow(GameEvent& evt) {
  // Four numbers and four texts are the least it needs. The logs and the guid come after those,
  // and text() gives an empty string where they are missing.
  if (evt.bFlag || evt.iDataArray.size() < 4 || evt.strDataArray.size() < 4) return;  // the forces' war has its own
  const auto text = [&](std::size_t i) { return i < evt.strDataArray.size() ? evt.strDataArray[i] : ""; };
  m_bRevenge = evt.m_name == Event::REVENGE_ARTIFACT_FIGHT_SHOW;
  // The fifth number is looked at only for revenge; an ordinary raid sends four.
  m_NoPieceMsg = m_bRevenge && evt.iDataArray.size() > 4 && evt.iDataArray[4] == 1;
  m_bFight_win_flag = evt.iDataArray[0] == 1;
  // Kept apart from the victory, since a fight can be won without bringing the corner.
  m_bGet_piece_flag = evt.iDataArray[1] > 0;
  // The mode in the event replaces the one stored before, and OnFightAnimeEnd goes by it.
  GameDataSystem::m_pvp_af_fight_mode = evt.iDataArray[3];
  m_strOtherName = text(3);
  m_match_logs = text(4);
  // The same object serves every fight, so the panels of the last one are put away first.
  for (const auto& panel : {m_animeFightWinOne, m_animeFihgtLose}) panel->SetActive(false);
  m_TenMatchWindow->object().SetActive(false);
  ShowInfo(text(5), evt.iDataArray[2]);
  ShowLeaders(evt, m_bFight_win_flag ? "PVP_result_animate" : "PVP_result_animate_flip");
}

void ArtifactQuickFightManager::ShowInfo(const std::string& guid, int piece) {
  const int level = GameDataSystem::team_level();
  m_labelAtkInfo->SetText(Info(level, FightPoint::GetStageTeamFightPoints()));
  const auto person = Lookup(Lookup(GameDataSystem::m_pvp_af_opponent_data, piece), guid);
  const auto team = Lookup(Lookup(GameDataSystem::m_pvp_af_opponent_teams, piece), guid);
  // For an opponent the store does not know, the player's own level and 0 points are shown.
  m_labelDefInfo->SetText(Info(person ? person->team_level : level, team ? team->fight_points : 0));
}

// ---- How it ended

void ArtifactQuickFightManager::OnFightAnimeEnd() {
  // From here on ArtifactMenuUIManger::Fight accepts a new raid.
  ArtifactMenuUIManger::m_IsPlaying = false;
  SoundManager::FadeInBGM();
  MenuSoundManager::PlaySound(m_bFight_win_flag ? "UI_DB_win" : "UI_DB_lose");
  // Stays hidden until OnWinAnimeEnd.
  m_objAllConfirm->SetActive(false);
  if (!m_bFight_win_flag) return m_animeFihgtLose->SetActive(true);
  if (GameDataSystem::m_pvp_af_fight_mode == 1) {
    PvpResultMode_One();
    return m_animeFightWinOne->SetActive(true);
  }
  m_TenMatchWindow->object().SetActive(true);
  // With many fights the logs are read as a single number, unlike the pair that PvpResultMode_One
  // splits.
  m_TenMatchWindow->ShowResult(GameDataSystem::GetCacheRewardInfoList(), ToInt(m_match_logs));
}

// "<piece>,<1 when it is won>"
void ArtifactQuickFightManager::PvpResultMode_One() {
  // "501,1" names corner 501 as won. "501,0", "501" alone or a corner without a definition gives
  // the message that there was none.
  const auto logs = Split(m_match_logs, ",");
  const auto piece = GameDataSystem::GetItemDef(ToInt(logs[0]));
  m_labelWinResult->SetText(
      piece && logs.size() > 1 && logs[1] == "1"
          ? StringTable::GetStringByKey("PVP_AF_GET_PIECE", "[FFFF00]", Markup::Harmless(m_strOtherName),
                                        GameDataSystem::GetItemColorCodeByRank(piece->rank - 1), piece->c_name)
      : m_bRevenge ? LanguageStringTable::GetText("COMMUNITY_35_REVENGE_NO_PIECE")
                   : StringTable::GetStringByKey("PVP_AF_NO_PIECE"));
  RefreshGetItem();
}

void ArtifactQuickFightManager::RefreshGetItem() {
  std::size_t shown = 0;
  const auto next = [&](const auto& reward) {
    // Once the cells are full the rest is dropped. Currencies go first: with five cells, two
    // currencies and four items, only three items appear.
    if (shown == m_ItemInfoUnit_Array.size()) return;
    const auto& cell = m_ItemInfoUnit_Array[shown++];
    cell->object().SetActive(true);
    cell->Refresh(reward);
  };
  const auto& rewards = GameDataSystem::GetCacheRewardInfoList();
  if (!rewards.empty()) {
    for (const auto& currency : rewards[0]->m_merged_reward_currency) next(currency);
    for (const auto& item : rewards[0]->m_merged_reward_items) {
      // An item without a definition takes up no cell.
      if (GameDataSystem::GetItemDef(item->item_id)) next(item);
    }
  }
  // Cells left over may still show the last fight's rewards, so they are hidden.
  for (; shown < m_ItemInfoUnit_Array.size(); ++shown) m_ItemInfoUnit_Array[shown]->object().SetActive(false);
}

void ArtifactQuickFightManager::OnWinAnimeEnd() {
  m_objAllConfirm->SetActive(true);
  constexpr int kRewards = 9;
  // The lesson moves on only if it is the raid lesson that is running; any other is left alone.
  if (TeachingManager::IsTutorialRunning() &&
      TeachingManager::GetCurTeachingId() == static_cast<int>(TeachingDef::ARTIFACT_FIGHT)) {
    TeachingManager::Run(TeachingDef::ARTIFACT_FIGHT, kRewards, false);
  }
  constexpr int kNoCornerLeft = -5796;
  if (m_NoPieceMsg) ShowMessageBox(StringTable::GetStringByCode(kNoCornerLeft));
}

// ---- Out

void ArtifactQuickFightManager::Close() {
  // All buttons leave through here, so the lock is always given back.
  m_lock.Release();
  object().SetActive(false);
}

void ArtifactQuickFightManager::OnClick_EndFightWin() {
  Close();
  // Without a corner nothing on the board has changed, so the opponents stay as they are.
  if (!m_bGet_piece_flag) return;
  MenuManager::ExecuteMenuCallback();
  dispatchEvent(Event::ARTIFACT_FIGHT_MATCH_REFRESH);
}
void ArtifactQuickFightManager::OnClick_EndFightLose() {
  MenuSoundManager::PlaySound("UI_OPEN");
  Close();
  dispatchEvent(Event::ARTIFACT_FIGHT_BLOOD_BOOK_REFRESH);
}
// Closes before it changes screens, so that the lock is not carried along.
void ArtifactQuickFightManager::GoTo(int screen) {
  MenuSoundManager::PlaySound("UI_OPEN");
  Close();
  GameUISystem::GoToUI(screen);
}
