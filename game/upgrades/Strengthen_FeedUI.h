// Something takes in others of its kind and grows. First it is chosen itself, then up to five to feed it with.
#pragma once

#include "game/upgrades/Strengthen_ListUI.h"

class WarehouseUnit;

class Strengthen_FeedUI : public Strengthen_ListUI {
  COMPONENT(Strengthen_FeedUI, Strengthen_ListUI)
  FIELD(Ref<SceneObject>, nodeStrengthenValue);
  FIELD(Ref<SceneObject>, nodeBtnStrengthen);
  FIELD(std::vector<Ref<UILabel>>, labelValueName);  // the level, and what it brings
  FIELD(std::vector<Ref<UILabel>>, labelOldValue);
  FIELD(std::vector<Ref<UISprite>>, spriteArrow);
  FIELD(std::vector<Ref<UILabel>>, labelNewValue);
  FIELD(Ref<UISprite>, spriteExpValue);
  FIELD(Ref<UILabel>, labelExpValue);
  FIELD(Ref<UILabel>, labelCost);
  FIELD(Ref<SceneObject>, animReselectSpell);  // asks for another one

 protected:
  static constexpr std::size_t kMostSubs = 5;
  // What flies from each place for food, and the light where it arrives.
  struct Flight {
    std::vector<Ref<WarehouseUnit>> places;
    std::vector<Ref<SceneObject>> flashes;
    Ref<SceneObject> light;
  };
  void ShowLine(std::size_t line, const std::string& name, const std::string& now, const std::string& next,
                bool better);
  void PlayFeeding(Flight flight, std::size_t count) { StartRoutine(PlayAnim(std::move(flight), count)); }
  virtual void ShowMain() {}  // again, once it has grown

  bool m_bSelect_main = true;
  bool m_bAnimPlaying = false;

 private:
  Routine PlayAnim(Flight flight, std::size_t count);
  static Routine PlayAnimSub(Vec3 start, Ref<SceneObject> flash, Ref<SceneObject> light);
};
