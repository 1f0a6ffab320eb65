#include "engine/device/Sound.h"

#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/core/Time.h"

using namespace engine;

namespace {

std::string Read(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

std::shared_ptr<const SoundClip> Load(const std::string& name) {
  return LoadSound(name, Read(std::filesystem::path(__FILE__).parent_path() / (name + ".ogg")));
}
// 0.2 seconds, 8820 samples: a tone of 440 Hz on the left and one of 300 Hz on the right, both with whole periods.
std::shared_ptr<const SoundClip> Ring() { return Load("ring"); }

TEST(Sound, KeepsTimeWithoutADevice) {
  setenv("SDL_AUDIODRIVER", "none such", 1);
  EXPECT_EQ(LoadSound("rubbish", "rubbish"), nullptr);
  EXPECT_EQ(Load("damaged"), nullptr);  // its head is: that once overwrote memory
  SoundSource source;
  source.Play();
  EXPECT_FALSE(source.IsPlaying());
  source.SetClip(Ring());
  ASSERT_TRUE(source.GetClip());
  EXPECT_NEAR(source.GetClip()->seconds, 0.2, 1e-9);

  source.Play();
  Time::real_now = 0.15;
  EXPECT_TRUE(source.IsPlaying());
  source.Pause();
  Time::real_now = 10;
  EXPECT_FALSE(source.IsPlaying());
  source.Play();
  EXPECT_TRUE(source.IsPlaying());
  Time::real_now = 10.06;
  EXPECT_FALSE(source.IsPlaying());

  source.SetLoop(true);
  source.Play();
  Time::real_now = 11.11;  // in the middle of the sixth round, which is the last one now
  source.SetLoop(false);
  EXPECT_TRUE(source.IsPlaying());
  Time::real_now = 11.27;
  EXPECT_FALSE(source.IsPlaying());
}

// SDL can write into a file what would be heard.
TEST(Sound, LoopsWithoutAGapAndAddsUpManySources) {
  const std::string file = testing::TempDir() + "sound_test_" + std::to_string(getpid());
  setenv("SDL_AUDIODRIVER", "disk", 1);
  setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
  setenv("SDL_DISKAUDIODELAY", "1", 1);
  std::array<SoundSource, 12> sources;
  for (SoundSource& source : sources) {
    source.SetClip(Ring());
    source.SetLoop(true);
    source.Play();
    source.SetVolume(&source == &sources[0] ? 0.5f : 0.02f);  // so that they never cancel each other out
  }
  // From here on, and after the buffer that is being written, all are heard.
  constexpr std::size_t kRound = 8820 * 2;
  const std::size_t start = std::filesystem::file_size(file) / sizeof(float) + 4 * 1024 * 2;
  std::vector<float> samples(start + 3 * kRound);
  const std::size_t size = samples.size() * sizeof(float);
  while (std::filesystem::file_size(file) < size) std::this_thread::yield();
  std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(samples.data()), size);  // it goes on growing
  std::filesystem::remove(file);

  float loudest = 0, difference = 0;
  for (std::size_t i = start; i < start + 2 * kRound; ++i) {
    loudest = std::max(loudest, samples[i]);
    difference = std::max(difference, std::abs(samples[i] - samples[i + kRound]));
  }
  EXPECT_GT(loudest, 0.1f);
  EXPECT_LT(loudest, 1);
  EXPECT_LT(difference, 1e-5f);
}

}  // namespace
