// How large answers get into the store.
#pragma once

#include "game/app/AppExceptionManager.h"
#include "game/app/AppTime.h"
#include "game/net/HandlerBase.h"

// What takes an answer's rows into the store, in order. A step that fails keeps no other from running.
template <class T> using StoreSteps = std::vector<void (*)(const typename T::Response& r)>;

template <class T> void Run(const WWWResponse& response, const typename StoreSteps<T>::value_type step) {
  AppExceptionManager::Try([&] { step(static_cast<const typename T::Response&>(response)); });
}

// In one frame: nobody sees half of it.
template <class T> Routine FillAtOnce(Row<WWWResponse> response, StoreSteps<T> steps) {
  co_await EndOfFrame();
  for (const auto step : steps) Run<T>(*response, step);
  co_await EndOfFrame();
  T::s_bDataReady = true;
  LogInfo(
      Join(" ", TimeTool::LongTimeToDateTimeString(AppTime::CurrentTime()), ClassName<T>(), "RebuildData() done !"));
}
