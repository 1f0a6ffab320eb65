/*
 * Runs a strip of news that slides from right to left and picks a new text each time one has gone
 * by. Events switch it on and off; while it is on, Update moves the label to FianelPosition, and
 * ResetPostion then asks the sources in Marquee_Now for the next text and measures the new path. A
 * source answers true once it has set a text, which ends the search; if none does, the strip goes
 * blank.
 */
#include "game/social/MainMarqueeUIManager.h"

#include "engine/world/Animation.h"
#include "game/app/AppTime.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(MainMarqueeUIManager)

namespace {

// "#string_format#,MARQUEE_HERO_DRAWN,Old Salt,Monsoon Ji": a text with its values. None when there is no text.
std::optional<std::string> Compose(const t_marquee& message) {
  const auto& content = message.announce_content;
  if (!content.starts_with("<string_format>") && !content.starts_with("#string_format#")) {
    return "[ " + message.announce_title + " ] " + content;
  }
  // Part 0 is the marker, part 1 the key of the text, and the rest are its values: the example
  // above gives MARQUEE_HERO_DRAWN with Old Salt and Monsoon Ji. A marker with no key after it
  // gives no text.
  const auto parts = Split(content, ",");
  if (parts.size() < 2) return std::nullopt;
  const std::vector<FormatValue> values(parts.begin() + 2, parts.end());
  return "[ " + LanguageStringTable::GetText(message.announce_title) + " ] " +
         LanguageStringTable::GetText(parts[1], values);
}

const MarqueeFlagTex* FindTag(const MarqueeSetUnit& option) {
  for (const auto& group : option.m_MarqueeTag) {
    if (std::ranges::find(group.MarqueeTag, option.Msg_Flag) != group.MarqueeTag.end()) return &group;
  }
  return nullptr;
}

}  // namespace

void MainMarqueeUIManager::Start() {
  Listen(this, Event::MAIN_MARQUEE_SHOW, &MainMarqueeUIManager::MainMarqueeShow);
  Listen(this, Event::MAIN_MENU_HIDE, [this](GameEvent&) { Stop(MarqueeEnvironment::LOBBY); });
  Listen(this, Event::PVPB_MAIN_MENU_HIDEING, [this](GameEvent&) { Stop(MarqueeEnvironment::PVPB); });
  object().SetActive(false);
}

void MainMarqueeUIManager::MainMarqueeShow(GameEvent& evt) {
  // An event for another place is ignored, and so is one that comes while the strip runs, which
  // would otherwise throw the passing line back to its start.
  if (MarqueeEnvironment(evt.iData) != MarqueeInWhere || m_marquee_displaying) return;
  m_marquee_displaying = true;
  object().SetActive(true);
  BulletinMessageNum = 0;
  ResetPostion();
}

void MainMarqueeUIManager::Stop(MarqueeEnvironment where) {
  if (!m_marquee_displaying) return;
  m_marquee_displaying = false;
  if (MarqueeInWhere == where) object().SetActive(false);
}

// ---- On its way from the right edge to the left one

void MainMarqueeUIManager::Update() {
  if (!m_marquee_displaying) return;
  SceneObject& line = m_marquee_label->object();
  Vec3 place = line.localPosition();
  // Held at the end by max, so the comparison below is exact: with the end at -600, a step from
  // -598 to -603 gives -600 and brings the next line.
  place.x = std::max(place.x - m_marquee_speed * Time::delta, FianelPosition);
  line.SetLocalPosition(place);
  if (place.x == FianelPosition) ResetPostion();
}

void MainMarqueeUIManager::ResetPostion() {
  // The text must be set first, as the path depends on the label's width: a panel of 800 and a
  // label of 400 give an end of -600 and a start of 600. With no text the hidden label still makes
  // its way, and its arrival has the sources asked again.
  CheckMarqueeType();
  SceneObject& line = m_marquee_label->object();
  FianelPosition = (m_marquee_Panel->width() + m_marquee_label->width()) * -0.5f;
  line.SetLocalPosition({-FianelPosition, line.localPosition().y, 0});
}

// ---- What comes next

void MainMarqueeUIManager::CheckMarqueeType() {
  for (auto& option : Marquee_Now) {
    switch (option.marquee_type) {
      case MarqueeType::System_Messsage:
        if (ChangeMarqueeMsgToSystem(option)) return;
        break;
      case MarqueeType::Bulletin_ALL_Messsage:
        if (ChangeMarqueeMsgToBulletinA(option)) return;
        break;
      case MarqueeType::Bulletin_Chose_Messsage:
        if (ChangeMarqueeMsgToBulletinB(option)) return;
        break;
    }
  }
  SetupMarqueeText("");
}

bool MainMarqueeUIManager::ChangeMarqueeMsgToBulletinA(MarqueeSetUnit& Msg_option) {
  auto& queue = GameDataSystem::own::m_account_marquee_messsage_once;
  if (queue.empty()) return false;
  // Keeps its own handle on the message, since pop_front destroys the one in the queue. The
  // message is used up even if ShowMessage finds no text in it.
  const auto message = queue.front();
  queue.pop_front();
  return ShowMessage(Msg_option, *message);
}

// Each waits once for its interval; from then on all take turns.
bool MainMarqueeUIManager::ChangeMarqueeMsgToSystem(MarqueeSetUnit& Msg_option) {
  const auto& messages = GameDataSystem::m_system_marquee_message;
  if (messages.empty()) return false;
  const int count = static_cast<int>(messages.size());
  if (SystemMessageNum >= count) SystemMessageNum = 0;
  for (int i = SystemMessageNum; i < count; ++i) {
    SystemMessageNum = i;
    const auto& message = messages[i];
    const auto now = AppTime::CurrentTime();
    // record_Time is set at the first showing and not renewed. With an interval of 60 and a first
    // showing at 1000, the message is passed over until 1060 and is due at every turn after that.
    if (message->record_Time != 0 && now - message->record_Time < message->interval_sec) continue;
    if (message->record_Time == 0) message->record_Time = now;
    SystemMessageNum = i + 1;
    CheckTexFlag(Msg_option);
    SetupMarqueeText(message->message);
    return true;
  }
  return false;
}

bool MainMarqueeUIManager::ChangeMarqueeMsgToBulletinB(MarqueeSetUnit& Msg_option) {
  const auto& messages = GameDataSystem::m_account_marquee_messages;
  const int count = static_cast<int>(messages.size());
  if (BulletinMessageNum >= count) BulletinMessageNum = 0;
  while (BulletinMessageNum < count) {
    const auto& message = messages[BulletinMessageNum++];
    // FindTag reads the kind from the option, so it must be written first. Kinds that no group
    // lists are passed over.
    Msg_option.Msg_Flag = message->flag;
    if (FindTag(Msg_option)) return ShowMessage(Msg_option, *message);
  }
  return false;
}

bool MainMarqueeUIManager::ShowMessage(MarqueeSetUnit& Msg_option, const t_marquee& message) {
  const auto text = Compose(message);
  if (!text) return false;
  Msg_option.Msg_Flag = message.flag;
  CheckTexFlag(Msg_option);
  SetupMarqueeText(*text);
  return true;
}

// ---- The strip

void MainMarqueeUIManager::CheckTexFlag(const MarqueeSetUnit& Msg_option) {
  if (const auto* group = FindTag(Msg_option)) SetupMarqueeSprite(group->MsgTexNumber, Msg_option.FlagShow);
}

void MainMarqueeUIManager::SetupMarqueeText(const std::string& text) {
  std::string line = text;
  // Breaks are taken out before the tests for emptiness, so a text of nothing but [br] hides the
  // label, the background and the pictures.
  StringUtility::Replace(line, "[br]", "");
  m_marquee_label->SetText(line);
  m_marquee_label->object().SetActive(!line.empty());
  m_marquee_bkg->SetActive(!line.empty());
  if (line.empty()) SetupMarqueeSprite(0, false);
}

void MainMarqueeUIManager::SetupMarqueeSprite(int Texflag, bool show) {
  for (int i = 0; i < std::ssize(Msg_Texture); ++i) {
    const bool shown = show && i == Texflag;
    Msg_Texture[i]->SetActive(shown);
    const auto shake = shown ? Msg_Texture[i]->GetComponentInChildren<Animation>() : nullptr;
    if (shake) shake->Play();
  }
}
