#include "engine/assets/Bundle.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Background.hpp"
#include <algorithm>
#include <map>
#include <set>

namespace engine {
namespace {

// By name. The two games have bundles with the same names; the one opened last counts.
std::multimap<std::string, Ref<Bundle>, std::less<>>& Open() {
    static auto& open = *new std::multimap<std::string, Ref<Bundle>, std::less<>>;
    return open;
}

std::function<void(std::function<void()>)> delay;

// On the main thread.
void Arrive(std::function<void()> part) {
    Post([part = std::move(part)] { delay ? delay(part) : part(); });
}

// On any thread. Data that can't be read gives no asset.
MakeAsset Decode(std::shared_ptr<const BundleFile> file, std::size_t index) {
    const BundleFile::Entry& entry = file->Entries()[index];
    try {
        const AssetKind* kind = FindAssetKind(entry.kind);
        if (!kind) throw Error("This program knows no assets of the kind \"" + entry.kind + "\"");
        auto unpacked = std::make_shared<const RawData>(file->Read(entry));
        AssetReader data(*unpacked);
        data.memory = unpacked;
        data.again = [file, &entry] { return file->Read(entry); };
        // Built-in assets are found by their path, but have a plain name.
        return kind->read(entry.name.substr(entry.name.rfind('/') + 1), data);
    } catch (...) {
        LogError("\"" + entry.name + "\" in \"" + file->Name() + "\"", std::current_exception());
        return [](const UsedAssets&) { return nullptr; };
    }
}

}

// The data of one asset while a background thread reads it. All loads that need it meanwhile wait for this one.
struct Decoding {
    MakeAsset make; // empty until it has arrived
    std::vector<std::function<void()>> waiting;
};

// Loads an asset and everything it uses: first all their data, then the assets, each after those it uses.
class AssetLoad {
public:
    AssetLoad(Bundle& bundle, std::size_t index) : wanted_{&bundle, index} { Collect(wanted_); }

    Ref<Object> Now() {
        for (Part& part : parts_) {
            part.decoding = part.Place().decoding;
            if (!part.decoding || !part.decoding->make)
                part.decoding = std::make_shared<Decoding>(Decode(part.bundle->file_, part.index));
        }
        return Make();
    }

    static void Later(std::shared_ptr<AssetLoad> load, std::shared_ptr<float> progress,
                      std::function<void(Ref<Object>)> done) {
        std::size_t all = load->parts_.size() + 1;
        auto left = std::make_shared<std::size_t>(all);
        auto arrived = [=] {
            --*left;
            *progress = 1 - static_cast<float>(*left) / static_cast<float>(all);
            if (*left == 0) done(load->Make());
        };
        // Only the bundle holds the data: if the load that waits for it held it too, neither would ever be freed.
        for (const Part& part : load->parts_) {
            if (!part.Place().decoding) Start(part);
            if (part.Place().decoding->make)
                Post(arrived);
            else
                part.Place().decoding->waiting.push_back(arrived);
        }
        Post(arrived); // for the load itself, which never ends within the call
    }

private:
    struct Part {
        Ref<Bundle> bundle;
        std::size_t index;
        std::shared_ptr<Decoding> decoding = nullptr; // of a load that does not wait
        const BundleFile::Entry& Entry() const { return bundle->file_->Entries()[index]; }
        Bundle::Place& Place() const { return bundle->places_[index]; }
    };

    static void Start(const Part& part) {
        auto decoding = part.Place().decoding = std::make_shared<Decoding>();
        RunInBackground([file = part.bundle->file_, index = part.index, decoding] {
            Arrive([decoding, make = Decode(file, index)]() mutable {
                decoding->make = std::move(make);
                for (const auto& arrived : std::exchange(decoding->waiting, {})) arrived();
            });
        });
    }

    static Part Find(const Part& user, const AssetPath& used) {
        Ref<Bundle> bundle = used.bundle.empty() ? user.bundle : FindOpenBundle(used.bundle);
        return {bundle, bundle ? bundle->IndexOf(used.name) : 0};
    }

    // If two assets use each other, one of them finds the other missing.
    void Collect(const Part& part) {
        if (!part.bundle || part.index >= part.bundle->places_.size() || part.Place().object) return;
        if (!seen_.emplace(part.bundle.Get(), part.index).second) return;
        for (const AssetPath& used : part.Entry().uses) Collect(Find(part, used));
        parts_.push_back(part);
    }

    Ref<Object> Make() const {
        for (const Part& part : parts_)
            if (part.bundle && !part.Place().object) Make(part);
        return wanted_.bundle ? wanted_.Place().object : nullptr;
    }
    static void Make(const Part& part) {
        auto decoding = part.decoding ? part.decoding : part.Place().decoding;
        if (!decoding) return; // failed during another load
        UsedAssets used;
        for (const AssetPath& path : part.Entry().uses) {
            Part other = Find(part, path);
            if (!path.sprite.empty())
                used.assets.push_back(used.Keep(new Sprite(path.sprite, path.name.substr(path.name.rfind('/') + 1))));
            else if (other.bundle && other.index < other.bundle->places_.size())
                used.assets.push_back(other.Place().object);
            else
                used.assets.emplace_back();
        }
        Bundle::Place& place = part.Place();
        Guarded("\"" + part.Entry().name + "\" in \"" + part.bundle->Name() + "\"",
                [&] { place.object = decoding->make(used); });
        place.decoding = nullptr;
        place.parts = std::move(used.parts);
    }

    Part wanted_;
    std::vector<Part> parts_;
    std::set<std::pair<Bundle*, std::size_t>> seen_;
};

Bundle::Bundle(std::shared_ptr<const BundleFile> file) : file_(std::move(file)), places_(file_->Entries().size()) {}

const std::string& Bundle::Name() const { return file_->Name(); }

std::vector<std::string> Bundle::AssetNames() const {
    std::vector<std::string> names;
    for (const BundleFile::Entry& entry : file_->Entries()) names.push_back(entry.name);
    return names;
}

std::string Bundle::MainAsset() const { return places_.empty() ? std::string() : file_->Entries().front().name; }

std::size_t Bundle::IndexOf(std::string_view asset) const {
    const auto& entries = file_->Entries();
    return static_cast<std::size_t>(std::ranges::find(entries, asset, &BundleFile::Entry::name) - entries.begin());
}

Ref<Object> Bundle::Loaded(std::string_view asset) const {
    std::size_t index = IndexOf(asset);
    return index < places_.size() ? places_[index].object : nullptr;
}

Ref<Object> Bundle::LoadObject(std::string_view asset) {
    std::size_t index = IndexOf(asset);
    return index < places_.size() ? AssetLoad(*this, index).Now() : nullptr;
}

void Bundle::LoadObjectLater(std::string_view asset, std::shared_ptr<float> progress,
                             std::function<void(Ref<Object>)> done) {
    std::size_t index = IndexOf(asset);
    if (index == places_.size()) return Post([done] { done(nullptr); });
    AssetLoad::Later(std::make_shared<AssetLoad>(*this, index), progress, done);
}

void Bundle::Unload() {
    std::erase_if(Open(), [&](const auto& entry) { return entry.second == this; });
    for (Place& place : places_) {
        DestroyNow(place.object);
        for (const Ref<Object>& part : place.parts) DestroyNow(part);
    }
    for (const auto& [name, made] : derived_) DestroyNow(made);
    Bury(*this);
}

Ref<Bundle> AddBundle(std::shared_ptr<const BundleFile> file) {
    return Open().emplace(file->Name(), new Bundle(file))->second;
}

Ref<Bundle> OpenBundleNow(const std::string& path, std::uint64_t offset) {
    try {
        return AddBundle(std::make_shared<BundleFile>(path, offset));
    } catch (const Error& error) {
        LogError(error.what());
        return nullptr;
    }
}

Loading<Ref<Bundle>> OpenBundle(std::string path, std::uint64_t offset) {
    Loading<Ref<Bundle>> answer;
    RunInBackground([=] {
        std::shared_ptr<BundleFile> file;
        try {
            file = std::make_shared<BundleFile>(path, offset);
        } catch (const Error& error) {
            LogError(error.what());
        }
        Arrive([=]() mutable { answer.Complete(file ? AddBundle(file) : nullptr); });
    });
    return answer;
}

void DelayLoads(std::function<void(std::function<void()>)> later) { delay = std::move(later); }

Ref<Bundle> FindOpenBundle(std::string_view name) {
    auto after = Open().upper_bound(name);
    return after != Open().begin() && std::prev(after)->first == name ? std::prev(after)->second : nullptr;
}

std::vector<Ref<Bundle>> OpenBundles() {
    std::vector<Ref<Bundle>> bundles;
    for (const auto& [name, bundle] : Open()) bundles.push_back(bundle);
    return bundles;
}

void UnloadAllBundles() {
    for (const Ref<Bundle>& bundle : OpenBundles()) bundle->Unload();
}

}
