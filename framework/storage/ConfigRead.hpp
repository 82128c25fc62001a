#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/base/Text.hpp"
#include "engine/base/TypeName.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "framework/storage/ListArray.hpp"

namespace GameFramework {

// Reads a game's tables. Each is a text in the bundle "data/config", named after its row class: a JSON list of rows, on
// its own or as the "Datas" of an object.
//
//     struct TowerConfig {
//         int id = 0, cost = 0;
//         int UniqueID() const { return id; }
//     };
//     OrderedMap<int, TowerConfig> towers;
//     ConfigRead::readConfig(towers);
//
// A missing table is logged and has no rows; a broken one throws Error.
class ConfigRead {
public:
    static inline Own<ResourcesInfo> configRes;

    // Adds the rows by key, as AddRow does.
    template<class Key, class Row>
    static void readConfig(OrderedMap<Key, Row>& rows) {
        for (Row& row : readConfig<Row>()) AddRow(rows, std::move(row), ShortTypeName<Row>());
    }
    template<class Key, class Row>
    static void ReloadConfig(OrderedMap<Key, Row>& rows) {
        rows.Clear();
        readConfig(rows);
    }
    template<class Row>
    static std::vector<Row> readConfig() {
        std::string json = Cut(TextOf(ShortTypeName<Row>()), '[');
        return json.empty() ? std::vector<Row>() : Parse<std::vector<Row>>(json, ShortTypeName<Row>());
    }
    // The first row, or the only row of a table without a list.
    template<class Row>
    static std::optional<Row> readConfigV() {
        std::string json = Cut(TextOf(ShortTypeName<Row>()), '{');
        if (json.empty()) return std::nullopt;
        return Parse<Row>(json, ShortTypeName<Row>());
    }
    // Finds the table by its name. A missing one isn't logged.
    template<class Row>
    static std::vector<Row> ReadConfigList(std::string_view name) {
        std::string json = Cut(Find(name).value_or(""), '[');
        return json.empty() ? std::vector<Row>() : Parse<std::vector<Row>>(json, name);
    }
    // The rows' raw text by the value of their first field, for tables with "^" after each row. Throws Error if a key
    // is repeated.
    template<class Row>
    static OrderedMap<std::string, std::string> readConfigB() {
        return RowTexts(ShortTypeName<Row>());
    }
    // Reading is synchronous, so this only waits for the next frame.
    static NextFrame waitLoadComplate() { return {}; }

    // The text of a table.
    static std::optional<std::string> Find(std::string_view name);

    // If a key is repeated, the first row stays, and the other is logged.
    template<class Key, class Row>
    static void AddRow(OrderedMap<Key, Row>& rows, Row row, std::string_view table) {
        Key key = row.UniqueID();
        if (!rows.Add(key, std::move(row))) CLog::Error(Format("表[{0}]中有相同键({1})", table, key));
    }

private:
    static std::string TextOf(std::string_view name);
    static OrderedMap<std::string, std::string> RowTexts(std::string_view table);
    // Cuts out the JSON that begins with this bracket.
    static std::string Cut(const std::string& text, char bracket);
    template<class T>
    static T Parse(const std::string& json, std::string_view table) {
        if (std::optional<T> value = FromJson<T>(json)) return *std::move(value);
        throw Error("The table " + std::string(table) + " is no JSON");
    }
};

}
