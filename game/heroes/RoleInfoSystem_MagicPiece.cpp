/*
 * Turns blank pieces into pieces of the shown hero. Refresh works out what he has, what his next
 * star needs and how many may still be converted, and the window is drawn from these numbers.
 * Convert tests the same numbers before it asks the server, and OnAnswer has the whole screen
 * refreshed. The animation started by Convert also keeps a second press from being sent while it
 * plays.
 */
#include "game/heroes/RoleInfoSystem_MagicPiece.h"

#include "engine/formats/Text.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/net/AppNetworkSystem_warehouse.h"

REGISTER(RoleInfoSystem_MagicPiece)

void RoleInfoSystem_MagicPiece::Awake() {
  // The window is merely switched on here; Refresh has to have filled it for the hero.
  Listen(this, Event::SHOW_CHAR_MAGICPIECE_WINDOW, [this](GameEvent&) { m_nodeMagicPieceWindow->SetActive(true); });
  Listen(this, Event::HIDE_CHAR_MAGICPIECE_WINDOW, &RoleInfoSystem_MagicPiece::CloseWindows);
}

void RoleInfoSystem_MagicPiece::Refresh(const Row<t_account_warehouse_char>& hero) {
  m_nowChar = hero;
  const auto step = GameDataSystem::GetNextStar(*hero);
  const auto piece = std::to_string(GameDataSystem::GetCharPieceId(hero->cid));
  m_char_PieceAmount = GameDataSystem::GetWarehousePiecesItemAmount(piece);
  m_char_PieceNeedAmount = step ? step->pieces : 0;
  const int limit = step ? step->magic_piece_limit : 0;
  // The smaller of what is lacking and what the star's limit still allows, never below 0. With 50
  // needed, 30 held, a limit of 15 and 5 used, it is min(20, 10) = 10. With 60 held the lack is
  // -10, which becomes 0. Without a next star, need and limit are both 0, and so is the result.
  m_resultLimitNumber =
      std::max(std::min(m_char_PieceNeedAmount - m_char_PieceAmount, limit - hero->magic_piece_usage), 0);
  m_charIconAmount->SetText("x" + Number(m_char_PieceAmount));
  m_charInfoItem->Refresh(hero);

  m_magicPiece = GameDataSystem::GetMagicPieceItemData(ITEM_TYPE::MAGIC_PIECE, hero->rank);
  if (m_magicPiece) {
    m_pieceNumbers = GameDataSystem::GetWarehouseStoreItemAmount(m_magicPiece->guid);
    m_magicPieceItem->Refresh(m_magicPiece, m_pieceNumbers);
  }
  m_spriteMask->SetActive(m_pieceNumbers == 0);

  const auto left = LanguageStringTable::GetText("CHARACTER_60_NUMBER_MAGICPIECE");
  m_pieceNumberLabel->SetText(StringUtility::StringFormat(left, m_resultLimitNumber));
  m_barValueLabel->SetText(Number(m_char_PieceAmount) + " / " + Number(m_char_PieceNeedAmount));
  // At least 1, because without a next star the need is 0 and the bar would divide by it.
  const int needed = std::max(m_char_PieceNeedAmount, 1);
  m_magicPieceBar->SetValue(static_cast<float>(m_char_PieceAmount) / static_cast<float>(needed));
}

void RoleInfoSystem_MagicPiece::Convert(int total_tag) {
  const auto screen = object().GetComponent<RoleInfoSystem>();
  const auto hint = [&](const char* text) {
    screen->SetFlashWindowHintActive(LanguageStringTable::GetText(text), true);
  };
  if (m_addCharPieceAnim->IsPlaying() || !m_magicPiece) return;
  if (m_pieceNumbers == 0) return screen->ShowSourceStageHint(m_magicPiece->guid, 1, SourceHintType::magicPiece);
  // This must come before the test of the limit: m_resultLimitNumber is 0 here too, and a hero
  // with enough pieces would get the hint about the limit.
  if (m_char_PieceAmount >= m_char_PieceNeedAmount) return hint("CHARACTER_64_STRENGTHEN_TIP");
  if (m_resultLimitNumber == 0) return hint("CHARACTER_63_WARNING_TIP");
  m_addCharPieceAnim->object().SetActive(true);
  m_addCharPieceAnim->PlayFromStart();
  AppNetworkSystem::ChangeMagicPieces(total_tag, m_magicPiece->guid, m_nowChar->sn,
                                      {this, &RoleInfoSystem_MagicPiece::OnAnswer});
}

void RoleInfoSystem_MagicPiece::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // A refusal hides the animation at once; after a success it plays on until Update finds it
  // finished.
  if (code < 0) return m_addCharPieceAnim->object().SetActive(false);
  object().GetComponent<RoleInfoSystem>()->Refresh_Char(m_nowChar);
}

void RoleInfoSystem_MagicPiece::Update() {
  if (!m_addCharPieceAnim->IsPlaying()) m_addCharPieceAnim->object().SetActive(false);
}
