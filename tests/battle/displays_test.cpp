/*
 * Checks what is displayed over a fighter's head: flying numbers for blows and heals, and a health
 * bar that shows for a while. The fixture loads the panel, then spawns a boss with a quarter of
 * his health left. Tests put blows straight into the queues of his record and run single frames to
 * see what the display makes of them.
 */
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/Theme.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/hud/Enemy_UI.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/Target_HP.h"
#include "tests/app/App.h"

namespace {

// A camera, the panel with the displays, and a wounded enemy boss.
class Displays : public App {
 protected:
  Displays() {
    Scenes::Load("OverHeadDisplays");
    Run(0.1);
    SceneObject::Make("camera")->AddComponent<Camera>();
    const auto fighter = SceneObject::Make("boss");
    fighter->SetLayer(Layer("Enemy"));
    fighter->SetPosition({0, 0, 5});
    body = fighter->AddComponent<FightComponent>();
    record->m_hp_max_final = 1000;
    record->m_hp = 250;
    record->m_element = ElementEffect::Speed;
    record->m_boss_flag = true;
    body->SetupCharData(record);
    // Comes last: the panel is loaded and the record is complete before the spawn is announced,
    // and the display is looked up only afterwards.
    body->DispatchSpawnEvent();
    display = SceneObject::FindComponent<Enemy_UI>();
  }
  // Fills three queues that describe one blow together, so they must grow in step. The health
  // itself is not touched and stays at 250.
  void Hit(int damage, int element = 0, bool critical = false) {
    record->m_damage_value_queue.push(damage);
    record->m_damage_element_queue.push(element);
    record->m_damage_critical_queue.push(critical);
  }
  static std::vector<std::string> Numbers() {
    std::vector<std::string> shown;
    for (auto& root : SceneObject::Roots()) {
      for (auto& number : root->GetComponentsInChildren<FlyingNumbers>(true))
        shown.push_back(number->m_ui_label->text());
    }
    return shown;
  }

  Row<CharData> record = MakeRow<CharData>();
  Ref<FightComponent> body;
  Ref<Enemy_UI> display;
};

TEST_F(Displays, ShowEachBlowAndForAWhileWhatIsLeft) {
  ASSERT_TRUE(display);
  EXPECT_EQ(body->GetUI().get(), display.get());
  EXPECT_EQ(display->m_sprite_element_type->spriteName(), "icon_hpball_03");
  const auto bar = display->object().GetComponentInChildren<Target_HP>();
  // Also in the first picture that shows him:
  EXPECT_FALSE(bar->object().active()) << "nobody has hit him";
  // The boss is 5 units away and the display belongs 0.9 above his position. With half a view
  // angle of 30 degrees this gives 0.18 / 0.577, about 0.31.
  EXPECT_NEAR(display->object().position().y, 0.9f / 5 / std::tan(glm::radians(30.0f)), 0.01f) << "over his head";

  // Static, so that the callback can write to it without capturing anything.
  static int told;
  Listener listener;
  GameEventManager::addEventListener(Event::BOSS_DAMAGE, {&listener, [](GameEvent& evt) { told = evt.iDataArray[1]; }},
                                     false);
  for (const int damage : {10, -20, 30}) Hit(damage);
  Run(1 / 60.0);
  EXPECT_EQ(Numbers(), std::vector<std::string>{"10"}) << "one a frame";
  Run(2 / 60.0);
  // The two blows still waiting follow in the next two frames. A heal of -20 is shown without its
  // sign.
  EXPECT_EQ(Numbers(), (std::vector<std::string>{"10", "20", "30"}));
  EXPECT_EQ(told, 250);
  EXPECT_TRUE(bar->object().active());
  // 250 of 1000 health fills a quarter of the bar.
  EXPECT_EQ(bar->object().child(0)->GetComponent<UISprite>()->fillAmount(), 0.25f);

  Run(1.1);
  EXPECT_TRUE(Numbers().empty());
  // The numbers are gone after about a second, while the bar stays longer and is hidden by the end
  // of this wait.
  Run(2.5);
  EXPECT_FALSE(bar->object().active());
}

TEST_F(Displays, ColourNumbersByWhatTheyMean) {
  const struct {
    int number, element;
    bool critical;
    Colour colour;
    float size;
  } cases[] = {
      {1200, 0, false, Theme::kPaper, 29},  {30, 1, false, Theme::kGoldLight, 30},
      {30, -1, true, Theme::kOffLight, 35}, {-30, 0, true, Theme::kGoodLight, 35},
      {30, 0, false, Theme::kPaper, 29},
  };
  // Colour and size are decided separately: the critical heal of -30 has the colour of a heal but
  // the size 35 of a critical blow.
  for (const auto& [number, element, critical, colour, size] : cases) {
    Hit(number, element, critical);
    Run(1 / 60.0);
    const auto shown = display->object().GetComponentInChildren<FlyingNumbers>();
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->m_ui_label->m_colour, colour) << number;
    EXPECT_EQ(shown->m_ui_label->m_fontSize, size) << number;
    EXPECT_EQ(shown->m_ui_critical->object().activeSelf(), critical) << number;
    // Lets the number disappear, so that the next round does not find the old one.
    Run(1.1);
  }
}

}  // namespace
