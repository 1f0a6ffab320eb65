/*
 * Makes up news of the player's own arena results and puts it into the account's list of marquee
 * messages. AddSystemPVPMarquee writes the sentence and Add_MSG stores it; showing it is left to
 * whoever reads the list.
 */
#include "game/social/MarqueeAdditionSystem.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/StringTable.h"

namespace MarqueeAdditionSystem {

void AddSystemPVPMarquee(MarqueeContents m_contents_type, int value) {
  constexpr int kArena = 3;
  const auto text = [](const char* key) { return StringTable::GetStringByKey(key); };
  const auto golden = [](const std::string& words) { return "[FFFF00]" + words + "[-]"; };
  const std::string name = Markup::Harmless(GameGlobalVariables::account_username), number = Number(value);
  // Ten wins leave name and number plain and colour the words; any other kind colours name and
  // number instead.
  const std::string content =
      m_contents_type == TEN_STRAIGHT_WIN
          ? name + golden(text("PVPB_WIN_BROADCAST_CONTENT")) + number + golden(text("PVPB_WIN_BROADCAST_FIGHT"))
          : golden(name) + text("PVPB_RANK_BROADCAST_CONTENT") + golden(number) + " !";
  Add_MSG(kArena, content, text("PVPB_RANK_BROADCAST_TITLE"));
}

void Add_MSG(int flag, const std::string& content, const std::string& title) {
  auto& messages = GameDataSystem::own::m_account_marquee_messages;
  if (!messages) messages = std::vector<Row<t_marquee>>();
  // The newest goes to the front, so a reader that starts at index 0 meets it first.
  messages->insert(messages->begin(),
                   MakeRow<t_marquee>({.announce_title = title, .announce_content = content, .flag = flag}));
}

}  // namespace MarqueeAdditionSystem
