// A scene that is a film; the next one opens behind it.
#pragma once

#include "game/game.h"

class DuzuzMoviePlayer : public Component {
  COMPONENT(DuzuzMoviePlayer, Component)
  FIELD(std::string, m_video_folder) = "Video";
  FIELD(std::string, m_video_filename);
  FIELD(std::string, m_next_stage);  // a scene, or none

 private:
  void Start() override;
  void Play();
  void LoadNextStage();
};
