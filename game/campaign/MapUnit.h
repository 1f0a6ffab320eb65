// A chapter on the map: whether it is reached, its stars, and whether a gift waits there.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

class MapUnit : public Component {
  COMPONENT(MapUnit, Component)
  FIELD(Ref<UIWidget>, Town);
  FIELD(Ref<UISprite>, Light);
  FIELD(Ref<UISprite>, m_text_sprte);
  FIELD(Ref<UILabel>, LabelChapterName);
  FIELD(Ref<UISprite>, m_spriteLevelLock);
  FIELD(Ref<SceneObject>, m_ObjStarCount);
  FIELD(Ref<UILabel>, m_label_star_count);
  FIELD(Ref<UISprite>, m_spritePresentBox);

  // "2: Interest" -> "Interest", also behind the wide colon of Chinese.
  static std::string WithoutNumber(const std::string& chapter_name);

  int GetChapterID() const;  // behind the dash of its object's name
  void SetBreak(bool reached);
  void SetlLock(bool unlock);
  void SetPresentBoxShow();
  void SetChapterStarCount(int earned, int total, bool unlock);
  bool Max_Chapter = false;  // the newest one glows

 private:
  void Awake() override;
  void Update() override;
  float m_glow = 0;
  bool m_shimmers = false;  // on the back of the map all do that are reached
};
