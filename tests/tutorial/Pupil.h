// Somebody who has never seen the game: he touches what the lessons point at, and strikes whom he sees.
#pragma once

#include "peer/Server.h"
#include "tests/app/App.h"

class Pupil : public App {
 protected:
  explicit Pupil(Vec2 pixels = {1280, 720}, const std::string& account = "new");
  ~Pupil() override;

  static bool LogIn();  // from the title to the lobby or to a lesson; the first time with a language and a name
  // Does what the lessons ask for, until that is true or none is left. Else where there is no way on.
  static std::string Learn(const std::function<bool()>& done);
  static std::optional<Vec2> Wish();  // what he would touch now
  static std::optional<Vec2> WayToNextFight();

  static inline std::set<std::string> told;  // by message boxes
  peer::Server server;
};
