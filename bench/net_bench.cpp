// What large answers of the game server, packed and enciphered, cost the longest frame. It may take 16 ms.
#include <benchmark/benchmark.h>
#include <time.h>

#include "bench/Samples.h"
#include "engine/core/Frame.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkHandlerManager.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/AppSecurity.h"
#include "game/net/ServerSetting.h"
#include "game/net/WebRequestDispatcher.h"
#include "game/net/operations/warehouse.h"
#include "peer/Server.h"

namespace {

using Answer = GetAccountWareHouseHandler::Response;

const std::string& Table() {
  static const std::string text = [] {
    Answer answer;
    std::vector<Row<t_account_warehouse_equip>> rows;
    while (rows.size() < 30'000) {
      const auto row = std::make_shared<t_account_warehouse_equip>();
      row->sn = std::to_string(10'000'000'000 + rows.size() * 7919);
      rows.push_back(row);
    }
    answer.account_warehouse_equip_weapon_rows = rows;
    return WriteJson(answer);
  }();
  return text;
}

// The main thread's own, in milliseconds: others may use the machine meanwhile.
double ProcessorTime() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

// Asks one thing after the other, as the login does.
using Ask = std::function<void(_OnResponseCallback)>;
double LongestFrame(const std::vector<Ask>& asks) {
  double longest = 0;
  for (const auto& ask : asks) {
    bool told = false;
    ask({AppNetworkSystem::Instance.get(), [&](const auto&, int, const auto&) { told = true; }});
    for (int after = 0; after < 3; after += told) {
      const double begin = ProcessorTime();
      Frame::Run(1 / 60.0f);
      longest = std::max(longest, ProcessorTime() - begin);
      usleep(1000);
    }
  }
  return longest;
}

// A session with servers of its own, which know the account that has everything.
peer::Server& Connect() {
  static peer::Server server(0, "full");
  if (AppNetworkSystem::Instance) return server;
  GameDataSystem::Initial();
  AppSecurity::Init();
  const auto object = SceneObject::Make("Network");
  object->AddComponent<WebRequestDispatcher>();
  object->AddComponent<WebResponseDispatcher>();
  object->AddComponent<AppNetworkSystem::Facade>();
  object->AddComponent<AppNetworkHandlerManager>();
  auto row = std::make_shared<t_server_list>();
  row->server_ip = "127.0.0.1";
  row->server_port = std::to_string(server.port());
  row->server_web = ServerSetting::Get().web_root;
  AppNetworkSystem::SetupGameServer(row);
  LongestFrame({AppNetworkSystem::SessionTest});
  return server;
}

void FillWarehouse(const Answer& answer) {
  using namespace GameDataSystem;
  ClearWareHouse();
  AddWarehouseChar(answer.account_warehouse_char_rows);
  AddWarehouseEquips_Mine(answer.account_warehouse_equip_weapon_rows, answer.account_warehouse_equip_armor_rows,
                          answer.account_warehouse_equip_acc_rows, answer.account_warehouse_equip_artifact_rows);
  for (const auto& row : answer.account_warehouse_spell_book_rows) AddWarehouseSpellBook(row);
  for (const auto& row : answer.account_warehouse_fusion_item_rows) AddWarehouseFusionItemData(row);
  for (const auto& row : answer.account_warehouse_store_item_rows) AddWarehouseStoreItemData(row);
  for (const auto& row : answer.account_warehouse_pieces_rows) AddWarehousePiecesItemData(row);
  for (const auto& row : answer.account_warehouse_artifact_pieces_rows) AddWarehouseArtifactPiecesItemData(row);
}

void GetWarehouse(const _OnResponseCallback& done) {
  AppNetworkSystem::GetAccountWareHouse(
      {AppNetworkSystem::Instance.get(), [done](const Row<WWWResponse>& response, int code, const std::string& text) {
         if (response) FillWarehouse(static_cast<Answer&>(*response));
         done(response, code, text);
       }});
}

void Login_LongestFrame(benchmark::State& state) {
  peer::Server& server = Connect();
  double longest = 0;
  for (auto _ : state) {
    for (const auto& [operation, text] : LargeTables()) server.Answer(operation, text);
    server.Answer("GetAccountWareHouseHandler", LargeWarehouse());
    const double time = LongestFrame({AppNetworkSystem::GetStaticData_Basic, AppNetworkSystem::GetStaticData_Char,
                                      AppNetworkSystem::GetStaticData_Stage, AppNetworkSystem::GetStaticData_CrossArena,
                                      AppNetworkSystem::GetStaticMsgs, AppNetworkSystem::GetAccountData, GetWarehouse});
    state.SetIterationTime(time / 1000);
    longest = std::max(longest, time);
  }
  state.counters["heroes"] = GameDataSystem::m_warehouse_chars.size();
  state.counters["items"] = GameDataSystem::m_warehouse_equips_weapon.size() +
                            GameDataSystem::m_warehouse_equips_armor.size() +
                            GameDataSystem::m_warehouse_equips_acc.size();
  state.counters["longest_ms"] = longest;
  state.counters["limit_ms"] = 16;
}
BENCHMARK(Login_LongestFrame)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);

void LargeAnswer_LongestFrame(benchmark::State& state) {
  peer::Server& server = Connect();
  for (auto _ : state) {
    server.Answer("GetAccountWareHouseHandler", Table());
    state.SetIterationTime(LongestFrame({[](auto done) { AppNetworkSystem::GetAccountWareHouse(done); }}) / 1000);
  }
  state.counters["MB"] = Table().size() / 1e6;
}
BENCHMARK(LargeAnswer_LongestFrame)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(10);

void LargeAnswer_InOneGo(benchmark::State& state) {
  const std::string key(32, 'k'), start(32, 's');
  const std::string packed = ToBase64(Gzip(*Aes::EncryptRJ256(key, start, Table())));
  for (auto _ : state) {
    const auto text = Aes::DecryptRJ256(key, start, *Gunzip(*FromBase64(packed)));
    benchmark::DoNotOptimize(ReadJson<Answer>(*text));
  }
}
BENCHMARK(LargeAnswer_InOneGo)->Unit(benchmark::kMillisecond);

}  // namespace
