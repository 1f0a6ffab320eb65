// How much the boss has lost, and what that pays.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/net/WWWResponse.h"

// Holds the scene references of a boss fight's result screen and declares two reply handlers, one
// for daily boss stages and one for force dungeon stages. Both take the same arguments, so either
// fits the same kind of network callback. Awards are asked for by package id alone, whatever the
// kind of stage.
class DailyBossFightResultUIMgr : public Component {
  COMPONENT(DailyBossFightResultUIMgr, Component)
  FIELD(Ref<SceneObject>, m_HideMask);
  FIELD(Ref<SceneObject>, m_EndingAnim);  // all of the following
  FIELD(Ref<Animation>, m_ResultObj);
  FIELD(Ref<SceneObject>, m_EndTextAnim);
  FIELD(Ref<Animation>, m_EndLightAnim);
  FIELD(Ref<UILabel>, m_title_label);
  FIELD(Ref<UILabel>, m_total_damage_label);
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_itemInfoUnit);

  OPERATION(PvpWinText_End);  // the ribbon has come to rest
  OPERATION(OnClickConfirmResult);

 private:
  void Awake() override;
  void ShowDailyBossResult(int win);
  void OnResponse_PlayDailyBossStageResult(const Row<WWWResponse>& response, int code, const std::string&);
  void OnResponse_ForceDungeonStageResult(const Row<WWWResponse>& response, int code, const std::string&);
  void ShowFightAwards(int package_id);
  bool m_ended = false;
};
