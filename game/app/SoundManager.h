// All music and sounds: one channel for music and nine for sounds. A voice makes everything else quieter.
#pragma once

#include "engine/device/Sound.h"
#include "game/game.h"

using AudioClip = std::shared_ptr<const SoundClip>;

// A channel: plays one clip at a time.
class SoundAudioHandler : public Component {
  COMPONENT(SoundAudioHandler, Component)

  void PlaySound(AudioClip clip, int priority, bool voice, bool loop, const std::string& caster);
  void Stop();
  void SetupVolume(float volume) { m_volume = volume; }
  void SetupVolumeEffect(float effect) { m_volume_effect = effect; }
  void ReleaseClip();
  bool isPlaying() const { return m_audio_source.IsPlaying(); }
  const AudioClip& clip() const { return m_audio_source.GetClip(); }
  float volume() const { return m_audio_source.GetVolume(); }  // as it is heard: it follows the two above
  int priority() const { return m_priority; }
  const std::string& caster() const { return m_caster; }

 private:
  void Update() override;

  SoundSource m_audio_source;
  int m_priority = 0;
  std::string m_caster;
  float m_volume = 1;
  float m_volume_effect = 1;  // lower while a voice speaks elsewhere
  bool m_bPlaying = false;
};

// The one object of this class lives for the whole run; its operations need none and then do nothing.
class SoundManager : public Component {
  COMPONENT(SoundManager, Component)
  static inline Ref<SoundManager> instance;
  static inline bool BGM_FadeOff = false;  // the music was faded out, and nobody has faded it in

  // ---- Sounds, by the names of their clips. They start one a frame; of one name, two can wait.
  enum Result { kQueued = 1, kRefused = 0, kNotLoaded = -2 };
  static int PlaySound(const std::string& id, int priority, std::same_as<bool> auto voice,
                       const std::string& caster = "") {
    return Request(id, priority, voice, caster);
  }
  static int PlaySound(const std::string& id, int priority, const std::string& caster) {
    return Request(id, priority, false, caster);
  }
  static int PlaySound(const std::string& id, const std::string& caster) { return Request(id, 0, false, caster); }
  static int PlaySound(const std::string& id, int priority = 0) { return Request(id, priority, false, ""); }
  static int PlayVoice(const std::string& id, int priority) { return Request(id, priority, true, ""); }
  static void PlaySound(AudioClip clip, int priority, bool voice, bool loop);
  static void PlaySound_ac(const AudioClip& clip, int priority, bool voice, bool loop, const std::string& caster = "");
  static void CancelSound(const std::string& caster);
  static void StopAllSound();
  static Ref<SoundAudioHandler> GetSoundAudioHandler(int index);
  static Ref<SoundAudioHandler> CreateSoundAudioHandler(const Ref<SceneObject>& parent);

  // ---- Music
  static int PlayBGM(const std::string& id);
  static void PlayBGM_ac(const AudioClip& clip) { PlayMusic(clip); }
  static void PlayMusic(const AudioClip& clip);
  static void StopBGM();
  static void FadeInBGM();
  static void FadeOutBGM(float resume_after = 0);  // 0: it stays out
  static void CancelFadeBGM();
  static bool IsMusicPlaying();
  static bool IsMusicPlaying(const AudioClip& clip);
  static bool IsBGMPlaying() { return IsMusicPlaying(); }
  static std::string GetBGMId();
  static std::string GetPlayingBGMId();

  // ---- Switches and volumes
  static void SwitchMusic(bool on);
  static bool GetMusicOn();
  static void SetMusicVolumn(float volume);
  static void SetSoundVolumn(float volume);

  // ---- Clips out of bundles: listed and loaded before a scene needs them, or in the background at their first use
  static void EnableDynamicLoad(bool enable);
  static void PrepareResource(const std::string& id);
  static void PrepareResources(const std::vector<std::string>& ids);
  static int GetLoadListCnt();
  static void LoadResources(Callback<> done);
  static void ReleaseResources();
  static void ClearAudioClipReference();

  static void OnSoundEnd(SoundAudioHandler& handler);

 private:
  void Awake() override;
  void Update() override;
  static int Request(const std::string& id, int priority, bool voice, const std::string& caster);
};
