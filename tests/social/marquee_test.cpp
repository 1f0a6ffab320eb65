// The line of news that goes by.
#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/MultilanguageManager.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/social/MainMarqueeUIManager.h"
#include "game/social/MarqueeAdditionSystem.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

// The three sources of news are shared state that outlives a test, so they are emptied before the
// next one; otherwise lines left over would be told too.
class NewsLine : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    own::m_account_marquee_messsage_once.clear();
    own::m_account_marquee_messages = {};
    own::m_system_marquee_message = {};
  }
  static Ref<UILabel> Label() { return SceneObject::FindComponent<MainMarqueeUIManager>()->m_marquee_label; }
  // An inactive label counts as an empty line, even if it still holds its last text.
  static std::string Line() { return Label()->object().active() ? Label()->text() : ""; }
  // Until the next line comes in.
  static std::string Next() {
    // A line runs to the left, so x falls from step to step and a rise means that a new line has
    // started, as in 40, 38, 500. INFINITY keeps the first look from counting as a rise, and |=
    // keeps a jump once seen.
    float last = INFINITY;
    bool jumped = false;
    const auto jumps = [&] {
      const float place = Label()->object().localPosition().x;
      return jumped |= std::exchange(last, place) < place;
    };
    EXPECT_TRUE(RunUntil(jumps, 60));
    return Line();
  }
};

TEST_F(NewsLine, TellsNewsOnceThenInTurnsWithTheTown) {
  own::m_account_marquee_messsage_once = {
      MakeRow<t_marquee>({.announce_title = "Lost", .announce_content = "One[br] goat"}),
      MakeRow<t_marquee>({.announce_content = "#string_format#"})};
  // The same row is also among the repeated messages, which is why it returns after the town's
  // line.
  own::m_account_marquee_messages = std::vector{m_account_marquee_messsage_once.front()};
  own::m_system_marquee_message =
      std::vector{MakeRow<t_system_marquee>({.interval_sec = 600, .message = "Half price"})};
  Open("NewsLine", Event::MAIN_MARQUEE_SHOW, {.iData = 1});
  EXPECT_EQ(Line(), "[ Lost ] One goat");
  EXPECT_EQ(Next(), "Half price");  // the second one says nothing
  EXPECT_EQ(Next(), "[ Lost ] One goat");
  own::m_account_marquee_messages = {};
  EXPECT_EQ(Next(), "");  // the town waits for its ten minutes
  dispatchEvent(Event::MAIN_MENU_HIDE);
  EXPECT_FALSE(Shown("NewsLine"));
}

TEST_F(NewsLine, TellsWhatOthersAndThePlayerHaveDone) {
  MultilanguageManager::s_country_set = {"uk"};
  MultilanguageManager::s_country_id = "uk";
  AppNetworkSystem::GetMultilanguageTable("uk");
  Finish();
  Ask("GetStringTableHandler");
  Ask("RefreshMarqueeHandler");
  ASSERT_EQ(m_account_marquee_messages.size(), 3u);
  Open("NewsLine", Event::MAIN_MARQUEE_SHOW, {.iData = 1});
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(Line().starts_with("[ News ] ")) << Line();
    EXPECT_EQ(Line().find_first_of("{}<>#,"), std::string::npos) << Line();
    Next();
  }
  // The name contains markup on purpose. Strip takes real tags out, so the name only survives if
  // it was made harmless before it went into the line.
  GameGlobalVariables::account_username = "[b]Keeper";
  MarqueeAdditionSystem::AddSystemPVPMarquee(MarqueeAdditionSystem::TEN_STRAIGHT_WIN, 20);
  EXPECT_EQ(Markup::Strip(m_account_marquee_messages[0]->announce_content),
            Markup::Harmless("[b]Keeper") + " has won 20 fights in a row!");
  EXPECT_EQ(m_account_marquee_messages[0]->flag, 3);
}

}  // namespace
