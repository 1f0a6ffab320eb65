// What large answers of the game server, packed and enciphered, cost the longest frame. It may take 16 ms.
#include <benchmark/benchmark.h>

#include "bench/Session.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppSecurity.h"
#include "game/net/operations/warehouse.h"
#include "peer/Server.h"

namespace {

using Answer = GetAccountWareHouseHandler::Response;

// Builds the text once and keeps it. The 30,000 serial numbers lie 7,919 apart, from 10000000000
// to 10237562081, so no two rows are the same.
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

void Login_LongestFrame(benchmark::State& state) {
  double longest = 0;
  for (auto _ : state) {
    const double time = LogIn();
    // LogIn gives milliseconds, the benchmark takes seconds. Its own mean would hide a single slow
    // login, so the longest is kept beside it.
    state.SetIterationTime(time / 1000);
    longest = std::max(longest, time);
  }
  // Counts what the last login left in the data system, which shows that the large account really
  // arrived.
  state.counters["heroes"] = GameDataSystem::m_warehouse_chars.size();
  state.counters["items"] = GameDataSystem::m_warehouse_equips_weapon.size() +
                            GameDataSystem::m_warehouse_equips_armor.size() +
                            GameDataSystem::m_warehouse_equips_acc.size();
  state.counters["longest_ms"] = longest;
  state.counters["limit_ms"] = 16;
}
BENCHMARK(Login_LongestFrame)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);

void LargeAnswer_LongestFrame(benchmark::State& state) {
  // The session is made before the loop, so that no round pays for it.
  peer::Server& server = Connect();
  for (auto _ : state) {
    server.Answer("GetAccountWareHouseHandler", Table());
    // Only the longest frame is reported, not the time until the answer is there; setting the
    // answer is not in it.
    state.SetIterationTime(LongestFrame({[](auto done) { AppNetworkSystem::GetAccountWareHouse(done); }}) / 1000);
  }
  state.counters["MB"] = Table().size() / 1e6;
}
BENCHMARK(LargeAnswer_LongestFrame)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(10);

void LargeAnswer_InOneGo(benchmark::State& state) {
  const std::string key(32, 'k'), start(32, 's');
  // Packed once, outside the timing. The loop undoes the steps in reverse: from Base64, unzip,
  // decipher, then read the records. Here they run in a row on one thread, which shows the whole
  // work that the frames above are to be spared.
  const std::string packed = ToBase64(Gzip(*Aes::EncryptRJ256(key, start, Table())));
  for (auto _ : state) {
    const auto text = Aes::DecryptRJ256(key, start, *Gunzip(*FromBase64(packed)));
    benchmark::DoNotOptimize(ReadJson<Answer>(*text));
  }
}
BENCHMARK(LargeAnswer_InOneGo)->Unit(benchmark::kMillisecond);

}  // namespace
