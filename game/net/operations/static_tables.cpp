#include "game/net/operations/static_tables.h"

#include "game/data/MultilanguageManager.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(11, GetStaticTable_Basic)
ENTER_HANDLER(12, GetStaticTable_Character)
ENTER_HANDLER(13, GetStaticTable_Stage)
ENTER_HANDLER(14, GetStaticTable_CrossArena)
ENTER_HANDLER(15, GetStringTableHandler)
ENTER_HANDLER(16, GetStaticMessageHandler)
ENTER_HANDLER(19, GetMultilanguageTable)

void GetMultilanguageTable::OnSuccess() {
  MultilanguageManager::SetupCountrySet(response().multi_language_country_set);
  MultilanguageManager::BuildLanguageDictionary(sent().country_id, response().multi_language_table);
}
