// What heroes wear, learn and gain.
#pragma once

#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Declares the requests that strengthen heroes, raise their rank or level, trade pieces and change
// equipment or spells. None of them overrides a method: each is made of its fields and a few
// constants, and the inherited code deals with the answer. Many answers repeat the serial number
// that was sent, so a caller can tell which hero an answer is about. Several constants set what
// counts as success, and these differ from one handler to the next.
struct StrengthenCharHandler : Handler<StrengthenCharHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  static constexpr auto kErrors = Errors::kAllWithZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_char_sn) = "0";
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_char_sn);
    FIELD(int, is_success);
  };
};

struct StrengthenSpellHandler : Handler<StrengthenSpellHandler> {
  static constexpr auto kSuccess = Success::kZero;
  // The only handler in this header that sets this constant.
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn) = "0";
    FIELD(int, spell_pos);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, char_sn);
    FIELD(int, spell_pos);
    // The level comes back with the hero and the position, so the answer alone says which spell
    // now has which level.
    FIELD(int, spell_lv);
  };
};

// The answer names two heroes, main_char_sn and target_char_sn, and brings a full row only for the
// target. Code that follows a hero by serial number has to look at both.
struct RankUpCharHandler : Handler<RankUpCharHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_char_sn) = "0";
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_char_sn);
    FIELD(std::string, target_char_sn);
    FIELD(Row<t_account_warehouse_char>, target_char_data);
  };
};

struct StrengthenCharDestinyHandler : Handler<StrengthenCharDestinyHandler> {
  static constexpr auto kSuccess = Success::kOne;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_char_sn) = "0";
    // Like the serial number it starts as the text "0", so a request with this field unset does
    // not send an empty string.
    FIELD(std::string, destiny_name) = "0";
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_char_sn);
  };
};

struct RandomLevelUpCharHandler : Handler<RandomLevelUpCharHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, now_char_sn) = "0";
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, now_char_sn);
    // The outcome is not known when the request is made, so the new level must be taken from here.
    FIELD(int, new_level);
  };
};

struct HeroExpLevelUpCharHandler : Handler<HeroExpLevelUpCharHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, now_char_sn) = "0";
    FIELD(int, now_hero_exp);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, now_char_sn);
  };
};

// Answers with RewardsResponse and a list of warehouse rows, where the other handlers of this
// header use LogsResponse.
struct ChangePieceToCharHandler : Handler<ChangePieceToCharHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, piece_sn);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };
};

// Adds nothing to LogsResponse, so a caller that needs the hero or the piece again must remember
// what it sent.
struct ChangeMagicPiecesHandler : Handler<ChangeMagicPiecesHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, total_tag);
    FIELD(int, magic_piece_id);
    FIELD(std::string, char_sn);
  };
  using Response = LogsResponse;
};

struct AccountWareHouseEquipHandler : Handler<AccountWareHouseEquipHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn);
    FIELD(std::string, equip_sn);
    FIELD(int, equip_pos);
    FIELD(int, equip_sub_type);
    // Putting on and taking off share this request, and this field tells them apart.
    // AccountWareHouseSpellHandler does the same for spells.
    FIELD(int, take_off);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, char_sn);
  };
};

struct AccountWareHouseSpellHandler : Handler<AccountWareHouseSpellHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn);
    FIELD(std::string, spell_sn);
    FIELD(int, spell_pos);
    FIELD(int, take_off);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, char_sn);
  };
};

struct CharPieceToHeroPointsHandler : Handler<CharPieceToHeroPointsHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, piece_sns);
    // A list beside piece_sns and not part of it. The type does not make the lengths agree, so
    // whoever fills one must fill the other to match.
    FIELD(List<int>, numbers);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<std::string>, piece_sns);
    FIELD(List<int>, numbers);
    FIELD(int, add_heroPoints);
  };
};
