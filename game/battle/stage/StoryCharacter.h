// On an enemy whose death has a story.
#pragma once

#include "game/game.h"

class StoryCharacter : public Component {
  COMPONENT(StoryCharacter, Component)
  void Init(const std::string& death_story) { m_strDeathStoryId = death_story; }

 private:
  void Awake() override;
  void OnDie(const Argument&);
  void PlayDeathStory();

  std::string m_strDeathStoryId;
  bool m_bDeath = false;  // it is told once
};
