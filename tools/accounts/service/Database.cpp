#include "tools/accounts/service/Database.hpp"
#include "engine/base/Object.hpp"
#include <memory>
#include <sqlite3.h>

namespace accounts {

Database::Database(const std::string& file) {
    if (sqlite3_open(file.c_str(), &handle_) != SQLITE_OK) {
        const std::string why = sqlite3_errmsg(handle_);
        sqlite3_close(handle_);
        throw engine::Error("Can't open " + file + ": " + why);
    }
    sqlite3_busy_timeout(handle_, 5000); // a backup may be reading the file
}

Database::~Database() { sqlite3_close(handle_); }

std::vector<Database::Row> Database::Run(const std::string& statement, const std::vector<Parameter>& parameters) {
    auto check = [&](int result) {
        if (result != SQLITE_OK && result != SQLITE_ROW && result != SQLITE_DONE)
            throw engine::Error(std::string(sqlite3_errmsg(handle_)) + " in: " + statement);
        return result;
    };
    sqlite3_stmt* prepared = nullptr;
    check(sqlite3_prepare_v2(handle_, statement.c_str(), -1, &prepared, nullptr));
    std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> finalizer(prepared, &sqlite3_finalize);
    for (std::size_t i = 0; i < parameters.size(); ++i) {
        const int place = static_cast<int>(i) + 1;
        if (const auto* text = std::get_if<std::string>(&parameters[i]))
            check(sqlite3_bind_text64(prepared, place, text->data(), text->size(), SQLITE_TRANSIENT, SQLITE_UTF8));
        else
            check(sqlite3_bind_int64(prepared, place, std::get<std::int64_t>(parameters[i])));
    }
    std::vector<Row> rows;
    while (check(sqlite3_step(prepared)) == SQLITE_ROW) {
        Row& row = rows.emplace_back();
        for (int i = 0; i < sqlite3_column_count(prepared); ++i) {
            const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(prepared, i));
            row.push_back({text ? std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(prepared, i))) : ""});
        }
    }
    return rows;
}

void Database::RollBack() { sqlite3_exec(handle_, "rollback", nullptr, nullptr, nullptr); }

std::int64_t Database::LastId() const { return sqlite3_last_insert_rowid(handle_); }

}
