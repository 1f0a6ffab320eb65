// Finds the points of a stage's layout by their kind.
#pragma once

#include <limits>

#include "game/game.h"

class ObjectPoint;

namespace ObjectPointsCenter {

using Points = std::vector<Ref<ObjectPoint>>;

void AddComponent(const Ref<ObjectPoint>& point);
void RemoveComponent(const Ref<ObjectPoint>& point);
void Clear();

// Those of exactly one class, by its name, in the order in which they were made.
Points GetObjectPoints(std::string_view kind);
void CreateSceneObjects(std::string_view kind, int most = std::numeric_limits<int>::max());
Ref<ObjectPoint> FindObject(int index, std::string_view kind);
Ref<ObjectPoint> FindObjectPointByGID(const std::string& gid, std::string_view kind);

// The same for who knows the class: GetObjectPoints<StartPoint>().
template <class Point> std::vector<Ref<Point>> GetObjectPoints() {
  std::vector<Ref<Point>> points;
  for (const auto& point : GetObjectPoints(ClassName<Point>())) points.push_back(static_cast<Point*>(point.get()));
  return points;
}
template <class Point> void CreateSceneObjects(int most = std::numeric_limits<int>::max()) {
  CreateSceneObjects(ClassName<Point>(), most);
}
template <class Point> Ref<Point> FindObject(int index) {
  return static_cast<Point*>(FindObject(index, ClassName<Point>()).get());
}
template <class Point> Ref<Point> FindObjectPointByGID(const std::string& gid) {
  return static_cast<Point*>(FindObjectPointByGID(gid, ClassName<Point>()).get());
}

}  // namespace ObjectPointsCenter
