/*
 * Keeps the lines of four chat rooms and fetches news for the one on view. Update marks rooms as
 * due and asks for the shown one; each answer passes through Told, which drops it if the league
 * room has changed, then through OnNewLog or OnHistoryLog. These first take over the message
 * numbers and then move the batch from GameDataSystem into the room. Lines are stored oldest
 * first, but a page is handed to m_manager newest first, and the two index fields remember which
 * part of the room it covers.
 */
#include "game/social/ChatRoomController.h"

#include "game/app/GameGlobalVariables.h"
#include "game/app/Number.h"
#include "game/app/TimeStampManager.h"
#include "game/battle/hud/AppCameraManager.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/net/AppNetworkSystem_social.h"

REGISTER(ChatRoomController)

namespace {

using ChannelType = ChatRoomMenuUIManager::ChannelType;

// In the order of m_rooms, since Update picks the key by the room's index.
constexpr std::array kPeriods{"chatroom_polling_sec_1", "chatroom_polling_sec_11", "chatroom_polling_sec_21",
                              "chatroom_polling_sec_31"};

int RoomId(ChannelType channel) {
  const auto& force = GameDataSystem::m_account_force;
  switch (channel) {
    case ChannelType::SYSTEM:
      return 1;
    case ChannelType::WORLD:
      return 11;
    case ChannelType::LEAGUE:
      // Force 7 talks in room 27. Without a force the number is 20, so leaving one counts as a
      // change of room, too.
      return 20 + (force ? force->force_id : 0);  // each has its own
    case ChannelType::PARTY:
      break;
  }
  return 31;
}

bool MayAskServer() {
  // Both ends of the list share this one time stamp, so pulling at one end also counts for the
  // other.
  constexpr int kSeconds = 5;
  return TimeStampManager::CheckTimePass("ChatRoomGetNewLogsFromServerCD", kSeconds) && AppNetworkSystem::IsWorking();
}

// Two answers that were under way at once may bring the same line.
void DropKnownLines(List<Row<t_chatroom_data>>& batch, const ChatLines& known) {
  const auto key = [](const auto& line) { return std::pair(line->message_sn, line->guid); };
  std::erase_if(*batch, [&](const auto& line) {
    // A line without a message_sn is kept, as it has no number by which it could be recognised.
    return !line->message_sn.empty() && std::ranges::find(known, key(line), key) != known.end();
  });
}

}  // namespace

void ChatRoomController::Start() {
  const auto camera = AppCameraManager::FindCamera("Camera-ChatRoomUI");
  if (camera && object().parent() != Ref(&camera->object())) object().AttachTo(&camera->object());
}

void ChatRoomController::ClearTempModelsAndInitial() {
  m_manager->InitialUI();
  GameDataSystem::own::m_chatroom_data = {};
  for (const auto channel : {ChannelType::SYSTEM, ChannelType::WORLD, ChannelType::LEAGUE}) Of(channel).lines.clear();
  // With the numbers at 0 and every room due, each is asked from the beginning as soon as it is
  // shown.
  for (auto& room : m_rooms) {
    room.newest_sn = room.oldest_sn = 0;
    room.is_due = true;
  }
  m_systemModelsServer.clear();
  m_system_sn = m_currentTopIndex = m_currentBottomIndex = 0;
  m_currentChannelType = ChannelType::SYSTEM;
}

// ---- The server's news

// The rooms that nobody looks at wait, too, so whoever comes late hears the news at once.
void ChatRoomController::Update() {
  // Another force, another room.
  if (const int room = RoomId(ChannelType::LEAGUE); std::exchange(m_leagueRoom, room) != room) {
    // A new Room has period 0, so the loop below makes it due in this same frame.
    Of(ChannelType::LEAGUE) = {};
    if (m_currentChannelType == ChannelType::LEAGUE) ShowChannel();
  }
  for (std::size_t i = 0; i < m_rooms.size(); ++i) {
    Room& room = m_rooms[i];
    // A due room stops counting and stays due until it is shown with the page open.
    if (room.is_due) continue;
    room.waited += Time::delta;
    if (room.waited < room.period) continue;
    // Read anew at each round, so a changed constant takes effect from the next one.
    room.period = static_cast<float>(GameConstant(kPeriods[i], 60));
    room.is_due = true;
  }
  Room& shown = Of(m_currentChannelType);
  if (!shown.is_due || !m_manager->m_mainPage->activeSelf()) return;
  shown.is_due = false;
  shown.waited = 0;
  GetLog(m_currentChannelType, true);
}

void ChatRoomController::GetLog(ChannelType channel, bool newer) {
  const Room& room = Of(channel);
  const bool has_history = channel == ChannelType::WORLD || channel == ChannelType::LEAGUE;
  constexpr int kFirst = 1;
  // History exists for the world and the league. Once the oldest line here is number 1, nothing
  // can come before it.
  if (!newer && (!has_history || room.oldest_sn == kFirst)) return;
  AppNetworkSystem::GetChatroomMsg(
      RoomId(channel), newer ? room.newest_sn : room.oldest_sn, m_system_sn, newer,
      Told(channel, newer ? &ChatRoomController::OnNewLog : &ChatRoomController::OnHistoryLog));
}

void ChatRoomController::Say(ChannelType channel, const std::string& text) {
  if (!AppNetworkSystem::IsWorking() || channel == ChannelType::SYSTEM) return;
  // The newest number goes along, and the answer is handled like any other news, so the player's
  // own line comes back with whatever else was said.
  AppNetworkSystem::AddChatroomMsg(RoomId(channel), Of(channel).newest_sn, text, "",
                                   Told(channel, &ChatRoomController::OnNewLog));
}

// What comes after a change of force is the old one's talk.
_OnResponseCallback ChatRoomController::Told(ChannelType channel,
                                             void (ChatRoomController::*handler)(ChannelType, int)) {
  // The room's number is kept from the time of the question. Asked in force 3 it is 23; if the
  // player is in force 5 when the answer comes, RoomId gives 25 and the answer is dropped.
  return {this, [=, this, room = RoomId(channel)](auto&, int code, auto&) {
            if (room == RoomId(channel)) (this->*handler)(channel, code);
          }};
}

void ChatRoomController::OnNewLog(ChannelType channel, int code) {
  if (code >= 0) {
    // The numbers go first, because SetChannelsSN may empty the room, and that must not take the
    // new lines with it.
    SetChannelsSN(channel);
    InsertModelsToList(channel, true);
  }
  // The system's room checks its repeats even after a failed answer, the world and the league
  // after a good one, the party not at all.
  if (channel == ChannelType::SYSTEM || (code >= 0 && channel != ChannelType::PARTY)) CheckRepeatMsg();
  if (code >= 0 && channel == ChannelType::WORLD) {
    m_manager->m_label_bugle_points->SetText(Number(GameDataSystem::GetAccountResource("bugle_points")));
  }
}

void ChatRoomController::OnHistoryLog(ChannelType channel, int code) {
  if (code < 0) return;
  SetChannelsSN(channel);
  InsertModelsToList(channel, false);
}

// A number below 0 says nothing new. Where the numbers begin anew, so does the room.
void ChatRoomController::SetChannelsSN(ChannelType channel) {
  using namespace GameGlobalVariables;
  Room& room = Of(channel);
  // This room keeps no numbers and is emptied at each good answer, so it holds just the latest
  // batch.
  if (channel == ChannelType::PARTY) return room.lines.clear();
  if (latest_msg_sn >= 0) {
    // If the newest number here is 500 and the server now says 12, the old lines belong to an
    // earlier count.
    if (latest_msg_sn < room.newest_sn) room.lines.clear();
    room.newest_sn = latest_msg_sn;
  }
  if (channel == ChannelType::SYSTEM) {
    // Kept apart from the room's own numbers, as it goes along with the questions for all rooms.
    if (latest_sys_sn >= 0) m_system_sn = latest_sys_sn;
  } else if (pastest_msg_sn >= 0) {
    room.oldest_sn = pastest_msg_sn;
  }
}

// The lines of players are shown once their speakers are known.
void ChatRoomController::InsertModelsToList(ChannelType channel, bool at_end) {
  ChatLines& lines = Of(channel).lines;
  // Taken out of the shared place, so that the next answer can't insert the same batch again.
  auto batch = std::exchange(GameDataSystem::own::m_chatroom_data, {});
  if (!batch) return;
  DropKnownLines(batch, lines);
  if (batch.empty()) return;
  lines.insert(at_end ? lines.end() : lines.begin(), batch.begin(), batch.end());
  if (channel == ChannelType::SYSTEM) {
    // Kept a second time for CheckRepeatMsg. These lines are shown at once, without asking who
    // spoke.
    m_systemModelsServer.insert(m_systemModelsServer.end(), batch.begin(), batch.end());
    return Show(GetCurrentChannelModels(true), true);
  }
  // A set, so that someone who spoke several times is asked for once.
  std::set<std::string> speakers;
  for (const auto& line : batch) speakers.insert(line->guid);
  const auto show = [=, this](auto&, int code, auto&) {
    if (code < 0) return;
    for (const auto& [guid, speaker] : GameDataSystem::m_leader_info_dict) m_leader_info[guid] = speaker;
    // The player may have gone to another channel while the speakers were fetched; the lines then
    // just stay in their room.
    if (channel == m_currentChannelType) Show(GetCurrentChannelModels(at_end), true);
  };
  AppNetworkSystem::GetLeaderInfoData(std::vector(speakers.begin(), speakers.end()), {this, show});
}

// Some of what the system says comes back in all rooms but the table's.
void ChatRoomController::CheckRepeatMsg() {
  bool repeats = false;
  for (const auto& line : m_systemModelsServer) {
    line->now_time = AppTime::CurrentTime();
    if (line->last_check_time == 0) line->last_check_time = line->now_time;
    const auto passed = line->now_time - line->last_check_time;
    // With interval_secs 60 and end_time 300, the first check sets passed to 0 and nothing
    // happens. At 60 or more the line is repeated and the count begins again. Should 300 pass
    // without a check, the line stays silent, as last_check_time no longer moves. An interval of
    // -1 means no repeats.
    if (passed >= line->end_time || line->interval_secs == -1 || passed < line->interval_secs) continue;
    line->last_check_time = line->now_time;
    repeats = true;
    for (const auto channel : {ChannelType::SYSTEM, ChannelType::WORLD, ChannelType::LEAGUE}) {
      Of(channel).lines.push_back(line);
    }
  }
  if (repeats) Show(GetCurrentChannelModels(true), true);
}

// ---- The page

void ChatRoomController::SetChannel(ChannelType channel) {
  if (std::exchange(m_currentChannelType, channel) != channel) ShowChannel();
}
void ChatRoomController::ShowChannel() {
  m_manager->RefreshUIAfterChannelChanged(m_currentChannelType, GetCurrentChannelModels(true), m_leader_info);
}

void ChatRoomController::Show(const ChatLines& lines, bool from_first_line) {
  m_manager->RefreshSlot(lines, m_leader_info, from_first_line);
}

ChatLines ChatRoomController::GetModelsByIndex(int top) {
  constexpr int MAX_OF_MSG_SLOT_INDEX = 19;
  const ChatLines& lines = Of(m_currentChannelType).lines;
  // With 50 lines and INT_MAX the top is 49 and the bottom 30, which makes 20 lines. In an empty
  // room the top is -1 and the bottom 0, so the loop doesn't run.
  m_currentTopIndex = std::min(static_cast<int>(lines.size()) - 1, top);
  m_currentBottomIndex = std::max(m_currentTopIndex - MAX_OF_MSG_SLOT_INDEX, 0);
  ChatLines page;
  for (int i = m_currentTopIndex; i >= m_currentBottomIndex; --i) page.push_back(lines[i]);
  return page;
}

ChatLines ChatRoomController::GetCurrentChannelModels(bool newest) {
  constexpr int kLastOfFirstPage = 19;
  // Top 19 reaches down to 0, which gives the oldest 20 lines, or all of them in a shorter room.
  return GetModelsByIndex(newest ? INT_MAX : kLastOfFirstPage);
}

void ChatRoomController::CurrentChannelMoveForward() {
  constexpr int kPage = 20;
  const int last = static_cast<int>(Of(m_currentChannelType).lines.size()) - 1;
  // With 50 lines a top of 19 moves to 39 and then to 49, where the page overlaps the one before
  // to stay full. From 49 on the server is asked. The page opens at its lower end, next to what
  // was just read.
  if (m_currentTopIndex != last) return Show(GetModelsByIndex(m_currentTopIndex + kPage), false);
  if (MayAskServer()) GetLog(m_currentChannelType, true);
}

void ChatRoomController::CurrentChannelMoveBackward() {
  // From bottom 30 the next page runs from 29 to 10, and the one after from 9 to 0, with ten
  // lines. At 0 the older lines must come from the server.
  if (m_currentBottomIndex > 0) return Show(GetModelsByIndex(m_currentBottomIndex - 1), true);
  if (MayAskServer()) GetLog(m_currentChannelType, false);
}
