// Finds the parts of cells and screens by their names.
#pragma once

#include "engine/ui/UIWidget.h"
#include "game/game.h"

namespace UITools {

inline Ref<SceneObject> FindTransformRecusive(const Ref<SceneObject>& node, const std::string& name) {
  return node ? node->FindChild(name) : nullptr;
}
template <class T> Ref<T> GetComponentInChild(const Ref<SceneObject>& node, const std::string& name) {
  const auto found = node && node->name == name ? node : FindTransformRecusive(node, name);
  return found ? found->GetComponent<T>() : nullptr;
}
// Where particles and trails below an object come in the order of drawing.
void SetParticleRendererQueue(const Ref<SceneObject>& object, int queue);

}  // namespace UITools

// Remembers what a cell's names have led to, also if to nothing: cells are filled again and again while a list scrolls.
class UI_WidgetsCache : public Component {
  COMPONENT(UI_WidgetsCache, Component)
  Ref<SceneObject> FindTransformRecusive(const std::string& name);
  // None as well when it is a widget of another kind.
  template <class T = UIWidget> Ref<T> FindWidget(const std::string& name) {
    const auto found = FindTransformRecusive(name);
    return found ? found->GetComponent<T>() : nullptr;
  }

 private:
  std::map<std::string, Ref<SceneObject>> m_trans;
};
