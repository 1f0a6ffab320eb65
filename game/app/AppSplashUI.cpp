/*
 * Carries the first screen through startup. Awake registers it by name, reads the application's
 * settings and keeps it across scene changes; Start loads the startup level. A call to
 * StartLoadNextLevel then begins a chain in which each finished LoadLevel starts the next name,
 * until the list ends.
 */
#include "game/app/AppSplashUI.h"

#include "engine/formats/Text.h"
#include "engine/ui/UILabel.h"
#include "game/app/AppManager.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalFunctions.h"

REGISTER(AppSplashUI)

void AppSplashUI::Awake() {
  AppStaticSceneObjects::Register(&object());
  AppPlayerPrefsFile::Init();
  EngineTimeScale::SetTimeScaleToBase();
  EngineTimeScale::s_frame_rate = 30;
  object().root()->KeepAcrossLoads();
  ShowLoadingProgress(0);
}

void AppSplashUI::Start() {
  if (m_yellow_man) m_yellow_man->SetActive(true);
  ApplicationTool::LoadLevelAsync(m_AppStartupLevel);
  // StartLoadNextLevel steps forward before it looks, so the first call reaches entry 0.
  m_curr_index = -1;
}

void AppSplashUI::OnDestroy() { AppStaticSceneObjects::UnRegister(object().name); }
void AppSplashUI::DestroySelf() { object().root()->Destroy(); }
void AppSplashUI::OnSceneLoaded(const std::string&) {
  if (ApplicationTool::CurrentLevelName() == m_DestroyOnLevelName) DestroySelf();
}

void AppSplashUI::StartLoadNextLevel() {
  const int count = static_cast<int>(m_LoadLevelNames.size());
  do {
    // Empty names are stepped over. Past the last entry nothing more is booked, which ends the
    // chain.
    ++m_curr_index;
  } while (m_curr_index < count && m_LoadLevelNames[m_curr_index].empty());
  if (m_curr_index < count) CallLater(0.1f, &AppSplashUI::CheckAndLoadNextLevel);
}

void AppSplashUI::CheckAndLoadNextLevel() {
  ShowLoadingProgress(0);
  StartRoutine(LoadLevel(m_LoadLevelNames.at(m_curr_index)));
}

Routine AppSplashUI::LoadLevel(std::string name) {
  const auto loading = ApplicationTool::LoadLevelAsync(name);
  while (!loading->done) {
    ShowLoadingProgress(loading->progress);
    co_await NextFrame();
  }
  StartLoadNextLevel();
}

void AppSplashUI::ShowLoadingProgress(float fP) {
  if (!m_progress_label) return;
  const int count = static_cast<int>(m_LoadLevelNames.size());
  // Each level has an equal share: with 4 names, index 1 and progress 0.5, (1 + 0.5) * 100 / 4 is
  // 37.5 and shows as 37%.
  const int percent =
      CutToInt(count > 0 ? (static_cast<float>(m_curr_index) + fP) * 100 / static_cast<float>(count) : fP);
  m_progress_label->SetText(percent < 1 ? "" : std::to_string(percent) + "%");
  m_progress_label->object().SetActive(true);
}
