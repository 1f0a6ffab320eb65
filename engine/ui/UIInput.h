// A field to write in.
#pragma once

#include "engine/device/Input.h"
#include "engine/ui/Listeners.h"
#include "engine/ui/UILabel.h"

namespace engine {

class UIInput : public Component {
  COMPONENT(UIInput, Component)
  FIELD(Ref<UILabel>, m_label);
  FIELD(std::string, m_defaultText);  // shown while it is empty
  FIELD(Colour, m_defaultColour) = Colour(0.5f, 0.5f, 0.5f, 1);
  FIELD(int, m_limit) = 0;  // UTF-16 units; 0: any length
  FIELD(bool, m_password) = false;
  FIELD(Ref<SceneObject>, m_target);  // none: the nearest object above that has the operation
  FIELD(std::string, m_submit);       // called at Return, gets this object
  FIELD(bool, m_goesOn) = false;      // Return leaves the caret there, for another line

  const std::string& value() const { return edit_.text; }
  void SetValue(const std::string& value);  // cut at the limit
  void Propose(const std::string& value);   // the same, and what is typed takes its place
  bool isSelected() const { return selected_; }
  void AddChangeListener(Callback<> listener) { listeners_.Add(std::move(listener)); }

 protected:
  void Awake() override;
  void Update() override;
  void OnSelect(bool selected) override;
  void OnDisable() override;

 private:
  void Show();
  TextEdit edit_;
  FIELD(Colour, colour_) = Colour(-1);  // of what is written, as the label first has it
  Listeners<> listeners_;
  bool selected_ = false;
};

}  // namespace engine
