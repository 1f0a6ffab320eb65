/*
 * Walks through two lists as if they were one and copies each template under this object, with a
 * pause after each copy. Awake announces the total and plans the first Build; each Build makes at
 * most one screen and plans the next. When the lists are used up, it tells that all is finished
 * and sets the flag that MenuManager::StartLobby waits for.
 */
#include "game/ui/MenuTemplateLoader.h"

#include "game/assets/AppMenuTemplateManager.h"
#include "game/battle/stage/GameEventDef_stage.h"

REGISTER(MenuTemplateLoader)

namespace {
constexpr float kPause = 0.05f;  // between two screens

void Tell(EventName event, std::size_t count) { dispatchEvent(event, {.iData = static_cast<int>(count)}); }
}  // namespace

void MenuTemplateLoader::Awake() {
  s_bInstantiateFinished = false;
  Tell(GameEventDef::MENU_TEMPLATE_INIT, m_template_names.size() + m_templates_ref.size());
  CallLater(kPause, &MenuTemplateLoader::Build);
}

Template<SceneObject> MenuTemplateLoader::Next() {
  const std::size_t i = m_index++;
  // With three names and two templates, index 3 gives the first template and index 4 the second.
  if (i >= m_template_names.size()) return m_templates_ref[i - m_template_names.size()];
  const auto& name = m_template_names[i].m_template_name;
  // An empty result makes Build go on to the next entry at once, without a pause.
  if (!m_template_mgr || name.empty() || HasScreen(name)) return {};
  return m_template_mgr->GetTemplate(name);
}

void MenuTemplateLoader::Build() {
  while (m_index < m_template_names.size() + m_templates_ref.size()) {
    const auto screen = Next();
    Tell(GameEventDef::MENU_TEMPLATE_LOADING, m_index);
    // Asked here too, because entries of the second list come without a check, and a template may
    // bear another name than the register does.
    if (!screen || HasScreen(screen->name)) continue;
    CallLater(kPause, &MenuTemplateLoader::Build);  // before it wakes: a broken screen must not keep the others away
    Copy(screen, &object())->AttachTo(&object());
    return;
  }
  Tell(GameEventDef::MENU_TEMPLATE_LOADING, m_index);
  dispatchEvent(GameEventDef::MENU_UI_CREATE_FINISHED);
  object().SendDown("Unlock_Screen_Mask");
  // Set last, after the listeners have heard of the end and the mask has been told to go.
  s_bInstantiateFinished = true;
}

bool MenuTemplateLoader::HasScreen(const std::string& name) const {
  const auto screens = object().children();
  return std::any_of(screens.begin(), screens.end(), [&](const auto& screen) { return screen->name == name; });
}
