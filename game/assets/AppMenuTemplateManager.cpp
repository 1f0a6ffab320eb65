/*
 * Gathers templates into a map by name on waking and hands out the one asked for.
 */
#include "game/assets/AppMenuTemplateManager.h"

REGISTER(AppTemplateManager)
REGISTER(AppMenuTemplateManager)
REGISTER(AppFightStageResource)

void AppTemplateManager::Awake() {
  object().KeepAcrossLoads();
  for (const auto& added : m_templates) AddTemplate(added);
}

void AppTemplateManager::AddTemplate(const Template<SceneObject>& added) {
  // Empty entries of the list are skipped, and emplace leaves an existing name untouched.
  if (added) m_dict.emplace(added->name, added);
}

Template<SceneObject> AppTemplateManager::GetTemplate(const std::string& name) const {
  const auto found = Lookup(m_dict, name);
  if (!found) LogWarning("there is no template \"" + name + "\"");
  return found;
}

void AppFightStageResource::Awake() {
  // The map is filled before instance is set, so whoever finds the instance also finds its
  // templates.
  AppTemplateManager::Awake();
  instance = this;
}
