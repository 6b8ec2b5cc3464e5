#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

// Pictures are the SVG and PNG files below art/, found by name ("hero/head"). Size, pivot and joints are
// known without a screen; the pixels are made at the first drawing, as sharp as the screen needs them.
namespace host {

// Pictures of the world: file units per world unit.
inline constexpr float kFileUnitsPerUnit = 270;

// A picture. It lives until the program ends, so a plain pointer to it may be kept.
class Picture {
public:
    const std::string& Name() const { return _name; }
    // The size in file units, which are screen pixels for backgrounds and the user interface.
    Vec2 Size() const { return _size; }
    // The pivot, in file units from the lower left corner; the middle of the picture unless the file's first
    // line names one.
    Vec2 Pivot() const { return _pivot; }
    // The picture's area around its pivot, in world units.
    Area WorldArea() const { return {-_pivot / kFileUnitsPerUnit, (_size - _pivot) / kFileUnitsPerUnit}; }
    // A named point from the file's first line ("neck 98,18; shoulders 80,36 and 114,36"), in world units
    // from the pivot. Returns the pivot if the name is unknown.
    Vec2 Joint(std::string_view name, int index = 0) const;

    // --- For the painter ---
    const std::string& File() const { return _file; }
    const std::string& Content() const { return _content; }  // the file's content, if the game made it
    bool IsDrawing() const { return _drawing; }              // an SVG file, which can be drawn in any size
    int Index() const { return _index; }                     // in the table of textures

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

// Returns a magenta and black square, and logs it once, if there is no such file.
const Picture* FindPicture(std::string_view name);
bool HasPicture(std::string_view name);
// Keeps a picture that the game has made, from the content of a PNG file. A second call with the same name
// replaces the picture, also for code that holds the first one. Returns null if the content isn't a complete
// PNG file.
const Picture* KeepPicture(std::string_view name, std::string content);

// Path of the folder `art`, which is found beside the program or above it.
const std::string& ArtFolder();

}  // namespace host
