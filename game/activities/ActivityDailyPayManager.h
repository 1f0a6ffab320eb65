// Five days on which gold is bought, five parcels, and something at the end.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

class ItemInfoUnit;

class ActivityDailyPayManager : public Component {
  COMPONENT(ActivityDailyPayManager, Component)
  enum class GiftType { NORECEIVE_GIFT, RECEIVE_GIFT, ALREADY_GET_GIFT };
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_Item);  // what the chosen day brings
  FIELD(Ref<SceneObject>, m_buttonObj);
  FIELD(Ref<UILabel>, m_labelLastDayText);
  FIELD(Ref<UILabel>, m_labelTitleText);
  FIELD(Ref<SceneObject>, m_takeOutImage);
  FIELD(std::vector<Ref<SceneObject>>, m_box);  // each day's parcel: closed, waiting, opened
  FIELD(std::vector<Ref<SceneObject>>, m_todayBox);
  FIELD(std::vector<Ref<SceneObject>>, m_openBox);
  FIELD(std::vector<Ref<SceneObject>>, m_lightLine);  // from day to day, and to the last one
  FIELD(std::vector<Ref<SceneObject>>, m_darkLine);
  FIELD(Ref<ItemInfoUnit>, m_lastItem);
  FIELD(Ref<SceneObject>, m_lastTakeOutImage);
  FIELD(Ref<UITexture>, m_imageBackGround);

  OPERATION(OnClick_Gift, Ref<SceneObject> day);  // named by its number
  OPERATION(OnClick_Button);
  OPERATION(OnClick_Mask);
  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }

 private:
  void Awake() override;
  void Start() override { HideMenu(); }
  void CheckPayState();
  void ShowBox(std::size_t day, GiftType state, bool paid_next);
  void RefreshItem(int day);
  void RefreshLastItem();
  void Response_ConfirmReward(const Row<WWWResponse>&, int code, const std::string&);

  std::string m_schedule;
  int m_type = 0;
  int m_recordEnterCurrentDay = 1;  // the day that the player is at
  int m_currentDay = 1;             // the chosen one
};
