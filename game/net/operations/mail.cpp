#include "game/net/operations/mail.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(124, CheckAccountLatestMail)
ENTER_HANDLER(125, GetAccountMailListHandler)
ENTER_HANDLER(126, GetAccountMailContentHandler)
ENTER_HANDLER(127, SendMailHandler)
ENTER_HANDLER(128, DeleteMailHandler)
ENTER_HANDLER(130, ConfirmGetRewardFromMailHandler)
ENTER_HANDLER(131, CheckSystemMailScheduleHandler)
ENTER_HANDLER(132, CheckAccountLatestRevengeMail)
ENTER_HANDLER(133, GetAccountRevengeMailListHandler)
ENTER_HANDLER(134, MailRevengedHandler)
ENTER_HANDLER(188, CheckRewardScheduleHandler)
