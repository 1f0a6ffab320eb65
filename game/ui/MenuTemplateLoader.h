// Makes the lobby's screens one by one, so that the lobby goes on drawing meanwhile.
#pragma once

#include "game/app/GameEventManager.h"

class AppMenuTemplateManager;

struct MenuTemplateNamePath {
  RECORD(MenuTemplateNamePath)
  FIELD(std::string, m_template_name);
};

// Stands on the root of all widgets; the screens come below it.
class MenuTemplateLoader : public Component {
  COMPONENT(MenuTemplateLoader, Component)
  FIELD(std::vector<MenuTemplateNamePath>, m_template_names);  // out of the register
  FIELD(std::vector<Template<SceneObject>>, m_templates_ref);  // these follow
  FIELD(Ref<AppMenuTemplateManager>, m_template_mgr);

  static inline bool s_bInstantiateFinished = false;

 private:
  void Awake() override;
  void OnDestroy() override { s_bInstantiateFinished = false; }
  void Build();
  Template<SceneObject> Next();
  bool HasScreen(const std::string& name) const;

  std::size_t m_index = 0;  // of the next entry of both lists in turn
};
