// The stand-in portal, game server and content server, over HTTP on this machine.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/formats/Json.h"

namespace peer {

class Account;

// What can be wrong with an answer.
enum class Fault {
  kRefusal,         // it says so, with a code below 0
  kLate,            // it comes when nobody waits any more
  kBrokenOff,       // its second half is missing
  kServerError,     // an HTTP status instead of an answer
  kUnnamed,         // it does not say what it answers
  kOtherOperation,  // it answers something else
  kRubbish,         // it is no JSON
  kUnknownMember,   // it has a member that the client does not know
  kBadZip,          // it cannot be unpacked
  kBadCipher,       // it cannot be deciphered
};

class Server {
 public:
  // Port 0 is any free one. The account begins as a sample and is kept in a file, if one is named.
  explicit Server(int port = 0, const std::string& account = "new", const std::string& file = "");
  ~Server();
  int port() const;

  // Operations are named like their classes: "SessionHandler". The social network's are paths: "graph/me", the portal's
  // are pages: "news.php", which only Answer knows. These hold for the n-th answer from now on.
  void Spoil(const std::string& operation, Fault fault, int n = 1, int code = -5);
  void Answer(const std::string& operation, const std::string& json, int n = 1);

  // A file of the content server, such as "9.z", takes the place of the real one. It breaks off after so many bytes.
  void Serve(const std::string& file, const std::string& bytes, std::size_t most = std::string::npos);
  std::vector<std::string> downloads() const;  // all files that were asked for so far

  struct Request {
    std::string operation;
    std::string form;  // as it came
    std::string cookie;
    engine::Json::Value json;
  };
  std::vector<Request> requests() const;  // all so far that reached the game server or the social network

  // Changes the account as an operation would; gives the lines that would tell the client.
  std::vector<std::string> Visit(const std::function<void(Account& account)>& change);
  // What was wrong with requests that no client may send, since the last time.
  std::vector<std::string> TakeComplaints();

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace peer
