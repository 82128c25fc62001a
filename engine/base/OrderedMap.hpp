#pragma once
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

namespace detail {

// Tracks which entry of a map is where. One class serves all maps with the same key type, so that hundreds of maps
// compile quickly; the entries belong to the map.
template<class K>
struct EntryOrder {
    std::vector<void*> places; // null where an entry was removed
    std::vector<std::size_t> freed;
    std::unordered_map<K, std::size_t> index;
    // Goes up with every change.
    std::size_t version = 0;

    void* Find(const K& key) const {
        auto found = index.find(key);
        return found == index.end() ? nullptr : places[found->second];
    }
    void Add(const K& key, void* entry) {
        std::size_t place = places.size();
        if (freed.empty()) {
            places.push_back(entry);
        } else {
            place = freed.back();
            freed.pop_back();
            places[place] = entry;
        }
        index.emplace(key, place);
        ++version;
    }
    void* Remove(const K& key) {
        auto found = index.find(key);
        if (found == index.end()) return nullptr;
        freed.push_back(found->second);
        index.erase(found);
        ++version;
        return std::exchange(places[freed.back()], nullptr);
    }
};

}

// A map that is iterated in insertion order, which makes saved files and lists repeatable. A replaced value keeps its
// place; after a removal, the next new key takes the place that was freed last. Changing the map during a range loop
// throws at the next step instead of corrupting it; to change it, loop over Keys().
//
//     OrderedMap<std::string, int> levels;
//     levels["a"] = 1;
//     if (int* level = levels.Find("a")) ...
//     for (auto& [name, level] : levels) ...
template<class K, class V>
class OrderedMap {
public:
    using key_type = K;
    using mapped_type = V;
    using Entry = std::pair<const K, V>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) Add(entry.first, entry.second);
    }
    OrderedMap(const OrderedMap& other) : order_(other.order_) {
        for (void*& place : order_.places)
            if (place) place = new Entry(*static_cast<Entry*>(place));
    }
    OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
    OrderedMap& operator=(OrderedMap other) noexcept {
        Swap(other);
        return *this;
    }
    ~OrderedMap() { DeleteEntries(); }

    std::size_t Count() const { return order_.index.size(); }
    bool Empty() const { return Count() == 0; }
    bool Has(const K& key) const { return order_.index.contains(key); }

    V* Find(const K& key) {
        auto* entry = static_cast<Entry*>(order_.Find(key));
        return entry ? &entry->second : nullptr;
    }
    const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    // The value, or V() if there is none.
    V Get(const K& key) const {
        const V* value = Find(key);
        return value ? *value : V();
    }
    V& operator[](const K& key) {
        if (V* value = Find(key)) return *value;
        return Insert(key, V());
    }
    // Returns false and changes nothing if the key exists.
    bool Add(const K& key, V value) {
        if (Has(key)) return false;
        Insert(key, std::move(value));
        return true;
    }
    bool Remove(const K& key) {
        auto* entry = static_cast<Entry*>(order_.Remove(key));
        delete entry;
        return entry != nullptr;
    }
    void Clear() {
        DeleteEntries();
        order_ = {.version = order_.version + 1};
    }
    std::vector<K> Keys() const {
        std::vector<K> keys;
        keys.reserve(Count());
        for (const auto& entry : *this) keys.push_back(entry.first);
        return keys;
    }
    // The n-th entry in iteration order.
    const Entry& At(std::size_t n) const {
        if (order_.freed.empty()) return *static_cast<const Entry*>(order_.places.at(n));
        for (const auto& entry : *this)
            if (n-- == 0) return entry;
        throw std::out_of_range("OrderedMap::At");
    }

    template<class Value>
    class Walk {
    public:
        Walk(const detail::EntryOrder<K>& order, std::size_t place)
            : order_(&order), place_(place), version_(order.version) {
            SkipFreed();
        }
        Value& operator*() const { return *static_cast<Value*>(order_->places[place_]); }
        Value* operator->() const { return &**this; }
        Walk& operator++() {
            if (version_ != order_->version) throw std::logic_error("The map was changed while it was walked");
            ++place_;
            SkipFreed();
            return *this;
        }
        bool operator==(const Walk& other) const { return place_ == other.place_; }

    private:
        void SkipFreed() {
            while (place_ < order_->places.size() && !order_->places[place_]) ++place_;
        }
        const detail::EntryOrder<K>* order_;
        std::size_t place_, version_;
    };
    auto begin() { return Walk<Entry>(order_, 0); }
    auto end() { return Walk<Entry>(order_, order_.places.size()); }
    auto begin() const { return Walk<const Entry>(order_, 0); }
    auto end() const { return Walk<const Entry>(order_, order_.places.size()); }

private:
    V& Insert(const K& key, V value) {
        auto* entry = new Entry(key, std::move(value));
        order_.Add(key, entry);
        return entry->second;
    }
    void DeleteEntries() {
        for (void* place : order_.places) delete static_cast<Entry*>(place);
    }
    void Swap(OrderedMap& other) noexcept {
        std::swap(order_, other.order_);
        ++order_.version;
        ++other.order_.version;
    }

    // Entries are allocated separately, so that references to values stay valid when more are added.
    detail::EntryOrder<K> order_;
};

}
