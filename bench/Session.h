// A session with stand-in servers of its own, and what its frames cost.
#pragma once

#include <functional>
#include <vector>

#include "game/net/WWWResponse.h"
#include "peer/Server.h"

// One frame, in milliseconds of the main thread.
double TimeFrame();

peer::Server& Connect();
// Asks one thing after the other, as the login does.
using Ask = std::function<void(_OnResponseCallback)>;
double LongestFrame(const std::vector<Ask>& asks);
// Gets the large tables, and the account with 300 heroes and 2,000 items. How long the longest frame took.
double LogIn();
// The same account, but played from the start into the lobby.
void EnterLobby();
void LeaveLobby();
