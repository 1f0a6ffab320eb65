// Packed bytes: gzip, bzip2 and zip archives. What comes from outside may be broken, or small and endless inside: then
// the result is none.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct zip;

namespace engine {

inline constexpr std::size_t kMostUnpacked = 256 << 20;  // for one text or file

std::string Gzip(std::string_view bytes);
std::optional<std::string> Gunzip(std::string_view bytes, std::size_t most = kMostUnpacked);

std::string Bzip(std::string_view bytes);
std::optional<std::string> Bunzip(std::string_view bytes, std::size_t most = kMostUnpacked);

// An archive with one entry, protected by the password when there is one. None when the name is no text.
std::optional<std::string> Zip(const std::string& name, std::string_view bytes, const std::string& password = "");
// With several, by their names.
std::optional<std::string> Zip(const std::map<std::string, std::string>& files, const std::string& password = "");

// An archive that is open for reading. One that is missing or broken has no entries.
class ZipReader {
 public:
  static ZipReader OpenFile(const std::string& path);
  static ZipReader OpenBytes(std::string_view bytes);  // copies them

  std::vector<std::string> Names() const;
  // None when there is no such entry, it is damaged or the password is wrong.
  std::optional<std::string> Read(const std::string& name, const std::string& password = "",
                                  std::size_t most = kMostUnpacked) const;

 private:
  explicit ZipReader(zip* archive) : archive_(archive) {}
  struct Close {
    void operator()(zip* archive) const;
  };
  std::unique_ptr<zip, Close> archive_;
};

}  // namespace engine
