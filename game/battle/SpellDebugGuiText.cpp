/*
 * Listens for a change of hero and for casts, and writes each into the label. Every new text
 * restarts the timer, so it gets its full five seconds.
 */
#include "game/battle/SpellDebugGuiText.h"

#include "engine/ui/UILabel.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/GameEventDef_battle.h"

REGISTER(SpellDebugGuiText)

void SpellDebugGuiText::Start() {
  Show("");
  Listen(this, Event::PLAYER_CHANGE_CHAR, &SpellDebugGuiText::OnChangeChar_Debug);
  Listen(this, Event::SPELL_CASTING_DEBUG, &SpellDebugGuiText::OnSpellCasting_Debug);
}

void SpellDebugGuiText::Show(const std::string& text) {
  object().GetComponent<UILabel>()->SetText(text);
  m_timer = 0;
}

void SpellDebugGuiText::OnChangeChar_Debug(GameEvent& evt) {
  Show(evt.gameObj->GetComponent<CharDataLink>()->m_char_name);
}

void SpellDebugGuiText::OnSpellCasting_Debug(GameEvent& evt) {
  constexpr int kPlayer = 2;
  // Only casts marked with kPlayer and made by an object in the player's layer are shown.
  if (evt.iData == kPlayer && evt.gameObj && evt.gameObj->layer == Layer("Player")) {
    Show(evt.strData + "\n" + evt.strLog);
  }
}

void SpellDebugGuiText::Update() {
  constexpr float kSeconds = 5;
  // Once the time is over nothing more is done, so the label is cleared just once.
  if (m_timer >= kSeconds) return;
  m_timer += Time::delta;
  if (m_timer >= kSeconds) object().GetComponent<UILabel>()->SetText("");
}
