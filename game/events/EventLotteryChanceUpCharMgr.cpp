/*
 * Lays out a row of character cards and lets a touched one stand out. The refresh event starts a
 * routine that fills the cards one after another, keeping the copies in m_ObjList for the next
 * time. A touch tells the parent EventLotteryManager, spreads the row and starts a second routine
 * that slides out the karma entries; m_touched ties that routine to the latest touch.
 */
#include "game/events/EventLotteryChanceUpCharMgr.h"

#include "game/app/UITools.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/events/EventLotteryManager.h"
#include "game/events/GameEventDef_events.h"

REGISTER(EventLotteryChanceUpCharMgr)

void EventLotteryChanceUpCharMgr::Awake() {
  Listen(this, Event::CHANCE_UP_CHARS_REFRESH, [this](GameEvent&) {
    // The routine fills only as many cards as there are heroes, so cards left from a longer list
    // have to be hidden first.
    ResetUnit();
    StartRoutine(RefreshList());
  });
  Listen(this, Event::CHANCE_UP_CHARS_HIDE, &EventLotteryChanceUpCharMgr::ResetUnit);
}

void EventLotteryChanceUpCharMgr::ResetUnit() {
  for (const auto& card : m_ObjList) card->SetActive(false);
  for (const auto& entry : m_KarmaList) entry->SetActive(false);
}

float EventLotteryChanceUpCharMgr::PlaceOf(int place) const {
  // Place 0 is the template's own x; with the default spacing of 276, place 2 lies 552 to its
  // right.
  return m_HideNode->localPosition().x + static_cast<float>(place * PlaceSpacing);
}

Routine EventLotteryChanceUpCharMgr::RefreshList() {
  m_ScrollBar->ResetPosition();
  // Held by value, because the loop sleeps between cards and should not lean on a reference to the
  // shared list meanwhile.
  const auto heroes = GameDataSystem::m_event_lottery_show_characters;
  for (int i = 0; i < std::ssize(heroes); ++i) {
    // Copies are made only when the list outgrows the cards: five heroes after three add two.
    if (i == std::ssize(m_ObjList)) m_ObjList.push_back(Copy(m_HideNode, m_ListGrid));
    Refresh_CharUnit(*m_ObjList[i], *heroes[i], i);
    co_await Seconds(Time_space);
  }
}

void EventLotteryChanceUpCharMgr::Refresh_CharUnit(SceneObject& card, const t_event_lottery_show_characters& hero,
                                                   int place) {
  const auto sprite = [&](const char* name) { return UITools::GetComponentInChild<UISprite>(&card, name); };
  const auto write = [&](const char* name, const std::string& text) {
    UITools::GetComponentInChild<UILabel>(&card, name)->SetText(text);
  };
  const auto definition = GameDataSystem::GetCharacterDef(hero.char_cid);
  // The place stays free in the row, since places follow the list index.
  if (!definition) return;
  // OnClick_Char later reads the character id back from this name.
  card.name = hero.char_cid;
  card.SetActive(true);
  Cards::Load(UITools::GetComponentInChild<UITexture>(&card, "Texture - CardImg"), "card_frame_" + hero.char_cid);
  write("Label  - CardName", definition->c_name);
  write("Label  - PickText", hero.description);
  sprite("Sprite - ClassIcon")->SetSprite("card_class0" + std::to_string(definition->element));
  // The card may have been touched in an earlier showing, so its highlight is cleared here and its
  // scale set back below.
  sprite("Sprite - LightFrame")->SetAlpha(0);
  const Vec3 to(PlaceOf(place), m_HideNode->localPosition().y, 0);
  card.SetLocalPosition(to + Vec3(FromeSpacing, 0, 0));
  card.SetLocalScale(Vec3(1));
  TweenPosition::Begin(card, Time_duration, to);
}

void EventLotteryChanceUpCharMgr::OnClick_Char(Ref<SceneObject> card) {
  object().GetComponentInParents<EventLotteryManager>()->Refresh_Char(card->name);
  const int touched = static_cast<int>(std::ranges::find(m_ObjList, card) - m_ObjList.begin());
  for (int i = 0; i < std::ssize(m_ObjList); ++i) {
    SceneObject& other = *m_ObjList[i];
    // With the default push of 50, the touched card goes 50 to the right, those after it 75, and
    // those before it 30 to the left. All are measured from PlaceOf, so repeated touches do not
    // add up.
    const float push = i == touched ? 1 : i > touched ? 1.5f : -0.6f;
    const float x = PlaceOf(i) + push * static_cast<float>(PushSpacing);
    UITools::GetComponentInChild<UISprite>(&other, "Sprite - LightFrame")->SetAlpha(i == touched ? 1 : 0);
    TweenPosition::Begin(other, Time_duration, {x, other.localPosition().y, 0});
    TweenScale::Begin(other, Time_duration, Vec3(i == touched ? Scale_Spacing : 1));
  }
  m_touched = card;
  StartRoutine(Karma_Animation(card));
}

Routine EventLotteryChanceUpCharMgr::Karma_Animation(Ref<SceneObject> card) {
  for (const auto& entry : m_KarmaList) entry->SetActive(false);
  // Gives the card's own slide its full time before its position is copied.
  co_await Seconds(Time_duration);
  // Another card touched during the wait has its own routine, so this one stops rather than move
  // the same entries.
  if (m_touched != card) co_return;
  m_Karma->SetActive(true);
  m_Karma->SetLocalPosition(card->localPosition());
  for (const auto& entry : m_KarmaList) {
    const float y = entry->localPosition().y;
    // An earlier showing left the entry at -Karma_Space, so it starts again from 0.
    entry->SetLocalPosition({0, y, 0});
    entry->SetActive(true);
    TweenPosition::Begin(*entry, Time_duration, {-Karma_Space, y, 0});
    co_await Seconds(Time_space);
    if (m_touched != card) co_return;
  }
}
