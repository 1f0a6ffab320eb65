/*
 * Writes the lines that compare old and new values, and plays the feeding for the screens built on
 * it. PlayAnim sends off one PlayAnimSub for each piece of food, waits for the flights to end,
 * then clears m_bAnimPlaying and calls the virtual ShowMain.
 */
#include "game/upgrades/Strengthen_FeedUI.h"

#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Theme.h"
#include "game/inventory/WarehouseUnit.h"

REGISTER(Strengthen_FeedUI)

void Strengthen_FeedUI::ShowLine(std::size_t line, const std::string& name, const std::string& now,
                                 const std::string& next, bool better) {
  labelValueName.at(line)->SetText(name);
  labelOldValue.at(line)->SetText(now);
  labelNewValue.at(line)->SetText(next);
  labelNewValue.at(line)->SetColour(better ? Theme::kGood : Theme::kInk);
  spriteArrow.at(line)->SetSprite(better ? "icon_arrow_light" : "icon_arrow");
  spriteArrow.at(line)->SetAlpha(next.empty() ? 0 : 1);
}

// They fly into it one after the other.
Routine Strengthen_FeedUI::PlayAnim(Flight flight, std::size_t count) {
  m_bAnimPlaying = true;
  for (std::size_t slot = 0; slot < count && slot < flight.flashes.size(); ++slot) {
    auto& place = flight.places[slot]->object();
    place.SetActive(false);
    StartRoutine(PlayAnimSub(place.position(), flight.flashes[slot], flight.light));
    co_await Seconds(0.1f);
  }
  // The pauses between the starts are taken off here, so the whole lasts 1.7 seconds: with five
  // flights, 0.5 above and 1.2 here.
  co_await Seconds(1.7f - 0.1f * static_cast<float>(count));
  m_bAnimPlaying = false;
  ShowMain();
}

Routine Strengthen_FeedUI::PlayAnimSub(Vec3 start, Ref<SceneObject> flash, Ref<SceneObject> light) {
  constexpr float kFlight = 0.1f;
  flash->SetPosition(start);
  flash->SetActive(true);
  MenuSoundManager::PlaySound("UI_book_level_up");
  co_await Seconds(0.6f);
  TweenPosition::Begin(*flash, kFlight, light->localPosition());
  co_await Seconds(kFlight);
  flash->SetActive(false);
  // Off and on again, since a light still on from the flight before would not start anew.
  light->SetActive(false);
  light->SetActive(true);
}
