/*
 * Turns an answer without heroes into a refusal: a message box, and -1 in both the request and its
 * response.
 */
#include "game/net/Opponents.h"

#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"

bool HasHeroes(MyWebRequest& answer, const List<Row<t_account_warehouse_char>>& heroes,
               const std::string& message_key) {
  if (!heroes.empty()) return true;
  AppNetworkSystem::ShowMsgBox(StringTable::GetStringByKey(message_key));
  answer.err_code = answer.response->err_code = -1;
  return false;
}
