/*
 * Paints a day's cell by its state. Refresh sets what belongs to the reward and leaves the colours
 * to SetState, which Pass calls again once the present is taken.
 */
#include "game/activities/GiftGridControl.h"

#include "game/activities/LoginReward.h"
#include "game/app/Number.h"
#include "game/ui/Stamp.h"

REGISTER(GiftGridControl)

namespace {

// Takes parts from 0 to 255: 183 becomes about 0.72.
Colour Of(float red, float green, float blue) { return {red / 255, green / 255, blue / 255, 1}; }
Colour Grey(float light) { return Of(light, light, light); }

}  // namespace

void GiftGridControl::Refresh(const LoginReward& reward, State state, bool last) {
  m_texture->Load(reward.m_iconName);
  m_amount->SetText("x " + Number(reward.m_rewardAmount));
  m_banner->SetActive(last);
  shine->SetActive(last && state != PASSED);
  SetState(state);
}

void GiftGridControl::SetState(State state) {
  struct Look {
    Colour frame, background, shadow;
  };
  // In the order of State, which is the index: PASSED first, UNACCEPTABLE last. A new state needs
  // its row here.
  static const Look looks[] = {{Grey(183), Grey(101), Grey(110)},
                               {Of(212, 164, 87), Of(255, 198, 103), Of(184, 117, 46)},
                               {Of(255, 255, 0), Of(255, 198, 103), Of(214, 138, 0)},
                               {Of(111, 85, 44), Of(94, 67, 44), Of(71, 51, 29)}};
  const Look& look = looks[state];
  m_frame->SetColour(look.frame);
  m_bkg->SetColour(look.background);
  m_bkg->object().SetActive(state != TODAY);
  m_upShadow->SetColour(look.shadow);
  if (m_downShadow) m_downShadow->SetColour(look.shadow);
  m_texture->SetColour(state == PASSED ? Grey(128) : Colour(1));
  m_signed->SetActive(state == PASSED);
}

void GiftGridControl::Pass() {
  SetState(PASSED);
  // SetState leaves the shine alone, so a last day's is put out here.
  shine->SetActive(false);
  LandStamp(*m_signed);
}
