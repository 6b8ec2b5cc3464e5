#include "content/people/faces.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "framework/text.h"
#include "host/base/log.h"
#include "host/drawing/drawings.h"
#include "host/storage/files.h"

namespace content {
namespace {

using host::Picture;
using host::Vec2;

constexpr Vec2 kSize{560, 540},
    // middle of the text window's upper edge, measured from the portrait's upper left corner; the window
    // covers everything below
    kCounter{280, 520};
// The colours in the images that a row of faces.tsv can replace with other colours.
constexpr std::string_view kWhite = "#ffffff", kSleeve = "#fefefe";
constexpr std::string_view kScreen = "part/front/screen", kLight = "part/light/";
constexpr std::string_view kPortraits = "portrait/";
// Width in pixels of a face on a screen. The face is coarse, because the screens in the story are very old.
constexpr int kScreenPixels = 48;

struct Face {
    // The parts from back to front. In "PART#rrggbb#rrggbb" the first colour replaces the white of the part,
    // and the second one the colour of its sleeves.
    std::string Parts;
    std::string Mood;
    mutable const Picture* Portrait = nullptr;  // null until it is shown for the first time
    // the portrait while somebody else speaks, without the light behind it
    mutable const Picture* Unlit = nullptr;
};
using Faces = std::map<std::string, Face, std::less<>>;

const Faces& Table() {
    static const Faces faces = [] {
        Faces all;
        const std::string table = host::ReadFile(host::ArtFolder() + "/face/faces.tsv").value_or("");
        for (std::string_view row : redev::Split(table, '\n')) {
            // the four columns are: portrait, person, mood, parts
            const auto cells = redev::Split(row, '\t');
            if (cells.size() == 4) {
                all.emplace(cells[0], Face{std::string(cells[3]), std::string(cells[2])});
            }
        }
        if (all.empty()) {
            host::LogError("people have no faces: art/face/faces.tsv can't be read");
        }
        return all;
    }();
    return faces;
}

std::string Replaced(std::string text, std::string_view what, std::string_view by) {
    for (size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += by.size()) {
        text.replace(at, what.size(), by);
    }
    return text;
}

// Removes the sleeves from the text of an SVG. Each sleeve is on a line of its own there.
std::string WithoutSleeves(std::string_view drawing) {
    std::string kept;
    for (std::string_view row : redev::Split(drawing, '\n')) {
        if (row.find(kSleeve) == row.npos) {
            kept.append(row).append("\n");
        }
    }
    return kept;
}

// Returns the SVG text of the part. It is cached, because many faces have the same parts.
const std::string& DrawingOf(const Picture& part) {
    static std::map<const Picture*, std::string> drawings;
    const auto [drawing, isNew] = drawings.try_emplace(&part);
    if (isNew) {
        drawing->second = host::ShapesOf(part);
    }
    return drawing->second;
}

// Returns whether only one person has this part. Such parts are in a folder for each person. The parts that
// everybody can have are in the folder "part".
bool IsPerson(std::string_view part) {
    return !part.starts_with("part/");
}
std::string_view PersonOn(const Face& face) {
    for (std::string_view part : redev::Split(face.Parts, ' ')) {
        if (IsPerson(part)) {
            return redev::Split(part, '#')[0];
        }
    }
    return {};
}

// Returns the position of a part in the portrait. If the figure has a joint with the name of the part's
// folder, the part's pivot is at this joint. Otherwise the pivot is at `kCounter`, near the lower edge of the
// portrait. A part beside a wide head is moved inwards, so that the edge of the image doesn't cut it off.
Vec2 PlaceOf(const Picture& part, std::string_view name, const Picture* figure) {
    constexpr float kMaxDistance = 140;  // greatest distance from the middle of the image
    const size_t end = name.rfind('/'), begin = name.rfind('/', end - 1) + 1;
    const Vec2 joint = figure && !IsPerson(name)
                           ? figure->Joint(name.substr(begin, end - begin)) * host::kFileUnitsPerUnit
                           : Vec2{};
    const Vec2 pivot{part.Pivot().x, part.Size().y - part.Pivot().y};
    return kCounter + Vec2{std::min(joint.x, kMaxDistance), -joint.y} - pivot;
}

const Picture& Assemble(const std::string& name, const Face& face) {
    const auto picture = [](std::string_view part) {
        return host::FindPicture(fmt::format("face/{}", part));
    };
    const std::string_view person = PersonOn(face);
    const Picture* figure = person.empty() ? nullptr : picture(person);
    const std::string head = fmt::format(
        "<!-- pivot counter {0},{2} -->\n<svg width=\"{1}\" height=\"{2}\" viewBox=\"0 0 {1} {2}\">\n",
        kCounter.x, kSize.x, kSize.y);
    std::string svg = head;
    for (std::string_view part : redev::Split(face.Parts, ' ')) {
        const auto colors = redev::Split(part, '#');  // the part's name, then its colours
        const Picture* sheet = picture(colors[0]);
        if (!sheet) {
            continue;  // `FindPicture` has already written this to the log
        }
        if (part == kScreen) {
            svg = head + host::InCoarsePixels(host::KeepDrawing(name, svg + "</svg>\n"), kScreenPixels);
        }
        std::string drawing = DrawingOf(*sheet);
        if (colors.size() > 1) {
            drawing = Replaced(std::move(drawing), kWhite, fmt::format("#{}", colors[1]));
        }
        drawing = colors.size() > 2 ? Replaced(std::move(drawing), kSleeve, fmt::format("#{}", colors[2]))
                                    : WithoutSleeves(drawing);
        const Vec2 place = PlaceOf(*sheet, colors[0], figure);
        svg += fmt::format("<g transform=\"translate({:.0f} {:.0f})\">{}</g>\n", place.x, place.y, drawing);
    }
    return host::KeepDrawing(name, svg + "</svg>\n");
}

std::string WithoutTags(std::string_view text) {
    std::string plain;
    bool inTag = false;
    for (char c : text) {
        inTag = inTag || c == '<';
        if (!inTag) {
            plain += c;
        }
        inTag = inTag && c != '>';
    }
    return plain;
}

// Removes the quotation marks around a line. In memories all lines have them.
std::string WithoutQuotes(std::string words) {
    constexpr std::string_view kOpeningQuote = "「", kClosingQuote = "」";  // untranslated
    if (words.starts_with(kOpeningQuote) && words.ends_with(kClosingQuote)) {
        words =
            words.substr(kOpeningQuote.size(), words.size() - kOpeningQuote.size() - kClosingQuote.size());
    }
    return words;
}

const Faces::value_type* FaceNamed(std::string_view portrait) {
    const auto found = Table().find(portrait);
    return found != Table().end() ? &*found : nullptr;
}

// Writes a missing portrait to the log, but only once, although many lines may use this portrait.
void LogMissing(const std::string& portrait) {
    static std::set<std::string> told;
    if (told.insert(portrait).second) {
        host::LogError("there is no such portrait in art/face/faces.tsv", portrait);
    }
}

// In faces.tsv, a portrait can have other rows: "PORTRAIT NAME" for one of its speakers, "PORTRAIT WORDS" for
// one line, and "PORTRAIT MARK" for all lines with this mark.
const Faces::value_type* FaceOf(const pellorin::Sentence& line) {
    const std::string words = WithoutQuotes(WithoutTags(line.Text));
    const Faces::value_type* face = nullptr;
    for (const std::string& whose : {WithoutTags(line.Name), words}) {
        face = face ? face : FaceNamed(fmt::format("{} {}", line.Portrait, whose));
    }
    for (std::string_view mark : {"？", "！", "…"}) {                                        // untranslated
        if (!face && (words.ends_with(mark) || (mark == "…" && words.starts_with(mark)))) {  // untranslated
            face = FaceNamed(fmt::format("{} {}", line.Portrait, mark));
        }
    }
    face = face ? face : FaceNamed(line.Portrait);
    if (!face && !line.Portrait.empty()) {
        LogMissing(line.Portrait);
    }
    return face;
}

const Picture* PortraitBy(const Faces::value_type* face) {
    if (!face || face->second.Parts.empty()) {
        return nullptr;
    }
    const Picture*& portrait = face->second.Portrait;
    return portrait ? portrait
                    : portrait = &Assemble(fmt::format("{}{}", kPortraits, face->first), face->second);
}

Face WithoutLight(const Face& face) {
    Face unlit;
    for (std::string_view part : redev::Split(face.Parts, ' ')) {
        if (!part.starts_with(kLight)) {
            unlit.Parts.append(unlit.Parts.empty() ? "" : " ").append(part);
        }
    }
    return unlit;
}

// Pairs of sprites that show the same person, for example in a talk and in a fight. If a speaker isn't there
// with the first sprite, the conversation looks for the second one.
constexpr std::pair<std::string_view, std::string_view> kAlso[] = {
    {"npc/simmer", "boss/simmer"},
    {"npc/simmer", "npc/simmer_empty"},
    {"npc/simmer", "npc/simmer_work"},
    {"npc/nickle", "boss/drone_boss"},
    {"npc/baby", "boss/ruin_cleric"},
    {"npc/cone", "boss/cone"},
    {"npc/wangcai", "boss/wancai"},
    {"npc/big_vine", "boss/vine_golem"},
    {"npc/soul_loose", "npc/soul_man"},
    {"npc/soul_loose", "boss/putrid"},
    {"npc/zhang", "prop/capital_apron"},
    {"npc/carrot", "boss/plant_boss_blade"},
    {"npc/grill_sick", "stage/car_patient"},
    {"npc/grill", "npc/box/grill"},
    {"npc/grill_sick", "stage/car_turret"},
    {"npc/grill_sick", "npc/fridge/grill"},
    {"npc/grill", "npc/fridge/grill"},
    {"npc/grill_revived", "npc/fridge/grill"},
    {"npc/grill_revived", "npc/grill"},
    {"npc/briar", "npc/rack/briar"},
    {"npc/khamur", "npc/half/khamur"},
    {"npc/nickle", "npc/screen/nickle"},
    {"npc/big_vine", "stage/car_driver"},
    {"npc/simmer", "prop/can_telephone"},
    {"npc/skeleton", "prop/bones_card"},
    {"npc/skeleton", "prop/waiting_skeleton"},
    {"npc/rob", "prop/loudspeaker"},
    // in a special mood
    {"npc/simmer", "npc/sad/simmer"},
    {"npc/simmer", "npc/attacked/simmer"},
    {"npc/simmer", "npc/crying/simmer"},
    {"npc/grill", "npc/attacked/grill"},
    // telephones through which these people speak
    {"npc/grill", "prop/soup_telephone"},
    {"npc/yating", "prop/soup_telephone"},
    {"npc/simmer_work", "prop/can_telephone"},
};

}  // namespace

const Picture* PortraitOf(const pellorin::Sentence& line) {
    return PortraitBy(FaceOf(line));
}
const Picture* PortraitNamed(std::string_view portrait) {
    return PortraitBy(FaceNamed(portrait));
}

const Picture& ListenerPortrait(const Picture& portrait) {
    const std::string_view name = portrait.Name();
    const auto* face = name.starts_with(kPortraits) ? FaceNamed(name.substr(kPortraits.size())) : nullptr;
    if (!face || face->second.Parts.find(kLight) == std::string::npos) {
        return portrait;
    }
    const Picture*& unlit = face->second.Unlit;
    return unlit ? *unlit : *(unlit = &Assemble(fmt::format("unlit {}", name), WithoutLight(face->second)));
}

bool IsFramed(const pellorin::Sentence& line) {
    const auto* face = FaceOf(line);
    return face && face->second.Parts.find("part/scene/") != std::string::npos;
}

std::string_view HeroMoodIn(const pellorin::Sentence& line) {
    const auto* face = FaceOf(line);
    return face && PersonOn(face->second).starts_with("zombie/") ? std::string_view(face->second.Mood) : "";
}

std::string FigureOf(const pellorin::Sentence& line) {
    const auto* face = FaceOf(line);
    const std::string_view person = face ? PersonOn(face->second) : "";
    const std::string name = fmt::format("npc/{}", person.substr(0, person.find('/')));
    const std::string own =
        fmt::format("{}_{}", name, person.substr(person.find('/') + 1));  // such as "npc/banana_old"
    return host::HasPicture(own) ? own : host::HasPicture(name) ? name : "";
}

std::string SpriteNameIn(const pellorin::Sentence& line) {
    const auto* face = FaceOf(line);
    // the image for exactly this look, such as "npc/cone/bare"
    const std::string own = fmt::format("npc/{}", face ? PersonOn(face->second) : "");
    const std::string usual = FigureOf(line);
    const auto isSeen = [face](const MoodLook& look) {
        return face && face->second.Mood.starts_with(look.Mood);
    };
    const auto looks = MoodLooksOf(usual);
    const auto look = std::ranges::find_if(looks, isSeen);
    return host::HasPicture(own) ? own : look != looks.end() ? look->Picture : usual;
}

std::vector<MoodLook> MoodLooksOf(std::string_view figure) {
    std::vector<MoodLook> looks;
    for (const char* mood : {"sad", "attacked"}) {
        const std::string picture = fmt::format("npc/{}/{}", mood, figure.substr(figure.rfind('/') + 1));
        if (host::HasPicture(picture)) {
            looks.push_back({mood, picture});
        }
    }
    return looks;
}

std::span<const std::pair<std::string_view, std::string_view>> OtherFigures() {
    return kAlso;
}

}  // namespace content
