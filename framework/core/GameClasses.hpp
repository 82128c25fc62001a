#pragma once
#include "engine/base/TypeName.hpp"
#include <algorithm>
#include <memory>
#include <vector>

namespace GameFramework {

// Classes of the games that the framework creates itself, such as data managers. Each has a static member Mark that
// tells the framework what the class is for. A game adds all its classes in one place. They keep the order in which
// they were added; adding one again changes nothing.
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
