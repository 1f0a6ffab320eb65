#include "engine/device/Sound.h"

#include <SDL.h>
#define STB_VORBIS_HEADER_ONLY
#include <stb_vorbis.h>

#include <atomic>
#include <cmath>
#include <mutex>

#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace engine {

namespace {

constexpr int kRate = 44100;

using Decoder = std::unique_ptr<stb_vorbis, decltype(&stb_vorbis_close)>;
Decoder Open(const std::string& bytes) {
  const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
  return {stb_vorbis_open_memory(data, static_cast<int>(bytes.size()), nullptr, nullptr), stb_vorbis_close};
}

}  // namespace

// One playing of a clip. The game changes the first fields, the sound thread has the others.
struct Voice {
  const std::shared_ptr<const SoundClip> clip;
  std::atomic<float> volume;
  std::atomic<bool> loop;
  std::atomic<bool> paused = false;
  std::atomic<bool> stopped = false;

  Decoder decoder{nullptr, stb_vorbis_close};
  float gain = -1;

  // False at its end.
  bool AddTo(float* out, int frames);
};

bool Voice::AddTo(float* out, int frames) {
  const bool silent = paused || stopped;
  if (silent && gain <= 0) return !stopped;
  if (!decoder) decoder = Open(clip->bytes);

  std::vector<float> samples(2 * frames);
  int filled = 0;
  for (bool again = true; filled < frames;) {
    const int count =
        stb_vorbis_get_samples_float_interleaved(decoder.get(), 2, &samples[2 * filled], 2 * (frames - filled));
    filled += count;
    if (count > 0) {
      again = true;
    } else if (loop && std::exchange(again, false)) {
      stb_vorbis_seek_start(decoder.get());
    } else {
      break;
    }
  }
  // The volume glides to its new value, since a jump clicks.
  const float target = silent ? 0 : volume.load();
  if (gain < 0) gain = target;
  const float step = (target - gain) / frames;
  for (int i = 0; i < 2 * frames; ++i) out[i] += samples[i] * (gain + step * (i / 2));
  gain = target;
  return filled == frames;
}

namespace {

// The sound device, with all voices that are heard.
class Mixer {
 public:
  Mixer() {
    const SDL_AudioSpec wanted{
        .freq = kRate, .format = AUDIO_F32SYS, .channels = 2, .samples = 1024, .callback = &Mix, .userdata = this};
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // without a window nobody would hear SDL's wish to quit
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device_) LogWarning(std::string("no sound: ") + SDL_GetError());
    SDL_PauseAudioDevice(device_, 0);
  }
  ~Mixer() { SDL_CloseAudioDevice(device_); }

  void Add(std::shared_ptr<Voice> voice) {
    if (!device_) return;
    const std::lock_guard lock(mutex_);
    new_voices_.push_back(std::move(voice));
  }

 private:
  static void Mix(void* self, Uint8* stream, int bytes) {
    auto& [device, mutex, new_voices, voices] = *static_cast<Mixer*>(self);
    {
      const std::lock_guard lock(mutex);
      std::ranges::move(new_voices, std::back_inserter(voices));
      new_voices.clear();
    }
    float* out = reinterpret_cast<float*>(stream);
    const int samples = bytes / static_cast<int>(sizeof(float));
    std::fill_n(out, samples, 0.0f);
    std::erase_if(voices, [&](const auto& voice) { return !voice->AddTo(out, samples / 2); });
  }

  SDL_AudioDeviceID device_ = 0;
  std::mutex mutex_;
  std::vector<std::shared_ptr<Voice>> new_voices_;
  std::vector<std::shared_ptr<Voice>> voices_;  // the sound thread's own
};

}  // namespace

std::shared_ptr<const SoundClip> LoadSound(const std::string& name, std::string bytes) {
  const Decoder decoder = Open(bytes);
  const auto info = decoder ? stb_vorbis_get_info(decoder.get()) : stb_vorbis_info{};
  if (info.sample_rate != kRate || info.channels != 2) {
    LogWarning("no sound in OGG Vorbis, 44.1 kHz, stereo: " + name);
    return nullptr;
  }
  const double seconds = static_cast<double>(stb_vorbis_stream_length_in_samples(decoder.get())) / kRate;
  return std::make_shared<SoundClip>(name, std::move(bytes), seconds);
}

void SoundSource::SetClip(std::shared_ptr<const SoundClip> clip) {
  if (clip == clip_) return;
  Stop();
  clip_ = std::move(clip);
}

void SoundSource::SetLoop(bool loop) {
  if (IsPlaying() && loop_) start_ = Time::real_now - std::fmod(Time::real_now - start_, clip_->seconds);
  loop_ = loop;
  if (voice_) voice_->loop = loop;
}

void SoundSource::SetVolume(float volume) {
  volume_ = std::clamp(volume, 0.0f, 1.0f);
  if (voice_) voice_->volume = volume_;
}

void SoundSource::Play() {
  if (!clip_) return;
  if (paused_ >= 0) {
    start_ = Time::real_now - std::exchange(paused_, -1);
    voice_->paused = false;
    return;
  }
  Stop();
  static Mixer mixer;
  start_ = Time::real_now;
  voice_.reset(new Voice{clip_, volume_, loop_});
  mixer.Add(voice_);
}

void SoundSource::Pause() {
  if (!IsPlaying()) return;
  paused_ = Time::real_now - start_;
  voice_->paused = true;
}

void SoundSource::Stop() {
  // At its end by the clock, the device may still have some samples to go.
  if (voice_ && (IsPlaying() || paused_ >= 0)) voice_->stopped = true;
  voice_ = nullptr;
  paused_ = -1;
}

bool SoundSource::IsPlaying() const {
  return voice_ && paused_ < 0 && (loop_ || Time::real_now < start_ + clip_->seconds);
}

}  // namespace engine
