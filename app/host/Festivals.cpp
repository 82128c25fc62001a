#include "app/host/Festivals.hpp"
#include "engine/time/Date.hpp"
#include "framework/storage/ConfigRead.hpp"

namespace host {

using engine::Date;
using engine::Json;

namespace {

constexpr int Festival = 103002;
constexpr std::string_view Pattern = "yyyyMMddHHmmss";

std::optional<Date> DateIn(const Json& text) { return Date::Parse(text.ToText(), Pattern); }

Json MoveOn(const Json& festival) {
    Json moved = festival;
    const auto from = DateIn(festival["noticeParams"][0]), to = DateIn(festival["overParams"][0]);
    if (!from || !to || *from >= *to) return moved;
    const std::int64_t length = *to - *from, passed = engine::LocalNow() - *from;
    const std::int64_t festivals = passed / length - (passed % length < 0 ? 1 : 0); // it may start in the future
    for (const char* field : {"noticeParams", "launchParams", "overParams"}) {
        Json::List values;
        for (const Json& value : festival[field].Items()) {
            const auto date = DateIn(value);
            values.push_back(date ? Json(date->AddMilliseconds(festivals * length).Format(Pattern)) : value);
        }
        moved.Set(field, Json(values));
    }
    return moved;
}

}

std::string TableOfActivities() {
    const Json table = Json::Parse(GameFramework::ConfigRead::Find("PubActivityConfig").value_or(""));
    if (table.IsNull()) return "";
    Json::List rows;
    for (const Json& row : table["Datas"].Items()) rows.push_back(row["id"].ToInt() == Festival ? MoveOn(row) : row);
    Json current;
    current.Set("Datas", Json(rows));
    return current.Write();
}

}
