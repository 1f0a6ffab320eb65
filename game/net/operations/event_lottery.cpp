/*
 * Ties the lottery's three calls to the numbers 207 to 209 and hands what two of them answer to
 * GameDataSystem; a draw has no step of its own here and is left to the Handler base.
 */
#include "game/net/operations/event_lottery.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(207, GetEventLotteryDataHandler)
ENTER_HANDLER(208, EventLotteryDrawHandler)
ENTER_HANDLER(209, GetEventLotteryRankHandler)

using namespace GameDataSystem;

void GetEventLotteryDataHandler::OnSuccess() {
  // The language is read when the answer arrives, not when it was asked for.
  BuildEventLotteryDescription(GameGlobalVariables::m_currentLanguageId, response().event_lottery_description_rows);
  SetupEventLotteryData(response().event_lottery_data_row);
  BuildEventLotteryRewardData(response().event_lottery_reward_rows);
  SetEventLotteryShowCharacters(response().event_lottery_show_characters_rows);
}

void GetEventLotteryRankHandler::OnSuccess() { BuildEventLotteryRankRecords(response().my_record, response().records); }
