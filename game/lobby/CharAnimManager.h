// New heroes come in, one after the other, each with his name and his rank's noise.
#pragma once

#include <deque>

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/heroes.h"
#include "game/ui/MenuManager.h"

class CharAnimManager : public Component {
  COMPONENT(CharAnimManager, Component)
  FIELD(Ref<SceneObject>, nodeAnim);
  FIELD(Ref<Animation>, animCharBgCircle);
  FIELD(Ref<Animation>, m_animWhiteShine);
  FIELD(Ref<Animation>, m_animBlackLighting);
  FIELD(Ref<SceneObject>, nodeCharModel);
  FIELD(Ref<SceneObject>, nodeCharBgShine);
  FIELD(Ref<SceneObject>, specCharLight);                // of high ranks
  FIELD(std::vector<Ref<SceneObject>>, particleEffect);  // of rank 4, and of those above
  FIELD(std::vector<Ref<SceneObject>>, objRankTex);      // from rank 3 on
  FIELD(Ref<SceneObject>, objBallParticle);
  FIELD(Ref<SceneObject>, m_ObjNameText);
  FIELD(Ref<UITexture>, model_Name_Tex);
  FIELD(Ref<UILabel>, model_Name_Label);
  FIELD(Ref<UILabel>, model_InfoNum);
  FIELD(Ref<UILabel>, model_Content);
  FIELD(Ref<UISprite>, model_ElementType);
  FIELD(Ref<UILabel>, charPeiceLabel);  // what has come instead, when he was there already

  OPERATION(OnClick_Skip);

 private:
  void Awake() override;
  void OnEnable() override { m_lock.Take(); }
  void OnDisable() override;
  void OnShow(GameEvent& evt);
  Row<t_character_data> TakeNext();  // none when all have been shown
  void ShowNext();
  void Prepare(const t_character_data& hero);
  Routine Play();
  void ShowTicket();
  void ShowAll();
  void HidePieces();
  void Finish();
  void DelayShow();
  void SetCanFinish();

  std::deque<std::string> m_char_cid;
  int m_iRank = 0;
  _GameEventCallback btn_yes_callback;
  bool m_isFinishing = false;  // he is seen whole already
  bool m_isCanFinish = false;  // a tap goes on
  EscapeLock m_lock;
};
