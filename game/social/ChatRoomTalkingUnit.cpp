/*
 * Fills one chat line from a message row and, if known, the row of its speaker. RefreshUIByModel
 * first splits system lines from players' lines: a system line gets only its icon and text, a
 * player's line then runs through SetMessage, SetSpeaker, SetRelation and SetForce. SetRelation
 * measures the name label, so it has to come after SetSpeaker. RefreshChannelUI stands apart and
 * only names the channel.
 */
#include "game/social/ChatRoomTalkingUnit.h"

#include "engine/ui/Markup.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/cards/CharInfoUnit.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/social/Relation.h"

REGISTER(ChatRoomTalkingUnit)

namespace {

const Colour kSystemInk{0.55f, 0.16f, 0.13f, 1};
using Theme::kInk;
constexpr auto kOfficialInk = Theme::kGold;
constexpr int kLowestOffice = 10;

// No guid and the guid "0" both mean that no player is speaking.
bool IsFromSystem(const t_chatroom_data& line) { return line.guid.empty() || line.guid == "0"; }

std::string OfficeOf(int rank) {
  // Ranks outside 1 to 10 share the text after the last office: 0 and 25 both give
  // FORCE_OFFICIAL_11, while 3 gives FORCE_OFFICIAL_03.
  if (rank < 1 || rank > kLowestOffice) rank = kLowestOffice + 1;
  return LanguageStringTable::GetText((rank < 10 ? "FORCE_OFFICIAL_0" : "FORCE_OFFICIAL_") + std::to_string(rank));
}

}  // namespace

void ChatRoomTalkingUnit::RefreshChannelUI(int channel) {
  m_channelTypeLabel->SetText(LanguageStringTable::GetText("CHAT_ROOM_CHANNEL_" + std::to_string(channel)));
}

void ChatRoomTalkingUnit::RefreshUIByModel(const t_chatroom_data& line, const Row<t_account_leader_info>& speaker) {
  std::string text = line.message;
  StringUtility::Replace(text, "[br]", "\n");
  const bool system = IsFromSystem(line);
  m_allInfo->SetActive(!system);
  m_systemIcon->SetActive(system);
  if (system) return SetMessage(text, kSystemInk);
  constexpr int kLowestSteward = 3;
  // Rank counts only within a force: ranks 1 to 3 are written in gold, rank 4 or force 0 in the
  // usual ink.
  const bool official = line.force != 0 && line.force_rank >= 1 && line.force_rank <= kLowestSteward;
  SetMessage(Markup::Harmless(text), official ? kOfficialInk : kInk);
  SetSpeaker(speaker);
  SetRelation(line.guid);
  SetForce(line);
  m_vipLabel->SetText(std::to_string(line.vip));
  m_vipFrame->SetActive(line.vip != 0);
}

// The bubble grows downwards.
void ChatRoomTalkingUnit::SetMessage(const std::string& text, const Colour& colour) {
  m_messageLabel->SetText(text);
  m_messageLabel->SetColour(colour);
  // Half a line is added as margin. With 50 for a line, a label 75 high gives a bubble of 100,
  // moved to y = -25, so its upper edge stays put.
  const int height = static_cast<int>(m_messageLabel->height()) + m_heightOfOneLine / 2;
  m_messageBackground->SetHeight(static_cast<float>(height));
  SceneObject& bubble = m_messageBackground->object();
  bubble.SetLocalPosition({bubble.localPosition().x, static_cast<float>((m_heightOfOneLine - height) / 2), 0});
}

void ChatRoomTalkingUnit::SetSpeaker(const Row<t_account_leader_info>& speaker) {
  m_playerNameLabel->SetText(speaker ? Markup::Harmless(speaker->username) : "");
  m_charDataObj->object().SetActive(speaker != nullptr);
  if (!speaker) return;
  m_charDataObj->Refresh(MakeRow<t_sender_info>({.cid = speaker->cid,
                                                 .rank = speaker->rank,
                                                 .star = speaker->star,
                                                 .level = speaker->level,
                                                 .strengthen = speaker->strengthen}));
}

void ChatRoomTalkingUnit::SetRelation(const std::string& guid) {
  ShowRelation(m_texture_hatred, guid);
  // The name moves right to make room for the relation icon. Without the icon, a name 80 wide puts
  // the badge at -57 + 80 + 45 = 68.
  const float x = m_texture_hatred->object().activeSelf() ? -27 : -57;
  m_playerNameLabel->object().SetLocalPosition({x, 68, 0});
  constexpr float kGap = 45;  // to the badge's middle
  m_vipFrame->SetLocalPosition({x + m_playerNameLabel->textSize().x + kGap, 68, 0});
}

void ChatRoomTalkingUnit::SetForce(const t_chatroom_data& line) {
  m_allInfo->SetLocalPosition({0, line.force != 0 ? 0 : -20, 0});
  if (line.force == 0) return m_teamNameAndRankLabel->SetText("");
  const auto name = LanguageStringTable::GetText("CHAT_ROOM_FORCE_NO" + std::to_string(line.force));
  m_teamNameAndRankLabel->SetText("【" + name + "】" + OfficeOf(line.force_rank));
}
