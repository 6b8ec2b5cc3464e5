#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

// Pictures are SVG and PNG files in art/. Their name is their path, for example "hero/head". Size, pivot and
// joints can be read without a screen. The pixels are made when the picture is drawn for the first time, as
// sharp as the screen needs them.
namespace host {

// How many units in the file of a picture are one unit in the world. This is only for pictures of things in
// the world.
inline constexpr float kFileUnitsPerUnit = 270;

// A picture. It exists as long as the program runs, so code may keep a pointer to it.
class Picture {
public:
    const std::string& Name() const { return _name; }
    // Returns the width and height that the file declares. Pictures of backgrounds, pages and the display
    // have this size on the screen, in points.
    Vec2 Size() const { return _size; }
    // Returns the pivot, in file units from the lower left corner. If the first line of the file doesn't
    // contain a pivot, this is the middle of the picture.
    Vec2 Pivot() const { return _pivot; }
    // Returns the area of the picture relative to its pivot, in world units.
    Area WorldArea() const { return {-_pivot / kFileUnitsPerUnit, (_size - _pivot) / kFileUnitsPerUnit}; }
    // Returns a point with a name, in world units from the pivot. The first line of the file contains these
    // points, for example "neck 98,18; shoulders 80,36 and 114,36". Returns the pivot if there is no such
    // point.
    Vec2 Joint(std::string_view name, int index = 0) const;

    // --- For the painter ---
    const std::string& File() const { return _file; }
    // returns the PNG or SVG data of a picture that the game has created; empty if the picture has a file
    const std::string& Content() const { return _content; }
    // returns true for an SVG file, which can be drawn in any size
    bool IsDrawing() const { return _drawing; }
    int Index() const { return _index; }  // index in the table of textures

private:
    friend class PictureShelf;
    struct NamedPoint {
        std::string Name;
        Vec2 Place;
    };

    void ReadNotes(std::string_view line);

    std::string _name;
    std::string _file, _content;
    Vec2 _size{1, 1};
    Vec2 _pivot;
    std::vector<NamedPoint> _joints;
    int _index = 0;
    bool _drawing = false;
};

// Returns the picture with this name. If there is no such file, returns a square in magenta and black, and
// writes an error to the log once.
const Picture* FindPicture(std::string_view name);
bool HasPicture(std::string_view name);
// Stores a picture that the game has created. `content` contains the bytes of a PNG file. A second call with
// the same name replaces the picture, and pointers to the old picture then lead to the new one. Returns null
// if the PNG file isn't complete.
const Picture* RegisterPicture(std::string_view name, std::string content);

// Returns the path of the folder `art`. It is next to the program, or in a folder above it.
const std::string& ArtFolder();

}  // namespace host
