#include "framework/storage/SentTexts.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include <algorithm>

namespace GameFramework {

void SentTexts::Read() {
    const std::string text = EncryptedFileStore::ReadDataFile(FileName, true);
    digests_ = engine::FromJson<decltype(digests_)>(text).value_or(decltype(digests_)());
}

void SentTexts::Write() const { EncryptedFileStore::SaveDataFile(FileName, engine::ToJson(digests_), true); }

bool SentTexts::IsOlder(const std::string& key, const std::string& theirs, const std::string& mine) const {
    const std::vector<std::string>* digests = digests_.Find(key);
    if (!digests) return false;
    // Counted back from the latest text. If the device's own text isn't listed, it hasn't been sent yet, so it is
    // newer.
    auto age = [&](const std::string& text) {
        return std::find(digests->rbegin(), digests->rend(), MD5Utils::MD5(text)) - digests->rbegin();
    };
    const auto unknown = std::ssize(*digests), theirAge = age(theirs), myAge = age(mine);
    return theirAge != unknown && (myAge == unknown || myAge < theirAge);
}

void SentTexts::Add(const std::string& key, const std::string& text) {
    std::vector<std::string>& digests = digests_[key];
    const std::string digest = MD5Utils::MD5(text);
    if (!digests.empty() && digests.back() == digest) return;
    digests.push_back(digest);
    Write();
}

// The file is only written with the next text. Until then it lists too many, which does no harm.
void SentTexts::Confirm(const std::string& key) {
    std::vector<std::string>* digests = digests_.Find(key);
    if (digests && !digests->empty()) digests->erase(digests->begin(), digests->end() - 1);
}

void SentTexts::Share(const std::string& key, const std::string& text) {
    digests_[key] = {MD5Utils::MD5(text)};
    Write();
}

void SentTexts::Forget(const std::string& key) {
    Read(); // before a login, they are only in the file
    if (digests_.Remove(key)) Write();
}

}
