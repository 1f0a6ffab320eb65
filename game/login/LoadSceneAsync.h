// The small scenes between login, lobby and fight: they tidy up what is left behind and bring what comes next.
#pragma once

#include "game/game.h"

// The old scene stays to be seen until the next one is there.
class LoadSceneAsync : public Component {
  COMPONENT(LoadSceneAsync, Component)
  static void ReleaseLoaded();  // pictures, figures and scenes out of bundles

 protected:
  void StartLoading(const std::string& scene);
  static void ReleaseFight();
};

class ReadyToLoginStage : public LoadSceneAsync {
  COMPONENT(ReadyToLoginStage, LoadSceneAsync)

 private:
  void Start() override;
  void OnDestroy() override;
};

// After a fight. Begins when the picture that covers the way back is there.
class ReadyToExitStage : public LoadSceneAsync {
  COMPONENT(ReadyToExitStage, LoadSceneAsync)
  OPERATION(LoadingHintIsReady);

 private:
  void Awake() override { object().root()->KeepAcrossLoads(); }
  void OnDestroy() override;
};

// Lies over the scene that is left, of which the player sees the last picture.
class ReadyToLoadMainMenu : public LoadSceneAsync {
  COMPONENT(ReadyToLoadMainMenu, LoadSceneAsync)

 private:
  void Start() override;
  void OpenLobby();
  void OnDownloaded(int err_code);
};
