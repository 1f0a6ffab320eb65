#include "engine/device/Sound.h"

#include <SDL.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <atomic>
#include <cmath>
#include <cstring>
#include <mutex>
#include <optional>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/device/Window.h"

namespace engine {

namespace {

constexpr int kRate = 44100;

// Unpacks the bytes of a clip, which have to stay where they are. At the first fault it closes, and gives no more: the
// library must not be asked again then.
class Decoder {
 public:
  explicit Decoder(std::string_view bytes) : bytes_(bytes) {
    open_ = ov_open_callbacks(this, &file_, nullptr, 0, {&Read, &Seek, nullptr, &Tell}) == 0;
  }
  Decoder(const Decoder&) = delete;
  ~Decoder() { Close(); }

  // Only one stream: another one behind it could have a single channel.
  bool Fits() {
    if (!open_ || ov_streams(&file_) != 1) return false;
    const vorbis_info& info = *ov_info(&file_, 0);
    return info.rate == kRate && info.channels == 2;
  }
  double Seconds() { return static_cast<double>(ov_pcm_total(&file_, -1)) / kRate; }

  void Restart() {
    if (open_ && ov_pcm_seek(&file_, 0) != 0) Close();
  }
  // Left and right by turns; gives how many of both there were.
  int Next(float* out, int frames) {
    if (!open_) return 0;
    float** channels = nullptr;
    const long count = ov_read_float(&file_, &channels, frames, nullptr);
    if (count < 0) Close();
    for (long i = 0; i < count; ++i) {
      *out++ = channels[0][i];
      *out++ = channels[1][i];
    }
    return static_cast<int>(std::max(count, 0L));
  }

 private:
  void Close() {
    if (std::exchange(open_, false)) ov_clear(&file_);
  }

  static std::size_t Read(void* to, std::size_t size, std::size_t count, void* decoder) {
    auto& self = *static_cast<Decoder*>(decoder);
    const std::size_t length = std::min(size * count, self.bytes_.size() - self.at_);
    std::memcpy(to, self.bytes_.data() + self.at_, length);
    self.at_ += length;
    return length / size;
  }
  static int Seek(void* decoder, ogg_int64_t way, int from) {
    auto& self = *static_cast<Decoder*>(decoder);
    const std::size_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? self.at_ : self.bytes_.size();
    const ogg_int64_t to = static_cast<ogg_int64_t>(start) + way;
    if (to < 0 || to > static_cast<ogg_int64_t>(self.bytes_.size())) return -1;
    self.at_ = static_cast<std::size_t>(to);
    return 0;
  }
  static long Tell(void* decoder) { return static_cast<long>(static_cast<Decoder*>(decoder)->at_); }

  std::string_view bytes_;
  std::size_t at_ = 0;
  OggVorbis_File file_;
  bool open_;
};

}  // namespace

// One playing of a clip. The game changes the first fields, the sound thread has the others.
struct Voice {
  const std::shared_ptr<const SoundClip> clip;
  std::atomic<float> volume;
  std::atomic<bool> loop;
  std::atomic<bool> paused = false;
  std::atomic<bool> stopped = false;

  std::optional<Decoder> decoder;
  float gain = -1;

  // False at its end.
  bool AddTo(float* out, int frames);
};

bool Voice::AddTo(float* out, int frames) {
  const bool silent = paused || stopped;
  if (silent && gain <= 0) return !stopped;
  if (!decoder) decoder.emplace(clip->bytes);

  std::vector<float> samples(2 * frames);
  int filled = 0;
  for (bool again = true; filled < frames;) {
    const int count = decoder->Next(&samples[2 * filled], frames - filled);
    filled += count;
    if (count > 0) {
      again = true;
    } else if (loop && std::exchange(again, false)) {
      decoder->Restart();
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
    if (Window::Paused()) return;  // then they wait, too
    std::erase_if(voices, [&](const auto& voice) { return !voice->AddTo(out, samples / 2); });
  }

  SDL_AudioDeviceID device_ = 0;
  std::mutex mutex_;
  std::vector<std::shared_ptr<Voice>> new_voices_;
  std::vector<std::shared_ptr<Voice>> voices_;  // the sound thread's own
};

}  // namespace

std::shared_ptr<const SoundClip> LoadSound(const std::string& name, std::string bytes) {
  Decoder decoder(bytes);
  if (!decoder.Fits()) {
    LogWarning("no sound in OGG Vorbis, 44.1 kHz, stereo: " + name);
    return nullptr;
  }
  const double seconds = decoder.Seconds();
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
