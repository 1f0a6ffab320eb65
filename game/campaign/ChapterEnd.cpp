/*
 * Shows the end of a chapter: the way to the next place on the map appears, then a window with
 * stars, gift and outlook. Play starts the routine Unfold, which ends in Show. Show reads the
 * account's data afresh each time, so it also serves to redraw the window after the gift was
 * opened. Close may come at any moment and puts everything back.
 */
#include "game/campaign/ChapterEnd.h"

#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/campaign/StageMenuUIManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/net/AppNetworkSystem_modes.h"

REGISTER(ChapterEnd)

namespace {
constexpr int kRank = 1;  // the story's
}

void ChapterEnd::Play(int chapter, const Ref<MapUnit>& next, const Way& way) {
  m_chapter = chapter;
  m_next = next;
  m_mask->SetActive(true);
  StartRoutine(Unfold(way));
}

void ChapterEnd::Close() {
  StopRoutines();
  for (const auto& part : {m_mask, m_window}) part->SetActive(false);
  // The routine may have been stopped while the place was still folded up.
  if (m_next) m_next->object().SetLocalScale(Vec3(1));
  // Needed here too, as a stopped routine no longer reaches its own release.
  m_lock.Release();
}

Routine ChapterEnd::Unfold(Way way) {
  m_lock.Take();
  if (m_next) {
    // Almost without width, so that the tween below can unfold it sideways.
    m_next->object().SetLocalScale({0.01f, 1, 1});
    for (const auto& dot : way) dot->SetAlpha(0);
    co_await Seconds(0.8f);
    for (const auto& dot : way) {
      dot->SetAlpha(1);
      MenuSoundManager::PlaySound("STAGE");
      // The dots light up one by one: ten of them take 1.5 seconds.
      co_await Seconds(0.15f);
    }
    MenuSoundManager::PlaySound("UI_adventure_mode");
    const auto unfolds = TweenScale::Begin(m_next->object(), 0.7f, Vec3(1));
    unfolds->m_curve = UITweener::Curve::Overshoot;
  }
  // The tween is not awaited, so its 0.7 seconds lie within this pause.
  co_await Seconds(1.4f);
  m_lock.Release();
  Show();
}

void ChapterEnd::Show() {
  using LanguageStringTable::GetText, StringUtility::StringFormat;
  const auto data = GameDataSystem::GetChapterData(m_chapter);
  const auto gift = GameDataSystem::GetChapterRewardData(m_chapter, kRank);
  if (!data) return Close();
  bool waits = false;
  // The call also fills waits, which the lines below rely on. Each stage has three stars: 8 stages
  // make 24, and with 20 won, 4 are missing.
  const int stars = GameDataSystem::CheckChapterRewardState(m_chapter, kRank, waits), all = data->stage_cnt * 3;
  const bool taken = GameDataSystem::GetAccountChapterReward(m_chapter, kRank) != nullptr;
  m_labelChapter->SetText(data->chapter_name);
  m_labelStars->SetText(Join("/", stars, all));
  if (gift && !gift->reward_icon.empty()) m_textureGift->Load(gift->reward_icon);
  // Grey as long as the gift is neither waiting nor taken.
  m_textureGift->SetGrey(!waits && !taken);
  m_labelGift->SetText(taken   ? GetText("STAGEMENU_32_REWARD_TAKEN")
                       : waits ? GetText("CHAPTER_END_GIFT")
                               : StringFormat(GetText("CHAPTER_END_STARS"), all - stars));
  const auto next = GameDataSystem::GetChapterData(m_chapter + 1);
  // False after the last chapter too, which is why next is asked again for the text below.
  const bool young = next && GameDataSystem::team_level() < next->team_level;
  m_labelTomorrow->SetText(GetText("CHAPTER_END_" + TwoDigits(m_chapter)));
  m_labelTonight->SetText(young  ? StringFormat(GetText("CHAPTER_END_LEVEL"), next->team_level)
                          : next ? GetText("CHAPTER_END_OPEN")
                                 : "");
  // Exactly one of the two buttons is there, so a waiting gift has to be opened before going on.
  m_btnOpen->SetActive(waits);
  m_btnGoOn->SetActive(!waits);
  m_window->SetActive(true);
}

void ChapterEnd::OnClick_OpenGift() {
  MenuSoundManager::PlaySound("OPEN");
  AppNetworkSystem::ConfirmChapterReward(m_chapter, kRank, {this, &ChapterEnd::OnGift});
}

void ChapterEnd::OnGift(const Row<WWWResponse>&, int code, const std::string&) {
  // The gift button gives way to the other one, so that the player is not held in the window.
  if (code < 1) {  // another device may have opened it
    m_btnOpen->SetActive(false);
    return m_btnGoOn->SetActive(true);
  }
  StageMenuUIManager::ShowChapterGift(m_chapter, kRank);
  Show();
}

void ChapterEnd::OnClick_GoOn() {
  MenuSoundManager::PlaySound("OPEN");
  Close();
}
