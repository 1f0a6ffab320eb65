// A UI without a window, and a player's hand on it.
#pragma once

#include <gtest/gtest.h>

#include "engine/core/SceneObject.h"
#include "engine/device/Input.h"
#include "engine/scenes/Frame.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"

namespace engine {

// Remembers what happened, in its order.
class Diary : public Component {
  COMPONENT(Diary, Component)
  static inline std::string text;
  static void Write(const std::string& line) { text += (text.empty() ? "" : " ") + line; }
  static std::string Take() { return std::exchange(text, ""); }

  OPERATION(Note, Ref<SceneObject> sender) { Write(sender->name); }
  OPERATION(Hide, Ref<SceneObject> sender) { Write("hide"), sender->SetActive(false); }
  OPERATION(Destroy, Ref<SceneObject> sender) { Write("destroy"), sender->Destroy(); }
};

class Hand : public testing::Test {
 protected:
  Hand() {
    root->AddComponent<UIRoot>();
    root->AddComponent<Diary>();
  }
  ~Hand() override { SceneObject::ClearScene(); }

  static void Run(float seconds = 1 / 60.0f) {
    for (int i = std::max(1, static_cast<int>(seconds * 60 + 0.5f)); i > 0; --i) Frame::Run(1 / 60.0f);
  }
  // Places are UI units from the middle of the screen. Each call takes a frame.
  static void Touch(Vec2 place, TouchPhase phase, int finger = 0) {
    Input::Send({finger, UIRoot::ToPixels(place * UIRoot::kScale), phase});
    Run();
  }
  static void Press(Vec2 place, int finger = 0) { Touch(place, TouchPhase::kBegan, finger); }
  static void Move(Vec2 place, int finger = 0) { Touch(place, TouchPhase::kMoved, finger); }
  static void Release(Vec2 place, int finger = 0) { Touch(place, TouchPhase::kEnded, finger); }
  static void Tap(Vec2 place) { Press(place), Release(place); }
  // In ten steps, and with a rest at the end, so that nothing is thrown.
  static void Drag(Vec2 from, Vec2 to) {
    Press(from);
    for (int i = 1; i <= 10; ++i) Move(glm::mix(from, to, static_cast<float>(i) / 10));
    Run(0.5f);
    Release(to);
  }

  template <class T = UIWidget>
  Ref<T> Add(const std::string& name, Vec2 place, Vec2 size, Ref<SceneObject> parent = nullptr) {
    auto object = SceneObject::Make(name, parent ? parent : root);
    object->SetLocalPosition(Vec3(place, 0));
    auto widget = object->AddComponent<T>();
    widget->SetSize(size.x, size.y);
    return widget;
  }
  Ref<UIButton> AddButton(const std::string& name, Vec2 place, Vec2 size, Ref<SceneObject> parent = nullptr) {
    auto& object = Add<UISprite>(name, place, size, parent)->object();
    object.AddComponent<UITapArea>();
    const auto button = object.AddComponent<UIButton>();
    button->m_click = "Note";
    return button;
  }

  Ref<SceneObject> root = SceneObject::Make("UI");
};

}  // namespace engine
