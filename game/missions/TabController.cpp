/*
 * Switches between pages by a row of buttons, one page for each. Start builds a Tab for every
 * button, and Switch then shows the page of the clicked one and restyles all tabs. A Tab finds its
 * sprites by object name, so the names in the scene decide what changes its look.
 */
#include "game/missions/TabController.h"

#include "engine/ui/UIButton.h"
#include "game/app/GameEventManager.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(TabController)

void TabController::Awake() {
  Listen(this, Event::DAILY_MISSION_HIDE, [this](GameEvent&) { Off(); });
}

void TabController::Start() {
  if (m_switches.empty()) return LogError(object().name + " has no tabs");
  for (const auto& entry : m_switches) {
    if (!entry.m_button || !entry.m_page) return;
    // Tabs are added in step with m_switches, because Switch uses one index for both.
    m_tabs.emplace_back(*entry.m_button);
    UIEventListener::Get(*entry.m_button)->SetClick({this, &TabController::Switch});
  }
  Off();
}

void TabController::Show() {
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  GameUISystem::HideMainMenu();
  object().SetActive(true);
  if (!m_switches.empty()) Switch(m_switches[0].m_button);
}
void TabController::Off() { object().SetActive(false); }

void TabController::Switch(Ref<SceneObject> button) {
  for (std::size_t i = 0; i < m_tabs.size(); ++i) {
    // Every tab is visited, so the one chosen before is turned off without having to be
    // remembered.
    const bool chosen = m_switches[i].m_button == button;
    m_switches[i].m_page->SetActive(chosen);
    chosen ? m_tabs[i].On() : m_tabs[i].Off();
  }
}

// ---- A button

TabController::Tab::Tab(SceneObject& button) : stateLabel(button.GetComponentInChildren<UILabel>()) {
  // Inactive children are included. Of two sprites with the same name, the later one stays.
  for (const auto& sprite : button.GetComponentsInChildren<UISprite>(true)) m_sprites[sprite->object().name] = sprite;
  Off();
}

void TabController::Tab::On() {
  for (const auto& [name, sprite] : m_sprites) {
    if (name == "Sprite - Frame") sprite->SetSprite("btn_07_pressed");
    if (name == "Sprite - Pattern") sprite->SetSprite("btn_07_bg_01_pressed");
    if (name != "Sprite - Icon" && name != "Sprite - Text") continue;
    const std::string& look = sprite->spriteName();
    // The last character gives way to "1", so "bag0" becomes "bag1", and a second call changes
    // nothing more. Without the test, an empty name would turn into "1".
    if (!look.empty()) sprite->SetSprite(look.substr(0, look.size() - 1) + "1");
    sprite->SetColour(Colour(1));
  }
}
void TabController::Tab::Off() {
  for (const auto& [name, sprite] : m_sprites) {
    if (name == "Sprite - Frame") sprite->SetSprite("btn_07");
    if (name == "Sprite - Pattern") sprite->SetSprite("btn_07_bg_02");
    if (name == "Sprite - Icon" || name == "Sprite - Text") sprite->SetColour(Colour(0.5f, 0.5f, 0.5f, 1));
  }
}

void TabController::Tab::NotifyOn(const std::string& text) {
  SetBadge(1);
  // A badge without text of its own shows "N".
  if (stateLabel) stateLabel->SetText(text.empty() ? "N" : text);
}
void TabController::Tab::SetBadge(float alpha) {
  // Frame and label are each optional, so a button may have either one or neither.
  if (const auto frame = Lookup(m_sprites, "Sprite - CountFrame")) frame->SetAlpha(alpha);
  if (stateLabel) stateLabel->SetAlpha(alpha);
}
