// The figures of the three who sit in front.
#pragma once

#include "engine/ui/UIModel.h"
#include "game/game.h"

class ForceOfficialCharStage : public Component {
  COMPONENT(ForceOfficialCharStage, Component)
  FIELD(std::array<Ref<UIModel>, 3>, m_CharPos);

  void SetupPreviewData(const std::string& cid, int place);  // nobody: an empty chair

 private:
  void Awake() override;
};
