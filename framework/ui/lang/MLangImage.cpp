#include "framework/ui/lang/MLangImage.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIExtension.hpp"

namespace GameFramework {
namespace {

// The names of the sprite and of its atlas.
std::vector<std::string> EntryOf(const std::string& key) {
    return GameFrameEntry::GetModule<LangModule>().GetImageData(key);
}

}

Ref<Image> MLangImage::Target() {
    if (!image_) image_ = Get<Image>();
    return image_;
}

void MLangImage::Show(const std::vector<std::string>& entry) {
    if (Target() && entry.size() > 1 && !entry[1].empty()) SetSprite(image_, entry[0], entry[1], autoSetSize);
}

void MLangImage::OnCreated() { Show(EntryOf(key_)); }

void MLangImage::SetKey(const std::string& key) {
    if (key == key_) return;
    key_ = key;
    std::vector<std::string> entry = EntryOf(key);
    if (image_ && entry.size() > 1) SetSprite(image_, entry[0], entry[1], autoSetSize);
}

void MLangImage::Refresh() {
    std::vector<std::string> entry = EntryOf(key_);
    std::string names;
    if (!entry.empty()) names = "str0:" + entry[0];
    if (entry.size() > 1) names += " str1:" + entry[1];
    CLog::LogByColor(CLog::Red, names);
    Show(entry);
}

}
