// What a hero or an item gains and loses, in labels that float away one after the other.
#pragma once

#include <deque>

#include "engine/ui/UILabel.h"
#include "game/game.h"

class PlusValuesUI : public Component {
  COMPONENT(PlusValuesUI, Component)
  FIELD(Template<UILabel>, cloneLabel);  // its tweens carry it, and tell when it has arrived
  FIELD(float, delaySec) = 0.3f;
  FIELD(std::string, m_plusStrFormat) = "{0} : + {1}";
  FIELD(std::string, m_minusStrFormat) = "{0} : - {1}";
  FIELD(bool, m_Gow);  // labels have a mark of their own for the force's spirit
  OPERATION(Listener_TweenPosFinish, Ref<SceneObject> label);

  // Kinds of values (ITEM_EFFECT), and by how much each has changed.
  void Show(const std::vector<int>& types, const std::vector<int>& values);
  void Show(int amount, bool increases, bool sound);
  void Reset();

 private:
  void OnDisable() override { Reset(); }
  void ShowNext();
  void ShowChange(int type, int value);
  Ref<UILabel> TakeLabel();
  void Start(const Ref<UILabel>& label, const std::string& text, const Colour& colour, const Colour& outline,
             bool sound);

  std::deque<std::pair<int, int>> waiting_;
  bool rising_ = false;  // the last one is still in the next one's place
  std::vector<Ref<UILabel>> m_cache_labels;
  std::vector<Ref<UILabel>> m_idle_labels;
};
