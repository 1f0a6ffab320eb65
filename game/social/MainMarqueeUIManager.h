// A line of news that goes by. There is one in the lobby, and one in the arena.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/social.h"

enum class MarqueeType {
  System_Messsage,         // the town's, again and again
  Bulletin_ALL_Messsage,   // what players have done, once
  Bulletin_Chose_Messsage  // the same again, of some kinds
};
enum class MarqueeEnvironment { DEFAULT, LOBBY, PVPB };

// Kinds of news that have one picture.
struct MarqueeFlagTex {
  RECORD(MarqueeFlagTex)
  FIELD(std::vector<int>, MarqueeTag);
  FIELD(int, MsgTexNumber);
};
// Where the next line can come from.
struct MarqueeSetUnit {
  RECORD(MarqueeSetUnit)
  FIELD(MarqueeType, marquee_type) = MarqueeType::Bulletin_ALL_Messsage;
  FIELD(int, Msg_Flag);  // the kind of the last line
  FIELD(bool, FlagShow) = true;
  FIELD(std::vector<MarqueeFlagTex>, m_MarqueeTag);
};

class MainMarqueeUIManager : public Component {
  COMPONENT(MainMarqueeUIManager, Component)
  FIELD(MarqueeEnvironment, MarqueeInWhere) = MarqueeEnvironment::LOBBY;
  FIELD(std::vector<MarqueeSetUnit>, Marquee_Now);  // the first that has something to say is next
  FIELD(std::vector<Ref<SceneObject>>, Msg_Texture);
  FIELD(Ref<UILabel>, m_marquee_label);
  FIELD(Ref<UIPanel>, m_marquee_Panel);
  FIELD(Ref<SceneObject>, m_marquee_bkg);
  FIELD(float, m_marquee_speed) = 1;

 private:
  void Start() override;
  void Update() override;
  void MainMarqueeShow(GameEvent& evt);
  void Stop(MarqueeEnvironment where);
  void ResetPostion();
  void CheckMarqueeType();
  bool ChangeMarqueeMsgToBulletinA(MarqueeSetUnit& Msg_option);
  bool ChangeMarqueeMsgToSystem(MarqueeSetUnit& Msg_option);
  bool ChangeMarqueeMsgToBulletinB(MarqueeSetUnit& Msg_option);
  bool ShowMessage(MarqueeSetUnit& Msg_option, const t_marquee& message);
  void CheckTexFlag(const MarqueeSetUnit& Msg_option);
  void SetupMarqueeText(const std::string& text);
  void SetupMarqueeSprite(int Texflag, bool show);

  bool m_marquee_displaying = false;
  float FianelPosition = 0;
  int SystemMessageNum = 0;  // the next ones
  int BulletinMessageNum = 0;
};
