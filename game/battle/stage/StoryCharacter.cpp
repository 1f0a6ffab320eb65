/*
 * Plays a character's death story a moment after its event bus reports A_to_Die, and does so once.
 */
#include "game/battle/stage/StoryCharacter.h"

#include "game/battle/CharGameEventMgr.h"
#include "game/tutorial/StoryManager.h"

REGISTER(StoryCharacter)

void StoryCharacter::Awake() {
  if (const auto bus = object().GetComponent<CharGameEventMgr>()) {
    bus->RegisterFunction("A_to_Die", {this, &StoryCharacter::OnDie});
  }
}

void StoryCharacter::OnDie(const Argument&) {
  // The flag is set only if there is a story, so a death without one does not use it up.
  if (m_strDeathStoryId.empty() || std::exchange(m_bDeath, true)) return;
  CallLater(0.1f, &StoryCharacter::PlayDeathStory);
}
void StoryCharacter::PlayDeathStory() { StoryManager::Play(m_strDeathStoryId); }
