// Makes scenes and screens out of their files, and completes them with what their components need.
#pragma once

#include "engine/core/Scenes.h"
#include "engine/formats/Json.h"

namespace engine::SceneLoader {

// Texts, pictures and sizes as a Chinese player sees them.
inline bool chinese = false;

// The objects of a scene, or of a layout by its file's name. Scenes::make is this.
Scenes::Objects Make(const std::string& name);
// From the file's tree. With samples there is also what the file only shows, such as the cells of grids.
std::vector<std::unique_ptr<SceneObject>> Read(const Json::Value& file, bool samples);

// Something to make copies of, by its file's name or out of its text. Empty, and a line in the log, when it is none.
Template<SceneObject> LoadTemplate(const std::string& name);
Template<SceneObject> ReadTemplate(const std::string& name, std::string_view text);

}  // namespace engine::SceneLoader
