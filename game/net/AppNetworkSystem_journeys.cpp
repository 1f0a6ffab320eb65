/*
 * Sends the requests for online and newbie rewards, the tutorial, the travel missions and the dice
 * game. A function picks its operation through the handler type it gives to Post; those with
 * arguments add a lambda that copies them into the request, and those without post the request
 * with nothing filled in here. No progress is remembered in these functions, so a mission order,
 * tutorial id or grid type must be supplied by the caller each time.
 */
#include "game/net/AppNetworkSystem_journeys.h"

#include "game/net/operations/board_game.h"
#include "game/net/operations/gifts.h"
#include "game/net/operations/missions.h"
#include "game/net/operations/travel.h"
#include "game/net/operations/tutorial.h"

namespace AppNetworkSystem {

void GetOnlineRewardData(_OnResponseCallback callback) { Post<GetOnlineRewardDataHandler>(callback); }

void ConfirmOnlineReward(int type, int order, _OnResponseCallback callback) {
  Post<ConfirmOnlineRewardHandler>(callback, [&](auto& request) {
    request.type = type;
    request.order = order;
  });
}

// The arguments lose their short names on the way: group, order and condition become
// mission_group, mission_order and mission_condition. All three are ints, so their order matters
// at the call.
void ConfirmNewbieMissionReward(int group, int order, int condition, _OnResponseCallback callback) {
  Post<ConfirmNewbieMissionRewardHandler>(callback, [&](auto& request) {
    request.mission_group = group;
    request.mission_order = order;
    request.mission_condition = condition;
  });
}

void AccountTutorialStart(int tutorial_id, _OnResponseCallback callback) {
  Post<AccountTutorialStartHandler>(callback, [&](auto& request) { request.tutorial_id = tutorial_id; });
}

void AccountTutorialPart(int tutorial_id, int sub_id) {
  // The empty braces stand in for the callback, as this function takes none: a caller can't wait
  // here for the part to be confirmed. sub_id goes out as pass_part.
  Post<AccountTutorialPartHandler>({}, [&](auto& request) {
    request.tutorial_id = tutorial_id;
    request.pass_part = sub_id;
  });
}

void UpdateAccountTutorial(int tutorial_id, int tutorial_flag, _OnResponseCallback callback) {
  Post<UpdateAccountTutorialHandler>(callback, [&](auto& request) {
    request.tutorial_id = tutorial_id;
    request.tutorial_flag = tutorial_flag;
  });
}

void GetXiaTravelMissionData(_OnResponseCallback callback) { Post<GetXiaTravelMissionDataHandler>(callback); }

// The team is five separate strings rather than a list, and none has a default, so a call must
// fill every place even if it passes an empty string. An empty one is sent like any other, and sn1
// to sn5 keep the order of the arguments.
void XiaTravelStartMission(int mission_order, int element_point, int speciality_ratio, const std::string& sn1,
                           const std::string& sn2, const std::string& sn3, const std::string& sn4,
                           const std::string& sn5, _OnResponseCallback callback) {
  Post<XiaTravelStartMissionHandler>(callback, [&](auto& request) {
    request.mission_order = mission_order;
    request.element_point = element_point;
    request.speciality_ratio = speciality_ratio;
    request.sn1 = sn1;
    request.sn2 = sn2;
    request.sn3 = sn3;
    request.sn4 = sn4;
    request.sn5 = sn5;
  });
}

void XiaTravelChangeMission(int mission_order, _OnResponseCallback callback) {
  Post<XiaTravelChangeMissionHandler>(callback, [&](auto& request) { request.mission_order = mission_order; });
}

void GetAccountXiaTravelMission(_OnResponseCallback callback) { Post<GetAccountXiaTravelMissionHandler>(callback); }

// finish_now is passed on as given; whether the mission has run its time is not checked before
// posting.
void ConfirmXiaTravelMissionReward(int mission_order, int finish_now, _OnResponseCallback callback) {
  Post<ConfirmXiaTravelMissionRewardHandler>(callback, [&](auto& request) {
    request.mission_order = mission_order;
    request.finish_now = finish_now;
  });
}

void GetRichData(_OnResponseCallback callback) { Post<GetRichDataHandler>(callback); }

void GetRichRecords(_OnResponseCallback callback) { Post<GetRichRecordsHandler>(callback); }

void RichRollDice(_OnResponseCallback callback) { Post<RichRollDiceHandler>(callback); }

// Here the caller names the dice_point, while RichRollDice passes no point at all. The value is
// not held to the range of a die on this side.
void RichLuckyDice(int dice_point, int event_flag, _OnResponseCallback callback) {
  Post<RichLuckyDiceHandler>(callback, [&](auto& request) {
    request.dice_point = dice_point;
    request.event_flag = event_flag;
  });
}

// The caller supplies the type of the grid together with the direction, because no position on the
// board is kept here to derive it from.
void RichSelectRoad(int direction, int grid_type, _OnResponseCallback callback) {
  Post<RichSelectRoadHandler>(callback, [&](auto& request) {
    request.direction = direction;
    request.grid_type = grid_type;
  });
}

void ConfirmRichMissionReward(int reward_id, _OnResponseCallback callback) {
  Post<ConfirmRichMissionRewardHandler>(callback, [&](auto& request) { request.reward_id = reward_id; });
}

// One call serves both answers: enter is an int carried to the server as it is, so declining is
// also a request and not merely a missing call.
void RichEnterTransport(int enter, _OnResponseCallback callback) {
  Post<RichEnterTransportHandler>(callback, [&](auto& request) { request.enter = enter; });
}

void RichFinishLap(_OnResponseCallback callback) { Post<RichFinishLapHandler>(callback); }

}  // namespace AppNetworkSystem
