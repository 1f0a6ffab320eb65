// A chest opens, and what was in it lies on cards.
#pragma once

#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/game.h"

class SignInAnimation : public Component {
  COMPONENT(SignInAnimation, Component)
  FIELD(Ref<Animation>, m_chestTenAll);
  FIELD(Ref<UISprite>, m_chestOpen);
  FIELD(Ref<UISprite>, m_chestClose);
  FIELD(std::vector<Ref<SceneObject>>, m_cards);

  // Copies of the things, as many as there are cards. The chest is chosen by the name of its icon.
  void PlayAnimation(const std::string& chest, const std::vector<Ref<SceneObject>>& items, const Callback<>& finished);

 private:
  void Update() override;
  void AddSceneObjectsIntoCards(const std::vector<Ref<SceneObject>>& items);
  Callback<> m_finished;
};
