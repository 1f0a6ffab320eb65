#include <gtest/gtest.h>

#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "game/game.h"

namespace {

bool Answers(const SceneObject& object, const std::string& operation) {
  return std::ranges::any_of(object.components(), [&](auto& each) { return each->GetType().FindOperation(operation); });
}

// The first one above it that knows what it calls; none for one that cannot be seen yet.
bool IsDead(const UIButton& button) {
  bool answered = button.m_target && Answers(*button.m_target, button.m_click);
  for (Ref<SceneObject> above = &button.object(); above; above = above->parent()) {
    if (!above->activeSelf()) return false;
    answered |= !button.m_target && Answers(*above, button.m_click);
  }
  return !answered;
}

bool IsInList(const SceneObject& object) {
  for (auto above = object.parent(); above; above = above->parent()) {
    const auto panel = above->GetComponent<UIPanel>();
    if (panel && panel->clips()) return true;
  }
  return false;
}

void ExpectOnScreensOfAllShapes(const std::string& scene, std::vector<std::unique_ptr<SceneObject>>& trees) {
  const auto root = SceneObject::MakeAsleep(scene);
  root->AddComponent<UIRoot>();
  for (auto& tree : trees) root->AddChild(std::move(tree));
  for (const float width : {960, 1560, 1280}) {
    UIRoot::SetPixels({width, 720});
    for (const auto& anchor : root->GetComponentsInChildren<UIAnchor>()) anchor->Apply();
    for (const auto& button : root->GetComponentsInChildren<UIButton>()) {
      const auto& object = button->object();
      EXPECT_TRUE(IsInList(object) || std::abs(object.position().x) < width / 2)
          << scene << ": " << object.name << " is " << object.position().x << " from the middle of " << width;
    }
  }
}

// An operation that no button calls gets one from the loader, in the corner of the screen.
TEST(Buttons, OfAllMenusDoSomethingAndStandInTheirLayouts) {
  const auto one = Assets::Path(Assets::Kind::Layout, "ArenasScene");
  ASSERT_TRUE(one);
  int buttons = 0;
  for (const auto& file : std::filesystem::directory_iterator(std::filesystem::path(*one).parent_path())) {
    const std::string scene = file.path().stem();
    if (!scene.ends_with("Scene")) continue;
    auto trees = SceneLoader::Make(scene);
    for (const auto& tree : *trees) {
      for (const auto& button : tree->GetComponentsInChildren<UIButton>()) {
        const std::string &name = button->object().name, &click = button->m_click;
        EXPECT_FALSE(name.starts_with("OnClick")) << scene << ": no layout has a button for " << name;
        if (click.empty() || click == "OnClickReturn") continue;  // the lobby's own lies over it
        EXPECT_FALSE(IsDead(*button)) << scene << ": nobody answers " << name << ", " << click;
        ++buttons;
      }
    }
    ExpectOnScreensOfAllShapes(scene, *trees);
  }
  EXPECT_GT(buttons, 500);
}

}  // namespace
