// Plays the clips of an object in game time.
#pragma once

#include "engine/world/Clip.h"

namespace engine {

// A clip that nobody has written lasts half a second. However far a step jumps, each event comes once, the last one
// included.
class Animation : public Component {
  COMPONENT(Animation, Component)
  FIELD(std::vector<Clip>, m_clips);
  FIELD(std::string, m_default);  // the first clip when empty
  // The default clip, from its beginning, whenever the object appears without another one waiting to be played.
  FIELD(bool, m_playAutomatically) = false;

  // Where a clip stands and how it runs. Whoever sets a time has it shown in the next step, also while the game's time
  // stands still.
  struct State {
    Clip clip;
    float time = 0;
    float speed = 1;  // below 0 it runs backwards, from its end if it is at its beginning
    bool loop = false;

    float part() const { return time / clip.length; }
    void SetPart(float part) { time = part * clip.length; }

   private:
    friend Animation;
    float seen = -1;  // the time of the last step: its events have been called
  };
  // Without a name these mean the default clip.
  State& state(const std::string& clip = "");
  const std::vector<Clip>& clips() const { return m_clips; }

  // Goes on from where the clip stands. Another one that plays is stopped. An object that is off plays it once it is
  // on.
  void Play(const std::string& clip = "");
  // As it is called by name.
  OPERATION(PlayClip, std::string clip) { Play(clip); }
  void PlayFromStart(const std::string& clip = "");
  // Everything stays as it is shown, and the clip is back at its beginning.
  OPERATION(Stop);
  bool IsPlaying(const std::string& clip = "") const;
  // Shows how things are at a time of a clip, and calls nothing.
  void Sample(const std::string& clip, float time);

 private:
  void OnEnable() override;
  void OnDisable() override;
  void Animate() override;
  void Call(const ClipEvent& event);
  void Show(const Clip& clip, float time);

  std::vector<std::unique_ptr<State>> states_;
  State* playing_ = nullptr;
  int plays_ = 0;  // grows with every Play and Stop
};

}  // namespace engine
