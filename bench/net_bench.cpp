// A table of 5 MB comes from the game server, packed and enciphered. What it costs the longest frame, against reading
// it in one go; a frame may take 16 ms.
#include <benchmark/benchmark.h>
#include <time.h>

#include "engine/core/Frame.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "game/data/records/warehouse.h"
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

double LongestFrame() {
  bool told = false;
  AppNetworkSystem::GetAccountWareHouse(
      {AppNetworkSystem::Instance.get(), [&](const auto&, int, const auto&) { told = true; }});
  double longest = 0;
  while (!told) {
    const double begin = ProcessorTime();
    Frame::Run(1 / 60.0f);
    longest = std::max(longest, ProcessorTime() - begin);
    usleep(1000);
  }
  return longest;
}

void LargeAnswer_LongestFrame(benchmark::State& state) {
  static peer::Server server;
  if (!AppNetworkSystem::Instance) {
    AppSecurity::Init();
    const auto object = SceneObject::Make("Network");
    object->AddComponent<WebRequestDispatcher>();
    object->AddComponent<WebResponseDispatcher>();
    object->AddComponent<AppNetworkSystem::Facade>();
    auto row = std::make_shared<t_server_list>();
    row->server_ip = "127.0.0.1";
    row->server_port = std::to_string(server.port());
    row->server_web = ServerSetting::Get().web_root;
    AppNetworkSystem::SetupGameServer(row);
    bool open = false;
    AppNetworkSystem::SessionTest(
        {AppNetworkSystem::Instance.get(), [&](const auto&, int, const auto&) { open = true; }});
    while (!open) Frame::Run(1 / 60.0f);
  }
  for (auto _ : state) {
    server.Answer("GetAccountWareHouseHandler", Table());
    state.SetIterationTime(LongestFrame() / 1000);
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
