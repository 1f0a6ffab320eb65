// A new player's way: from the login into the first fight, and from there through a short tale into the lobby.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIWidget.h"
#include "game/battle/stage/SceneEditorChars.h"

// Says who stands in the first fight, and starts it.
class PreTutorialStage : public Component {
  COMPONENT(PreTutorialStage, Component)
  FIELD(Ref<SceneEditorChars>, m_sceneCharacterData);

 private:
  void Start() override;
  void SetupTeams();
  void LoadBackground();
  void OpenStage();
};

class AfterTutorialStage : public Component {
  COMPONENT(AfterTutorialStage, Component)
  FIELD(Ref<UIWidget>, m_BGPic_1);
  FIELD(Ref<UIWidget>, m_BGPic_2);
  FIELD(Ref<UIWidget>, m_Title_1);
  FIELD(Ref<UIWidget>, m_Title_2);
  // How much comes or goes in a second: the first title, the first picture, then both others.
  FIELD(float, m_fFadeInSpeed_0) = 0.5f;
  FIELD(float, m_fFadeOutSpeed_0) = 1;
  FIELD(float, m_fFadeInSpeed_1) = 0.5f;
  FIELD(float, m_fFadeOutSpeed_1) = 1;
  FIELD(float, m_fFadeInSpeed_2) = 0.5f;
  FIELD(float, m_fFadeOutSpeed_2) = 2;

 private:
  void Awake() override;
  void Start() override;
  void OnDestroy() override;
  Routine ShowBeginning();
  Routine ShowEnd();
  void GoOn() { StartRoutine(ShowEnd()); }  // the tale has been told
};
