#include "engine/core/Scenes.h"

namespace engine::Scenes {

namespace {
std::string active;
std::vector<std::shared_ptr<Loading>> waiting;

std::shared_ptr<Loading> Add(Loading loading) {
  return waiting.emplace_back(std::make_shared<Loading>(std::move(loading)));
}
}  // namespace

std::shared_ptr<Loading> Load(std::string name) { return Add({.name = std::move(name)}); }
std::shared_ptr<Loading> LoadAdditive(std::string name, bool hold) {
  return Add({.name = std::move(name), .additive = true, .hold = hold});
}
const std::string& Active() { return active; }
bool Busy() { return !waiting.empty(); }

void Change() {
  std::erase_if(waiting, [](auto& loading) { return loading->hold && loading.use_count() == 1; });  // for ever
  for (auto& loading : std::vector(waiting)) {
    if (loading->hold) {
      loading->progress = 0.9f;
      continue;
    }
    std::erase(waiting, loading);
    auto objects = make(loading->name);
    loading->progress = 1;
    loading->done = true;
    if (!objects) {
      LogError("there is no scene \"" + loading->name + "\"");
      continue;
    }
    if (!loading->additive) {
      SceneObject::ClearScene();
      active = loading->name;
    }
    SceneObject::PlaceAll(std::move(*objects));
    for (auto& root : SceneObject::Roots()) {
      if (!root) continue;  // another one has destroyed it
      for (auto& component : root->GetComponentsInChildren<Component>()) {
        if (component) component->TellSceneLoaded(loading->name);
      }
    }
  }
}

}  // namespace engine::Scenes
