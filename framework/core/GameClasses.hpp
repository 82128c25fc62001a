#pragma once
#include "engine/base/TypeName.hpp"
#include <algorithm>
#include <memory>
#include <vector>

namespace GameFramework {

// Classes of the games that the framework makes by itself, such as data managers. Each carries a mark, its static member
// Mark, that tells the framework what it is for. A game adds its own in one place; the order is that of adding, and one
// that is added again stays where it is.
//
//     GameClasses<RedDotTriggerBase, RedDotTrigger>::Add<MailTrigger, ShopTrigger>();
template<class Base, class Mark>
class GameClasses {
public:
    struct Entry {
        std::string_view name; // with namespaces
        Mark mark;
        std::unique_ptr<Base> (*make)();
    };

    template<class... Classes>
    static void Add() {
        (Add({engine::TypeName<Classes>(), Classes::Mark,
              []() -> std::unique_ptr<Base> { return std::make_unique<Classes>(); }}),
         ...);
    }
    static const std::vector<Entry>& All() { return entries_; }

private:
    static void Add(const Entry& entry) {
        if (std::ranges::find(entries_, entry.name, &Entry::name) == entries_.end()) entries_.push_back(entry);
    }
    static inline std::vector<Entry> entries_;
};

}
