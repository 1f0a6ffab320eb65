// Somebody at the screen in a fight, who gives the orders that his touches would.
#pragma once

#include "game/app/SystemSetting.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"
#include "game/battle/NavMeshAgentTool.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"

// How well he plays; the first one only looks on.
struct Player {
  const char* name;
  float sees_ring;     // after so many seconds
  bool sees_all;       // or only every other ring
  float finds_skill;   // in so many seconds
  bool helps_himself;  // by bursts, and by changing heroes
  bool has_friend;
};
enum { kAutomatic, kLate, kCareful, kGood };
constexpr Player kPlayers[] = {{"auto", 0, false, 0, false, false},
                               {"late", 0.7f, false, 3, false, false},
                               {"careful", 0.5f, false, 6, true, true},
                               {"good", 0.45f, true, 0, true, false}};

class Finger {
 public:
  // Before the fight begins, as he switches it on or off in the one before.
  explicit Finger(const Player& player) : player_(player) {
    SystemSetting::auto_attack_on = LooksOn();
    SystemSetting::auto_spell_on = LooksOn();
  }

  // What lies on the ground where a boss is about to strike.
  static Ref<SceneObject> Ring() { return SceneObject::Find("range"); }

  // So many seconds have gone by.
  void Touch(float seconds) {
    if (LooksOn()) return;
    const auto foe = Roster().GetNearestEnemy(9999);
    ArpgAI_Center::Instance->m_auto_search = !foe;  // the way to the portal is nothing to be weighed
    if (!foe) return;
    rests_ -= seconds;
    skill_ -= seconds;
    help_ -= seconds;
    const bool leaves = SeesRing(seconds);
    if (rests_ > 0) return;
    rests_ = 0.3f;
    if (leaves) return Order("AI_MoveToPoint", OutOfRing());
    if (help_ <= 0 && player_.helps_himself && Help()) {
      help_ = 2;
    } else if (skill_ <= 0 && CastSkill()) {
      skill_ = player_.finds_skill;
    } else if (Hero()->GetComponent<FightComponent>()->IsFightIdle()) {
      Order("AI_MoveToAutoAttack", foe);
    }
  }

 private:
  bool LooksOn() const { return player_.sees_ring == 0; }

  static StageCharSystem& Fight() { return *StageCharSystem::instance; }
  static StageRoster& Roster() { return Fight().m_roster; }
  static Ref<SceneObject> Hero() { return Roster().GetPlayer(0); }
  template <class T> static void Order(const char* what, const T& where) {
    GlobalCharGameEventMgr::DispatchMessage(Hero(), what, where);
  }

  // Whether he has to get out of one.
  bool SeesRing(float seconds) {
    const auto ring = Ring();
    if (!ring) {
      ring_ = 0;
      return false;
    }
    if (ring_ == 0) ++rings_;
    const bool saw_it = ring_ >= player_.sees_ring;
    ring_ += seconds;
    if (ring_ < player_.sees_ring || (rings_ % 2 == 0 && !player_.sees_all)) return false;
    if (!saw_it) rests_ = 0;
    return IsInside(Hero()->position());
  }

  static bool IsInside(const Vec3& place) {
    const Vec3 way = place - Ring()->position();
    return std::hypot(way.x, way.z) < Ring()->root()->localScale().x / 2 + 0.2f;
  }

  // The shortest way on which no wall stops him inside.
  static Vec3 OutOfRing() {
    const Vec3 centre = Ring()->position();
    Vec3 out = Hero()->position() - centre;
    out.y = 0;
    out = glm::normalize(out + Vec3(0, 0, 0.01f)) * (Ring()->root()->localScale().x / 2 + 0.8f);
    for (const float degrees : {0, 40, -40, 80, -80, 120, -120}) {
      const Quat turn = glm::angleAxis(glm::radians(degrees), Vec3(0, 1, 0));
      const Vec3 point = NavMeshAgentTool::FindSafeNavMeshPoint(centre + turn * out);
      if (!IsInside(point)) return point;
    }
    return centre - out;
  }

  static bool CastSkill() {
    return Fight().PlayerSpellAttack1(false, false) || Fight().PlayerSpellAttack2(false, false) ||
           Fight().PlayerSpellAttack3(false, false) || Fight().m_helpers.CallPlayerTeamSupporterToFight(0) ||
           Fight().m_helpers.CallPlayerTeamSupporterToFight(1);
  }

  // One thing at a time, the most urgent first.
  bool Help() const {
    StageCharSystem& fight = Fight();
    const auto health = [&](int place) {
      const auto hero = Roster().GetCharDataByTransform(Roster().GetPlayer(place));
      return hero ? hero->CurrentHpRatio() : 0;
    };
    const auto change_to = [&](int place) {
      return health(0) < 0.3f && health(place) > health(0) && fight.m_hero_change.ChangePlayerTeamToIndex(place);
    };
    return change_to(1) || change_to(2) || (health(0) < 0.5f && fight.m_helpers.CallFriendFight(0, nullptr)) ||
           fight.StartPreparePowerExplosionSkill();
  }

  const Player& player_;
  int rings_ = 0;
  float ring_ = 0;   // since when it lies there
  float rests_ = 0;  // until his next touch
  float skill_ = 0;  // until he looks for one
  float help_ = 0;
};
