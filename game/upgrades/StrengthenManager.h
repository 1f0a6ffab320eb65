// The workbench: one upgrade screen at a time, with tabs for the kinds of things.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

class CharInfoUnit;

enum class STRENGTHEN_TYPE { STRENGTHEN, REFINING, ENCHANT, STAR_UP };

// Each way to upgrade something. ShowMenu also comes when the kind changes: the screen then fills itself anew.
class Strengthen_BaseUI : public Component {
  COMPONENT(Strengthen_BaseUI, Component)
  virtual void ShowMenu() { object().SetActive(true); }
  virtual void HideMenu() { object().SetActive(false); }
};

class StrengthenManager : public Component {
  COMPONENT(StrengthenManager, Component)
  FIELD(std::vector<Ref<SceneObject>>, tabs);  // weapons, armour, accessories, artifacts
  // By STRENGTHEN_TYPE. A screen that has no component yet is not offered.
  FIELD(std::vector<Ref<SceneObject>>, mainEquipUI);
  FIELD(Ref<SceneObject>, mainArtifactUI);
  FIELD(Ref<UILabel>, LabelTitle);
  FIELD(Ref<UISprite>, spriteTabFrame);
  FIELD(Ref<CharInfoUnit>, equipCharUnit);  // who wears what a finger rests on
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);

  int kind() const { return m_kind; }  // an ITEM_TYPE
  STRENGTHEN_TYPE type() const { return m_type; }
  // With a serial, that thing is chosen.
  void Refresh(STRENGTHEN_TYPE type, int kind, const std::string& sn = "");
  void ShowEquipChar(const Row<t_account_warehouse_char>& hero, const Ref<SceneObject>& anchor);
  void HideEquipChar();

 private:
  void OnDisable() override;
  Ref<Strengthen_BaseUI> ScreenOf(STRENGTHEN_TYPE type, int kind) const;
  void PlaceTabs();
  void OnSelect_StrengthKind(int kind);

  int m_kind = ITEM_TYPE::WEAPON;
  STRENGTHEN_TYPE m_type = STRENGTHEN_TYPE::STRENGTHEN;
  Ref<Strengthen_BaseUI> m_curr_strengthen_ui;
};

class StrengthenDirector : public Component {
  COMPONENT(StrengthenDirector, Component)
  FIELD(Ref<StrengthenManager>, strengthenMgr);
  OPERATION(ShowMenu);  // the way back to it
  OPERATION(HideMenu) { object().SetActive(false); }

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void Open(GameEvent& evt);
};

// Which upgrade is it to be? Those that the team is too young for are locked.
class StrengthenOptionMenuUI : public Component {
  COMPONENT(StrengthenOptionMenuUI, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_objLock);  // strengthen, polish, stars
  FIELD(std::vector<Ref<UILabel>>, m_labelDescription);
  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_Strengthen, Ref<SceneObject> node);

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void OnSelect_Strengthen(STRENGTHEN_TYPE type);
};
