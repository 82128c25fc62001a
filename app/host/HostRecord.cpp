#include "app/host/HostRecord.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/data/Files.hpp"
#include "engine/time/Date.hpp"
#include <random>

namespace host {
namespace {

std::string RecordFile() { return engine::Folders().persistent + "/Host.json"; }

}

std::string NewId() {
    std::random_device chance;
    std::string id;
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[chance() % 16];
    return id;
}

std::int64_t WallClock() { return engine::LocalNow() - engine::Date(1970, 1, 1); }

HostRecord HostRecord::Load() {
    HostRecord record;
    if (engine::FileExists(RecordFile())) engine::FromJson(engine::ReadFile(RecordFile()), record);
    if (record.deviceId.empty()) record.deviceId = NewId();
    if (record.firstStart == 0) record.firstStart = WallClock();
    record.lastStart = record.thisStart;
    record.thisStart = WallClock();
    ++record.starts;
    record.Save();
    return record;
}

void HostRecord::Save() const {
    engine::Guarded("Host.json", [this] { engine::WriteFile(RecordFile(), engine::ToJson(*this)); });
}

}
