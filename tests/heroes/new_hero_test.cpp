/*
 * Plays the entrance of new heroes and checks who stands on the stage at which moment. An event
 * carries the list of heroes and a callback; the show takes them in order, drops unknown ones and
 * calls back once when it ends. Time moves only through Run, so the steps depend on each other's
 * durations.
 */
#include "engine/ui/UIModel.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/lobby/CharAnimManager.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "tests/data/Store.h"

namespace {

class NewHeroes : public Store {
 protected:
  NewHeroes() {
    GameDataSystem::SetupCharacterDef(
        Rows<t_character_data>({{.cid = "A", .rank = 3, .c_name = "Ann"}, {.cid = "B", .rank = 6, .c_name = "Bob"}}));
    show = Copy(SceneLoader::ReadTemplate(
                    "Show", R"({"name": "Show", "use": "new_hero", "components": {"CharAnimManager": {}}})"))
               ->GetComponent<CharAnimManager>();
  }
  void Ask(const std::vector<std::string>& heroes) {
    GameEvent evt(Event::SHOW_CHAR_ANIM);
    evt.strDataArray = heroes;
    // The plus turns the lambda into a plain function pointer, which cannot capture; that is why
    // the counter is static.
    evt.btn_yes_callback = +[] { ++closed; };
    dispatchEvent(evt);
  }
  // Empty when the show is off, "Ann to come" before her model appears, "Ann as A" after.
  std::string Shown() const {
    if (!show->object().active()) return "";
    const auto model = show->nodeCharModel->GetComponentInChildren<UIModel>();
    return show->model_Name_Label->text() + (model->object().active() ? " as " + model->m_model : " to come");
  }
  Ref<CharAnimManager> show;
  static inline int closed = 0;
};

TEST_F(NewHeroes, ComeInOneAfterTheOther) {
  // The counter outlives the fixture.
  closed = 0;
  EXPECT_EQ(Shown(), "");
  Ask({"A", "nobody", "B"});
  EXPECT_EQ(Shown(), "Ann to come");
  Run(1);
  EXPECT_EQ(Shown(), "Ann as A");
  Run(2.5);
  EXPECT_EQ(Shown(), "Bob to come");
  show->OnClick_Skip();
  Run(0.6);
  EXPECT_EQ(Shown(), "Bob as B");
  show->OnClick_Skip();  // too early
  EXPECT_EQ(Shown(), "Bob as B");
  Run(0.6);
  show->OnClick_Skip();
  EXPECT_EQ(Shown(), "");
  // Once for the whole list, not per hero.
  EXPECT_EQ(closed, 1);

  Ask({"nobody"});  // never covers the screen with nothing
  EXPECT_EQ(Shown(), "");
  EXPECT_EQ(closed, 2);
}

}  // namespace
