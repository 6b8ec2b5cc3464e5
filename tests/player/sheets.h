#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

// Contact sheets: small pictures of all that moves or stands. They show what a change to how something looks
// has done to everything else. A file in this folder adds a sheet with a constant:
//
//     const Sheet kWeapons("weapons", [] { return KeysOfAllWeapons(); }, [](const std::string& key) {
//         Do("load Field");
//         Do("take " + key);
//         Do("wait 0.5");
//         Cell("at rest", host::Area::Around(HeroPlace(), {2, 2}));
//     });
//
// Each subject is shown by a process of its own and with the same random numbers, so the same game gives the
// same pictures, whatever has been added beside it.
namespace player {

// `subjects` come from the game's tables, so that new things are on the sheet by themselves. They become
// parts of file names.
class Sheet {
public:
    Sheet(std::string_view name, std::function<std::vector<std::string>()> subjects,
          std::function<void(const std::string& subject)> show);
};

inline constexpr int kCellWidth = 300;  // pixels

// Takes a picture of a part of the world, without the display that lies over it, and writes the subject's and
// its own name below. Cells lie on the sheet in the order in which they were taken.
void Cell(std::string_view name, const host::Area& world, int width = kCellWidth);
// Takes a cell of the whole screen, as a player sees it, by default at half its size. Three cells of width
// `kThirdOfRow` share a row.
inline constexpr int kScreenWidth = 640, kThirdOfRow = 502;
void ScreenCell(std::string_view name, int width = kScreenWidth);

// --- Called by ./test --sheets; each returns the program's exit code ---

int ListSubjects();  // "weapons/Axe", a line each
// Shows the subject, and writes its cells as files into the folder `to`, unless that is empty.
int ShowSubject(const std::string& subject, const std::string& to);
// Joins the cells below a folder into one or more pictures for each sheet, beside the cells' folders. With
// `since`, it only shows cells that differ from those in that folder, before and after side by side.
int LaySheets(const std::string& folder, const std::string& since);

}  // namespace player
