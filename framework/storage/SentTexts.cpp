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

bool SentTexts::Has(const std::string& key, const std::string& text) const {
    const std::vector<std::string>* digests = digests_.Find(key);
    return digests && std::ranges::count(*digests, MD5Utils::MD5(text)) > 0;
}

void SentTexts::Add(const std::string& key, const std::string& text) {
    std::vector<std::string>& digests = digests_[key];
    const std::string digest = MD5Utils::MD5(text);
    if (!digests.empty() && digests.back() == digest) return;
    digests.push_back(digest);
    Write();
}

// The file follows with the next text. Until then it knows too many, which does no harm.
void SentTexts::Confirm(const std::string& key) {
    if (std::vector<std::string>* digests = digests_.Find(key)) digests->erase(digests->begin(), digests->end() - 1);
}

void SentTexts::Share(const std::string& key, const std::string& text) {
    digests_[key] = {MD5Utils::MD5(text)};
    Write();
}

void SentTexts::Forget(const std::string& key) {
    Read(); // before a login they are only there
    if (digests_.Remove(key)) Write();
}

}
