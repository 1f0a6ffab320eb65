// Packs texts and files: gzip, bzip2, and zip archives with one entry. What goes wrong is a line in the log and the
// result.
#pragma once

#include <fstream>

#include "game/game.h"

namespace MyZarvel {

// ---- Texts
std::string GZipString(const std::string& text);
std::optional<std::string> UnGZipString(const std::string& bytes);
// In Base64, for texts that travel or are stored as text.
std::string Zip(const std::string& text);
std::string UnZip(const std::string& text);                    // empty when it is damaged
std::optional<std::string> TryUnZip(const std::string& text);  // tells an empty text from a damaged one
// A text in an archive of its own, whose entry is named like the file without its ending.
bool Zip_StringToFile(const std::string& text, const std::string& path, const std::string& password = "");
std::optional<std::string> UnZip_StringFromFile(const std::string& path, const std::string& password = "");

// ---- Files
bool Zip(const std::string& source, const std::string& target);
bool UnZip(const std::string& archive, const std::string& target_prefix);  // the first entry, under its own name
bool GZip(const std::string& source, const std::string& target);
bool UnGZip(const std::string& source, const std::string& target);
bool BZip(const std::string& source, const std::string& target);
bool UnBZip(const std::string& source, const std::string& target);
std::optional<std::ofstream> CreateFileStreamForWrite(const std::string& path);
std::optional<std::ifstream> CreateFileStreamForRead(const std::string& path);
void CopyStream(std::istream& source, std::ostream& target);

// ---- Bundles, beside themselves: "a.bytes" becomes "a.z", "a.gz" or "a.bz", and back
bool ZipAB(const std::string& path);
bool GZipAB(const std::string& path);
bool BZipAB(const std::string& path);
bool UnZipAB(const std::string& path, bool delete_archive, bool delete_old);
bool UnGZipAB(const std::string& path, bool delete_packed);
bool UnBZipAB(const std::string& path, bool delete_packed);
std::string ConvertFileExtension(const std::string& path, const std::string& extension);  // with its dot
std::string GenerateEncryptedHeader(const std::string& asset_name);
inline bool EncryptByteFile(const std::string&) { return false; }  // bundles are read as they are

}  // namespace MyZarvel
