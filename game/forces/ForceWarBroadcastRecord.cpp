/*
 * Scrolls broadcast lines past, one at a time. An event starts the first, and Update moves it and
 * calls for the next until none is left and the object hides.
 */
#include "game/forces/ForceWarBroadcastRecord.h"

#include "game/data/GameDataSystem_forces.h"
#include "game/forces/GameEventDef_forces.h"

REGISTER(ForceWarBroadcastRecord)

// The next line that nobody has seen since the login, or none.
static Row<t_force_event_broadcast_records> Next() {
  using namespace GameDataSystem;
  const auto take = [](const List<std::string>& lines, int& shown) {
    // The index moves on even if the record is not found. It lives in GameDataSystem, so a new
    // scene does not repeat old lines.
    return shown < std::ssize(*lines) ? Lookup(m_force_event_broadcast_records, lines[shown++]) : nullptr;
  };
  const auto own = m_BroadcastRecordsForce ? take(own::m_BroadcastRecordsForce, own::m_BroadcastIndex_Force) : nullptr;
  return own || !m_BroadcastRecordsAll ? own : take(own::m_BroadcastRecordsAll, own::m_BroadcastIndex_All);
}

void ForceWarBroadcastRecord::Awake() {
  Listen(this, Event::FORCE_WAR_BROADCAST, &ForceWarBroadcastRecord::ForceBroadcast_Show);
  object().SetActive(false);
}

void ForceWarBroadcastRecord::ForceBroadcast_Show() {
  // A line under way is not cut short; Update fetches the new one afterwards.
  if (m_Time <= 0) ShowNext();
}

void ForceWarBroadcastRecord::ShowNext() {
  const auto line = Next();
  object().SetActive(line != nullptr);
  if (!line) return;
  m_Broadcast->SetText(line->broadcast_msg);
  m_Broadcast->object().SetLocalPosition(m_start);
  m_Time = static_cast<float>(m_Time_Conter);
}

void ForceWarBroadcastRecord::Update() {
  if (m_Time <= 0) return;
  m_Time -= Time::delta;
  // Full until two seconds are left, then fading: 0.5 at one second, and no less than 0.05.
  m_panel->SetAlpha(std::clamp(m_Time / 2, 0.05f, 1.0f));
  const auto place = m_Broadcast->object().localPosition();
  m_Broadcast->object().SetLocalPosition(place - Vec3(static_cast<float>(m_Time_Speed) * Time::delta, 0, 0));
  if (m_Time <= 0) ShowNext();
}
