// The stories that are told over a fight.
#include "game/app/GameGlobalVariables.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/StoryData.h"
#include "game/tutorial/StoryManager.h"
#include "tests/peer/Touched.h"

namespace {

// Notes the name of each story when its end is announced, in order, so the tests can tell when a
// story ended and not just that its panel is gone.
struct Story : Touched {
  void SetUp() override {
    Touched::SetUp();
    StoryStringTable::LoadSettingData();
    GameEventManager::addEventListener(Event::STORY_END,
                                       {&caller, [this](GameEvent& evt) { told.push_back(evt.strData); }}, true);
    Copy(SceneLoader::LoadTemplate("StoryPages"));
    Run(0.1);
  }
  // The whole text of a line, against which the label is measured: a shorter label means that the
  // line is still being typed.
  static std::string Line(const char* story, int line) {
    return StoryStringTable::GetText(StoryManager::GetStoryData(story)->storyLines.at(line).content);
  }
  std::vector<std::string> told;
};

TEST_F(Story, IsTypedTappedThroughAndToldOnce) {
  const auto lines = static_cast<int>(StoryManager::GetStoryData("ST01B")->storyLines.size());
  ASSERT_TRUE(StoryManager::Play("ST01B"));
  for (int i = 0; i < lines; ++i) {
    // Each line takes two taps: the first completes the text, the second leads on. The end may be
    // told only after the second tap on the last line.
    ASSERT_TRUE(RunUntil([] { return !Text("m_ContentLabel").empty(); }, 2)) << i;
    if (i == 0) Run(1.2);  // it hears nothing yet
    EXPECT_LT(Text("m_ContentLabel").size(), Line("ST01B", i).size());
    Tap("Button - OnClick");  // completes it
    EXPECT_EQ(Text("m_ContentLabel"), Line("ST01B", i));
    EXPECT_TRUE(told.empty());
    Tap("Button - OnClick");
  }
  EXPECT_EQ(told, std::vector<std::string>{"ST01B"});
  EXPECT_FALSE(Shown("m_StoryPanel"));
  // A story that has been told is refused, and Play says so with false.
  EXPECT_FALSE(StoryManager::Play("ST01B"));
}

TEST_F(Story, ShowsItsFirstLineAlsoToWhoStillHammers) {
  ASSERT_TRUE(StoryManager::Play("ST01B"));
  const auto hammer = [](int taps) {
    for (; taps > 0; --taps) TapNow({640, 360}), Run(0.5);
  };
  // Three taps at different places leave the line unfinished, while four at one place complete it.
  TapNow({300, 300}), Run(0.5), TapNow({900, 300}), Run(0.5), TapNow({600, 100});
  EXPECT_LT(Text("m_ContentLabel").size(), Line("ST01B", 0).size()) << "nor to who taps about";
  hammer(4);
  EXPECT_EQ(Text("m_ContentLabel"), Line("ST01B", 0));
  hammer(20);
  EXPECT_FALSE(told.empty());
}

// Whoever waits for the first one goes on.
TEST_F(Story, GivesWayToAnotherOne) {
  ASSERT_TRUE(StoryManager::Play("ST02A"));
  Run(1);
  // Starting the second ends the first at once, and its end is announced before Play returns.
  ASSERT_TRUE(StoryManager::Play("ST02B"));
  EXPECT_EQ(told, std::vector<std::string>{"ST02A"});
  Run(1);
  Tap("Button - OnSkip");
  EXPECT_EQ(told.back(), "ST02B");
}

}  // namespace
