// What a layout says where an answer will speak is for whoever draws it: nobody sees it while he waits.
#include "engine/scenes/SceneReader.h"
#include "engine/ui/UITexture.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuScenes.h"
#include "tests/lobby/Road.h"

namespace {

using Texts = std::map<std::string, std::string>;  // by the way from the top

// Walks the tree depth first and notes each non-empty text under its path, such as "/Menu/Label".
// Without hidden_too an inactive object cuts off its whole branch. Siblings with the same name
// share a path, and the later one wins.
void Read(const SceneObject& object, const std::string& above, bool hidden_too, Texts& texts) {
  if (!hidden_too && !object.activeSelf()) return;
  const auto way = above + '/' + object.name;
  const auto widget = object.GetComponent<UIWidget>();
  std::string shown;
  if (const auto* label = dynamic_cast<UILabel*>(widget.get())) shown = label->text();
  if (const auto* picture = dynamic_cast<UITexture*>(widget.get())) shown = picture->wanted();
  if (!shown.empty()) texts[way] = shown;
  for (const auto& child : object.children()) Read(*child, way, hidden_too, texts);
}

struct Samples : Road {
  Samples() : Road("full") {}
};

TEST_F(Samples, AreOnNoScreenThatWaits) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  const auto menus = MenuManager::instance;
  int changed = 0;
  // Loops over a copy, so opening menus can't disturb the iteration if the list changes.
  for (const auto& menu : std::vector(menus->m_menu_stage_data)) {
    const auto& scene = menu.m_menu_engine_name;
    for (const auto& event : menu.m_GameEventForShow) {
      if (event.starts_with("TEACHING")) continue;
      GameUISystem::OffOtherMenu();
      Texts samples, waiting, answered;
      const auto drawn = SceneLoader::Read(SceneReader::ReadFile(scene), true);
      Read(*drawn[0]->FindChild(scene), "", true, samples);
      // The screen is opened and read inside the visit, so whatever it shows then can't come from
      // an answer to its own requests.
      server->Visit([&](auto&) {  // it answers nobody meanwhile
        dispatchEvent(GameEventManager::ConvertEventDef(event), {.iData = 1, .iDataArray = std::vector{1, 1, 1}});
        EXPECT_TRUE(RunUntil([&] { return MenuScenes::instance->GetMenuAnchor(scene) && !Scenes::Busy(); })) << event;
        Run(0.5);
        if (const auto screen = MenuScenes::instance->GetMenuAnchor(scene)) Read(*screen, "", false, waiting);
      });
      Rest();
      // Hidden objects are read too, so a text that has since been put out of sight is still found
      // under its path.
      Read(*MenuScenes::instance->GetMenuAnchor(scene), "", true, answered);
      for (const auto& [way, text] : waiting) {
        // Fails only for a drawn text that the answer replaces: "999" in the layout and while
        // waiting, then "20". A fixed caption is equal in all three and passes. A path missing
        // from the layout gives an empty sample, which no noted text equals.
        EXPECT_FALSE(text == samples[way] && text != answered[way]) << event << way << ": " << text;
      }
      changed += waiting != answered;
    }
  }
  EXPECT_GT(changed, 10);
}

}  // namespace
