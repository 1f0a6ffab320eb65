/*
 * Sets every part of a stage's picture from its state, so no call depends on the one before: grey
 * and untitled beforehand, framed afterwards.
 */
#include "game/pvp/CrossRaceImgInfoUnit.h"

#include "engine/ui/UITexture.h"

REGISTER(CrossRaceImgInfoUnit)

void CrossRaceImgInfoUnit::Show(State state, const std::string& time) {
  RoundImg->GetComponent<UITexture>()->SetGrey(state == kToCome);
  RoundImg_Y->SetActive(state == kRunning);
  RoundImg_B->SetActive(state == kOver);
  RoundImg_Title->SetActive(state != kToCome);
  RoundImg_Look->SetActive(state == kOver);
  RoundImg_Time->object().SetActive(!time.empty());
  RoundImg_Time->SetText(time);
}
