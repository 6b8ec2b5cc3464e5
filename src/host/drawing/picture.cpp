#include "host/drawing/picture.h"

#include <fmt/format.h>

#include <cctype>
#include <charconv>
#include <fstream>
#include <memory>
#include <optional>
#include <unordered_map>
#include <unordered_set>
#include <utility>

#include "host/base/log.h"
#include "host/base/shipped.h"
#include "host/drawing/device.h"
#include "host/drawing/drawings.h"
#include "host/storage/files.h"

namespace host {
namespace {

constexpr std::string_view kEndings[] = {".svg", ".png"};
constexpr size_t kHeadBytes = 2048;  // the part of an image file that contains its size, pivot and joints
// This picture is shown if another one is missing.
constexpr std::string_view kMissingDrawing =
    R"(<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="0 0 64 64">
<rect width="64" height="64" fill="#f0f"/><path d="M0 0h32v64h32v-32h-64z" fill="#000"/></svg>)";

// Returns the number that follows these words, as in `width="136"`.
std::optional<float> NumberAfter(std::string_view text, std::string_view words) {
    size_t at = text.find(words);
    if (at == std::string_view::npos) {
        return std::nullopt;
    }
    text.remove_prefix(at + words.size());
    float number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() ? std::optional(number) : std::nullopt;
}

// Returns the number at this position. In a PNG file, width and height are big-endian numbers at fixed
// positions.
float BigEndian(std::string_view bytes, size_t at) {
    uint32_t number = 0;
    for (size_t i = 0; i < 4 && at + i < bytes.size(); ++i) {
        number = number << 8 | static_cast<uint8_t>(bytes[at + i]);
    }
    return static_cast<float>(number);
}

// Returns the size of a PNG file. Returns nothing if the beginning or the end of the file is missing, or if
// the picture is too large to draw.
std::optional<Vec2> SizeOfPng(std::string_view content) {
    using namespace std::string_view_literals;
    constexpr float kLongestSide = 8192;
    if (!content.starts_with("\x89PNG\r\n\x1a\n"sv) || !content.ends_with("IEND\xae\x42\x60\x82"sv)) {
        return std::nullopt;
    }
    Vec2 size{BigEndian(content, 16), BigEndian(content, 20)};
    bool drawable = std::min(size.x, size.y) >= 1 && std::max(size.x, size.y) <= kLongestSide;
    return drawable ? std::optional(size) : std::nullopt;
}

}  // namespace

// Contains all pictures that code has looked for, and all names for which there is no file.
class PictureShelf {
public:
    const Picture* Find(std::string_view name, bool mustExist) {
        auto found = _pictures.find(name);
        if (found == _pictures.end()) {
            found = _pictures.emplace(std::string(name), Open(name)).first;
        }
        if (found->second || !mustExist) {
            return found->second.get();
        }
        if (_missed.emplace(name).second) {
            LogError("there is no such picture", name);
        }
        static const Picture& loud = KeepDrawing("missing", std::string(kMissingDrawing));
        return &loud;
    }

    const Picture* Keep(std::string_view name, std::string content) {
        auto size = SizeOfPng(content);
        if (!size) {
            return nullptr;
        }
        Picture& picture = Anew(name);
        picture._content = std::move(content);
        picture._size = *size;
        picture._pivot = *size * 0.5f;
        return &picture;
    }

    const Picture& KeepDrawing(std::string_view name, std::string svg) {
        Picture& picture = Anew(name);
        picture._content = std::move(svg);
        picture._drawing = true;
        Measure(picture, picture._content);
        return picture;
    }

    std::string Folder;

private:
    struct Hash {
        using is_transparent = void;
        size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };

    // Returns an empty picture with this name. If there was already a picture with this name, its textures
    // are removed.
    Picture& Anew(std::string_view name) {
        auto& picture = _pictures[std::string(name)];
        if (picture) {
            device::DropPicture(picture->Index());
        } else {
            picture = std::make_unique<Picture>();
            picture->_name = name;
            picture->_index = _count++;
        }
        return *picture;
    }

    // Reads the picture's size, and from the first line of the file its pivot and its joints. `head` is the
    // beginning of the SVG file.
    static void Measure(Picture& picture, std::string_view head) {
        const size_t tag = std::min(head.find("<svg"), head.size());
        const std::string_view svg = head.substr(tag);
        picture._size = {NumberAfter(svg, " width=\"").value_or(1),
                         NumberAfter(svg, " height=\"").value_or(1)};
        picture._pivot = picture._size * 0.5f;
        picture._joints.clear();
        picture.ReadNotes(head.substr(0, std::min(head.find('\n'), tag)));
    }

    std::unique_ptr<Picture> Open(std::string_view name) {
        for (std::string_view ending : kEndings) {
            std::string file = fmt::format("{}/{}{}", ArtFolder(), name, ending);
            std::ifstream stream(file, std::ios::binary);
            std::string head(kHeadBytes, '\0');
            stream.read(head.data(), kHeadBytes);
            head.resize(static_cast<size_t>(stream.gcount()));
            if (head.empty()) {
                continue;
            }
            auto picture = std::make_unique<Picture>();
            picture->_name = name;
            picture->_file = file;
            picture->_index = _count++;
            picture->_drawing = ending == ".svg";
            if (picture->_drawing) {
                Measure(*picture, head);
            } else {
                picture->_size = {BigEndian(head, 16), BigEndian(head, 20)};
                picture->_pivot = picture->_size * 0.5f;
            }
            return picture;
        }
        return nullptr;
    }

    std::unordered_map<std::string, std::unique_ptr<Picture>, Hash, std::equal_to<>> _pictures;
    std::unordered_set<std::string> _missed;  // names without a file that are already in the log
    int _count = 0;
};

namespace {
PictureShelf& Shelf() {
    static PictureShelf shelf;
    return shelf;
}
}  // namespace

// Reads points such as "neck 98,18": a name, and x and y, measured from the upper left corner. The point
// after the word "pivot" or "grip" is the pivot. In pictures of ground and platforms, "walking line y 30"
// sets only the height of the pivot.
void Picture::ReadNotes(std::string_view line) {
    std::string word, before;
    bool pivotNext = false;
    size_t at = 0;
    while (at < line.size()) {
        if (std::isalpha(static_cast<unsigned char>(line[at]))) {
            size_t end = at;
            while (end < line.size() && std::isalpha(static_cast<unsigned char>(line[end]))) {
                ++end;
            }
            std::string_view found = line.substr(at, end - at);
            pivotNext = pivotNext || found == "pivot" || found == "grip";
            if (found != "at" && found != "and" && found != "is") {
                before = std::exchange(word, std::string(found));
            }
            at = end;
        } else if (std::isdigit(static_cast<unsigned char>(line[at]))) {
            float x = 0, y = 0;
            const char* last = line.data() + line.size();
            auto first = std::from_chars(line.data() + at, last, x);
            at = static_cast<size_t>(first.ptr - line.data());
            if (first.ptr != last && *first.ptr == ',') {
                auto second = std::from_chars(first.ptr + 1, last, y);
                at = static_cast<size_t>(second.ptr - line.data());
                Vec2 place{x, _size.y - y};
                _joints.push_back({word, place});
                if (pivotNext) {
                    _pivot = place;
                    pivotNext = false;
                }
            } else if (word == "y" && before == "line") {
                _pivot.y = _size.y - x;
            }
        } else {
            ++at;
        }
    }
}

Vec2 Picture::Joint(std::string_view name, int index) const {
    for (const NamedPoint& joint : _joints) {
        if (joint.Name == name && index-- == 0) {
            return (joint.Place - _pivot) / kFileUnitsPerUnit;
        }
    }
    return {};
}

const Picture* FindPicture(std::string_view name) {
    return Shelf().Find(name, true);
}
bool HasPicture(std::string_view name) {
    return Shelf().Find(name, false);
}

const Picture* RegisterPicture(std::string_view name, std::string content) {
    return Shelf().Keep(name, std::move(content));
}
const Picture& KeepDrawing(std::string_view name, std::string svg) {
    return Shelf().KeepDrawing(name, std::move(svg));
}

std::string ShapesOf(const Picture& drawing) {
    const std::string file = ReadFile(drawing.File()).value_or("");
    const size_t begin = file.find('>', file.find("<svg")), end = file.rfind("</svg>");
    return begin < end && end != file.npos ? file.substr(begin + 1, end - begin - 1) : "";
}

const std::string& ArtFolder() {
    std::string& folder = Shelf().Folder;
    if (folder.empty()) {
        folder = ShippedFolder("art");
    }
    return folder;
}

}  // namespace host
