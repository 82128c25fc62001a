#include "tools/content/tables/ImportTable.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/JsonScanner.hpp"
#include "framework/ui/Lang.hpp"
#include "framework/ui/LangData.hpp"
#include "tools/content/Catalogue.hpp"
#include <algorithm>
#include <set>

namespace content {
namespace {

using engine::FieldKind;
using engine::TypeInfo;

// Sounds are named with their extension.
std::string WithoutExtension(const std::string& name) {
    return name.ends_with(".ogg") ? name.substr(0, name.size() - 4) : name;
}

// Fills in the English text where a translation is missing.
engine::Json FillTexts(const engine::Json& table) {
    engine::Json filled, rows;
    for (engine::Json row : table["Datas"].Items()) {
        for (const engine::Field& language : engine::TypeOf<GameFramework::LangData>().fields)
            if (!row.Has(language.name)) row.Set(language.name, row["en"]);
        rows.Append(std::move(row));
    }
    filled.Set("Datas", std::move(rows));
    return filled;
}

class TableChecker {
public:
    TableChecker(Import& import, const TableClass& tableClass, std::string_view text)
        : import_(import), class_(tableClass), text_(text), scanner_(text) {}

    // The keys of all rows.
    std::vector<std::string> Run() {
        bool sound = scanner_.Next() == '[' ? Rows() : Members([&](const std::string& name) {
            return name == "Datas" ? Rows() : Member(name, class_.row, true);
        });
        if (!sound || !scanner_.AtEnd()) Fail("this is no JSON");
        return {keys_.begin(), keys_.end()};
    }

private:
    void Fail(std::string text) { import_.Fail(Line(), std::move(text)); }
    int Line() { return static_cast<int>(1 + std::count(text_.begin(), text_.begin() + Position(), '\n')); }
    std::ptrdiff_t Position() {
        scanner_.Next();
        return static_cast<std::ptrdiff_t>(scanner_.Position() - text_.data());
    }

    bool Rows() {
        return scanner_.ReadItems('[', ']', [&] {
            key_.clear();
            int line = Line();
            if (!Value(class_.row)) return false;
            if (key_.empty())
                import_.Fail(line, "the row has no \"" + std::string(class_.key) + "\"");
            else if (!keys_.insert(key_).second)
                import_.Fail(line, "there is a row \"" + key_ + "\" already");
            return true;
        });
    }
    // Reads an object: calls `take` with the name of each member.
    template<class Take>
    bool Members(const Take& take) {
        std::set<std::string> names;
        return scanner_.ReadItems('{', '}', [&] {
            std::string_view key;
            if (!scanner_.ReadKey(key)) return false;
            auto [name, isNew] = names.emplace(key);
            if (!isNew) Fail("\"" + *name + "\" stands here twice");
            return take(*name);
        });
    }

    bool Member(std::string_view name, const TypeInfo& type, bool ofRow) {
        const engine::Field* field = ofRow ? class_.FindColumn(name) : type.Find(name);
        if (!field) {
            std::vector<std::string> names = ofRow ? class_.Columns() : std::vector<std::string>();
            if (!ofRow)
                for (const engine::Field& each : type.fields) names.emplace_back(each.name);
            Fail(std::string(engine::ShortName(type.name)) + " has no \"" + std::string(name) + "\"" +
                 Suggest(name, names));
            return scanner_.Skip();
        }
        reference_ = {};
        if (ofRow)
            for (const auto& [from, to] : class_.references)
                if (from == name) reference_ = to;
        if (&type == &engine::TypeOf<GameFramework::Lang>()) reference_ = "LanguageConfig";
        bool isKey = ofRow && name == class_.key;
        last_.clear();
        if (!Value(field->type())) return false;
        if (isKey) key_ = last_;
        double number;
        if (ofRow && std::ranges::count(class_.notZero, name) && engine::ConvertNumber(last_, number) && number <= 0)
            Fail("\"" + std::string(name) + "\" must be above 0: other numbers are divided by it");
        return true;
    }

    bool Value(const TypeInfo& type) {
        auto refuse = [&](std::string_view wanted) {
            Fail("this should be " + std::string(wanted));
            return scanner_.Skip();
        };
        char next = scanner_.Next();
        if (next == 'n') return scanner_.TakeWord("null");
        switch (type.kind) {
        case FieldKind::Record:
            if (next != '{') return refuse("an object {...}");
            return Members([&](const std::string& name) { return Member(name, type, &type == &class_.row); });
        case FieldKind::List:
            if (next != '[') return refuse("a list [...]");
            return scanner_.ReadItems('[', ']', [&] { return Value(type.element()); });
        case FieldKind::Text:
        case FieldKind::OptionalText:
            if (next != '"') return refuse("a text in quotes");
            scanner_.ReadText(last_);
            break;
        case FieldKind::Bool:
            if (next != 't' && next != 'f' && next != '0' && next != '1') return refuse("true or false");
            return scanner_.Skip();
        case FieldKind::Int32:
        case FieldKind::Int64:
        case FieldKind::OptionalInt:
        case FieldKind::Float:
        case FieldKind::Double: {
            bool whole = type.kind != FieldKind::Float && type.kind != FieldKind::Double;
            if (next != '-' && !std::isdigit(static_cast<unsigned char>(next))) return refuse("a number");
            last_ = scanner_.TakeNumber();
            double number;
            if (!engine::ConvertNumber(last_, number)) return false;
            if (whole && last_.find_first_of(".eE") != last_.npos)
                Fail("this should be a whole number");
            else if (type.kind == FieldKind::Int64 ? !engine::ParseInt64(last_) : whole && !engine::ParseInt(last_))
                Fail("this number is too large");
            break;
        }
        default: return scanner_.Skip();
        }
        // A value with "{0}" stands for several names, which are not checked.
        if (reference_.ends_with(';'))
            ReferToEach();
        else if (!reference_.empty() && NamesSomething(last_))
            Refer();
        return true;
    }

    static bool NamesSomething(std::string_view value) {
        return value != "" && value != "0" && value != "-1" && value.find('{') == value.npos;
    }
    void Refer() {
        std::size_t blank = reference_.find(' ');
        std::string before(blank == reference_.npos ? "" : reference_.substr(blank + 1));
        import_.Refer(std::string(reference_.substr(0, blank)), before + WithoutExtension(last_), Line());
    }
    void ReferToEach() {
        std::string table(reference_.substr(0, reference_.size() - 1));
        bool namesNone = true;
        for (const std::string& name : engine::Split(last_, ";")) {
            if (!NamesSomething(engine::Trim(name))) continue;
            import_.Refer(table, std::string(engine::Trim(name)), Line());
            namesNone = false;
        }
        if (namesNone) Fail("this should name a row of " + table);
    }

    Import& import_;
    const TableClass& class_;
    std::string_view text_;
    engine::JsonScanner scanner_;
    std::set<std::string> keys_;
    std::string key_, last_;
    std::string_view reference_;
};

}

void ImportTable(Import& import) {
    if (const TableClass* tableClass = FindTableClass(import.Name(), import.Game()))
        ImportTable(import, *tableClass);
    else
        import.Fail(
            0, "nothing is known of the rows of this table: add their class to tools/content/tables/TableClasses.cpp");
}

void ImportTable(Import& import, const TableClass& tableClass) {
    std::string text = import.Read(import.source);
    std::vector<std::string> keys = TableChecker(import, tableClass, text).Run();
    if (!import.problems.empty()) return;
    engine::Json table = engine::Json::Parse(text);
    if (&tableClass.row == &engine::TypeOf<GameFramework::LangData>()) table = FillTexts(table);
    import.Add("text", import.Name(), engine::WriteText(table.Write())).inside = std::move(keys);
}

}
