/*
 * Plays sounds, voices and music without a sound device and checks who holds which channel and how
 * loud the music is. Requests wait in a queue that frames work off, so what a call leads to shows
 * in the channels only after a frame has run. The fixture prepares and loads the sounds first,
 * since PlaySound turns down one that was not loaded.
 */
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "tests/app/App.h"

namespace {

class Sounds : public App {
 protected:
  Sounds() {
    setenv("SDL_AUDIODRIVER", "none such", 1);
    SceneObject::Make("Sound")->AddComponent<SoundManager>();
    GameGlobalVariables::m_bAssetBundleMode = true;
    SoundManager::PrepareResources({"COINS", "LOBBY_BGM", "LOGIN_BGM"});
    SoundManager::LoadResources({});
    Run(0.1);
  }
  // Who plays on each of the nine channels.
  static std::string Channels() {
    // Casters have one letter in these tests, so each channel is one character and a dot is a free
    // one.
    std::string casters;
    for (int i = 0; SoundManager::GetSoundAudioHandler(i); ++i) {
      const auto& caster = SoundManager::GetSoundAudioHandler(i)->caster();
      casters += caster.empty() ? "." : caster;
    }
    return casters;
  }
  static float MusicVolume() {
    return SoundManager::instance->object().FindChild("bgm")->GetComponentInChildren<SoundAudioHandler>()->volume();
  }
};

TEST_F(Sounds, StartOneAFrameAndTwiceAtMost) {
  EXPECT_EQ(SoundManager::PlaySound("none such"), SoundManager::kNotLoaded);
  EXPECT_EQ(SoundManager::PlaySound("coins", 0, "a"), SoundManager::kQueued);
  EXPECT_EQ(SoundManager::PlaySound("coins", 0, "b"), SoundManager::kQueued);
  EXPECT_EQ(SoundManager::PlaySound("coins", 0, "c"), SoundManager::kRefused);
  Frame::Run(1 / 60.0f);
  EXPECT_EQ(Channels(), ".a.......");
  Frame::Run(1 / 60.0f);
  EXPECT_EQ(Channels(), ".ab......");
  // Both copies have left the queue, so there is room again. This one goes to channel 3, after the
  // last one used, and not to channel 1, which "a" gave up.
  EXPECT_EQ(SoundManager::PlaySound("coins", 0, "c"), SoundManager::kQueued);
  SoundManager::CancelSound("a");
  Run(0.1);
  EXPECT_EQ(Channels(), "..bc.....");
  Run(10);
  EXPECT_EQ(Channels(), ".........");
}

TEST_F(Sounds, GiveWayToMoreImportantOnes) {
  const auto play = [](const char* caster, int priority) {
    SoundManager::PlaySound("COINS", priority, caster);
    Frame::Run(1 / 600.0f);
    return Channels();
  };
  for (const char* caster : {"1", "2", "3", "4", "5", "6", "7", "8", "0"}) play(caster, 5);
  EXPECT_EQ(Channels(), "012345678");
  EXPECT_EQ(play("x", 3), "0x2345678");  // nobody gives way, so the next one has to
  EXPECT_EQ(play("y", 5), "0xy345678");
  SoundManager::CancelSound("y");
  // The search goes round from the channel after the last one used: "z" starts at 3, passes the
  // sounds of priority 5 on 3 to 8 and on 0, and takes 1 from "x", whose 3 is below its 4, before
  // it gets to the free channel 2.
  EXPECT_EQ(play("z", 4), "0z.345678");
}

TEST_F(Sounds, FallSilentForAVoiceAndFade) {
  EXPECT_EQ(SoundManager::PlayBGM("LOBBY_BGM"), 0);
  SoundManager::SetMusicVolumn(0.8f);
  Run(0.1);
  EXPECT_FLOAT_EQ(MusicVolume(), 0.8f);
  // A voice halves the music, here from 0.8 to 0.4, and afterwards it comes back gradually.
  SoundManager::PlayVoice("COINS", 7);
  Run(0.1);
  EXPECT_FLOAT_EQ(MusicVolume(), 0.4f);
  SoundManager::StopAllSound();
  Run(0.1);
  EXPECT_GT(MusicVolume(), 0.45f);
  EXPECT_LT(MusicVolume(), 0.75f);
  Run(3);

  SoundManager::FadeOutBGM(2);
  // Down in 1.5 seconds, silent for 2, up in 1.5; what is heard follows a little later.
  const std::pair<double, float> kVolumes[] = {{0.75, 0.4f}, {1.25, 0}, {1.45, 0}, {0.8, 0.4f}, {2, 0.8f}};
  // Added up, the looks are at 0.75 (half way down), 2 and 3.45 (within the silence from 1.5 to
  // 3.5), 4.25 (half way up) and 6.25 seconds (full again).
  for (const auto& [seconds, volume] : kVolumes) {
    Run(seconds);
    EXPECT_NEAR(MusicVolume(), volume, 0.1f);
  }
  EXPECT_TRUE(SoundManager::IsBGMPlaying());
  SoundManager::SwitchMusic(false);
  EXPECT_FALSE(SoundManager::IsBGMPlaying());
  SoundManager::PlayBGM("LOGIN_BGM");
  EXPECT_EQ(SoundManager::GetPlayingBGMId(), "");
}

TEST_F(Sounds, OfMenusHaveNamesAndScenesTheirMusic) {
  auto menu = SceneObject::Make("Menu")->AddComponent<MenuSoundManager>();
  menu->m_DefaultBGM_name = "LOBBY_BGM";
  Run(0.2);
  EXPECT_EQ(SoundManager::GetPlayingBGMId(), "LOBBY_BGM");
  menu->SetupSpecialBGM("TOWER_BGM", true);
  EXPECT_EQ(SoundManager::GetPlayingBGMId(), "TOWER_BGM");
  menu->ClearSpecialBGM(true);
  EXPECT_EQ(SoundManager::GetPlayingBGMId(), "LOBBY_BGM");

  // Names match whatever their case, and the first entry wins: "pay" finds COINS, not OPEN.
  menu->AddResource({.m_name = "Pay", .m_ac = "COINS"});
  menu->AddResource({.m_name = "PAY", .m_ac = "OPEN"});
  menu->AddResource({.m_name = "nothing"});
  EXPECT_EQ(menu->GetAudioClip("pay")->name, "COINS");
  EXPECT_TRUE(menu->GetAudioClip("card_get3"));
  EXPECT_FALSE(menu->GetAudioClip("nothing"));
  MenuSoundManager::PlaySound("PAY");
  Run(0.1);
  EXPECT_TRUE(SoundManager::GetSoundAudioHandler(1)->isPlaying());
}

}  // namespace
