// News of the player himself, as his own marquee tells them.
#pragma once

#include <string>

namespace MarqueeAdditionSystem {

enum MarqueeContents { TEN_STRAIGHT_WIN, HIGHT_RANK_UP };  // fights won in a row, and the new rank

void AddSystemPVPMarquee(MarqueeContents m_contents_type, int value);
void Add_MSG(int flag, const std::string& content, const std::string& title);

}  // namespace MarqueeAdditionSystem
