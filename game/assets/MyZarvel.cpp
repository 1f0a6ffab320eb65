/*
 * Packs and unpacks texts in memory and files on disk. Most of the file calls go through Convert,
 * which takes the conversion as a parameter; UnZip reads its archive itself, since the name of the
 * target comes from the entry. The calls for bundles only work out the target's name beside the
 * source, pass the work to the file calls, and delete the packed file on request once that has
 * succeeded.
 */
#include "game/assets/MyZarvel.h"

#include <filesystem>

#include "engine/core/Log.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace MyZarvel {

namespace {

using std::filesystem::path;

// None of the packers fails on bytes that it is to pack; unpackers answer none for damaged ones.
bool Convert(const std::string& source, const std::string& target, auto convert) {
  // The whole file is held in memory, and the target is not touched unless reading and converting
  // have both succeeded.
  const auto bytes = ReadFile(source);
  if (!bytes) return false;
  // The type is spelled out because packers return a plain string and unpackers an optional one;
  // both fit in here.
  const std::optional<std::string> converted = convert(*bytes);
  return converted && WriteFile(target, *converted);
}

// The pointer's type also picks the right overload: Zip exists for a text and for two file names,
// and only the latter matches.
bool PackBeside(const std::string& source, const char* extension,
                bool (*pack)(const std::string&, const std::string&)) {
  const auto target = ConvertFileExtension(source, extension);
  LogInfo("tarPath=" + target);
  return pack(source, target);
}

bool UnpackBeside(const std::string& source, bool delete_packed,
                  bool (*unpack)(const std::string&, const std::string&)) {
  // The order matters: the packed file goes only after the unpacked one is written. If the
  // deletion fails the answer is false, although the unpacked file is there.
  return unpack(source, ConvertFileExtension(source, ".bytes")) && (!delete_packed || DeleteFile(source));
}

}  // namespace

// ---- Texts

std::string GZipString(const std::string& text) { return Gzip(text); }

std::optional<std::string> UnGZipString(const std::string& bytes) {
  auto text = Gunzip(bytes);
  if (!text) LogWarning("this is no whole gzip text");
  return text;
}

std::string Zip(const std::string& text) { return ToBase64(GZipString(text)); }

std::optional<std::string> TryUnZip(const std::string& text) {
  const auto bytes = FromBase64(text);
  constexpr std::size_t kMost = 64 << 20;  // a small answer can hold an endless text
  auto unpacked = bytes ? Gunzip(*bytes, kMost) : std::nullopt;
  // Whether bytes is set tells which of the two steps failed.
  if (!unpacked) LogWarning(std::string("[unzip error]") + (bytes ? "no whole gzip text" : "no Base64"));
  return unpacked;
}
std::string UnZip(const std::string& text) { return TryUnZip(text).value_or(""); }

bool Zip_StringToFile(const std::string& text, const std::string& file, const std::string& password) {
  // The entry's name comes from the file's: "save/slot1.dat" holds "slot1". UnZip_StringFromFile
  // derives it in the same way, so an archive that is renamed no longer yields its text.
  const auto archive = engine::Zip(path(file).stem(), text, password);
  return archive && WriteFile(file, *archive);
}

std::optional<std::string> UnZip_StringFromFile(const std::string& file, const std::string& password) {
  auto text = ZipReader::OpenFile(file).Read(path(file).stem(), password);
  if (!text) LogWarning("no text in " + file);
  return text;
}

// ---- Files

bool Zip(const std::string& source, const std::string& target) {
  // Here the entry keeps its ending, "b.bytes" for "data/b.bytes", because UnZip names the
  // unpacked file after it.
  return Convert(source, target, [&](auto& bytes) { return engine::Zip(path(source).filename(), bytes); });
}

bool UnZip(const std::string& archive, const std::string& target_prefix) {
  const auto reader = ZipReader::OpenFile(archive);
  const auto names = reader.Names();
  // A name with folders could lead anywhere.
  if (names.empty() || !IsSafePath(names[0]) || names[0].find('/') != std::string::npos) return false;
  const auto bytes = reader.Read(names[0]);
  // The prefix is simply put in front, so a folder needs its slash: "out/" gives "out/b.bytes",
  // but "out" gives "outb.bytes".
  return bytes && WriteFile(target_prefix + names[0], *bytes);
}

bool GZip(const std::string& source, const std::string& target) {
  return Convert(source, target, [](auto& bytes) { return Gzip(bytes); });
}
bool UnGZip(const std::string& source, const std::string& target) {
  return Convert(source, target, [](auto& bytes) { return Gunzip(bytes); });
}
bool BZip(const std::string& source, const std::string& target) {
  return Convert(source, target, [](auto& bytes) { return Bzip(bytes); });
}
bool UnBZip(const std::string& source, const std::string& target) {
  return Convert(source, target, [](auto& bytes) { return Bunzip(bytes); });
}

std::optional<std::ofstream> CreateFileStreamForWrite(const std::string& path) {
  // The result is not looked at; whether the new file opens is what decides.
  DeleteFile(path);
  std::ofstream file(path, std::ios::binary);
  if (file) return file;
  LogError("cannot write " + path);
  return std::nullopt;
}
std::optional<std::ifstream> CreateFileStreamForRead(const std::string& path) {
  std::ifstream file(path, std::ios::binary);
  if (file) return file;
  LogError("cannot read " + path);
  return std::nullopt;
}
void CopyStream(std::istream& source, std::ostream& target) {
  if (source.peek() != EOF) target << source.rdbuf();  // copying nothing counts as a failure of the target
}

// ---- Bundles

bool ZipAB(const std::string& path) { return PackBeside(path, ".z", Zip); }
bool GZipAB(const std::string& path) { return PackBeside(path, ".gz", GZip); }
bool BZipAB(const std::string& path) { return PackBeside(path, ".bz", BZip); }
bool UnGZipAB(const std::string& path, bool delete_packed) { return UnpackBeside(path, delete_packed, UnGZip); }
bool UnBZipAB(const std::string& path, bool delete_packed) { return UnpackBeside(path, delete_packed, UnBZip); }

bool UnZipAB(const std::string& archive, bool delete_archive, bool delete_old) {
  // This happens before unpacking, so if that fails, the old file is gone as well. The name is
  // derived from the archive's, while UnZip writes under the entry's name; the two agree for an
  // archive that ZipAB made from a ".bytes" file and that kept its name.
  if (delete_old) DeleteFile(ConvertFileExtension(archive, ".bytes"));
  // Keeps the slash that UnZip's prefix needs. Without any slash, npos + 1 wraps to 0 and the
  // folder is empty.
  const auto folder = archive.substr(0, archive.rfind('/') + 1);
  return UnZip(archive, folder) && (!delete_archive || DeleteFile(archive));
}

std::string ConvertFileExtension(const std::string& file, const std::string& extension) {
  // Only the last ending is replaced: "a.b.bytes" with ".z" becomes "a.b.z". A name without one
  // gets it added.
  return path(file).replace_extension(extension);
}

// As long as the name, but whole digests at first: 16 bytes, and one more for each letter beyond a multiple of 16.
std::string GenerateEncryptedHeader(const std::string& asset_name) {
  const auto digest = Md5Bytes(asset_name);
  // A name of 20 letters gives 16 + 4 = 20 bytes, one of 40 gives 16 + 8 = 24.
  return digest + digest.substr(0, Length(asset_name) % 16);
}

}  // namespace MyZarvel
