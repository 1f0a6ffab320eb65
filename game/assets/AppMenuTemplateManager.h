// Things to make copies of, by their names.
#pragma once

#include "game/game.h"

// Stays for the whole run. The first template of a name counts.
class AppTemplateManager : public Component {
  COMPONENT(AppTemplateManager, Component)
  FIELD(std::vector<Template<SceneObject>>, m_templates);

  Template<SceneObject> GetTemplate(const std::string& name) const;  // none, and a line in the log, for an unknown one
  void AddTemplate(const Template<SceneObject>& added);

 protected:
  void Awake() override;

 private:
  std::map<std::string, Template<SceneObject>> m_dict;
};

// The lobby's screens.
class AppMenuTemplateManager : public AppTemplateManager {
  COMPONENT(AppMenuTemplateManager, AppTemplateManager)
};

// What a stage brings for its fight.
class AppFightStageResource : public AppTemplateManager {
  COMPONENT(AppFightStageResource, AppTemplateManager)
  static inline Ref<AppFightStageResource> instance;
  void Release() { object().Destroy(); }

 private:
  void Awake() override;
};
