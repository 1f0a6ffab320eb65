// The steps of the lessons, as the settings tell them.
#pragma once

#include "engine/formats/Json.h"
#include "game/data/records/TeachingDef.h"
#include "game/game.h"

enum class TeachingBoxType { Normal, TalkBox, FlowBox, Comfirm };

struct TeachingUnit {
  RECORD(TeachingUnit)
  FIELD(int, m_iId);     // the lesson, a TeachingDef
  FIELD(int, m_iSubId);  // 1 begins it
  FIELD(int, m_iPreId);  // the lesson that must have been passed before
  FIELD(int, m_iNextSubId);
  FIELD(float, m_fDelayNextTime);
  FIELD(bool, m_bEnd);             // ends the mode in which a lesson has the player's attention
  FIELD(bool, m_bEndNext);         // or goes on at m_iEndNextSubId when there is more to learn
  FIELD(bool, m_bEndNextByStage);  // only after a new team level
  FIELD(int, m_iEndNextSubId);
  FIELD(bool, m_bTrueTouch);  // touches reach the screen below
  FIELD(bool, m_bPauseGame);
  FIELD(bool, m_bPass);        // its click passes the lesson
  FIELD(bool, m_bWaitUnlock);  // no clicks until the screen is there
  FIELD(bool, m_bSkipClick);   // clicks itself

  FIELD(bool, m_bHaveBox);
  FIELD(TeachingBoxType, m_BoxType);
  FIELD(bool, m_bBoxConfirmLegal);  // a tap on the box is the step's click
  FIELD(std::string, m_strTitleContent);
  FIELD(std::string, m_strBoxContent);
  FIELD(std::string, m_ConfirmString) = "Comfirm";
  FIELD(bool, m_bCharIconFromSave);  // whoever came out of the first draw speaks
  FIELD(std::string, m_strCharIcon);
  FIELD(std::string, m_strCharIconPath);  // empty: nobody is seen
  FIELD(int, m_iPosX);                    // of a line beside the hole
  FIELD(int, m_iPosY);

  // What the hole lies over: a widget, somebody in the fight, or a place there.
  FIELD(std::string, m_strWhere);     // see TeachingTarget.h
  FIELD(std::string, m_strHandFrom);  // "left", "right", "above", "below"; empty: from where there is room
  FIELD(float, m_fTouchSize_w) = 200;
  FIELD(float, m_fTouchSize_h) = 200;
  FIELD(bool, m_bTouchBySceneObject);
  FIELD(std::string, m_strGid);
  FIELD(bool, m_bTouchByPosition);
  FIELD(Vec3, m_vecPos) = Vec3(0);
  FIELD(bool, m_bChangeTarget);  // the heroes turn to this enemy
  FIELD(std::string, m_strTargetGid);

  FIELD(TeachingFuncID, m_PreTeachingFuncID);  // done when it begins
  FIELD(TeachingFuncID, m_TeachingFuncID);     // and at its click
  FIELD(std::string, m_strCid);                // the hero that these are about
  FIELD(bool, m_bAfterKill);                   // the next step waits until m_TargetGid has fallen
  FIELD(bool, m_bWhenSpellStart);              // or begins a spell
  FIELD(std::string, m_TargetGid);
  FIELD(bool, m_bDoNotBlock);  // no mask while it waits for that
  FIELD(bool, m_ReturnFromStage);
  FIELD(int, m_iNextSubIdForWait);           // runs when the reward window opens
  FIELD(int, m_iNextSubIdForWait_StageEnd);  // runs when the fight has been won
  FIELD(int, m_iNextIdForSkip);
  FIELD(int, m_iNextSubIdForSkip);
  FIELD(std::string, m_StartSound);
  FIELD(std::string, m_ClickSound);
  FIELD(std::string, m_EndSound);

  bool WaitsForSomebody() const { return m_bAfterKill || m_bWhenSpellStart; }
};

struct TeachingSettings {
  RECORD(TeachingSettings)
  FIELD(std::string, m_defaultCountryId);
  FIELD(Json::Value, m_languageTextAssets);  // TeachingStringTable reads them
  FIELD(List<Row<TeachingUnit>>, m_teachingUnitList);
};
