// Which scene is open, and how another one takes its place.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine::Scenes {

// A scene on its way. A load that is held back waits at progress 0.9, as long as somebody keeps this.
struct Loading {
  std::string name;
  bool additive = false;
  bool hold = false;
  float progress = 0;
  bool done = false;
};

// At the end of the frame the old objects go, with their hooks; then the new ones are made.
std::shared_ptr<Loading> Load(std::string name);
// The open scene stays and keeps its name.
std::shared_ptr<Loading> LoadAdditive(std::string name, bool hold = false);
const std::string& Active();
bool Busy();

// How the objects of a scene are made, still asleep; none when there is no such scene.
using Objects = std::optional<std::vector<std::unique_ptr<SceneObject>>>;
inline std::function<Objects(const std::string& name)> make;

// Called at the end of each frame.
void Change();

}  // namespace engine::Scenes
