#pragma once
#include "framework/core/GameFrameworkException.hpp"
#include <algorithm>
#include <list>

namespace GameFramework {

// A list for values that change all the time: it reuses the nodes of removed values. Nodes are iterators, valid until
// their own value is removed; End() stands for none.
template<class T>
class GameFrameworkLinkedList {
public:
    using Node = typename std::list<T>::iterator;

    int Count() const { return static_cast<int>(values_.size()); }
    int CachedNodeCount() const { return static_cast<int>(free_.size()); }
    Node First() { return values_.begin(); }
    Node Last() { return values_.empty() ? values_.end() : std::prev(values_.end()); }
    Node End() { return values_.end(); }
    Node Find(const T& value) { return std::find(values_.begin(), values_.end(), value); }

    Node AddFirst(T value) { return AddBefore(values_.begin(), std::move(value)); }
    Node AddLast(T value) { return AddBefore(values_.end(), std::move(value)); }
    Node AddAfter(Node node, T value) { return AddBefore(std::next(node), std::move(value)); }
    Node AddBefore(Node node, T value) {
        if (free_.empty()) return values_.insert(node, std::move(value));
        Node added = free_.begin();
        *added = std::move(value);
        values_.splice(node, free_, added);
        return added;
    }

    void Remove(Node node) {
        *node = T();
        free_.splice(free_.end(), values_, node);
    }
    bool Remove(const T& value) {
        Node found = Find(value);
        if (found == values_.end()) return false;
        Remove(found);
        return true;
    }
    void RemoveFirst() {
        if (values_.empty()) throw GameFrameworkException("First is invalid.");
        Remove(First());
    }
    void RemoveLast() {
        if (values_.empty()) throw GameFrameworkException("Last is invalid.");
        Remove(Last());
    }
    void Clear() {
        while (!values_.empty()) Remove(First());
    }
    void ClearCachedNodes() { free_.clear(); }

    auto begin() { return values_.begin(); }
    auto end() { return values_.end(); }
    auto begin() const { return values_.begin(); }
    auto end() const { return values_.end(); }

private:
    std::list<T> values_, free_;
};

}
