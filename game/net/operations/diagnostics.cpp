/*
 * Enciphers a fixed text at the moment of posting, then lets the base class send the request.
 */
#include "game/net/operations/diagnostics.h"

#include "game/net/AppNetworkSystem.h"
#include "game/net/AppSecurity.h"

ENTER_HANDLER(344, PacketTest)

void PacketTest::Post(_OnResponseCallback callback) {
  request().encrypted_data = AppSecurity::Encrypt_Session("hello+world");
  Handler::Post(std::move(callback));
}
