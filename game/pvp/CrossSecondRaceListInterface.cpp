/*
 * Shows both players of a bout and, once it is fought, its outcome with an animation. The final's
 * cell builds on the same Refresh.
 */
#include "game/pvp/CrossSecondRaceListInterface.h"

#include "engine/ui/Markup.h"
#include "game/app/MenuSoundManager.h"
#include "game/net/AppNetworkSystem_servers.h"

REGISTER(CrossSecondRaceListInterface)

void CrossSecondRaceListInterface::Refresh(const Row<CrossBout>& bout) {
  constexpr float kSoundDelay = 0.2f;
  m_bout = bout;
  const auto show = [&](const CrossBout::Side& side, const auto& server, const auto& name, const auto& win,
                        const auto& lose) {
    server->SetText(AppNetworkSystem::GetServerName(side.server_code));
    name->SetText(Markup::Harmless(side.username));
    // Equal flags mean not yet fought and hide both pictures; with 1 and 0 the left gets the win
    // and the right the loss.
    win->SetActive(bout->fought() && side.win_flag == 1);
    lose->SetActive(bout->fought() && side.win_flag != 1);
  };
  show(*bout->left, m_labelLeftServerName, m_labelLeftPlayerName, m_spriteLeftWin, m_spriteLeftLose);
  show(*bout->right, m_labelRightServerName, m_labelRightPlayerName, m_spriteRightWin, m_spriteRightLose);
  // The order matters: a round is noted only once it is fought, so showing it earlier doesn't use
  // up its animation. insert gives false for a round this cell has already played.
  if (!bout->fought() || !m_playedRounds.insert(bout->left->round_id).second) return;
  m_rounds_anim->PlayFromStart();
  // Only the list's first bout sounds, so that a full list doesn't play the same sound many times
  // over.
  if (bout->first) CallLater(kSoundDelay, &CrossSecondRaceListInterface::PlayWinLoseSound);
}

void CrossSecondRaceListInterface::PlayWinLoseSound() { MenuSoundManager::PlaySound("UI_UB_pray_bad"); }
