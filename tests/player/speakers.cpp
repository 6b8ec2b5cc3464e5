#include "speakers.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "content/people/faces.h"
#include "content/people/people.h"
#include "dialogue/talking_bubble.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/extension.h"
#include "faces.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "host/drawing/screen.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/storage/files.h"
#include "state.h"

namespace player {
namespace {

using host::Sprite, host::Vec2;
using pellorin::Dialogues2;

// A speaker who needn't be seen, and why. `Talk` is how the conversation's name begins. An empty `Figure`
// stands for all speakers.
struct Voice {
    std::string_view Talk, Figure, Why;
};
constexpr Voice kVoices[] = {
    {"DeepRuinStart", "", "over a wire, from an old computer"},
    {"DeepRuinComputer", "", "over a wire, from an old computer"},
    {"DeepRuinBossFightStart04", "", "over a wire, from an old computer"},
    {"DeepRuinBossFightStart05", "", "over a wire, from an old computer"},
    {"DeepRuinPast", "", "a memory"},
    {"SnowLandSimmerSoulFragment01", "", "a memory"},
    {"SnowLandSimmerSoulFragment0", "npc/simmer", "a memory"},
    {"SnowLandBase", "npc/banana_old", "a recording"},
    {"DroneBarrier", "", "the door speaks"},
    {"FinalBossStart", "npc/simmer", "over a wire"},
    {"EnterPutridStage3", "", "in the dark"},
    {"TowerDefenceReenforce", "", "from pot to pot, in the middle of the fight"},
    {"GrillBossRetreated", "", "nobody knows him without his mask"},
    {"ChatAltar", "npc/grill", "a notice that he left"},
};

// The conversation that the window shows, or has shown last.
const Dialogues2* Conversation() {
    constexpr std::string_view kScenePrefix = "dialogues_";
    std::vector<host::Scene*> scenes;
    host::CollectScenes(scenes);
    const auto found = std::ranges::find_if(
        scenes, [=](const host::Scene* scene) { return scene->Name().starts_with(kScenePrefix); });
    return found != scenes.end() ? Dialogues2::FindByKey((*found)->Name().substr(kScenePrefix.size()))
                                 : nullptr;
}

// The names of the images that may show the speaker: his usual figure, and others. Empty for signposts and
// voices.
std::vector<std::string> FiguresOf(const Dialogues2& talk, std::string_view speaker) {
    std::vector<std::string> figures;
    for (const pellorin::Sentence& line : talk.Sentences) {
        const std::string figure = pellorin::Translate(line.Name) == speaker ? content::FigureOf(line) : "";
        if (figure.empty()) {
            continue;
        }
        figures.push_back(figure);
        for (const auto& [usual, other] : content::OtherFigures()) {
            if (figure == usual) {
                figures.emplace_back(other);
            }
        }
    }
    return figures;
}

// One line of a conversation, as it is read now.
struct Line {
    std::string Words, Speaker;
    const Dialogues2* Talk = nullptr;
    std::vector<std::string> Figures;  // images that may show the speaker; empty for voices
    std::optional<host::Area> Bubble;  // the bubble that shows the line
    bool IsWritten = false;            // to its last letter
    int Number = 0;                    // in its conversation, from 1 on
};

bool IsWritten(const host::Text& text) {
    return text.VisibleLetters >= text.Layout().LetterCount();
}

Line InWindow() {
    const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
    const Dialogues2* talk = window && window->Owner().IsActive() ? Conversation() : nullptr;
    if (!talk) {
        return {};
    }
    const std::string& speaker = window->_name->Words;
    return {window->_Text->Words,      speaker,           talk, FiguresOf(*talk, speaker), {},
            IsWritten(*window->_Text), window->Line() + 1};
}

// The line in the bubble. If it is the text of a signpost, the signpost has to be seen like a speaker.
Line InBubble() {
    const auto* bubble = redev::quastel::TalkingBubbleManager::Instance();
    std::vector<redev::quastel::ITalkingQeueue*> all;
    if (bubble && !bubble->IsEnd()) {
        host::CollectAll(all);
    }
    const auto talker = std::ranges::find_if(all, [=](const auto* each) { return bubble->IsCurrent(*each); });
    if (talker == all.end()) {
        return {};
    }
    const std::string& words = bubble->_Text->Words;
    const Dialogues2& talk = Dialogues2::Named((*talker)->Dialogue().Key);
    const auto line = std::ranges::find(
        talk.Sentences, words, [](const pellorin::Sentence& each) { return pellorin::Translate(each.Text); });
    if (line == talk.Sentences.end()) {
        return {};  // the words are still those of the line before
    }
    const std::string speaker = pellorin::Translate(line->Name);
    std::vector<std::string> figures = FiguresOf(talk, speaker);
    const bool isTold = speaker.empty() && std::ranges::any_of(talk.Sentences, [](const auto& each) {
                            return !each.Name.empty();  // a narrator's line between those of people
                        });
    host::Vec3 corners[4];  // clockwise from the lower left one
    bubble->_BubbleRoot->WorldCorners(corners);
    return {words,
            speaker,
            &talk,
            figures.empty() && !isTold ? content::FiguresOf(talk.Key) : figures,
            host::Area{corners[0].XY(), corners[2].XY()},
            IsWritten(*bubble->_Text),
            static_cast<int>(line - talk.Sentences.begin()) + 1};
}

bool NeedsNoBody(const Line& line) {
    return line.Figures.empty() || std::ranges::any_of(kVoices, [&](const Voice& voice) {
               return line.Talk->Key.starts_with(voice.Talk) &&
                      (voice.Figure.empty() || voice.Figure == line.Figures.front());
           });
}

// A figure may consist of several images in a folder of its name.
bool Shows(const Sprite& sprite, const std::vector<std::string>& figures) {
    return std::ranges::any_of(figures, [&](const std::string& figure) {
        return sprite.Image->Name() == figure || sprite.Image->Name().starts_with(figure + '/');
    });
}

// How far a person is from where players look for the speaker: for a line in the talking window, that is near
// the hero. A person whom the bubble covers seems to say the line. The true speaker may be below any part of
// the bubble, because the bubble stays on the screen when he leaves it.
float Aside(const Line& line, Vec2 somebody, bool isHe) {
    constexpr float kMaxHeightDifference = 3;  // units
    if (!line.Bubble) {
        const auto* hero = redev::quastel::HeroManager::Instance.Get();
        return hero ? (somebody - hero->WorldPosition()).Length() : 0;
    }
    const Vec2 way = line.Bubble->Center() - somebody;
    if (line.Bubble->Contains(somebody)) {
        return -1;
    }
    if (std::abs(way.y) > kMaxHeightDifference) {
        return INFINITY;
    }
    return isHe ? std::max(std::abs(way.x) - line.Bubble->Size().x / 2, 0.0f) : std::abs(way.x);
}

// The figure that players take for the speaker: for the talking window one that looks like him, for a bubble
// the nearest one below it.
const Sprite* SeenSpeaker(const Line& line) {
    const host::Area seen = host::Camera::Main()->VisibleArea();
    std::vector<Sprite*> sprites;
    host::CollectAll(sprites);
    const Sprite* speaker = nullptr;
    float nearest = INFINITY;
    for (const Sprite* sprite : sprites) {
        if (!sprite->IsVisible() || !sprite->Image || !seen.Contains(sprite->Bounds().Center())) {
            continue;
        }
        const bool isHe = Shows(*sprite, line.Figures);
        const bool isSomebody = isHe || (line.Bubble && sprite->Image->Name().starts_with("npc/"));
        const float aside = Aside(line, sprite->Bounds().Center(), isHe);
        if (isSomebody && aside < nearest) {
            nearest = aside;
            speaker = sprite;
        }
    }
    return speaker;
}

constexpr float kHiddenThreshold = 0.5f;

// Whether a large face or the panel with the words hides the speaker. If both he and the rest of his armour
// are there, only he himself counts.
bool IsHidden(const Line& line) {
    const host::Area seen = host::Camera::Main()->VisibleArea();
    std::vector<Sprite*> sprites;
    host::CollectAll(sprites);
    for (const std::string& figure : line.Figures) {
        float hidden = INFINITY;
        for (const Sprite* sprite : sprites) {
            if (sprite->IsVisible() && sprite->Image && seen.Contains(sprite->Bounds().Center()) &&
                Shows(*sprite, {figure})) {
                hidden = std::min(hidden, BehindFaces(sprite->Bounds()));
            }
        }
        if (hidden < INFINITY) {
            return hidden > kHiddenThreshold;
        }
    }
    return false;
}

// The hero's body, if he is in sight.
std::optional<host::Area> SeenHero() {
    constexpr Vec2 kBodySize{0.45f, 0.55f};
    const auto* hero = redev::quastel::HeroManager::Instance.Get();
    const bool isSeen = hero && hero->Figure() && hero->Figure()->IsActive() &&
                        host::Camera::Main()->VisibleArea().Contains(hero->WorldPosition());
    return isSeen ? std::optional(host::Area::Around(hero->WorldPosition(), kBodySize)) : std::nullopt;
}

bool IsHeroHidden() {
    const auto hero = SeenHero();
    return hero && BehindFaces(*hero) > kHiddenThreshold;
}

// The width of each large face, in points; 0 if another face will still come, because its place is kept free.
float WidthOfFaces(const Line& line) {
    constexpr float kFaceWidth = 270, kFrameWidth = 350;
    std::set<redev::quastel::Position> shown;
    bool isFramed = false;
    int number = 0;
    for (const pellorin::Sentence& each : line.Talk->Sentences) {
        if (content::PortraitOf(each) && shown.insert(each.Position).second && number >= line.Number) {
            return 0;
        }
        isFramed |= content::IsFramed(each);
        ++number;
    }
    return isFramed ? kFrameWidth : kFaceWidth;
}

// Whether the hero hides the speaker. He may stand in front of a signpost that he reads.
bool IsBehindHero(const Sprite& speaker) {
    const auto hero = speaker.Image->Name().starts_with("npc/") ? SeenHero() : std::nullopt;
    return hero && hero->Contains(speaker.Bounds().Center());
}

// Whether the hero turns his back on the speaker. That only shows if the speaker stands somewhat aside.
bool IsAtHisBack(const Sprite& speaker) {
    constexpr float kMinSideDistance = 0.3f;  // units
    const auto hero = SeenHero();
    const float way = hero ? speaker.Bounds().Center().x - hero->Center().x : 0;
    return std::abs(way) > kMinSideDistance &&
           (way > 0) != redev::quastel::HeroManager::Instance->FacesRight();
}

// Whether the camera has come to rest after a talk has begun, and so have the people.
bool HaveTakenPlaces(bool isTalk) {
    constexpr float kMaxStillMovement = 0.005f;  // units
    constexpr int kStillFrames = 30;
    static Vec2 last;
    static int still = 0;
    const Vec2 now = isTalk ? host::Camera::Main()->VisibleArea().Center() : Vec2{};
    still = isTalk && (now - std::exchange(last, now)).Length() < kMaxStillMovement ? still + 1 : 0;
    return still > kStillFrames;
}

std::vector<std::string> unseen;  // who, in which conversation
std::set<std::string> said;       // the conversations

// Prints a fault, once for each speaker and conversation.
void Tell(std::string_view what, const std::string& who, const std::string& more) {
    if (std::ranges::find(unseen, who) == unseen.end()) {
        unseen.push_back(who);
        fmt::print("{} {}{}\n", what, who, more);
    }
}

struct Album {
    std::string Folder;  // if empty, no pictures are saved
    int Pictures = 0;
} album;

// Follows the lines either in the talking window or in bubbles. Prints a fault at the end of a line whose
// speaker couldn't be seen.
class Listener {
public:
    void Hear(const Line& now, bool isStill) {
        if (now.Words != _line.Words) {
            EndLine();
            _line = now;
            _faces = now.Talk && !now.Bubble ? WidthOfFaces(now) : 0;
        }
        _slides += now.Talk && !now.Bubble && ++_age > kSettlingFrames && DoFacesMove() ? 1 : 0;
        _rests = now.IsWritten ? _rests + 1 : 0;
        if (_rests == kRestingFrames && !album.Folder.empty()) {
            TakePicture();
        }
        _still += isStill ? 1 : 0;
        _heroHidden += isStill && IsHeroHidden() ? 1 : 0;
        _crowded += isStill && _faces > 0 && DoFacesCrowd(_faces) ? 1 : 0;
        if (now.Talk) {
            said.insert(now.Talk->Key);
        }
        if (!now.Talk || NeedsNoBody(now)) {
            return;
        }
        const Sprite* speaker = SeenSpeaker(now);
        const bool isHe = speaker && Shows(*speaker, now.Figures);
        ++_frames;
        _seen += isHe ? 1 : 0;
        _behindHero += isHe && IsBehindHero(*speaker) ? 1 : 0;
        _atHisBack += isHe && isStill && !now.Speaker.empty() && IsAtHisBack(*speaker) ? 1 : 0;
        const Vec2 place = speaker ? speaker->Bounds().Center() : Vec2{};
        const bool runs = (place - std::exchange(_place, place)).Length() > kMinRunningSpeed;
        _hidden += isHe && isStill && !runs && IsHidden(now) ? 1 : 0;
        if (speaker && !isHe) {
            _other = speaker->Image->Name();
        }
    }

    bool AwaitsPicture() const { return !album.Folder.empty() && _rests > 0 && _rests < kRestingFrames; }

private:
    static constexpr int kRestingFrames = 24;         // frames until the camera has arrived, too
    static constexpr int kSettlingFrames = 45;        // frames in which faces find their places
    static constexpr float kMinRunningSpeed = 0.03f;  // units in a frame

    void TakePicture() const {
        const std::string file = fmt::format("{}/{:04} {} {}.png", album.Folder, ++album.Pictures,
                                             host::ActiveScene().Name(), _line.Talk->Key);
        if (!host::WriteFile(file, host::CapturePng())) {
            fmt::print("no picture: {}\n", file);
        }
    }

    // The speaker has to be seen for most of the line: if he comes up he needs a moment, and if he runs on he
    // is soon out of sight. In bubbles the first half second doesn't count, because nobody reads that fast.
    void EndLine() {
        constexpr int kUnreadFrames = 30, kBlinkFrames = 10;
        const int read = _frames - (_line.Bubble ? kUnreadFrames : 0);
        const auto tell = [this](std::string_view what, std::string_view who, std::string_view but = {}) {
            Tell(what, fmt::format("{} in {}", who, _line.Talk->Key),
                 fmt::format(", line {}{}{}", _line.Number, but.empty() ? "" : ", but ", but));
        };
        if (read > 2 * _seen) {
            tell("nobody sees", _line.Speaker, _other);
        } else if (read > 2 * (_seen - _behindHero)) {
            tell("the hero hides", _line.Speaker);
        }
        for (const auto& [who, hidden] : {std::pair(_line.Speaker, _hidden), {"the hero", _heroHidden}}) {
            if (2 * hidden > std::max(_still, kBlinkFrames)) {
                tell("a face hides", who);
            }
        }
        if (2 * _crowded > std::max(_still, kBlinkFrames)) {
            tell("faces cover each other beside", _line.Speaker);
        }
        if (2 * _atHisBack > std::max(_still, kBlinkFrames)) {
            tell("the hero turns his back on", _line.Speaker);
        }
        if (_slides > kBlinkFrames) {
            tell("faces slide beside", _line.Speaker);
        }
        *this = {};
    }

    Line _line;
    int _frames = 0, _seen = 0, _behindHero = 0;
    int _still = 0, _hidden = 0, _heroHidden = 0;  // frames in which all have taken their places
    int _atHisBack = 0;                            // likewise
    int _crowded = 0;                              // frames in which the large faces could part
    float _faces = 0;                              // their width
    int _rests = 0;                                // frames since the last letter
    int _age = 0, _slides = 0;                     // frames, and those in which faces moved late
    Vec2 _place;                                   // the speaker's
    std::string _other;
} window, bubble;

const StateSection kUnseen("unseen", [] {
    host::Json state = host::Json::List();
    for (const std::string& who : unseen) {
        state.Append(who);
    }
    return state;
});

}  // namespace

void WatchSpeakers() {
    const bool isSeen = host::Camera::Main() != nullptr;
    const Line read = isSeen ? InWindow() : Line{};
    window.Hear(read, HaveTakenPlaces(read.Talk));
    bubble.Hear(isSeen ? InBubble() : Line{}, false);
}

const std::vector<std::string>& UnseenSpeakers() {
    return unseen;
}

const std::set<std::string>& SaidSoFar() {
    return said;
}

void ForgetSpeakers() {
    unseen.clear();
    said.clear();
}

void PictureLines(std::string_view folder) {
    album = {.Folder = std::string(folder)};
}

bool AreLinesPictured() {
    return !album.Folder.empty();
}

bool AwaitsPicture() {
    return window.AwaitsPicture();
}

}  // namespace player
