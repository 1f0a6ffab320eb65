// Sets the start flags and wakes the basic services, once a run.
#pragma once

#include "game/app/GameGlobalVariables.h"

// How one login channel is reached.
struct ChannelToolsUnit {
  RECORD(ChannelToolsUnit)
  FIELD(CHANNEL_TYPE, m_Type);
  FIELD(std::string, m_Tools);  // the template of its bridge
};

class AppStartup : public Component {
  COMPONENT(AppStartup, Component)
  FIELD(bool, m_FPSDebug);
  FIELD(bool, m_MemInfoDebug);
  FIELD(bool, m_bStoryEnable) = true;
  FIELD(bool, m_bStoryReview);
  FIELD(bool, m_bTeachingEnable) = true;
  FIELD(bool, m_bForceTutorial);
  FIELD(bool, m_bSkipTutorial);
  FIELD(bool, m_bSkipTutorial_FullPackage);
  FIELD(bool, m_bDownloadAB) = true;
  FIELD(bool, m_bDownloadFirstPackageAB);
  FIELD(bool, m_ResetAppWhenABFailed) = true;
  FIELD(CHANNEL_TYPE, m_ChannelLogin);
  FIELD(int, m_UserNameCharLengthMax) = 9;
  FIELD(int, m_MailContextLengthMax) = 100;
  FIELD(bool, m_bInGameService) = true;
  FIELD(bool, m_AutoResetAtlas);
  FIELD(std::vector<ChannelToolsUnit>, m_ChannelTools);

 private:
  void Awake() override;
  void CopyFlags() const;
  void InitChannelTools() const;
};
