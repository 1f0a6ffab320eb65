/*
 * Plays a journey as nothing but a minute's countdown and a title that keeps rewriting itself. The
 * start event wakes the hidden object and runs Travel, which asks the server to end the escort
 * once the minute is over. An accepted answer opens the result panel, and closing that hides the
 * whole object until the next start.
 */
#include "game/escort/FakeEscortGuard.h"

#include "engine/formats/Text.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"

REGISTER(FakeEscortGuard)

void FakeEscortGuard::Awake() {
  Listen(this, Event::FAKE_ESCORT_GUARD_START, &FakeEscortGuard::OnFakeEscortGuardStart);
  // Kept before Travel overwrites the label, since each step cuts from the full title.
  m_strTempTitle = m_labelTitle->object().GetComponent<UILabel>()->text();
  m_panelResult->SetActive(false);
  object().SetActive(false);
}

void FakeEscortGuard::OnFakeEscortGuardStart() {
  object().SetActive(true);
  // A second start would otherwise leave two countdowns writing the same labels, each with its own
  // report at the end.
  StopRoutines();
  StartRoutine(Travel());
}

// The title is written letter by letter, over and over.
Routine FakeEscortGuard::Travel() {
  constexpr int kSeconds = 60, kLetters = 6;
  const auto title = m_labelTitle->object().GetComponent<UILabel>();
  for (int second = 0; second < kSeconds; ++second) {
    // Runs from 60 down to 1; the request goes out a second after the 1.
    m_labelTimer->SetText(std::to_string(kSeconds - second));
    title->SetText(Cut(m_strTempTitle, second % kLetters));
    co_await Seconds(1);
  }
  AppNetworkSystem::EndEscortGuard(GameDataSystem::m_escort_guard_path_id, {this, &FakeEscortGuard::Response_End});
}

void FakeEscortGuard::Response_End(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 1) return;
  m_panelResult->SetActive(true);
  const auto& all = GameDataSystem::GetCacheRewardInfoList();
  if (all.empty()) return;
  m_labelMoney->SetText(Number(all[0]->GetAccountResource("game_money")));
  m_labelHeroExp->SetText(Number(all[0]->GetAccountResource("hero_exp")));
  m_labelEscortPoint->SetText(Number(all[0]->GetAccountResource("escort_points")));
}

void FakeEscortGuard::OnClickEndFakeResult() {
  m_panelResult->SetActive(false);
  object().SetActive(false);
}
