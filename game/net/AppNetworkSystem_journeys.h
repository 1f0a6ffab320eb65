// Online rewards, the tutorial, travel and the dice game.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// Declares the calls for online rewards, newbie missions, the tutorial, travel missions and the
// dice game. The ids and orders that tell a request what it is about are arguments of the call,
// and an optional callback comes last, with one exception among the tutorial calls.
void GetOnlineRewardData(_OnResponseCallback callback = {});
void ConfirmOnlineReward(int type, int order, _OnResponseCallback callback = {});
void ConfirmNewbieMissionReward(int group, int order, int condition, _OnResponseCallback callback = {});
void AccountTutorialStart(int tutorial_id, _OnResponseCallback callback = {});
// Takes no callback, so code that must go on after a response can't be chained to it; the calls
// for starting and updating a tutorial do accept one.
void AccountTutorialPart(int tutorial_id, int sub_id);
void UpdateAccountTutorial(int tutorial_id, int tutorial_flag, _OnResponseCallback callback = {});
void GetXiaTravelMissionData(_OnResponseCallback callback = {});
// Five consecutive strings follow three ints, and only the callback may be omitted.
void XiaTravelStartMission(int mission_order, int element_point, int speciality_ratio, const std::string& sn1,
                           const std::string& sn2, const std::string& sn3, const std::string& sn4,
                           const std::string& sn5, _OnResponseCallback callback = {});
void XiaTravelChangeMission(int mission_order, _OnResponseCallback callback = {});
void GetAccountXiaTravelMission(_OnResponseCallback callback = {});
void ConfirmXiaTravelMissionReward(int mission_order, int finish_now, _OnResponseCallback callback = {});
void GetRichData(_OnResponseCallback callback = {});
void GetRichRecords(_OnResponseCallback callback = {});
void RichRollDice(_OnResponseCallback callback = {});
void RichLuckyDice(int dice_point, int event_flag, _OnResponseCallback callback = {});
void RichSelectRoad(int direction, int grid_type, _OnResponseCallback callback = {});
void ConfirmRichMissionReward(int reward_id, _OnResponseCallback callback = {});
void RichEnterTransport(int enter, _OnResponseCallback callback = {});
void RichFinishLap(_OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
