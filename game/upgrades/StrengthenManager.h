// The workbench: one upgrade screen at a time, with tabs for the kinds of things.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"
#include "game/upgrades/Strengthen_BaseUI.h"

class CharInfoUnit;

enum class STRENGTHEN_TYPE { STRENGTHEN, REFINING, ENCHANT, STAR_UP };

class StrengthenManager : public Component {
  COMPONENT(StrengthenManager, Component)
  FIELD(std::vector<Ref<SceneObject>>, tabs);  // weapons, armour, accessories, artifacts
  // By STRENGTHEN_TYPE. A screen that has no component yet is not offered.
  FIELD(std::vector<Ref<SceneObject>>, mainEquipUI);
  FIELD(Ref<SceneObject>, mainArtifactUI);
  FIELD(Ref<SceneObject>, mainSpellUI);  // of books, which have no tab
  FIELD(Ref<UILabel>, LabelTitle);
  FIELD(Ref<UISprite>, spriteTabFrame);
  FIELD(Ref<CharInfoUnit>, equipCharUnit);  // who wears what a finger rests on
  OPERATION(OnSelect_Tab, Ref<SceneObject> tab);

  int kind() const { return m_kind; }  // an ITEM_TYPE
  static bool IsBook(int kind) { return kind == ITEM_TYPE::NORMAL_SPELL || kind == ITEM_TYPE::PASSIVE_SPELL; }
  STRENGTHEN_TYPE type() const { return m_type; }
  // With a serial, that thing is chosen.
  void Refresh(STRENGTHEN_TYPE type, int kind, const std::string& sn = "");
  void ShowEquipChar(const Row<t_account_warehouse_char>& hero, const Ref<SceneObject>& anchor) {
    ShowWearer(equipCharUnit, hero, anchor);
  }
  void HideEquipChar();
  static void ShowWearer(const Ref<CharInfoUnit>& card, const Row<t_account_warehouse_char>& hero,
                         const Ref<SceneObject>& anchor);

 private:
  void OnDisable() override;
  Ref<Strengthen_BaseUI> ScreenOf(STRENGTHEN_TYPE type, int kind) const;
  void PlaceTabs(bool none);
  void OnSelect_StrengthKind(int kind);

  int m_kind = ITEM_TYPE::WEAPON;
  STRENGTHEN_TYPE m_type = STRENGTHEN_TYPE::STRENGTHEN;
  Ref<Strengthen_BaseUI> m_curr_strengthen_ui;
};
