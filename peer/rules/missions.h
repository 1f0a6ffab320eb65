// What the player does is counted, for the day's missions, achievements and first weeks.
#pragma once

#include "peer/Account.h"

namespace peer {

// The day's mission that counts it and the counter of achievements, or 0.
struct Deed {
  int mission;
  int counter;
};
namespace deeds {
inline constexpr Deed kWinStage{5, 12};
inline constexpr Deed kWinOnTheBack{6, 12};
inline constexpr Deed kWinEvent{0, 12};
inline constexpr Deed kFightInArena{7, 0};
inline constexpr Deed kWinInArena{0, 14};
inline constexpr Deed kStrengthenEquip{8, 15};
inline constexpr Deed kTakeFriend{9, 0};
inline constexpr Deed kWashCoins{11, 0};
inline constexpr Deed kAttendClass{12, 0};
inline constexpr Deed kClearFloor{4, 0};
inline constexpr Deed kEquipStar{13, 0};
inline constexpr Deed kRaid{14, 0};
inline constexpr Deed kMeetBoss{15, 46};
inline constexpr Deed kDrawGuest{16, 20};
inline constexpr Deed kDrawFind{16, 0};
inline constexpr Deed kPolish{17, 44};
inline constexpr Deed kPractise{18, 0};
inline constexpr Deed kHeroStar{0, 45};
inline constexpr Deed kMendArtifact{0, 28};
inline constexpr Deed kSpendGold{0, 22};
inline constexpr Deed kEarnGold{0, 23};
}  // namespace deeds

inline constexpr int kBestFloor = 48;  // the counter of the highest floor of the tower that was won
inline constexpr int kMight = 47;      // the counter of the most fight points that the stage team has had

int Counted(Account& account, int counter);
void SetCounter(Account& account, int counter, int value);
void Did(Account& account, Deed deed, int times = 1);
void Reach(Account& account, int counter, int value);  // for counters that only keep the best
void CountMight(Account& account);

}  // namespace peer
