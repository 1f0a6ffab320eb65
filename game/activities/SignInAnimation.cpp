/*
 * Plays the opening of a chest with copies of the given objects on its cards, then hides itself
 * and calls back.
 */
#include "game/activities/SignInAnimation.h"

#include "game/rewards/ChestUIManager.h"

REGISTER(SignInAnimation)

void SignInAnimation::PlayAnimation(const std::string& chest, const std::vector<Ref<SceneObject>>& items,
                                    const Callback<>& finished) {
  ChestUIManager::SetChest(m_chestOpen, m_chestClose, chest);
  AddSceneObjectsIntoCards(items);
  m_finished = finished;
  object().SetActive(true);
  m_chestTenAll->PlayFromStart();
}

void SignInAnimation::AddSceneObjectsIntoCards(const std::vector<Ref<SceneObject>>& items) {
  for (std::size_t i = 0; i < m_cards.size(); ++i) {
    // Copies from the last run are removed first, even from cards that stay hidden this time.
    const auto& card = m_cards[i];
    while (card->childCount() > 0) card->child(0)->Destroy();
    card->SetActive(i < items.size());
    if (!card->activeSelf()) continue;
    const auto thing = Copy(*items[i], card.get());
    thing->SetLocalPosition(Vec3(0));
    thing->SetLocalScale(Vec3(1));
  }
}

void SignInAnimation::Update() {
  if (m_chestTenAll->IsPlaying()) return;
  // Hidden before the callback, so that a new PlayAnimation started from there stays visible.
  object().SetActive(false);
  m_finished();
}
