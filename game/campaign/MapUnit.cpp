/*
 * Draws one chapter's town and animates its light. The chapter is read from the object's name, and
 * the map menu calls the setters whenever it redraws. Update then shows the light according to
 * Max_Chapter, which the menu sets, and m_shimmers, which SetBreak sets.
 */
#include "game/campaign/MapUnit.h"

#include <cmath>

#include "engine/formats/Text.h"
#include "game/app/Theme.h"
#include "game/data/GameDataSystem_stages.h"

REGISTER(MapUnit)

namespace {

using Theme::kInk, Theme::kPencil;
constexpr Colour kGrey{0.5f, 0.5f, 0.5f, 1}, kRed = Theme::kBad, kYellow = Theme::kGoldLight;

}  // namespace

std::string MapUnit::WithoutNumber(const std::string& chapter_name) {
  for (const std::string colon : {":", "："}) {
    const auto at = chapter_name.find(colon);
    // The wide colon takes more than one byte, so its own size is skipped and not a single
    // character.
    if (at != std::string::npos) return std::string(Trim(chapter_name.substr(at + colon.size())));
  }
  return chapter_name;
}

void MapUnit::Awake() {
  Light->object().SetActive(false);
  m_ObjStarCount->SetActive(false);
  if (const auto chapter = GameDataSystem::GetChapterData(GetChapterID())) {
    LabelChapterName->SetText(WithoutNumber(chapter->chapter_name));
  }
}

int MapUnit::GetChapterID() const {
  // "Town-12" is chapter 12; a name without a dash gives 0.
  const auto parts = Split(object().name, "-");
  return parts.size() > 1 ? ToInt(parts[1]) : 0;
}

void MapUnit::SetBreak(bool reached) {
  Town->SetColour(reached ? Colour(1) : kGrey);
  m_text_sprte->SetSprite(reached ? "map_name" : "map_name_dark");
  LabelChapterName->SetColour(reached ? kInk : kPencil);
  // A first guess by reached alone. A caller that also knows the team's level has to call SetlLock
  // afterwards.
  SetlLock(reached);
  m_shimmers = reached && KindOf(GetChapterID()) == ChapterKind::Back;
  // The pale blue of the back. For the newest chapter Update paints over it in each frame.
  Light->SetColour({0.75f, 0.85f, 1, 0.35f});
}

void MapUnit::SetlLock(bool unlock) { m_spriteLevelLock->object().SetActive(!unlock); }

void MapUnit::SetPresentBoxShow() {
  bool waits = false;
  // One rank with a gift to fetch is enough to show the box.
  for (const int rank : {1, 2, 3}) {
    bool can_receive = false;
    GameDataSystem::CheckChapterRewardState(GetChapterID(), rank, can_receive);
    waits |= can_receive;
  }
  m_spritePresentBox->object().SetActive(waits);
}

void MapUnit::SetChapterStarCount(int earned, int total, bool unlock) {
  m_ObjStarCount->SetActive(unlock);
  const auto stars = std::to_string(earned), all = std::to_string(total);
  // 30 of 90 has just the 90 in yellow; 90 of 90 is yellow throughout.
  m_label_star_count->SetText(earned == total ? "[FFFF00]" + stars + "/" + all + "[-]"
                                              : stars + "/[FFFF00]" + all + "[-]");
}

// From red to yellow in a second, and back.
void MapUnit::Update() {
  Light->object().SetActive(Max_Chapter || m_shimmers);
  if (!Max_Chapter) return;
  // The glow runs from 0 to 2 and starts over. At 0.5 and at 1.5 the mix is the same, once on the
  // way up and once on the way down.
  m_glow = std::fmod(m_glow + Time::delta, 2.0f);
  Light->SetColour(glm::mix(kRed, kYellow, m_glow < 1 ? m_glow : 2 - m_glow));
}
