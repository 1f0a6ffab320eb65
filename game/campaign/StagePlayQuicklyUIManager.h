// Sweeps: a stage won with all stars is played by the server, once or as often as it may be today.
#pragma once

#include "engine/ui/Listeners.h"
#include "engine/ui/UILabel.h"
#include "game/game.h"

class CharInfoUnit;
class PlayQuicklyResultUI;
struct WWWResponse;

class StagePlayQuicklyUIManager : public Component {
  COMPONENT(StagePlayQuicklyUIManager, Component)
  FIELD(std::array<Ref<CharInfoUnit>, 5>, charInfoUnit);  // the team's leaders, then those who help
  FIELD(Ref<UILabel>, LabelFightPoint);
  FIELD(Ref<UILabel>, LabelQuickPlayPoint);
  FIELD(Ref<UILabel>, SpriteQuickPlayTimes);
  FIELD(Ref<SceneObject>, nodeTickets);
  FIELD(Ref<SceneObject>, btnQuicllyPlay);
  FIELD(Ref<SceneObject>, btnQuicklyPlayMutli);
  FIELD(Ref<SceneObject>, m_quickPlayPad);  // behind all of them
  FIELD(Ref<SceneObject>, m_btnPlayAgain);
  FIELD(Ref<PlayQuicklyResultUI>, resultUI);

  void Refresh(int chapter, int stage, int rank);
  void Refresh_Team();
  void Refresh_Stage();
  Listeners<> callbackRefresh;  // after a sweep, and when more plays were bought

  OPERATION(OnClick_PlayOneTime);
  OPERATION(OnClick_PlayMultiTimes);
  OPERATION(OnClick_CloseResult);

 private:
  void Start() override;
  void OnDisable() override;
  void Play(int times, int privilege);
  bool CheckAllStarOrNot() const;
  bool CheckAp(int times) const;
  bool CheckPlayStage() const;
  bool CheckPlayTimes(int times);
  void Listener_BuyPlayTimes();
  void CheckNowFightTeam();
  void Response_PlayQuickly(const Row<WWWResponse>& answer, int code, const std::string&);
  void CheckTeamLevelUp() const;

  int m_iChpater = 0;
  int m_iStage = 0;
  int m_iRank = 0;
  int m_iTeam = 1;
  int m_iPlayTimes = 1;     // that are being prepared
  int m_iMaxPlayTimes = 1;  // left today
  int m_iTeamFightPoints = 0;
  int m_iBossElement = 0;
  int m_temp_team_level = 0;  // before the sweep
};
