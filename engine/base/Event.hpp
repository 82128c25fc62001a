#pragma once
#include "engine/base/Callback.hpp"
#include "engine/base/Guarded.hpp"
#include <vector>

namespace engine {

// A list of callbacks, called in the order they were added. One that was added twice is called twice.
//
//     Event<void(int)> scoreChanged;
//     scoreChanged.Add(this, &ScoreView::OnScore);
//     scoreChanged(12);
//     scoreChanged.Remove(this, &ScoreView::OnScore);
//
// Raising the event calls the handlers it has at that moment, whatever they add, remove or clear meanwhile; they may
// even destroy the event. An exception in a handler ends the raise and reaches the caller; RaiseToAll avoids that. If
// handlers return something, the last one's result counts.
template<class Signature>
class Event;

template<class R, class... A>
class Event<R(A...)> {
public:
    using Handler = Callback<R(A...)>;

    Event() = default;
    Event(const Event& other) : list_(other.list_) {
        if (list_) ++list_->users;
    }
    Event(Event&& other) noexcept : list_(std::exchange(other.list_, nullptr)) {}
    Event& operator=(Event other) noexcept {
        std::swap(list_, other.list_);
        return *this;
    }
    ~Event() { Drop(list_); }

    Token Add(Handler handler) {
        Token token = handler.Id();
        OwnList().handlers.push_back(std::move(handler));
        return token;
    }
    template<class T, class Base>
    void Add(T* target, R (Base::*operation)(A...)) {
        Add(Handler(target, operation));
    }

    // Removes the last equal handler; does nothing if there is none.
    void Remove(const Handler& handler) {
        RemoveLast([&](const Handler& each) { return each == handler; });
    }
    template<class T, class Base>
    void Remove(T* target, R (Base::*operation)(A...)) {
        Remove(Handler(target, operation));
    }
    void Remove(Token token) {
        if (token != 0) RemoveLast([&](const Handler& each) { return each.Id() == token; });
    }
    void Clear() { Drop(std::exchange(list_, nullptr)); }

    bool Empty() const { return !list_ || list_->handlers.empty(); }
    std::size_t Size() const { return list_ ? list_->handlers.size() : 0; }

    R operator()(A... args) const {
        if (!list_) return R();
        struct Hold {
            List* list;
            explicit Hold(List* list) : list(list) { ++list->users; }
            Hold(const Hold&) = delete;
            ~Hold() {
                if (--list->users == 0) [[unlikely]]
                    delete list;
            }
        } hold(list_);
        const std::vector<Handler>& handlers = hold.list->handlers;
        if constexpr (std::is_void_v<R>) {
            for (const Handler& handler : handlers) handler(args...);
        } else {
            R answer{};
            for (const Handler& handler : handlers) answer = handler(args...);
            return answer;
        }
    }

    // An exception in one handler doesn't stop the others: it is logged with the place.
    void RaiseToAll(std::string_view place, A... args) const {
        const Event now(*this);
        if (!now.list_) return;
        for (const Handler& handler : now.list_->handlers) Guarded(place, [&] { handler(args...); });
    }

private:
    // Shared with raises in progress: changing a list that is in use copies it first. The count is a plain int, as
    // events stay on the main thread.
    struct List {
        int users = 1;
        std::vector<Handler> handlers;
    };
    static void Drop(List* list) {
        if (list && --list->users == 0) delete list;
    }
    List& OwnList() {
        if (!list_) {
            list_ = new List;
        } else if (list_->users > 1) {
            --list_->users;
            list_ = new List{1, list_->handlers};
        }
        return *list_;
    }
    template<class Matches>
    void RemoveLast(Matches matches) {
        for (std::size_t i = Size(); i-- > 0;) {
            if (!matches(list_->handlers[i])) continue;
            auto& handlers = OwnList().handlers;
            handlers.erase(handlers.begin() + static_cast<std::ptrdiff_t>(i));
            return;
        }
    }
    List* list_ = nullptr;
};

}
