/*
 * Plays music on one channel and sounds on a fixed set of others. Requests by id find a clip
 * through the loaders and join a queue, and Update starts one task a frame through PlaySound_ac,
 * which picks the channel. A channel that ends reports to OnSoundEnd, which lifts the ducking
 * after a voice. Music skips the queue, and its fades are timers that Update turns into volumes.
 * The state is shared by the static operations, and Awake has to build the channels before
 * anything can be heard.
 */
#include "game/app/SoundManager.h"

#include <deque>

#include "game/app/AppPlayerPrefs.h"
#include "game/app/CachedABLoader.h"
#include "game/app/SystemSetting.h"

REGISTER(SoundAudioHandler)
REGISTER(SoundManager)

namespace {

constexpr int kChannels = 9;
constexpr float kFadeTime = 1.5f;
constexpr float kDucked = 0.5f;
constexpr float kAtOnce = 1000, kSmoothly = 6;  // how fast volumes follow

struct PlayTask {
  AudioClip ac;
  int iPriority = 0;
  bool bVoice = false;
  bool bLoop = false;
  std::string caster;
};

Ref<SoundAudioHandler> m_music;
std::vector<Ref<SoundAudioHandler>> m_sound_audio_handlers;
std::size_t m_iSeek = 0;  // the channel used last
Ref<SoundAudioHandler> m_last_voice_handler;
float VolumeEffectLerpSpeed = kAtOnce;

bool m_bMusicOn = true, m_bSoundOn = true;
float m_fMusicVolume = 1, m_fSoundVolume = 1;
// A fade runs while its timer is below kFadeTime, and the wait between both while it is below its own length.
float m_fBGMFadeInTimer = kFadeTime, m_fBGMFadeOutTimer = kFadeTime;
float m_fBGMResumeTimer = 0, m_fBGMResumeTimerMax = 0;

CachedABLoader m_loader("Sound");
DynamicABLoader m_dynamic_loader("Sound");
bool m_bEnableDynamicLoad = false;

std::deque<PlayTask> m_queue;
// Starting a sound does not lower its count. After A, A, B, a third A is refused until B has left
// the queue too.
std::map<std::string, int> waiting;  // how often an id was queued since the queue was empty

AudioClip FindClip(const std::string& id) {
  if (id.empty()) return nullptr;
  // Clips loaded ahead come first, and the dynamic loader is asked only while its switch is on.
  if (auto clip = m_loader.GetResource(id).sound) return clip;
  return m_bEnableDynamicLoad ? m_dynamic_loader.GetResource(id).sound : nullptr;
}

void Duck(float effect) {
  if (m_music) m_music->SetupVolumeEffect(effect);
  for (auto& handler : m_sound_audio_handlers) handler->SetupVolumeEffect(effect);
}

// With both at 0 Advance returns false, so no wait runs and no fade-in follows.
void CancelResume() { m_fBGMResumeTimer = m_fBGMResumeTimerMax = 0; }

// True in the step in which it ends.
bool Advance(float& timer, float end) {
  if (timer >= end) return false;
  timer += Time::delta;
  return timer >= end;
}

}  // namespace

// ---- A channel

void SoundAudioHandler::PlaySound(AudioClip clip, int priority, bool, bool loop, const std::string& caster) {
  if (!clip) return;
  // This stops the source and not the channel, so a clip that is replaced is not reported to
  // OnSoundEnd.
  m_audio_source.Stop();
  m_audio_source.SetClip(std::move(clip));
  m_audio_source.SetLoop(loop);
  m_audio_source.Play();
  m_priority = priority;
  m_caster = caster;
  m_bPlaying = true;
}

void SoundAudioHandler::Stop() {
  // Clearing the flag first means that an end is reported once, and that stopping an idle channel
  // does nothing.
  if (!std::exchange(m_bPlaying, false)) return;
  m_audio_source.Stop();
  m_priority = 0;
  m_caster.clear();
  SoundManager::OnSoundEnd(*this);
}

void SoundAudioHandler::ReleaseClip() {
  m_audio_source.SetClip(nullptr);
  m_volume_effect = 1;
}

void SoundAudioHandler::Update() {
  const float now = m_audio_source.GetVolume(), target = m_volume * m_volume_effect;
  // The volume moves a share of the way to its target each frame. At 60 frames a second kAtOnce
  // gives a share above 1, cut to 1, so it jumps; kSmoothly gives 0.1.
  m_audio_source.SetVolume(now + (target - now) * std::min(Time::real_delta * VolumeEffectLerpSpeed, 1.0f));
  // The channel still counts as playing but its source has fallen silent, so a clip that does not
  // loop has run out.
  if (m_bPlaying && clip() && !m_audio_source.GetLoop() && !isPlaying()) Stop();
}

// ---- The channels together

void SoundManager::Awake() {
  // A second manager removes its own object, and the first keeps its channels and state.
  if (instance) return object().Destroy();
  instance = this;
  // Channels already standing under the named child are used, and only the lacking ones are made.
  const auto handlers = [this](const char* name, int count) {
    auto child = object().FindChild(name);
    if (!child) child = SceneObject::Make(name, &object());
    auto found = child->GetComponentsInChildren<SoundAudioHandler>();
    while (found.empty() || std::ssize(found) < count) found.push_back(CreateSoundAudioHandler(child));
    return found;
  };
  m_music = handlers("bgm", 1)[0];
  m_sound_audio_handlers = handlers("snd", kChannels);
  m_bMusicOn = AppPlayerPrefsFile::GetString("MusicOn", "1") == "1";
  m_bSoundOn = AppPlayerPrefsFile::GetString("SoundOn", "1") == "1";
  // The volumes come after the channels are there, because the setters pass them on to each
  // channel.
  SetMusicVolumn(SystemSetting::musicVolume);
  SetSoundVolumn(SystemSetting::soundVolume);
}

Ref<SoundAudioHandler> SoundManager::CreateSoundAudioHandler(const Ref<SceneObject>& parent) {
  return SceneObject::Make("channel", parent)->AddComponent<SoundAudioHandler>();
}

Ref<SoundAudioHandler> SoundManager::GetSoundAudioHandler(int index) {
  return index < 0 || index >= std::ssize(m_sound_audio_handlers) ? nullptr : m_sound_audio_handlers[index];
}

void SoundManager::Update() {
  if (!m_queue.empty()) {
    // The task is taken out before it plays. Whether sound is switched on is asked only now, not
    // when it was queued.
    const auto task = std::move(m_queue.front());
    m_queue.pop_front();
    PlaySound_ac(task.ac, task.iPriority, task.bVoice, task.bLoop, task.caster);
    if (m_queue.empty()) waiting.clear();
  }
  if (!m_music) return;
  if (m_fBGMFadeInTimer < kFadeTime) {
    Advance(m_fBGMFadeInTimer, kFadeTime);
    // Halfway through, at 0.75 of 1.5 seconds, the target is half the music volume.
    m_music->SetupVolume(m_fMusicVolume * std::min(1.0f, m_fBGMFadeInTimer / kFadeTime));
  }
  if (m_fBGMFadeOutTimer < kFadeTime) {
    if (Advance(m_fBGMFadeOutTimer, kFadeTime)) m_fBGMResumeTimer = 0;  // the wait begins, if there is one
    m_music->SetupVolume(m_fMusicVolume * (1 - std::min(1.0f, m_fBGMFadeOutTimer / kFadeTime)));
  }
  if (Advance(m_fBGMResumeTimer, m_fBGMResumeTimerMax)) {
    CancelResume();
    m_fBGMFadeInTimer = 0;
  }
}

int SoundManager::Request(const std::string& id, int priority, bool voice, const std::string& caster) {
  const auto clip = FindClip(id);
  if (!clip) {
    if (!m_bEnableDynamicLoad || id.empty()) return kNotLoaded;
    // The caller is told kNotLoaded now, yet the sound is requested again once its clip arrives.
    // The lambda holds copies, since the arguments are gone by then.
    m_dynamic_loader.AddBackGroundLoadTask(id, [=](const BundleAsset& loaded) {
      if (loaded.sound) Request(id, priority, voice, caster);
    });
    return kNotLoaded;
  }
  if (waiting[id] >= 2) return kRefused;
  ++waiting[id];
  m_queue.push_back({clip, priority, voice, false, caster});
  return kQueued;
}

void SoundManager::PlaySound(AudioClip clip, int priority, bool voice, bool loop) {
  // Clips handed over directly are not counted in `waiting`, so no limit holds for them.
  m_queue.push_back({std::move(clip), priority, voice, loop, ""});
}

void SoundManager::PlaySound_ac(const AudioClip& clip, int priority, bool voice, bool loop, const std::string& caster) {
  const std::size_t size = m_sound_audio_handlers.size();
  if (!clip || !m_bSoundOn || !size) return;
  // From the channel after the last one: the first that is idle or plays nothing more important. When there is none,
  // the search has gone full circle, and the one after the last has to give way.
  const auto last = m_iSeek;
  m_iSeek = (last + 1) % size;
  // Equal priority is enough to take over a channel. If the last was 8 and all nine play at
  // priority 0, a new sound of priority 0 takes channel 0.
  for (std::size_t count = 0; count < size; ++count, m_iSeek = (m_iSeek + 1) % size) {
    const auto& handler = m_sound_audio_handlers[m_iSeek];
    if (!handler->isPlaying() || priority >= handler->priority()) break;
  }
  if (m_iSeek == last) return;
  const auto handler = m_sound_audio_handlers[m_iSeek];
  handler->SetupVolume(m_fSoundVolume);
  handler->PlaySound(clip, priority, voice, loop, caster);
  if (!voice) return;
  m_last_voice_handler = handler;
  VolumeEffectLerpSpeed = kAtOnce;
  // Duck lowers every channel, including the one that speaks, so that one is set back to 1
  // afterwards.
  Duck(kDucked);
  handler->SetupVolumeEffect(1);
}

void SoundManager::OnSoundEnd(SoundAudioHandler& handler) {
  // Only the newest voice counts. When an older one ends while it speaks, the rest stays quiet.
  if (m_last_voice_handler.get() != &handler) return;
  m_last_voice_handler = nullptr;
  VolumeEffectLerpSpeed = kSmoothly;
  Duck(1);
}

void SoundManager::CancelSound(const std::string& caster) {
  // Sounds without a caster carry an empty one, so an empty name would stop all of them.
  if (caster.empty()) return;
  for (auto& handler : m_sound_audio_handlers) {
    if (handler->caster() == caster) handler->Stop();
  }
}

void SoundManager::StopAllSound() {
  for (auto& handler : m_sound_audio_handlers) handler->Stop();
}

// ---- Music

int SoundManager::PlayBGM(const std::string& id) {
  if (const auto clip = FindClip(id)) {
    PlayMusic(clip);
    // 0 says that the clip was found. PlayMusic may still leave it, for instance while music is
    // switched off.
    return 0;
  }
  if (m_bEnableDynamicLoad && !id.empty())
    m_dynamic_loader.AddBackGroundLoadTask(id, [](const BundleAsset& loaded) { PlayMusic(loaded.sound); });
  return kNotLoaded;
}

void SoundManager::PlayMusic(const AudioClip& clip) {
  // Music that is already playing is not started again from its beginning.
  if (!clip || !m_music || !m_bMusicOn || IsMusicPlaying(clip)) return;
  // This also ends any fade, whose timer would otherwise go on changing the volume of the new
  // music.
  StopBGM();
  m_music->SetupVolume(m_fMusicVolume);
  m_music->PlaySound(clip, 1, false, true, "");
}

void SoundManager::StopBGM() {
  if (!m_music) return;
  m_music->Stop();
  CancelFadeBGM();
}

void SoundManager::FadeInBGM() {
  if (!m_music) return;
  CancelFadeBGM();
  BGM_FadeOff = false;
  const bool heard = IsMusicPlaying() && m_fMusicVolume > 0;  // then it goes on from there
  // Music heard at 0.4 of a full 0.8 is halfway, so the timer starts at 0.75 seconds. The limit of
  // 0.99 keeps it below kFadeTime, so that Update takes at least one step and sets the full
  // volume.
  m_fBGMFadeInTimer = heard ? kFadeTime * std::min(m_music->volume() / m_fMusicVolume, 0.99f) : 0;
}

void SoundManager::FadeOutBGM(float resume_after) {
  if (!m_music) return;
  CancelFadeBGM();
  BGM_FadeOff = true;
  m_fBGMFadeOutTimer = 0;
  // The timer starts at its end, so the wait stands still until Update sets it to 0 after the
  // fade-out. With 2, the music fades for 1.5 seconds, stays silent for 2 and then fades in.
  m_fBGMResumeTimer = m_fBGMResumeTimerMax = std::max(resume_after, 0.0f);
}

void SoundManager::CancelFadeBGM() {
  // A timer at kFadeTime counts as finished, so neither fade runs.
  m_fBGMFadeInTimer = m_fBGMFadeOutTimer = kFadeTime;
  CancelResume();
}

bool SoundManager::IsMusicPlaying() { return m_music && m_music->isPlaying(); }
bool SoundManager::IsMusicPlaying(const AudioClip& clip) { return IsMusicPlaying() && m_music->clip() == clip; }
std::string SoundManager::GetBGMId() { return m_music && m_music->clip() ? m_music->clip()->name : ""; }
std::string SoundManager::GetPlayingBGMId() { return IsMusicPlaying() ? GetBGMId() : ""; }

// ---- Switches and volumes

void SoundManager::SwitchMusic(bool on) {
  m_bMusicOn = on;
  // Switching music on only allows it again; somebody still has to play it.
  if (!on) StopBGM();
  AppPlayerPrefsFile::SetString("MusicOn", on ? "1" : "0");
}
bool SoundManager::GetMusicOn() { return m_bMusicOn; }

void SoundManager::SetMusicVolumn(float volume) {
  m_fMusicVolume = volume;
  if (m_music) m_music->SetupVolume(volume);
}
void SoundManager::SetSoundVolumn(float volume) {
  m_fSoundVolume = volume;
  for (auto& handler : m_sound_audio_handlers) handler->SetupVolume(volume);
}

// ---- Clips

void SoundManager::EnableDynamicLoad(bool enable) { m_bEnableDynamicLoad = enable; }
void SoundManager::PrepareResource(const std::string& id) { m_loader.PrepareResource(id); }
void SoundManager::PrepareResources(const std::vector<std::string>& ids) { m_loader.PrepareResources(ids); }
int SoundManager::GetLoadListCnt() { return static_cast<int>(m_loader.GetLoadList().size()); }
void SoundManager::LoadResources(Callback<> done) { m_loader.StartLoad(std::move(done)); }

void SoundManager::ReleaseResources() {
  // The channels give up their clips before the loaders release theirs.
  if (m_music) m_music->ReleaseClip();
  for (auto& handler : m_sound_audio_handlers) handler->ReleaseClip();
  m_dynamic_loader.Release();
  m_loader.Release();
}

void SoundManager::ClearAudioClipReference() {
  // Only the sound channels are emptied, and the music keeps its clip.
  StopAllSound();
  for (auto& handler : m_sound_audio_handlers) handler->ReleaseClip();
}
