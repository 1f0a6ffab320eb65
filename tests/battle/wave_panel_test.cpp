/*
 * Checks the announcement of enemy waves and the counter that stays afterwards. The tests send
 * STAGE_WAVE_SHOW_ROUND with the wave, the total and a flag for the last one, then read the labels
 * as the animation runs.
 */
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/StageWaveUIManager.h"
#include "game/data/LanguageStringTable.h"
#include "tests/battle/Yard.h"

namespace {

class WavePanel : public Yard {};

TEST_F(WavePanel, AnnouncesWavesAndCountsThem) {
  // Setting the texts here makes the expected captions independent of the real language table; the
  // number of the wave replaces {0}.
  LanguageStringTable::m_StringDict["FIGHTUI_11_WAVE_TIMES"] = {"Wave {0}"};
  LanguageStringTable::m_StringDict["FIGHTUI_12_WAVE_FINAL_TIMES"] = {"Last Wave"};
  Open();
  TakeMinds();
  const auto panel = SceneObject::FindComponent<StageWaveUIManager>();
  struct Case {
    GameMode mode;
    int wave;
    std::string caption, rolls, count;
    bool red;
  };
  // The counter first shows the wave before and then the new one, so wave 2 of 3 goes from 1/3 to
  // 2/3. Survival has no total, and spaces stand in its place.
  for (const auto& [mode, wave, caption, rolls, count, red] :
       {Case{GameMode::EVENT_MODE, 2, "Wave 2", "1/3", "2/3", false},
        {GameMode::EVENT_MODE, 3, "Last Wave", "2/3", "3/3", true},
        {GameMode::SURVIVE_MODE, 4, "Wave 4", "3  ", "4  ", false}}) {
    GameGlobalMode::m_gameMode = mode;
    dispatchEvent(Event::STAGE_WAVE_SHOW_ROUND, {.bFlag = wave == 3, .iDataArray = std::vector{wave, 3}});
    EXPECT_EQ(panel->m_WaveTimes->text(), caption);
    Run(1.4);
    EXPECT_TRUE(panel->m_waveAmount02->active());
    EXPECT_EQ(panel->m_labelWaveCount02->text(), rolls);
    Run(1);
    EXPECT_TRUE(panel->m_waveAmount->active() && !panel->m_waveAmount02->active() && !panel->m_waveRound->active());
    EXPECT_EQ(panel->m_labelWaveCount->text(), count);
    // A green part of zero is taken as red, which is only expected for the last wave.
    EXPECT_EQ(panel->m_labelWaveCount->colour().g == 0, red) << caption;
  }
}

TEST_F(WavePanel, OnlySpeaksInOrdinaryStages) {
  Open();
  const auto panel = SceneObject::FindComponent<StageWaveUIManager>();
  dispatchEvent(Event::STAGE_WAVE_SHOW_ROUND, {.bFlag = true, .iDataArray = std::vector{1, 1}});
  EXPECT_TRUE(panel->m_WaveTimes->object().active() && !panel->m_waveRound->active());
}

}  // namespace
