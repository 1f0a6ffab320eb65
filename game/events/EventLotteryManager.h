// A guest is in town for some days. Tickets drawn meanwhile may bring him, and each is worth points: they decide what is
// in the parcel when he leaves.
#pragma once

#include "engine/ui/UIModel.h"
#include "engine/ui/UISprite.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventManager.h"
#include "game/cards/CharKarmaInfoUnit.h"
#include "game/cards/CharSkillInfoUnit.h"
#include "game/ui/CustomGenericGrid.h"

class EventLotteryManager : public Component {
  COMPONENT(EventLotteryManager, Component)
  // Two pages: the draw, and who is likely to come.
  FIELD(Ref<SceneObject>, LimitDrawPanel);
  FIELD(Ref<SceneObject>, ChanceUpPanel);
  FIELD(Ref<UILabel>, m_ChanceUpButton);
  FIELD(Ref<UISprite>, m_ChanceUpFrame);
  // The guest.
  FIELD(Ref<UIModel>, m_Model);
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<UILabel>, m_Event_Desciption);
  FIELD(Ref<UILabel>, m_labelCounter);
  FIELD(Ref<CharSkillInfoUnit>, m_skillInfoUnit);
  FIELD(Ref<CharKarmaInfoUnit>, m_karmaInfoUnit);
  FIELD(Ref<CharKarmaInfoUnit>, m_godWeaponInfoUnit);
  // The draw.
  FIELD(Ref<SceneObject>, m_FreeObj);
  FIELD(Ref<SceneObject>, m_OneCostObj);
  FIELD(Ref<UILabel>, m_labelBuyOne);
  FIELD(Ref<UILabel>, m_labelBuyTen);
  FIELD(Ref<UILabel>, m_labelTip);
  FIELD(Ref<UILabel>, m_labelSelf);
  FIELD(Ref<UILabel>, m_labelRank);
  // Small pages over them.
  FIELD(Ref<SceneObject>, m_MidMask);
  FIELD(Ref<SceneObject>, m_Tips);
  FIELD(Ref<CustomGenericGrid>, m_gridReward);
  FIELD(Ref<CustomGenericGrid>, m_gridRank);
  FIELD(Ref<SceneObject>, m_GoTo);  // what the player lacks to draw at all
  FIELD(Ref<UILabel>, m_labelGoToTitle);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_DrawOne);
  OPERATION(OnClick_DrawTen);
  OPERATION(OnSelect_Chance_Up);
  OPERATION(OnSelect_Button, Ref<SceneObject> button);  // "Button - Ranks" opens "Panel - Ranks"
  OPERATION(OnSelect_Tips) { OpenPage(m_Tips); }
  OPERATION(OnSelect_Mask);
  OPERATION(HideGoToPanel) { m_GoTo->SetActive(false); }
  OPERATION(SelectLevelUp);

  void Refresh_Char(const std::string& cid);  // whose skills and bonds can be looked up

 private:
  void Awake() override;
  void Update() override;
  void OnDisable() override { OnSelect_Mask(); }
  void Refresh_RewardData();
  void UpdateCounter();
  void GetEventLotteryRank();
  void Refresh_RankData();
  void SetAllText();
  void OpenPage(const Ref<SceneObject>& page);
  void Draw(int count);

  Ref<SceneObject> m_Queue;  // the small page that is open
  DateTime m_end_date;
  float m_lastRefreshCounter = 0;  // seconds ago
};
