/*
 * Update samples one of two animations by the real time since OnEnable: "hand_02" once through,
 * then "hand_01" in a loop that starts at its beginning.
 */
#include "game/tutorial/TeachingArrowFrame.h"

REGISTER(TeachingArrowFrame)

void TeachingArrowFrame::Update() {
  const float way = m_handAnim_2->state("hand_02").clip.length;
  const float time = static_cast<float>(Time::real_now - m_fStartTime);
  const bool arrived = time >= way;
  m_handAnim->object().SetActive(arrived);
  m_handAnim_2->object().SetActive(!arrived);
  if (arrived) {
    m_handAnim->Sample("hand_01", std::fmod(time - way, m_handAnim->state("hand_01").clip.length));
  } else {
    m_handAnim_2->Sample("hand_02", time);
  }
}
