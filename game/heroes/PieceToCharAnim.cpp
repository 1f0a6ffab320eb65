/*
 * Plays the appearance of a hero as three timed steps, awaited one after the other by a single
 * routine. ReadyChar has to run before Show, because it loads the models and the name and keeps
 * the rank that the last step goes by. Show puts every node back to hidden, takes the escape lock
 * and starts the routine; the OK button comes up at its end and closes the panel.
 */
#include "game/heroes/PieceToCharAnim.h"

#include "engine/ui/UITweener.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/GameDataSystem_heroes.h"

REGISTER(PieceToCharAnim)

void PieceToCharAnim::ReadyChar(const std::string& cid, int rank) {
  m_Cid = cid;
  m_iRank = rank;
  MyBlackManModelStage::SetupPreviewData(cid, 0);
  for (const auto& model : animBlackManAll->object().GetComponentsInChildren<UIModel>()) model->SetModel(cid);
  model_Name_Tex->Load(GameDataSystem::GetCharHeadTexName(cid) + "_name");
}

void PieceToCharAnim::Show() {
  for (const auto& effect : particalEffect) effect->SetActive(false);
  for (const auto& clip : {animCharBgCircle, animBlackManAll, animModelName}) clip->object().SetActive(false);
  texTakeOffClothShine->object().SetActive(false);
  for (const auto& node : {nodeCharModel, nodeCharBgShine, nodeBtnOK}) node->SetActive(false);
  object().SetActive(true);
  // A run still under way would go on switching the same nodes beside the new one.
  StopRoutines();
  m_lock.Take();
  StartRoutine(PlayAnim());
}

Routine PieceToCharAnim::PlayAnim() {
  co_await EndOfFrame();
  co_await StepOneAnim();
  co_await StepTwoAnim();
  co_await StepThreeAnim();
}

// His shadow.
Routine PieceToCharAnim::StepOneAnim() {
  animBlackManAll->object().SetActive(true);
  animBlackManAll->PlayFromStart();
  animBlackManAll->object().SetLocalScale(Vec3(0));  // until the clip has put him in his place
  co_await EndOfFrame();
  animBlackManAll->object().SetLocalScale(Vec3(1));
  co_await Seconds(3.9f);
}

Routine PieceToCharAnim::StepTwoAnim() {
  texTakeOffClothShine->object().SetActive(true);
  texTakeOffClothShine->SetAlpha(0);
  TweenAlpha::Begin(texTakeOffClothShine->object(), 0.5f, 0.5f);
  // As long as the fade above, so the shadow goes just when the shine is at its strongest.
  co_await Seconds(0.5f);
  animBlackManAll->object().SetActive(false);
  texTakeOffClothShine->object().SetActive(false);
}

Routine PieceToCharAnim::StepThreeAnim() {
  const bool high = m_iRank >= 5;
  // The bool serves as index: rank 4 takes effect 0 and waits 1 second, rank 5 takes effect 1 and
  // waits 1.5.
  particalEffect.at(high)->SetActive(true);
  co_await Seconds(high ? 1.5f : 1.0f);
  animCharBgCircle->object().SetActive(true);
  animCharBgCircle->PlayFromStart();
  co_await Seconds(0.4f);
  MyBlackManModelStage::SetupPreviewMode(true, false, 0, false);
  nodeCharModel->SetActive(true);
  animModelName->object().SetActive(true);
  animModelName->PlayFromStart();
  nodeCharBgShine->SetActive(true);
  nodeBtnOK->SetActive(true);
}

void PieceToCharAnim::OnClick_OK() {
  MyBlackManModelStage::HidePreview();
  object().SetActive(false);
}
