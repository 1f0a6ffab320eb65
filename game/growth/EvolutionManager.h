// Waking: the six traits of a hero are washed in dew. When all are full, he wakes a little more, and in the end some own
// up to who they are.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/PlusValuesUI.h"
#include "game/data/records/heroes.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/net/WWWResponse.h"

class EvolutionManager : public Component {
  COMPONENT(EvolutionManager, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_TotalAbility);     // a lamp for each trait
  FIELD(std::vector<Ref<SceneObject>>, m_TotalFireEffect);  // its light, in the colour of its level
  FIELD(std::vector<Ref<SceneObject>>, m_ObjFireEffect);    // it has just been raised
  FIELD(std::vector<Ref<SceneObject>>, m_EvoNum);           // what it brings
  FIELD(Ref<PlusValuesUI>, m_PVUI);
  FIELD(Ref<UILabel>, m_lbCost);  // the dew that there is
  FIELD(Ref<UILabel>, m_lbSelectCost);
  FIELD(Ref<UILabel>, m_lbTotalCost);
  FIELD(Ref<SceneObject>, m_LevelSlotUp);  // lie over the buttons that do nothing now
  FIELD(Ref<SceneObject>, m_AllLevelSlotUp);
  FIELD(Ref<UILabel>, m_lbSpRank);
  FIELD(Ref<SceneObject>, m_ObjLevelUp);
  FIELD(Ref<SceneObject>, m_ObjMaskLevelUp);
  FIELD(Ref<SceneObject>, m_ObjEffectAni);  // he wakes
  FIELD(Ref<UILabel>, m_lbTitleText);
  // ---- Owning up
  FIELD(Ref<SceneObject>, m_ObjSuperWake);
  FIELD(Ref<SceneObject>, m_ObjMaskSuperWake);
  FIELD(Ref<SceneObject>, m_ObjSuperWakeOver);
  FIELD(Ref<SceneObject>, m_ObjSpuerWakeUp);
  FIELD(std::vector<Ref<CharInfoUnit>>, m_CharSuperWakeUp);  // now, and then
  FIELD(Ref<ItemInfoUnit>, m_SuperWakeUpCost);
  FIELD(Ref<UILabel>, m_lbSuperWakeUpCost);
  // ---- Hints
  FIELD(Ref<UISprite>, m_spHint);
  FIELD(Ref<SceneObject>, m_Tip);
  FIELD(Ref<UILabel>, m_lbTip);
  FIELD(Ref<SceneObject>, m_GoToMenu);
  FIELD(Ref<UILabel>, m_lbGoToTip);
  FIELD(Ref<UITexture>, m_TexCost);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClickSelectAbility, Ref<SceneObject> lamp);
  OPERATION(OnClickEvolutionSlotUp_1);
  OPERATION(OnClickEvolutionSlotUp_All);
  OPERATION(OnClickEvolutionLevelUp);
  OPERATION(OnClickLevelUpMask);
  OPERATION(OnClickSuperWakeUp);
  OPERATION(OnClickRealSandSuperWakeUp);
  OPERATION(OnClickLeftArror) { Step(-1); }
  OPERATION(OnClickRightArror) { Step(1); }
  OPERATION(OnClickTip);
  OPERATION(OnClickEvoGoToUI);
  OPERATION(OnClickHideGoToUI) { m_GoToMenu->SetActive(false); }
  OPERATION(SetTextNext);  // the show calls these
  OPERATION(OverAniToCallTextEffect) { m_ObjEffectAni->SetActive(false); }

 private:
  enum class Gate { kOpen, kNoDew, kAtCap, kAtMost, kTooYoung };
  enum class WakeGate { kOpen, kTooEarly, kNothing, kDone, kSitsHere };
  struct Value {
    int type = 0, value = 0;
  };

  void Awake() override;
  void Start() override { HideMenu(); }
  void OnDisable() override { dispatchEvent(Event::HIDE_PLAYER_PREVIEW); }
  void ShowHero(const std::string& sn);
  void Refresh();
  void ShowTraits();
  void ShowGates();
  void ShowCost(const Ref<UILabel>& label, int cost);
  void Step(int way);

  int EvoLevel() const;
  int SlotLevel(int slot) const;
  Row<t_evolution_slot> Cap() const;  // of the traits, at his waking
  int Price(int slot) const;          // of the next level
  Value ValueOf(int slot) const;
  Gate GateOf(int slot) const;
  Gate GateOfAll() const;
  bool AllFull() const;
  WakeGate GateOfOwningUp() const;

  void Tell(Gate gate);
  void ShowHint(const std::string& text, const Vec3& place);
  void ShowGoTo(const Row<t_item_data>& item);  // none: dew is missing
  _OnResponseCallback OnRaised();
  void SlowToOpenReward();

  Row<t_account_warehouse_char> m_hero;
  Row<t_evolution_character_data> m_form;  // what he may become
  Row<t_evolution_cost_data> m_form_cost;
  int m_SelectCount = 0;
  bool m_isGoToRichGame = false;
};
