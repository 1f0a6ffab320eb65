// The card of a hero in a team: a finger carries it to another place, and who stands there takes its own.
#pragma once

#include "engine/ui/UIDragDropItem.h"
#include "game/game.h"

// Its places are containers: card, the object that holds it, container. The screen hears "UpdateNowTeam" after each drop.
class UIDragUnit : public UIDragDropItem {
  COMPONENT(UIDragUnit, UIDragDropItem)

 protected:
  void OnCarryStart() override;
  void OnCarryRelease(Ref<UIDragDropContainer> container) override;
  void OnDrag(Vec2 delta) override;
  void OnDragEnd() override;
  void OnDisable() override;

 private:
  Ref<SceneObject> m_home;
  Ref<SceneObject> m_targetTemplate;  // shines below the card on its way, if the place has one
};
