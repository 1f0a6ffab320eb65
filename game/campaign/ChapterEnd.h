// The end of a chapter, on the map: the next one unfolds, its gift can be opened, and it says what comes, and what can
// still be done tonight.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/campaign/MapUnit.h"
#include "game/ui/MenuManager.h"

struct WWWResponse;

class ChapterEnd : public Component {
  COMPONENT(ChapterEnd, Component)
  FIELD(Ref<SceneObject>, m_mask);
  FIELD(Ref<SceneObject>, m_window);
  FIELD(Ref<UILabel>, m_labelChapter);
  FIELD(Ref<UILabel>, m_labelStars);
  FIELD(Ref<UITexture>, m_textureGift);
  FIELD(Ref<UILabel>, m_labelGift);
  FIELD(Ref<UILabel>, m_labelTomorrow);
  FIELD(Ref<UILabel>, m_labelTonight);
  FIELD(Ref<SceneObject>, m_btnOpen);
  FIELD(Ref<SceneObject>, m_btnGoOn);

  OPERATION(OnClick_OpenGift);
  OPERATION(OnClick_GoOn);

  using Way = std::vector<Ref<UISprite>>;
  void Play(int chapter, const Ref<MapUnit>& next, const Way& way);  // without a next one after the last

 private:
  void Awake() override { Close(); }
  void OnDisable() override { Close(); }
  void Close();
  Routine Unfold(Way way);
  void Show();
  void OnGift(const Row<WWWResponse>&, int code, const std::string&);

  int m_chapter = 0;
  Ref<MapUnit> m_next;
  EscapeLock m_lock;
};
