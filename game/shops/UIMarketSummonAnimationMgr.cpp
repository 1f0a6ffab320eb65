/*
 * Plays the show for drawn heroes, one after another, as a chain of events and delayed calls. The
 * first hero's ticket flashes, Update brightens the shine over it, and the rank effect leads on to
 * the circle; the circle's events bring up the name, and the name's end brings model, stars and
 * buttons. Confirming moves on to the next in the queue, who starts at the rank effect without a
 * ticket; skipping drops the rest. Most steps do nothing unless m_summon_char_data holds a hero.
 */
#include "game/shops/UIMarketSummonAnimationMgr.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/UISummonCharStarMgr.h"

REGISTER(UIMarketSummonAnimationMgr)

void UIMarketSummonAnimationMgr::Awake() {
  Listen(this, Event::BLACKMAN_FLASH_WINDOW, &UIMarketSummonAnimationMgr::OnFlash);
  Listen(this, Event::BLACKMAN_CIRCLE_START, &UIMarketSummonAnimationMgr::OnCircleStart);
  Listen(this, Event::BLACKMAN_CIRCLE_ENDING, &UIMarketSummonAnimationMgr::OnCircleEnd);
  Listen(this, Event::MODEL_NAME_DONE, &UIMarketSummonAnimationMgr::OnNameDone);
  Listen(this, Event::BLACKMAN_END_ENDING, [this](GameEvent&) { m_BlackManAll->object().SetActive(false); });
}
void UIMarketSummonAnimationMgr::Start() { HideAll(); }
void UIMarketSummonAnimationMgr::OnDisable() {
  // Emptied before the skip, so that End doesn't report back to whoever started the show when the
  // panel is merely switched off.
  m_animation_callback = nullptr;
  if (m_summon_char_data) OnClickSkip();
}

void UIMarketSummonAnimationMgr::TempTheFirstCidData() {
  // Cleared first, so an empty queue leaves nobody on show rather than the hero before.
  m_summon_char_data.reset();
  if (m_cid_queue.empty()) return;
  m_summon_char_data = m_cid_queue.front();
  m_cid_queue.pop_front();
  m_ModelTexture->SetModel(m_summon_char_data->char_cid);
}

void UIMarketSummonAnimationMgr::StartSummonAnim(const Callback<>& done) {
  m_AnimBG->SetActive(true);
  m_animation_callback = done;
  MenuSoundManager::PlaySound("CARD_INTRO");
  if (const auto& sounds = MenuSoundManager::instance) sounds->SetupSpecialBGM("CARD_WIND", true);
  StartRoutine(PlayIntro());
}
Routine UIMarketSummonAnimationMgr::PlayIntro() {
  co_await EndOfFrame();
  // The ticket comes on only at the end of the frame, after StartSummonAnim has put up the
  // background.
  m_BlackManAll->object().SetActive(true);
  m_BlackManAll->PlayFromStart();
}

// ---- The ticket bursts

// Others play such clips, too: then nobody is on show here.
void UIMarketSummonAnimationMgr::OnFlash(GameEvent&) {
  if (!m_summon_char_data) return;
  MenuSoundManager::PlaySound("CARD_FOLEY");
  MenuSoundManager::PlaySound("CARD_PUSH");
  SoundManager::FadeOutBGM();
  CallLater(0.1f, &UIMarketSummonAnimationMgr::StartShine);
}
void UIMarketSummonAnimationMgr::StartShine() {
  m_ShineTex->object().SetActive(true);
  m_ShineTex->SetAlpha(0);
  m_bStartShine = true;
}

void UIMarketSummonAnimationMgr::Update() {
  constexpr float f_total_time = 0.5f;
  if (!m_bStartShine) return;
  // Runs for half a second of frame time. Alpha equals the seconds gone by, so it climbs to about
  // 0.5 and is then set to 1 in one step below.
  if (f_counter < f_total_time) {
    f_counter += Time::delta;
    m_ShineTex->SetAlpha(f_counter);
    // Stopped on each frame of the shine, so the ticket holds still beneath it until it is hidden.
    return m_BlackManAll->Stop();
  }
  m_bStartShine = false;
  f_counter = 0;
  m_ShineTex->SetAlpha(1);
  m_BlackManAll->object().SetActive(false);
  m_WhiteMask->SetActive(true);
  PlayRankEffect();
  MenuSoundManager::PlaySound("CARD_GET");
}

void UIMarketSummonAnimationMgr::PlayRankEffect() {
  if (!m_summon_char_data) return;
  const int rank = ToInt(m_summon_char_data->char_rank);
  ShowParticle(rank);
  // Ranks 4 and 5 get time for their particles before the circle: 1 second for 4, 1.5 for 5. Other
  // ranks have none and go on at once.
  if (rank != 4 && rank != 5) return ShowCircle();
  CallLater(rank == 4 ? 1.0f : 1.5f, &UIMarketSummonAnimationMgr::ShowCircle);
}
void UIMarketSummonAnimationMgr::ShowParticle(int rank) {
  // Rank 4 takes index 0 and rank 5 index 1; the test keeps other ranks out of the two-element
  // array.
  if (rank == 4 || rank == 5) m_ModelParticle[rank - 4]->SetActive(true);
}
void UIMarketSummonAnimationMgr::ShowCircle() {
  m_BlackCircle->object().SetActive(true);
  m_BlackCircle->PlayFromStart();
}

// ---- Its owner

void UIMarketSummonAnimationMgr::OnCircleStart(GameEvent&) {
  if (!m_summon_char_data) return;
  // Kept for OnNameDone, which needs it for the lighting and the stars. The particles were already
  // switched on by PlayRankEffect when the circle was begun from there.
  m_char_rank = ToInt(m_summon_char_data->char_rank);
  ShowParticle(m_char_rank);
}
void UIMarketSummonAnimationMgr::OnCircleEnd(GameEvent&) {
  if (!m_summon_char_data) return;
  m_WhiteMask->SetActive(false);
  // The name is a picture, found by adding "_name" to the hero's head texture name.
  m_Model_Name_Tex->Load(GameDataSystem::GetCharHeadTexName(m_summon_char_data->char_cid) + "_name");
  m_Model_Name->object().SetActive(true);
  m_Model_Name->PlayFromStart();
}
void UIMarketSummonAnimationMgr::OnNameDone(GameEvent&) {
  if (!m_summon_char_data) return;
  m_ModelTexture->object().SetActive(true);
  m_BlackLighting->SetActive(m_char_rank > 4);
  m_Model_WhiteShine->SetActive(true);
  // The buttons wait for the stars: DelayActiveButton is handed over as their callback.
  m_Model_Rank_Text->SetRank(m_char_rank, {this, &UIMarketSummonAnimationMgr::DelayActiveButton});
}
void UIMarketSummonAnimationMgr::DelayActiveButton() {
  m_ButtonConfirm->SetActive(true);
  // Skipping is offered only while others are waiting; for the last hero confirming is enough.
  m_ButtonSkip->SetActive(!m_cid_queue.empty());
}

// ---- On, or to the end

void UIMarketSummonAnimationMgr::HideAll() {
  // Stops a shine under way and both delayed calls before hiding the parts. Otherwise a circle
  // still waiting for a rank 5 hero could open over the next one, or after the show has ended.
  m_bStartShine = false;
  f_counter = 0;
  CancelCalls(&UIMarketSummonAnimationMgr::StartShine);
  CancelCalls(&UIMarketSummonAnimationMgr::ShowCircle);
  for (const Ref<SceneObject>& part : std::initializer_list<Ref<SceneObject>>{
           m_AnimBG, &m_BlackManAll->object(), &m_ShineTex->object(), m_WhiteMask, &m_BlackCircle->object(),
           &m_ModelTexture->object(), m_BlackLighting, m_ModelParticle[0], m_ModelParticle[1], &m_Model_Name->object(),
           m_Model_WhiteShine, m_ButtonConfirm, m_ButtonSkip}) {
    part->SetActive(false);
  }
  m_Model_Rank_Text->ActiveRankStar(false);
}

void UIMarketSummonAnimationMgr::OnClickConfirm() {
  HideAll();
  if (m_cid_queue.empty()) return End();
  TempTheFirstCidData();
  m_AnimBG->SetActive(true);
  // HideAll has switched the shine and the mask off. They come back at once here, since this hero
  // has no ticket and doesn't pass through StartShine and Update.
  m_ShineTex->object().SetActive(true);
  m_WhiteMask->SetActive(true);
  PlayRankEffect();
  MenuSoundManager::PlaySound("CARD_GET");
}
void UIMarketSummonAnimationMgr::OnClickSkip() {
  HideAll();
  // Must be empty before End, or the heroes skipped now would turn up in the next show.
  m_cid_queue.clear();
  End();
}
void UIMarketSummonAnimationMgr::End() {
  // With nobody on show, OnDisable won't end it a second time, and late animation events fall
  // through their checks.
  m_summon_char_data.reset();
  // The member is emptied before the callback runs, so a new show begun from inside it keeps the
  // callback it sets.
  std::exchange(m_animation_callback, nullptr)();
  MenuSoundManager::PlaySound("OPEN");
  if (const auto& sounds = MenuSoundManager::instance) sounds->ClearSpecialBGM(true);
}
