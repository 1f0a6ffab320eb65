// The chosen activity: until when it runs, what it asks for, and what it brings.
#pragma once

#include "engine/device/Web.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITexture.h"
#include "game/activities/UISAConditionData.h"
#include "game/app/AppTime.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

class SpecialActivityMgr;

class SpecialActivityContent : public Component {
  COMPONENT(SpecialActivityContent, Component)
  FIELD(Ref<SpecialActivityMgr>, m_specialActivityMgr);
  FIELD(Ref<UILabel>, m_labelTitle);
  FIELD(Ref<UILabel>, m_labelDes);
  FIELD(Ref<UILabel>, m_labelCounter);
  FIELD(Ref<UILabel>, m_labelVaildTime);
  FIELD(Ref<UITexture>, m_textureBanner);
  // Either steps with rewards, or words and a way to another screen.
  FIELD(Ref<SceneObject>, m_nodeScrollCondition);
  FIELD(Ref<UIScrollView>, m_scrollCondition);
  FIELD(Ref<CustomGenericGrid>, m_gridCondition);
  FIELD(Ref<SceneObject>, m_nodeScrollTextOnly);
  FIELD(Ref<UIScrollView>, m_scrollTextOnly);
  FIELD(Ref<UILabel>, m_labelTextOnly);
  FIELD(Ref<SceneObject>, m_btnGoTo);
  // A fund is paid into once, and pays out at each of its levels.
  FIELD(Ref<SceneObject>, btnBuy);
  FIELD(Ref<SceneObject>, nodeNotice);
  FIELD(Ref<SceneObject>, nodeNoticeVipNotEnough);
  FIELD(Ref<SceneObject>, nodeNoticeBuyFund);
  FIELD(Ref<UITexture>, uiTexNoticeIcon);

  OPERATION(OnClick_Confirm, Ref<SceneObject> button);
  OPERATION(OnClick_GoTo);
  OPERATION(OnClick_Buying);
  OPERATION(OnClick_BuyFund);
  OPERATION(OnClick_CloseNotice);

  void Refresh(const Row<t_activity_schedule>& schedule);
  void Close();
  void HideSmallUI();  // the screen that this one has opened on top of itself

 private:
  void Awake() override;
  void OnEnable() override;
  void Update() override;
  void OnDestroy() override;

  void SetContent_TextOnly();
  void SetContent_Condition();
  void RefreshCondition(Ref<SceneObject> cell, const GridEntry& entry);
  void SetVaildTime();
  void UpdateCounter();
  void LoadTexBanner(const std::string& name);
  void LoadTexBannerDone(const WebAnswer& answer);

  void Request_ConfirmReward(int order, bool buys);
  void Response_ConfirmReward(const Row<WWWResponse>&, int code, const std::string&);
  void Response_BuyFund(const Row<WWWResponse>&, int code, const std::string&);
  void OnClick_Confirm_1_Tutorial();
  void ShowNotice(const Ref<SceneObject>& variant, const char* icon);

  Row<t_activity_schedule> m_now_activity_schedule;
  Row<t_activity_type> m_now_activity_type;  // none for an unknown kind
  Row<t_activity_schedule> m_asked;          // whose reward is on its way
  Row<t_activity_condition> condition_Fund;  // of a fund that has not been paid into
  std::optional<DateTime> m_end_date;        // none: it never ends
  double m_lastRefreshCounter = 0;
  int m_QueueIndex = 0;  // the screen on top, by its go-to number

  std::map<std::string, TexturePtr> m_bannerTex_dict;
  std::string m_cacheLoadTexName;  // the banner that is shown or on its way
  std::shared_ptr<const WebAnswer> m_bannerLoader;
};
