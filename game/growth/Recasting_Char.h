// A hero starts again from the first fold, or is seen off for good.
#pragma once

#include "game/cards/CharInfoUnit.h"
#include "game/growth/RecastingManager.h"
#include "game/net/WWWResponse.h"

class Recasting_Char : public Recasting_BaseUI {
  COMPONENT(Recasting_Char, Recasting_BaseUI)
  FIELD(Ref<CharInfoUnit>, recastingChar);
  FIELD(Ref<CharInfoUnit>, animRecastingChar);  // goes up in light
  FIELD(Ref<SceneObject>, nodeOn);
  FIELD(Ref<SceneObject>, nodeOff);
  FIELD(Ref<UILabel>, m_labelName);
  FIELD(Ref<SceneObject>, btnPreview);
  FIELD(Ref<SceneObject>, btnDestroy);

  void ShowMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  bool Confirm() override;
  Tip tip() const override;
  OPERATION(OnClick_RemoveRecastingChar);
  OPERATION(OnClick_Preview);
  OPERATION(OnClick_Destroy);

  // Those who fight in no team.
  static List<Row<t_account_warehouse_char>> FreeHeroes();

 private:
  void Select(const Row<t_account_warehouse_char>& hero);
  void ShowCard();
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);
  Routine PlayResult();

  Row<t_account_warehouse_char> m_select;
  bool m_destroy = false;
};
