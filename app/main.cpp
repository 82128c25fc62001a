#include "engine/app/Frame.hpp"

int main() {
    engine::RunFrame(0.02);
    return 0;
}
