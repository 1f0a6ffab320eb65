// Requests that several operations have alike.
#pragma once

#include "game/net/WWWResponse.h"

// For answers that are kept on the device: the server sends the whole again only when its digest is another one.
struct KeptAnswerRequest : WWWRequest {
  RECORD(KeptAnswerRequest, WWWRequest)
  FIELD(std::string, md5);
};

// Buys what stands at a place of a shop.
struct ShopItemRequest : WWWRequest {
  RECORD(ShopItemRequest, WWWRequest)
  FIELD(int, shop_item_sn);
  FIELD(int, shop_item_id);
};
