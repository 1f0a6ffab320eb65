/*
 * Leads a figure along a found path to its goal, then turns it and sets its pose. Start stores the
 * corners in reverse, so that Update can take the next one off the back; an empty list means there
 * is nothing left to do.
 */
#include "game/app/Gallery.h"

#include "engine/world/Animator.h"
#include "engine/world/Navigation.h"

REGISTER(GalleryHero)

void GalleryHero::Start() {
  Navigation::Path path;
  if (!Navigation::FindPath(object().position(), m_goal, path)) return LogWarning(object().name + " finds no way");
  way_.assign(path.corners.rbegin(), path.corners.rend());
  object().GetComponent<Animator>()->SetTrigger(StateHash("run"));
}

void GalleryHero::Update() {
  if (way_.empty()) return;
  const Vec3 ahead = way_.back() - object().position();
  // Height is left out, so a corner counts as reached within 0.1 on the ground plane, even if it
  // lies higher or lower.
  if (glm::length(Vec2(ahead.x, ahead.z)) > 0.1f) return object().SetForward({ahead.x, 0, ahead.z});
  way_.pop_back();
  if (!way_.empty()) return;
  object().SetLocalAngles({0, m_direction, 0});
  object().GetComponent<Animator>()->Play(StateHash(m_pose));
}
