#pragma once
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

// A map that is walked in the order of adding, which makes saved files and lists repeatable. A replaced value keeps its
// place; after a removal the next new key takes the place that was freed last. Changing the map during a range walk
// raises an error at the next step instead of corrupting it; to change it, walk over Keys().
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

    std::size_t Count() const { return index_.size(); }
    bool Empty() const { return index_.empty(); }
    bool Has(const K& key) const { return index_.contains(key); }

    V* Find(const K& key) {
        auto found = index_.find(key);
        return found == index_.end() ? nullptr : &places_[found->second]->second;
    }
    const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    // The value, or the default of V.
    V Get(const K& key) const {
        const V* value = Find(key);
        return value ? *value : V();
    }
    V& operator[](const K& key) {
        if (V* value = Find(key)) return *value;
        return *Insert(key, V());
    }
    // False, and nothing changed, when the key is there.
    bool Add(const K& key, V value) {
        if (Has(key)) return false;
        Insert(key, std::move(value));
        return true;
    }
    bool Remove(const K& key) {
        auto found = index_.find(key);
        if (found == index_.end()) return false;
        places_[found->second].reset();
        free_.push_back(found->second);
        index_.erase(found);
        ++version_;
        return true;
    }
    void Clear() {
        places_.clear();
        free_.clear();
        index_.clear();
        ++version_;
    }
    std::vector<K> Keys() const {
        std::vector<K> keys;
        keys.reserve(Count());
        for (const auto& entry : *this) keys.push_back(entry.first);
        return keys;
    }
    // The n-th entry of the walk.
    const Entry& At(std::size_t n) const {
        if (free_.empty()) return *places_.at(n);
        for (const auto& place : places_)
            if (place && n-- == 0) return *place;
        throw std::out_of_range("OrderedMap::At");
    }

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) Add(entry.first, entry.second);
    }
    OrderedMap(const OrderedMap& other) : free_(other.free_), index_(other.index_) {
        places_.reserve(other.places_.size());
        for (const auto& place : other.places_) places_.push_back(place ? std::make_unique<Entry>(*place) : nullptr);
    }
    OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
    OrderedMap& operator=(OrderedMap other) noexcept {
        Swap(other);
        return *this;
    }

    template<class Map, class Value>
    class Walk {
    public:
        Walk(Map* map, std::size_t place) : map_(map), place_(place), version_(map->version_) { Settle(); }
        Value& operator*() const { return *map_->places_[place_]; }
        Value* operator->() const { return map_->places_[place_].get(); }
        Walk& operator++() {
            if (version_ != map_->version_) throw std::logic_error("The map was changed while it was walked");
            ++place_;
            Settle();
            return *this;
        }
        bool operator==(const Walk& other) const { return place_ == other.place_; }

    private:
        void Settle() {
            while (place_ < map_->places_.size() && !map_->places_[place_]) ++place_;
        }
        Map* map_;
        std::size_t place_, version_;
    };
    auto begin() { return Walk<OrderedMap, Entry>(this, 0); }
    auto end() { return Walk<OrderedMap, Entry>(this, places_.size()); }
    auto begin() const { return Walk<const OrderedMap, const Entry>(this, 0); }
    auto end() const { return Walk<const OrderedMap, const Entry>(this, places_.size()); }

private:
    V* Insert(const K& key, V value) {
        std::size_t place = places_.size();
        if (free_.empty()) {
            places_.emplace_back();
        } else {
            place = free_.back();
            free_.pop_back();
        }
        places_[place] = std::make_unique<Entry>(key, std::move(value));
        index_[key] = place;
        ++version_;
        return &places_[place]->second;
    }
    void Swap(OrderedMap& other) noexcept {
        places_.swap(other.places_);
        free_.swap(other.free_);
        index_.swap(other.index_);
        ++version_;
        ++other.version_;
    }

    // Entries stand alone, so that a reference to a value survives further adding.
    std::vector<std::unique_ptr<Entry>> places_;
    std::vector<std::size_t> free_;
    std::unordered_map<K, std::size_t> index_;
    std::size_t version_ = 0;
};

}
