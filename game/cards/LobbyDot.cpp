#include "game/cards/LobbyDot.h"

REGISTER(LobbyDot)

static std::vector<Ref<LobbyDot>> dots;

void LobbyDot::Awake() {
  m_dot = object().GetComponentInChildren<UISprite>();
  std::erase_if(dots, [](const auto& dot) { return !dot; });
  dots.insert(std::ranges::find_if(dots, [this](const auto& dot) { return dot->m_order > m_order; }), this);
}

void LobbyDot::LateUpdate() {
  constexpr int kMost = 3;
  int before = 0;
  for (auto dot = dots.begin(); dot->get() != this; ++dot) before += *dot && (*dot)->waits();
  m_dot->SetAlpha(before < kMost);
}
