// A hero's name, level, experience, kind and stars.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/cards/UIStars.h"

class BasicInfoUIManager : public Component {
  COMPONENT(BasicInfoUIManager, Component)
  FIELD(Ref<UILabel>, m_CharName);
  FIELD(Ref<UILabel>, m_CharLV);
  FIELD(Ref<UILabel>, m_CharExpLabel);
  FIELD(Ref<UISprite>, m_CharExpSprite);
  FIELD(Ref<UISprite>, m_CharType);
  FIELD(Ref<UIStars>, m_CharStar);
  FIELD(Ref<SceneObject>, m_CharInfoDataRoot);

  void SetBasicInfoActive(bool active) { m_CharInfoDataRoot->SetActive(active); }
  void SetCharName(const std::string& name) { m_CharName->SetText(name); }
  void SetCharLV(int level) { m_CharLV->SetText("LV" + std::to_string(level)); }
  void SetCharExpBar(int exp, int needed);
  void SetCharType(int type) { m_CharType->SetSprite("icon_type_0" + std::to_string(type)); }
  void SetCharStars(int stars) { m_CharStar->SetCharStar(stars, stars); }
};

// Its label's text, for those who know the component only.
class SetLabelText : public Component {
  COMPONENT(SetLabelText, Component)
  FIELD(Ref<UILabel>, m_ValueLabel);
  OPERATION(SetValueLabel, std::string text) { m_ValueLabel->SetText(text); }
};

// A hint that fades away. Whoever needs it switches its object on; the end of its fade calls the operation.
class FlashWindowUnit : public Component {
  COMPONENT(FlashWindowUnit, Component)
  FIELD(Ref<UISprite>, spriteFrame);
  FIELD(Ref<UILabel>, labelText);
  OPERATION(OnFinishTweenHintAlpha) { object().SetActive(false); }

  void Refresh(const std::string& text);

 private:
  void Awake() override;  // a layout without a fade gets one that leaves time to read
};

// Each time its object appears, its first glide begins anew.
class UITweenerReset : public Component {
  COMPONENT(UITweenerReset, Component)
 private:
  void OnEnable() override;
};

// The last moment of a clip calls it, and the next one of the list plays.
class AutoNextAnime : public Component {
  COMPONENT(AutoNextAnime, Component)
  FIELD(std::vector<std::string>, m_NextAnimationName);
  OPERATION(OnNextAnime);

 private:
  std::size_t m_iNowAnimeCount = 0;
};
