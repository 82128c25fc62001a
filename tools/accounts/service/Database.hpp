#pragma once
#include <cstdint>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

namespace accounts {

// A database in one file. Always pass values as parameters:
//
//     for (const Row& row : database.Run("select uid from users where id = ?", {name})) Use(row[0].Number());
class Database {
public:
    using Parameter = std::variant<std::int64_t, std::string>;
    struct Cell {
        std::string text;
        std::int64_t Number() const { return text.empty() ? 0 : std::stoll(text); }
    };
    using Row = std::vector<Cell>;

    // ":memory:" keeps it in memory.
    explicit Database(const std::string& file);
    Database(const Database&) = delete;
    ~Database();

    std::vector<Row> Run(const std::string& statement, const std::vector<Parameter>& parameters = {});
    // Rolls the transaction back. Does nothing if a full disk has already ended it.
    void RollBack();
    // The number of the row that was added last.
    std::int64_t LastId() const;

private:
    sqlite3* handle_ = nullptr;
};

}
