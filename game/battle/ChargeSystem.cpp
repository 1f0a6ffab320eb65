/*
 * Runs a strike that a fighter charges by holding his stance, driven by the events that Awake
 * listens to. A start event guards him and sets the timer going, Update counts it up, and when it
 * is full he gets the critical aura. One fighter at a time is held in m_ChargeChar, and the flags
 * tell how far he is. The disable event clears the flags, so that a new start is taken again.
 */
#include "game/battle/ChargeSystem.h"

#include "engine/world/Collider.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"

REGISTER(ChargeSystem)

void ChargeSystem::Awake() {
  instance = this;
  Listen(this, Event::PLAYER_CHARGE_INIT, &ChargeSystem::OnPlayerInit);
  Listen(this, Event::PLAYER_CHARGE_START, &ChargeSystem::OnChargeState);
  Listen(this, Event::PLAYER_CHARGE_DISABLE, &ChargeSystem::OnDisableChargeState);
  Listen(this, Event::PLAYER_CHARGE_FAILED, &ChargeSystem::OnChargeFailed);
  Listen(this, Event::PLAYER_CHARGE_USED, &ChargeSystem::OnChargeUsed);
}

void ChargeSystem::Update() {
  if (!m_bInCharge) return;
  m_fTimer += Time::delta;
  // With the default of 2 seconds and frames of 0.5, the fourth frame completes the charge.
  if (m_fTimer >= m_fChargeTime) ChargeComplete();
}

void ChargeSystem::OnChargeState(GameEvent& event) {
  if (m_bInCharge || m_bInDefense) return;
  if (!event.gameObj) return LogWarning("=== Charge Event Data Lost !? ===");
  if (!StageCharSystem::instance->m_roster.GetCharDataByTransform(event.gameObj)) {
    return LogWarning("=== Who do want to charge !?!? ===");
  }
  m_ChargeChar = event.gameObj;
  GlobalCharGameEventMgr::DispatchMessage(m_ChargeChar, "A_to_Power");
  m_bInDefense = true;
  AuraSystem::AddDefenseAura(m_ChargeChar);
  if (m_bChargeComplete) return;
  m_bInCharge = true;
  m_fTimer = 0;
}

void ChargeSystem::ChargeComplete() {
  // Stops Update from counting on, so a charge completes once.
  m_bInCharge = false;
  m_bChargeComplete = true;
  AuraSystem::AddCriticalAura(m_ChargeChar);
}

void ChargeSystem::OnDisableChargeState(GameEvent&) {
  // The message depends on m_bInDefense, so it has to go out before the flags are cleared.
  if (m_ChargeChar && m_bInDefense) GlobalCharGameEventMgr::DispatchMessage(m_ChargeChar, "A_to_Unpower");
  m_bInCharge = m_bChargeComplete = m_bInDefense = false;
  if (m_ChargeChar) AuraSystem::RemoveDefenseAura(m_ChargeChar);
}

// He gets nothing for it, and has to leave his stance to try again.
void ChargeSystem::OnChargeFailed(GameEvent&) {
  if (!m_bInCharge) return;
  m_bInCharge = false;
  m_bChargeComplete = true;
}

void ChargeSystem::AttachPlayerTouch(const Ref<SceneObject>& player) {
  constexpr auto kName = "ChargeSystem.PlayerTouch";
  // The name marks a hero who already has his touch area, so a repeated init event adds no second
  // one.
  if (!m_PlayerTouchTemplate || !player || player->FindChild(kName)) return;
  const auto touch = Copy(m_PlayerTouchTemplate, player);
  touch->name = kName;
  touch->SetLocalPosition({});
  const auto from = player->GetComponent<CapsuleCollider>();
  const auto to = touch->GetComponent<CapsuleCollider>();
  if (!from || !to) return;
  to->centre = from->centre;
  // A radius of 0.4 becomes 0.6, and a height of 2 becomes 2.1.
  to->radius = from->radius * 1.5f;
  to->height = from->height * 1.05f;
}
