/*
 * Photographs registered subjects as captioned cells and joins the cells into pages. Sheet
 * constants fill a registry, ListSubjects prints its entries, and ShowSubject runs one entry's
 * callback, which calls Cell or ScreenCell to write numbered files. LaySheets later reads the
 * printed list from a file named "order", finds the cells of each subject and hands them to Pages.
 * The global `showing` carries the subject, folder and count from ShowSubject to Take, and the
 * caption from Take to DrawCaption, so a process shows one subject at a time.
 */
#include "sheets.h"

#include <SDL.h>
#include <SDL_image.h>
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <memory>
#include <set>

#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/drawing/paint.h"
#include "host/drawing/photo.h"
#include "host/drawing/text.h"
#include "host/scene/scene.h"
#include "host/storage/files.h"
#include "host/ui/canvas.h"
#include "script.h"

namespace player {
namespace {

namespace fs = std::filesystem;
using host::Area;
using host::kScreenSize;

constexpr int kCaptionHeight = 22;                         // pixels, below each cell
constexpr int kGap = 4;                                    // between cells
// Five default cells give 5 * 304 + 4 = 1524 pixels. Three cells of `kThirdOfRow` fit as well,
// with 3 * 506 + 4 = 1522.
constexpr int kPageSide = 5 * (kCellWidth + kGap) + kGap;  // a page's width, and its height at the most

struct Kind {
    // A function and not a list, because the tables it reads may not be filled yet when the sheet
    // is registered.
    std::function<std::vector<std::string>()> Subjects;
    std::function<void(const std::string&)> Show;
};

// Inside a function, because constants of other files add to it before `main`.
std::map<std::string, Kind, std::less<>>& Kinds() {
    static std::map<std::string, Kind, std::less<>> kinds;
    return kinds;
}

// --- Taking cells ---

struct Showing {
    std::string Subject;
    // If empty, the subject is only shown: Take returns before it photographs anything.
    fs::path Folder;
    int Cells = 0;
    std::string Caption;  // while a picture is taken
    Area Place;           // of the caption, in points of the screen
} showing;

// Stays registered while the subject is shown, but draws only while Take has set a caption.
void DrawCaption() {
    if (showing.Caption.empty()) {
        return;
    }
    constexpr float kLetterSize = 15, kMinLetterSize = 9;
    const host::Color ink = host::Color::Hex(0x2a1720), paper = host::Color::Hex(0xfff3d6);
    host::DrawArea({}, showing.Place, paper);
    host::TextLayout text;
    text.Set(showing.Caption,
             {.Size = kLetterSize,
              .SmallestSize = kMinLetterSize,
              .Tint = ink,
              .Wrap = false,
              .Tags = false,
              .Align = host::TextAlign::Center,
              .Row = host::TextRow::Middle},
             showing.Place);
    host::DrawText(text, {});
}

using Pixels = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Pixels NewPixels(int width, int height) {
    return {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface};
}

// `seen` is the part of the screen that becomes the cell, in points.
void Take(std::string_view name, const Area& seen, int width) {
    if (showing.Folder.empty()) {
        return;
    }
    // Keeps the proportions: an area of 600 by 300 points in a cell 300 pixels wide becomes 150
    // pixels high.
    const int height =
        static_cast<int>(std::lround(seen.Size().y * static_cast<float>(width) / seen.Size().x));
    const auto photograph = [](const Area& points, SDL_Surface& onto, SDL_Rect place) {
        // Points count upwards from the bottom of the screen and the photo's rows downwards from
        // the top, so the area's upper edge gives the first row.
        const host::PixelArea part{static_cast<int>(points.min.x),
                                   static_cast<int>(kScreenSize.y - points.max.y),
                                   static_cast<int>(points.Size().x), static_cast<int>(points.Size().y)};
        // The callback writes through references to this call's arguments, and Take clears the
        // caption right afterwards. Both rely on the photo being finished when TakePhoto returns.
        host::TakePhoto(part, [&](const std::shared_ptr<SDL_Surface>& photo) {
            // SDL stretches only between surfaces of the same format, so the photo is converted to
            // that of the cell first.
            Pixels same{SDL_ConvertSurfaceFormat(photo.get(), onto.format->format, 0), SDL_FreeSurface};
            SDL_SetSurfaceBlendMode(same.get(), SDL_BLENDMODE_NONE);
            SDL_SoftStretchLinear(same.get(), nullptr, &onto, &place);
        });
    };
    Pixels cell = NewPixels(width, height + kCaptionHeight);
    // Taken before the caption is set, or the caption could cover a corner of the picture itself.
    photograph(seen, *cell, {0, 0, width, height});
    showing.Caption = fmt::format("{} {}", fs::path(showing.Subject).filename().string(), name);
    // The caption is drawn in the corner of the screen, with as many points as its strip has
    // pixels, and photographed from there into the space below the picture.
    showing.Place = {{0, 0}, {static_cast<float>(width), kCaptionHeight}};
    photograph(showing.Place, *cell, {0, height, width, kCaptionHeight});
    showing.Caption.clear();
    // The leading number keeps the order of taking when file names are sorted: "01 at rest.png"
    // comes before "02 ...".
    const std::string file = (showing.Folder / fmt::format("{:02} {}.png", ++showing.Cells, name)).string();
    if (!host::WriteFile(file, host::PackPng(*cell))) {
        host::LogError("the cell can't be written", file);
    }
}

// --- Joining cells ---

Pixels ReadCell(const fs::path& file) {
    Pixels read{IMG_Load(file.c_str()), SDL_FreeSurface};
    return {read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_ARGB8888, 0) : nullptr,
            SDL_FreeSurface};
}

// Places cells from left to right and from top to bottom. Writes a full page to a file, and begins the next
// one.
class Pages {
public:
    Pages(fs::path folder, std::string name) : _folder(std::move(folder)), _name(std::move(name)) { Begin(); }
    // The last page is rarely full, so it is written when the object goes.
    ~Pages() { End(); }
    Pages(const Pages&) = delete;
    Pages& operator=(const Pages&) = delete;

    // Cells that belong together stay in one row, if it is long enough for them. A null cell leaves an empty
    // place.
    void Add(const std::vector<Pixels>& together) {
        const auto width = [](const Pixels& cell) { return (cell ? cell->w : kCellWidth) + kGap; };
        int all = 0;
        for (const Pixels& cell : together) {
            all += width(cell);
        }
        // With three default cells in the row `_x` is 916. Three more need 912 and would end at
        // 1828, so all three move to a new row. A group wider than a page starts where it is and
        // wraps cell by cell.
        if (all <= kPageSide && _x + all > kPageSide) {
            NewRow();
        }
        for (const Pixels& cell : together) {
            const int height = cell ? cell->h + kGap : 0;
            // Before the test of the height, because a new row changes `_y`.
            if (_x + width(cell) > kPageSide) {
                NewRow();
            }
            if (_y + height > kPageSide) {
                End();
                Begin();
            }
            // SDL takes only the position from this rectangle, and the size from the cell.
            SDL_Rect place{_x, _y, 0, 0};
            if (cell) {
                SDL_BlitSurface(cell.get(), nullptr, _page.get(), &place);
            }
            _x += width(cell);
            // The tallest cell decides where the next row begins.
            _row = std::max(_row, height);
        }
    }

private:
    void Begin() {
        _page = NewPixels(kPageSide, kPageSide);
        SDL_FillRect(_page.get(), nullptr, 0xff2a1720);
        _x = _y = kGap;
        _row = 0;
    }
    void NewRow() {
        _y += _row;
        _x = kGap;
        _row = 0;
    }
    void End() {
        // Nothing has been placed since Begin, so no file is written.
        if (_x == kGap && _y == kGap) {
            return;
        }
        // Adds the height of the last row to `_y`, which is then the height in use, and the page
        // is cropped to it. A single row of cells 222 pixels high gives 4 + 226 = 230.
        NewRow();
        Pixels page = NewPixels(kPageSide, _y);
        SDL_BlitSurface(_page.get(), nullptr, page.get(), nullptr);
        const std::string file = (_folder / fmt::format("{} {:02}.png", _name, ++_written)).string();
        if (IMG_SavePNG(page.get(), file.c_str()) == 0) {
            fmt::print("{}\n", file);
        }
    }

    fs::path _folder;
    std::string _name;
    Pixels _page{nullptr, SDL_FreeSurface};
    int _x = 0, _y = 0, _row = 0, _written = 0;
};

}  // namespace

Sheet::Sheet(std::string_view name, std::function<std::vector<std::string>()> subjects,
             std::function<void(const std::string&)> show) {
    Kinds()[std::string(name)] = {std::move(subjects), std::move(show)};
}

void Cell(std::string_view name, const Area& world, int width) {
    std::vector<host::Canvas*> canvases;
    host::CollectAll(canvases);
    // Keeps only the canvases that are switched on and lie over the screen. Just these are
    // switched on again at the end, so one that was off before stays off.
    std::erase_if(canvases, [](const host::Canvas* page) { return !page->Enabled() || page->IsInWorld(); });
    std::ranges::for_each(canvases, [](host::Canvas* page) { page->SetEnabled(false); });
    host::Camera& camera = *host::Camera::Main();
    const float size = camera.OrthographicSize;
    const host::Vec3 place = camera.Owner().Position();
    // A point of the screen becomes a pixel of the cell: 2 units across 300 pixels make 150 points
    // for each unit.
    const float pointsPerUnit = static_cast<float>(width) / world.Size().x;
    // The orthographic size is half the height of the view in units.
    camera.OrthographicSize = kScreenSize.y / 2 / pointsPerUnit;
    camera.Owner().SetPosition({world.Center().x, world.Center().y, place.z});
    const host::Vec2 points{static_cast<float>(width), std::round(world.Size().y * pointsPerUnit)};
    // The camera looks at the middle of `world`, so the area lies around the middle of the screen.
    Take(name, Area{(kScreenSize - points) * 0.5f, (kScreenSize + points) * 0.5f}, width);
    camera.OrthographicSize = size;
    camera.Owner().SetPosition(place);
    std::ranges::for_each(canvases, [](host::Canvas* page) { page->SetEnabled(true); });
}

void ScreenCell(std::string_view name, int width) {
    Take(name, {{}, kScreenSize}, width);
}

int ListSubjects() {
    Do("until 5 scene == _title");  // by then all tables are filled
    for (const auto& [name, kind] : Kinds()) {
        for (const std::string& subject : kind.Subjects()) {
            fmt::print("{}/{}\n", name, subject);
        }
    }
    return 0;
}

int ShowSubject(const std::string& subject, const std::string& to) {
    // Only the first slash separates the sheet from the subject, which may contain more of them.
    const size_t slash = subject.find('/');
    const auto kind = Kinds().find(subject.substr(0, slash));
    if (slash == std::string::npos || kind == Kinds().end()) {
        fmt::print(stderr, "{}: there is no such sheet\n", subject);
        return 1;
    }
    // Replaces the whole record, so the numbering of cells starts again from 1.
    showing = {.Subject = subject, .Folder = to.empty() ? fs::path() : fs::absolute(to) / subject};
    // Cells of an earlier run would otherwise stay and turn up on the sheet.
    fs::remove_all(showing.Folder);
    host::AddDrawing(host::kDrawDebug, DrawCaption);
    try {
        kind->second.Show(subject.substr(slash + 1));
    } catch (const std::exception& failure) {
        fmt::print(stderr, "{}: {}\n", subject, failure.what());
        return 1;
    }
    return 0;
}

int LaySheets(const std::string& folder, const std::string& since) {
    // Subjects of one sheet share its Pages. The destructors write the unfinished pages when this
    // map goes.
    std::map<std::string, Pages> pages;               // by the sheet's name
    std::ifstream order(fs::path(folder) / "order");  // the lines that ListSubjects has written
    for (std::string subject; std::getline(order, subject);) {
        const fs::path after = fs::path(folder) / subject, before = fs::path(since) / subject;
        std::set<fs::path> names;  // file names, which begin with the cells' numbers
        for (const fs::path& cells : {after, before}) {
            // With an error code, a folder that doesn't exist counts as empty instead of throwing.
            // A subject that is new or gone has only one of the two.
            std::error_code none;
            for (const auto& cell : fs::directory_iterator(cells, none)) {
                names.insert(cell.path().filename());
            }
        }
        const std::string name = subject.substr(0, subject.find('/')) + (since.empty() ? "" : " changed");
        Pages& sheet = pages.try_emplace(name, folder, name).first->second;
        std::vector<Pixels> all;
        for (const fs::path& cell : names) {
            if (since.empty()) {
                all.push_back(ReadCell(after / cell));
            } else if (host::ReadFile(fs::absolute(after / cell).string()) !=
                       host::ReadFile(fs::absolute(before / cell).string())) {
                std::vector<Pixels> pair;
                pair.push_back(ReadCell(before / cell));
                pair.push_back(ReadCell(after / cell));
                sheet.Add(pair);
            }
        }
        // Empty when `since` is given, and then adds nothing.
        sheet.Add(all);
    }
    return 0;
}

}  // namespace player
