// The screen of one hero: he stands on the left, and tabs on the right tell of him and let him grow.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/PlusValuesUI.h"
#include "game/data/records/warehouse.h"
#include "game/inventory/ItemSourceHint.h"
#include "game/ui/MenuManager.h"
#include "game/ui/SwitchTabUI.h"

struct CharData;

// What a tab does stands in a component on the screen's own object. The screen tells all of them, in their order.
class RoleInfoTab : public Component {
  COMPONENT(RoleInfoTab, Component)
  virtual void Refresh(const Row<t_account_warehouse_char>&) {}
  virtual void CheckUnlock() {}   // the team may have a new level
  virtual void CloseWindows() {}  // another hero is shown, or the screen opens
};

// The dots on tabs and places: something can be done there.
enum class GreenPointHintType {
  Equip,
  Equip_Weapon,
  Equip_Armor,
  Equip_Acc,
  Equip_AtkArt,
  Equip_DefArt,
  HeroExpUp,
  strengthUp,
  SkillPointLeft
};

class RoleInfoSystem : public Component {
  COMPONENT(RoleInfoSystem, Component)
  FIELD(Ref<SceneObject>, nodeDetail);
  FIELD(Ref<UITexture>, texCharBG);
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UISprite>, spriteElementBall);
  FIELD(Ref<UISprite>, spriteLight);
  FIELD(Ref<UISprite>, spriteStar);         // a row as long as there are stars
  FIELD(Ref<UISprite>, spriteStar_Hollow);  // those that could follow
  FIELD(Ref<SceneObject>, StarsPosition);
  FIELD(Ref<PlusValuesUI>, plusValuesUI);
  FIELD(std::vector<Ref<SwitchTabUI>>, detailTabs);
  FIELD(std::vector<Ref<SceneObject>>, tabContent);
  FIELD(std::vector<Ref<SceneObject>>, spriteGreenPoint);  // by GreenPointHintType
  FIELD(Ref<SceneObject>, flashWindowHint);
  FIELD(Ref<UILabel>, labelFlashWindowHint);
  FIELD(Ref<ItemSourceHint>, itemSourceHint);
  FIELD(Ref<SceneObject>, m_EvolutionButton);
  FIELD(Ref<SceneObject>, m_EvolutionButtonMask);
  FIELD(Ref<SceneObject>, nodeFusionAnim);
  // ---- A star more. Health, attack and defence have a line each.
  FIELD(Ref<SceneObject>, nodeStrengthenAnim);
  FIELD(std::vector<Ref<UILabel>>, nowValueStrengthen);
  FIELD(std::vector<Ref<UILabel>>, newValueStrengthen);
  FIELD(std::vector<Ref<UILabel>>, plusValueStrengthen);
  FIELD(Ref<SceneObject>, targetTexture);  // the hero
  FIELD(Ref<SceneObject>, modelParticle);
  FIELD(Ref<SceneObject>, animStrengthenSuccess);
  FIELD(Ref<SceneObject>, detailWindowStrengthen);
  FIELD(Ref<UISprite>, spriteModelOldStar);
  FIELD(Ref<UISprite>, spriteModelNewStar);
  FIELD(Ref<SceneObject>, animFlyStar);
  FIELD(Ref<SceneObject>, animSkillWindow);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);
  OPERATION(OnClick_RightArrow);
  OPERATION(OnClick_LeftArrow);
  OPERATION(OnClick_CloseAnim);
  OPERATION(TweenFinishFlashWindowHint) { SetFlashWindowHintActive("", false); }

  void SetTeamMember(const List<std::string>& sns);  // the heroes that the arrows lead to; none: the stage team
  void ShowMenuByChar(const std::string& sn);        // none: the first of them

  // ---- For the tabs
  const Row<t_account_warehouse_char>& hero() const { return m_now_char; }
  const Row<CharData>& charData() const { return m_now_charData; }
  std::string GetNowSn() const { return m_member_sns.empty() ? "" : m_member_sns.front(); }
  void Refresh_Char(const std::string& sn);
  void Refresh_Char(const Row<t_account_warehouse_char>& hero);
  void Refresh_CharInfo_SkillUp(const Row<t_account_warehouse_char>& hero) { charInfoUnit->Refresh(hero); }
  void SetDetailActive(bool active);
  void SetGreenPointHint(GreenPointHintType type, bool show) { SetGreenPointHint(static_cast<int>(type), show); }
  void SetGreenPointHint(int type, bool show);
  void SetFlashWindowHintActive(const std::string& hint, bool active);
  void ShowSourceStageHint(int item_id, int require_numbers, SourceHintType type);
  // The growth before a new star, then the one after it with what it has brought.
  void SetValueByStrengthen(bool isNewValue);
  void PlayStrengthenUp(const Row<t_account_warehouse_char>& hero);

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void OnEnable() override { SetFlashWindowHintActive("", false); }
  void OnDisable() override;
  void OnShow(GameEvent& evt);
  void OnGreenPoint(GameEvent& evt) { SetGreenPointHint(evt.iData, evt.bData); }
  void OnTutorialSkipFrontTeaching();

  void RotateTeamMember(const std::string& sn);
  void ShowElement();
  void ShowStars(int count);
  void ShowEvolutionButton();
  void ResetList(const Ref<SceneObject>& content);
  bool ShowNewSkill(const t_account_warehouse_char& hero);
  Routine StrengthenUp(Row<t_account_warehouse_char> hero);
  Routine ShineStar(int count);
  void EndStrengthenUp();

  std::vector<Ref<RoleInfoTab>> tabs() const;

  Vec3 m_starPosition{0};
  std::string m_now_char_sn;
  Row<t_account_warehouse_char> m_now_char;
  Row<CharData> m_now_charData;           // his values in a fight
  std::vector<std::string> m_member_sns;  // he is the first of them, if he is one
  std::array<float, 3> m_gains{};         // what his levels have brought in all
  EscapeLock m_lock;
};
