/*
 * Plays a film as a scene of its own, then opens the next stage. Start leads to Play after 0.1
 * seconds, and Play to LoadNextStage 0.2 seconds later, whatever the film; with no stage named,
 * the scene stays.
 */
#include "game/app/DuzuzMoviePlayer.h"

#include "engine/device/Device.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"

REGISTER(DuzuzMoviePlayer)

void DuzuzMoviePlayer::Start() {
  SoundManager::ClearAudioClipReference();
  CallLater(0.1f, &DuzuzMoviePlayer::Play);
}

// Films that were downloaded come before those that the application brings along.
void DuzuzMoviePlayer::Play() {
  AppManager::HideLoadingIndicator();
  GameGlobalVariables::m_ab_cache_folder = DataFolder();
  const auto film = m_video_folder + "/" + m_video_filename;
  const auto downloaded = DataFolder() + "/" + film;
  // For "Video" and "a.mp4" it tries Video/a.mp4 in the data folder, else android/Video/a.mp4.
  Device::PlayFilm(FileExists(downloaded) ? downloaded : "android/" + film);
  CallLater(0.2f, &DuzuzMoviePlayer::LoadNextStage);
}

void DuzuzMoviePlayer::LoadNextStage() {
  if (!m_next_stage.empty()) ApplicationTool::LoadLevel(m_next_stage);
}
