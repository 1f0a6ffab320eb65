#include "bench/Samples.h"

#include "peer/GameServer.h"

using engine::Json::Value;

namespace {

Value SampleAnswer(const std::string& operation) {
  return engine::ReadJson<Value>(peer::GameServer("full").Answer(operation, {}));
}

// The n-th copy has names of its own, and a number of its own where rows begin with one.
Value Copy(const Value& row, int n) {
  auto members = row.members();
  for (auto& [name, value] : members) {
    if (n > 0 && value.IsText()) value = value.Text() + "_" + std::to_string(n);
    if (value.IsNumber() && name == members[0].first) value = value.Long() + n * 100'000L;
  }
  return members;
}

Value Grow(const Value& rows, std::size_t count) {
  Value::List grown;
  for (std::size_t i = 0; i < count; ++i) {
    grown.push_back(Copy(rows[i % rows.size()], static_cast<int>(i / rows.size())));
  }
  return grown;
}

}  // namespace

const std::map<std::string, std::string>& LargeTables() {
  static const auto tables = [] {
    std::map<std::string, std::string> tables;
    for (const char* operation : {"GetStaticTable_Basic", "GetStaticTable_Character", "GetStaticTable_Stage"}) {
      auto answer = SampleAnswer(operation).members();
      for (auto& [name, rows] : answer) {
        if (rows.size() > 40) rows = Grow(rows, 22 * rows.size());  // the small ones stay small
      }
      tables[operation] = engine::WriteJson(Value(answer));
    }
    return tables;
  }();
  return tables;
}

const std::string& LargeWarehouse() {
  static const std::string text = [] {
    Value answer = SampleAnswer("GetAccountWareHouseHandler");
    constexpr auto kHeroes = "account_warehouse_char_rows";
    answer.Set(kHeroes, Grow(answer[kHeroes], 300));
    return engine::WriteJson(answer);
  }();
  return text;
}
