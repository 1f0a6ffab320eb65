// Sound clips and what plays them.
#pragma once

#include <memory>
#include <string>

namespace engine {

// A piece of music or a sound. It stays packed and is unpacked while it plays, so long ones cost no wait and no memory.
struct SoundClip {
  std::string name;
  std::string bytes;  // OGG Vorbis, 44.1 kHz, stereo
  double seconds = 0;
};
// None, and a line in the log, where the bytes are something else.
std::shared_ptr<const SoundClip> LoadSound(const std::string& name, std::string bytes);

// Plays one clip at a time. Without a sound device it keeps the same time, in silence.
class SoundSource {
 public:
  SoundSource() = default;
  SoundSource(const SoundSource&) = delete;
  ~SoundSource() { Stop(); }

  const std::shared_ptr<const SoundClip>& GetClip() const { return clip_; }
  void SetClip(std::shared_ptr<const SoundClip> clip);  // ends another one that plays
  void SetLoop(bool loop);                              // from the last sample to the first, without a gap
  bool GetLoop() const { return loop_; }
  void SetVolume(float volume);  // 0 to 1
  float GetVolume() const { return volume_; }

  void Play();  // from the start, or on from a pause
  void Pause();
  void Stop();
  bool IsPlaying() const;

 private:
  std::shared_ptr<const SoundClip> clip_;
  std::shared_ptr<struct Voice> voice_;  // what is heard of it
  bool loop_ = false;
  float volume_ = 1;
  double start_ = 0;    // when the running round of the clip began
  double paused_ = -1;  // how far it was at its pause
};

}  // namespace engine
