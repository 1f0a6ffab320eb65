// A fortune for the road, drawn before each fight of the freight road. Whoever accepts it sets off.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

class EscortAugurManager : public Component {
  COMPONENT(EscortAugurManager, Component)
  FIELD(Ref<Animation>, m_AnimeAugur);
  FIELD(Ref<UISprite>, m_spriteTitle);
  FIELD(Ref<UILabel>, m_labelText);
  FIELD(Ref<UILabel>, m_labelDes);
  FIELD(Ref<SceneObject>, m_spriteGoldIcon);
  FIELD(Ref<UILabel>, m_labelHintFree);
  FIELD(Ref<UIWidget>, m_labelHintGold);
  FIELD(Ref<SceneObject>, m_objAllConfirm);  // the buttons
  FIELD(Ref<SceneObject>, m_objLight);
  FIELD(Ref<SceneObject>, m_objDark);

  OPERATION(OnClick_RefreshAugur);
  OPERATION(OnClick_EndAugur);
  // At their moments of the draw.
  OPERATION(AugurDetailSound);
  OPERATION(OnAugurShowEnd);

 private:
  void Awake() override;
  void AugurShow(GameEvent& evt);
  void Draw(int augur);
  void ShowAugurDetail(int augur);
  void Response_RefreshAugur(const Row<WWWResponse>&, int code, const std::string&);

  using Step = void (EscortAugurManager::*)();
  _OnResponseCallback Then(int lowest, Step next);
  void AskForTeam();
  void StartGuard();
  void EnterRobStage();
  void EnterGuardStage();

  bool m_bRobs = false;         // or he guards
  bool m_EndAugurFlag = false;  // he is on his way
  std::string m_paid_target;    // whose cart he may already stop
};
