// The red dots that say where something waits, and their register.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"

enum class UIRedBallDef {
  UNDEFINED,
  ACTIIVITES_MAINMENU,
  BUTTON_CUMULATIVELOGIN,
  BUTTON_ACHIEVEMENT,
  BUTTON_MAIL,
  BUTTON_ONLINEREWARD,
  BUTTON_PACKAGE,
  BUTTON_SPEC_ACTIVITY,
  BUTTON_NEWBIE_MISSION,
  BUTTON_UPDATE_REWARD,
  BUTTON_CHARACTER = 11,
  BUTTON_MISSION,
  BUTTON_FRIEND,
  BUTTON_COMPOSITE_EQUIP,
  BUTTON_WAREHOUSE,
  BUTTON_MISSION_SHOCK,  // nothing to claim, but still to do
  BUTTON_ADVENTURE,
  BUTTON_EVENT = 21,
  BUTTON_PVPB,
  BUTTON_SUMMON,
  EVENT_GOLDSTAGE = 31,
  EVENT_HERO_EXP_STAGE,
  EVENT_DAILYBOSS,
  EVENT_FORGE_STAGE,
  EVENT_EQUIP_STAR_UP_STAGE,
  EVENT_EVOLUTION_STAGE,
  CHAPTER_REWARD_EASY = 40,
  CHAPTER_REWARD_NORMAL,
  CHAPTER_REWARD_HARD,
  PIECE_TO_CHAR_LIST = 46,
  CHAR_UP,
  FORCE_MAIN,
  FORCE_WAR,
  FORCE_DUNGEON,
  FORCE_WAR_REWARD,
  XIA_TRAVEL_REWARD,
  UI_MASTER_LEVELUP,
  MAGIC_WEAPON,
  PVP_FIGHT,
  ARTIFACT_FIGHT
};

// A dot on a button. It counts, but shows only whether there is anything.
class StateCountUnit : public Component {
  COMPONENT(StateCountUnit, Component)
  FIELD(Ref<UILabel>, labelText);
  FIELD(Ref<UISprite>, spriteFrame);
  FIELD(Ref<Animation>, animRedBall);                                // its object is the dot
  FIELD(UIRedBallDef, SetRedBallEnum) = UIRedBallDef::UNDEFINED;     // anybody can set it by this id
  FIELD(UIRedBallDef, RedBallEventGroup) = UIRedBallDef::UNDEFINED;  // or all of a group, by an event

  int count() const { return m_iCount; }
  void SetCount(int count);
  void SettingRedBall();  // registers it

 private:
  void Awake() override;
  void Start() override;
  void OnDestroy() override;
  void OnGroupCount(GameEvent& evt);
  void Show(int count);
  bool IsPlaying() const { return animRedBall && animRedBall->IsPlaying(); }

  int m_iCount = 0;
};

// While the lobby is open, dots can be set by their ids. The one that woke last counts.
class UIRedBallManager : public Component {
  COMPONENT(UIRedBallManager, Component)
  static void RegisterNewRedBall(const Ref<StateCountUnit>& unit, UIRedBallDef id) { m_RedBallDic[id] = unit; }
  static void Forget(const StateCountUnit& unit);
  static void SetRedBallCount(UIRedBallDef id, int count);  // none while a tutorial leads the player

 private:
  void OnDestroy() override { m_RedBallDic.clear(); }
  static inline std::map<UIRedBallDef, Ref<StateCountUnit>> m_RedBallDic;
};
