/*
 * Fetches sheets as web pages, keeps a copy of each download on disk and feeds the rows to the
 * source object of the sheet. A download runs as a routine that ends in `Parse`, with either the
 * new page or a stored copy. `Parse` drives a source in a fixed order: clear, one call for each
 * usable row, finish. The rows collect in a working list and become visible in `Datas` only at the
 * finish.
 */
#include "debug/sheet_sources.h"

#include <algorithm>
#include <sstream>

#include "framework/collections.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/base/shipped.h"
#include "host/storage/files.h"
#include "host/web/download.h"
#include "host/web/html.h"

namespace pellorin::sheets {
namespace {

constexpr std::string_view kCopyFolder = "DefaultDatabase/", kFileEnding = ".htm";
constexpr std::string_view kStandInSheet = "DesertEagle";  // is read if a sheet has no stored copy

std::string CopyOf(std::string_view name) {
    return std::string(kCopyFolder).append(name).append(kFileEnding);
}

// A row may be shorter than expected. A missing cell reads as empty text, so callers treat both
// alike.
std::string Cell(Cells cells, size_t i) {
    return i < cells.size() ? cells[i] : "";
}

}  // namespace

void SourceMonster::Next(Cells cells) {
    if (const std::string id = Cell(cells, 0); !id.empty()) {
        LastId = id;
    }
    _list.push_back({LastId, IntOrDefault(Cell(cells, 1), 100), FloatOrDefault(Cell(cells, 2), 0.48f),
                     IntOrDefault(Cell(cells, 3), 5), IntOrDefault(Cell(cells, 4), 5)});
}

// An empty or repeated ID continues the last boss. A row with ID A, health 500 and animation
// Slash, then one with only the animation Kick, give one boss with one step of two actions. An
// action that comes before any step is dropped.
void SourceBosss::Next(Cells cells) {
    const std::string id = Cell(cells, 0), damage = Cell(cells, 1), health = Cell(cells, 2),
                      animation = Cell(cells, 4);
    if (_list.empty() || (!id.empty() && id != _list.back().ID)) {
        _list.emplace_back().ID = id;
    }
    BossData& boss = _list.back();
    if (!damage.empty()) {
        boss.BasicDamage = IntOrDefault(damage, 0);
    }
    if (!health.empty()) {
        boss.SpellSteps.push_back({IntOrDefault(health, 0), {}});
    }
    if (!animation.empty() && !boss.SpellSteps.empty()) {
        boss.SpellSteps.back().Actions.push_back({animation, FloatOrDefault(Cell(cells, 5), 0)});
    }
}

HtmlTableDatabaseManager::HtmlTableDatabaseManager() {
    Cusine.FileName = "Cusine";
    Ingredient.FileName = "Ingredient";
    MonsterData.FileName = "MonsterData";
    // Needs the file names set above, because addresses are matched to sheets by these names.
    ReadAddresses();
}

HtmlTableDatabaseManager::~HtmlTableDatabaseManager() {
    // The routines use this object and its sources, so they must not outlive it.
    for (RoutineHandle& download : _downloads) {
        download.Stop();
    }
}

void HtmlTableDatabaseManager::ReadAddresses() {
    std::istringstream lines(ReadFile(AddressFile, kLargestRecord).value_or(""));
    // Reads pairs separated by white space. A name without an address at the end is ignored, and a
    // later pair for the same sheet replaces the earlier one.
    for (std::string name, address; lines >> name >> address;) {
        for (SheetSource* source :
             std::initializer_list<SheetSource*>{&Cusine, &Ingredient, &MonsterData, &Boss}) {
            if (source->FileName == name) {
                source->Url = address;
            }
        }
    }
}

void HtmlTableDatabaseManager::DownlaodCusine(std::function<void()> completed) {
    Download("Cusine", Cusine, std::move(completed));
}
void HtmlTableDatabaseManager::DownloadIngredient(std::function<void()> completed) {
    Download("Ingredient", Ingredient, std::move(completed));
}
void HtmlTableDatabaseManager::DownlaodMonster(std::function<void()> completed) {
    Download("MonsterData", MonsterData, std::move(completed));
}

void HtmlTableDatabaseManager::Download(std::string_view dataName, SheetSource& source,
                                        std::function<void()> completed) {
    // Drops the handles of finished downloads, so the list doesn't grow with each call.
    std::erase_if(_downloads, [](const RoutineHandle& download) { return !download.Running(); });
    // The name is copied into a string because the caller's view may be gone when the routine
    // resumes. `source` is held by reference and must live as long as the routine.
    _downloads.push_back(StartLastingRoutine([=, &source, name = std::string(dataName)]() -> Routine {
        host::Download page(source.Url);
        co_await Until([&page] { return page.Done(); });
        // Takes the last part of the address for the log. Without a slash, `rfind` gives npos, and
        // adding 1 wraps to 0, so the whole address is used.
        const std::string sheet = source.Url.substr(source.Url.rfind('/') + 1);
        if (!page.Error().empty() || page.Text().empty()) {
            LogMessage(sheet + ": Error: " + page.Error());
            Parse(DefaultCopy(name), source);
        } else {
            LogMessage(sheet + ":\nReceived: " + page.Text());
            source.Dowloaded = page.Text();
            // From now on `DefaultCopy` finds this page first, also after a restart.
            WriteFile(CopyOf(source.FileName), source.Dowloaded);
            Parse(source.Dowloaded, source);
        }
        if (completed) {
            completed();
        }
    }));
}

std::string HtmlTableDatabaseManager::DefaultCopy(std::string_view name) {
    static const std::string shipped = ShippedFolder("tables") + "/";
    for (const std::string& place :
         {CopyOf(name), shipped + std::string(name).append(kFileEnding), CopyOf(kStandInSheet)}) {
        if (auto copy = ReadFile(place)) {
            return *std::move(copy);
        }
    }
    return {};
}

void HtmlTableDatabaseManager::Parse(std::string_view text, SheetSource& source) {
    // Returns before `Clear` and `Finish`, so the rows read earlier stay in use.
    if (text.empty()) {
        return;
    }
    source.Clear();
    for (const std::vector<HtmlCell>& row : ReadHtmlRows(text)) {
        const std::string first = row.empty() ? "" : row.front().Text;
        // Skips heading rows and rows that start with an empty cell.
        if (first.empty() || first == "ID" || first == "Type") {
            continue;
        }
        std::vector<std::string> cells;
        for (const HtmlCell& cell : row) {
            // These cells belong to the frozen border of the page. Leaving them in would shift the
            // column numbers that the sources rely on.
            if (!Contains(cell.Classes, "freezebar-cell")) {
                cells.push_back(cell.Text);
            }
        }
        source.Next(cells);
    }
    source.Finish();
}

}  // namespace pellorin::sheets
