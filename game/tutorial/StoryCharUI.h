// Where somebody stands who speaks in a story.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

class StoryCharUI : public Component {
  COMPONENT(StoryCharUI, Component)
  FIELD(Ref<SceneObject>, m_pic);  // what moves

  void Show(const std::string& picture, bool mirrored);
  void ClearTexture() { object().SetActive(false); }
  void ShowMask(bool dimmed);
  void SetPosition(float x, float y);

 private:
  void OnLoaded(Ref<UITexture> picture);
};
