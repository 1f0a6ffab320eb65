/*
 * Shows one fighter and keeps his health bar up to date. SetFighter binds his record and draws
 * everything once; after that Update compares the record with the figures last drawn and calls the
 * virtual SetUpHp only on a change. GAME_OVER freezes the button until GAME_START.
 */
#include "game/battle/hud/TeamBtn_UI.h"

#include "engine/ui/UITweener.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_heroes.h"

REGISTER(TeamBtn_UI)

void TeamBtn_UI::Awake() {
  SetPulse(false);
  SetGrey(false);
  Listen(this, Event::GAME_START, [this](GameEvent&) { m_over = false; });
  Listen(this, Event::GAME_OVER, [this](GameEvent&) {
    // Draws once more before the freeze: with m_over set, Update returns at once and the last blow
    // wouldn't show.
    Update();
    m_over = true;
  });
}

void TeamBtn_UI::SetFighter(const Ref<SceneObject>& fighter) {
  const auto data = fighter ? StageCharSystem::instance->m_roster.GetCharDataByTransform(fighter) : nullptr;
  // Without a record the button keeps the fighter it had.
  if (!data) return LogWarning("=== Team Member Transform is Null !? ===");
  m_char_data = data;
  m_char_icon->Load(data->m_char_icon + "_h");
  m_char_type->object().SetActive(data->m_element != ElementEffect::None);
  m_char_type->SetSprite("icon_type_0" + std::to_string(data->m_element));
  m_char_lv->SetText(std::to_string(data->m_lv));
  m_char_name->SetText(GameDataSystem::GetCharacterName(data->m_id));
  m_hp = data->HP();
  m_max_hp = data->HpMaxFinal();
  SetUpHp();
}

void TeamBtn_UI::Update() {
  if (!m_char_data || m_over) return;
  const float hp = m_char_data->HP(), max_hp = m_char_data->HpMaxFinal();
  if (hp == m_hp && max_hp == m_max_hp) return;
  m_hp = hp;
  m_max_hp = max_hp;
  SetUpHp();
}

void TeamBtn_UI::SetUpHp() {
  // 300 of 1200 fills a quarter; a maximum of 0 gives an empty bar instead of a division by zero.
  m_hp_sprite->SetFillAmount(m_hp > 0 && m_max_hp > 0 ? m_hp / m_max_hp : 0);
  // In PvE mode a fallen hero keeps his colour and the mark stays hidden.
  const bool lost = m_hp <= 0 && !GameGlobalMode::IsPveMode();
  if (lost) m_char_icon->SetColour({0.5f, 0.5f, 0.5f, 1});
  object().FindChild("Sprite - lose")->SetActive(lost);
}

void TeamBtn_UI::SetTouchable(bool touchable) {
  if (const auto button = object().GetComponent<UIButton>()) button->SetClickable(touchable);
}

void TeamBtn_UI::SetGrey(bool grey) { m_char_icon->SetColour(grey ? Colour(0.43f, 0.43f, 0.43f, 1) : Colour(1)); }

void TeamBtn_UI::SetPulse(bool on) {
  const auto tween = object().GetComponent<TweenScale>();
  if (!tween) return;
  // Rewound also when switched off, so that the button doesn't stay at a size halfway through the
  // pulse.
  tween->ResetToBeginning();
  tween->SetEnabled(on);
}
