// Drawn heroes come for their tickets: each ticket spins, bursts, and its owner stands there with name and stars.
#pragma once

#include <deque>

#include "engine/ui/UIModel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"
#include "game/shops/SummonCharData.h"

// Holds the queue of drawn heroes and the scene parts that present them. The caller first saves
// each hero, then calls TempTheFirstCidData to put the first on show, then StartSummonAnim;
// without the second step the ticket's flash would lead nowhere. After that, animation events and
// the two buttons drive it, and the callback given at the start is called when the last hero is
// confirmed or the rest are skipped.
class UISummonCharStarMgr;

class UIMarketSummonAnimationMgr : public Component {
  COMPONENT(UIMarketSummonAnimationMgr, Component)
  FIELD(Ref<SceneObject>, m_AnimBG);
  FIELD(Ref<Animation>, m_BlackManAll);  // the ticket
  FIELD(Ref<UIWidget>, m_ShineTex);
  FIELD(Ref<SceneObject>, m_WhiteMask);
  FIELD(Ref<Animation>, m_BlackCircle);
  FIELD(Ref<Animation>, m_Model_Name);
  FIELD(Ref<UITexture>, m_Model_Name_Tex);
  FIELD(Ref<UIModel>, m_ModelTexture);
  FIELD(Ref<SceneObject>, m_BlackLighting);                 // of the best
  FIELD(std::array<Ref<SceneObject>, 2>, m_ModelParticle);  // of rank 4, and of rank 5
  FIELD(Ref<UISummonCharStarMgr>, m_Model_Rank_Text);
  FIELD(Ref<SceneObject>, m_Model_WhiteShine);
  FIELD(Ref<SceneObject>, m_ButtonConfirm);
  FIELD(Ref<SceneObject>, m_ButtonSkip);

  // Heroes are shown in the order they are saved.
  void SaveBlackManData(const SummonCharData& hero) { m_cid_queue.push_back(hero); }
  void TempTheFirstCidData();
  void StartSummonAnim(const Callback<>& done);

  OPERATION(OnClickConfirm);
  OPERATION(OnClickSkip);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnDisable() override;  // whoever leaves has seen enough
  Routine PlayIntro();
  void OnFlash(GameEvent& evt);
  void StartShine();
  void OnCircleStart(GameEvent& evt);
  void OnCircleEnd(GameEvent& evt);
  void OnNameDone(GameEvent& evt);
  void PlayRankEffect();
  void ShowCircle();
  void ShowParticle(int rank);
  void DelayActiveButton();
  void HideAll();
  void End();

  Callback<> m_animation_callback;
  // Empty between shows; the handlers take that as the sign to leave an event alone. The hero held
  // here is no longer in m_cid_queue.
  std::optional<SummonCharData> m_summon_char_data;  // on show
  std::deque<SummonCharData> m_cid_queue;
  bool m_bStartShine = false;
  // Seconds the shine has been running; back to 0 when it ends or HideAll breaks it off, so the
  // next one starts from dark.
  float f_counter = 0;
  // Set when the circle starts and read when the name is done, so it holds good only between those
  // two events.
  int m_char_rank = 0;
};
