#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a text and keeps its lines from breaking at spaces. All its spaces become non-breaking ones, wherever the
// text comes from.
class NonBreakSpaceText : public Component {
public:
    void OnCreated() override;

private:
    void OnVerticesMarked();
    Ref<Text> text_;
    BOOST_DESCRIBE_CLASS(NonBreakSpaceText, (Component), (), (), ())
};

}
