// The supper at which teams of players spar: a mild table and a hot one.
#pragma once

#include "game/data/records/stages.h"
#include "game/net/WWWResponse.h"

class EventStageTeamFightUIMgr : public Component {
  COMPONENT(EventStageTeamFightUIMgr, Component)
  OPERATION(OnClickEnterNormal) { Enter(kNormal); }
  OPERATION(OnClickEnterHard) { Enter(kHard); }
  // Back to the table of the last fight.
  void EnterTeamStageRoom();

 private:
  enum Kind { kNormal = 1, kHard };
  void Enter(int kind);
  void GetNowJionRoom_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void GetRoomData_Callback(const Row<WWWResponse>&, int code, const std::string&);
  void ShowRoom(const std::string& room_id);
  int m_nowSelectMode = kNormal;
};
