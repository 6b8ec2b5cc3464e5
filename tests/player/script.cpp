/*
 * Plays test scripts line by line. `PlayScript` handles comments, "repeat", "end" and "if" itself
 * and hands what remains to `Do`, which finds a command by the first word and gives it the rest of
 * the line. Commands work the simulated devices or call the helpers that lead the hero, and let
 * time pass through `StepFrame`, which also runs the watchers and takes the pictures of a film.
 * Conditions read the game's state by its path. A command fails by throwing, and `PlayScript`
 * turns the first exception into an outcome that names the file, line and round.
 */
#include "script.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "content/people/company.h"
#include "debug_tools.h"
#include "dishes.h"
#include "duel.h"
#include "figures.h"
#include "framework/utility.h"
#include "fumble.h"
#include "growth.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/drawing/renderer.h"
#include "host/drawing/screen.h"
#include "host/drawing/sprite.h"
#include "host/input/devices.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/recorder.h"
#include "host/storage/files.h"
#include "host/ui/canvas.h"
#include "journey.h"
#include "last_boss.h"
#include "last_fight.h"
#include "lies.h"
#include "losses.h"
#include "older_arms_scene.h"
#include "older_bosses/spell_steps.h"
#include "pages.h"
#include "prey.h"
#include "scene/tutorial.h"
#include "seen_texts.h"
#include "siege.h"
#include "speakers.h"
#include "state.h"
#include "talks.h"
#include "tour.h"
#include "twins.h"
#include "walk.h"
#include "watched.h"
#include "weapons.h"
#include "wildlife/creature_utility.h"
#include "wildlife/light_creature.h"
#include "world/key_item_pickup.h"

namespace player {
namespace {

using host::Json;
using host::KeyCode;

constexpr float kLoadSeconds = 10;  // a scene that takes longer than this has failed to load

// Its text is the reason that ends up in the outcome's failure. `Do` and `DoAll` let it pass, so
// whoever calls them directly has to catch it.
struct LineFailed : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Lets the line fail, unless `failure` is empty.
void Must(const std::string& failure) {
    // The helpers that lead the hero or change his things return a reason, or an empty text if all
    // went well. This turns such a reason into an exception.
    if (!failure.empty()) {
        throw LineFailed(failure);
    }
}

// --- Words and numbers ---

std::string_view Trimmed(std::string_view text) {
    // "\r" counts as blank, so scripts with Windows line ends work too. In "  ab " the first
    // letter is at 2 and the last at 3, which gives a length of 2. If the first search finds
    // something, so does the second.
    size_t first = text.find_first_not_of(" \t\r");
    return first == std::string_view::npos ? std::string_view()
                                           : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

// Takes the first word off the text.
std::string_view TakeWord(std::string_view& text) {
    // The text must not begin with a blank, or the word is empty. Without any blank, the whole
    // text is the word and nothing remains. The rest is trimmed, so that calls can follow one
    // another: "wait  2" gives "wait" and leaves "2".
    std::string_view word = text.substr(0, text.find_first_of(" \t"));
    text = Trimmed(text.substr(word.size()));
    return word;
}

std::optional<double> AsNumber(std::string_view text) {
    double number = 0;
    auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text has to be a number: "3x", "+3" and an empty text are none, while "-2.5" is
    // one. `from_chars` ignores the locale, so the decimal sign is a point everywhere.
    return failure == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

double TakeNumber(std::string_view& text, std::string_view what) {
    std::string_view word = TakeWord(text);
    std::optional<double> number = AsNumber(word);
    if (!number) {
        // `what` completes the message, as in "'soon' is no time in seconds".
        throw LineFailed(fmt::format("'{}' is no {}", word, what));
    }
    return *number;
}

// --- Conditions ---

// Compares a value of the state with a constant: "hero.x > 3.5". For a missing value, only "!=" and "lacks"
// are true.
class Condition {
public:
    explicit Condition(std::string_view text) {
        _path = TakeWord(text);
        _comparison = TakeWord(text);
        // In quotes, even digits are only text: "5" in quotes doesn't equal the number 5. Without
        // quotes, 5 equals both the number and the text. What follows the comparison may contain
        // blanks.
        if (text.size() >= 2 && text.front() == '"' && text.back() == '"') {
            _text = text.substr(1, text.size() - 2);
        } else {
            _text = text;
            _number = AsNumber(text);
        }
        // Checked here and not in `Holds`, so that a misspelt comparison fails before the command
        // has let any time pass.
        static constexpr std::string_view kComparisons[] = {"==", "!=", "<", "<=", ">", ">=", "has", "lacks"};
        if (std::find(std::begin(kComparisons), std::end(kComparisons), _comparison) ==
            std::end(kComparisons)) {
            throw LineFailed("a condition is: NAME == VALUE, with one of == != < <= > >= has lacks");
        }
    }

    bool Holds() const {
        // Reads the state anew in each call, so one condition can be asked again frame after
        // frame.
        Json value = StateAt(_path);
        if (_comparison == "==" || _comparison == "!=") {
            // For "!=" the right side is false, so the result is true just when the values differ.
            return Equals(value) == (_comparison == "==");
        }
        if (_comparison == "has" || _comparison == "lacks") {
            // An item is enough for "has", while "lacks" needs all items to differ, which is also
            // true of an empty list.
            const bool isThere =
                std::ranges::any_of(value.Items(), [this](const Json& item) { return Equals(item); });
            return isThere == (_comparison == "has");
        }
        // Without a number on both sides no order holds, so ">=" is not simply the opposite of
        // "<": both can be false.
        if (!IsNumber(value) || !_number) {
            return false;
        }
        double number = value.ToDouble();
        // The first character gives the direction, and a second one can only be "=". For 3.5 >=
        // 3.5, `strictly` is false, but the length of 2 lets equality count.
        bool strictly = _comparison.front() == '<' ? number < *_number : number > *_number;
        return strictly || (_comparison.size() == 2 && number == *_number);
    }

    // Tells the value at the time of the call, for the message of a line that failed.
    std::string Found() const { return fmt::format("{} is {}", _path, StateAt(_path).Write()); }

private:
    static bool IsNumber(const Json& value) {
        return value.Type() == Json::Kind::Int || value.Type() == Json::Kind::Float ||
               value.Type() == Json::Kind::Double;
    }

    bool Equals(const Json& value) const {
        // Truth values compare with the words true and false, so 1 doesn't equal true. Numbers
        // compare by value, whatever their kind, so 3 equals 3.0. Lists and other kinds equal
        // nothing.
        if (value.Type() == Json::Kind::Bool) {
            return _text == (value.ToBool() ? "true" : "false");
        }
        return IsNumber(value) ? _number && value.ToDouble() == *_number
                               : value.Type() == Json::Kind::Text && value.ToText() == _text;
    }

    std::string _path, _comparison, _text;
    std::optional<double> _number;
};

// --- Frames ---

struct Film {
    // The beginning of the pictures' file names, to which a number is added.
    std::string Name;
    double Every = 0, Next = 0;  // seconds of unscaled game time
    // Taken so far. The first file gets number 001, because the count is raised before it is used.
    int Pictures = 0;
} film;

void Shoot(std::string_view file) {
    std::vector<std::byte> picture = host::CapturePng();
    // While a film runs, `StepFrame` calls this too, so a picture that can't be written fails
    // whatever line is being played.
    if (picture.empty() || !host::WriteFile(file, picture)) {
        throw LineFailed("no picture could be written");
    }
}

// Adds the renderers of all components of class T.
template <class T>
void CollectLooksOf(std::vector<host::Renderer*>& looks) {
    std::vector<T*> all;
    host::CollectAll(all);
    for (const T* one : all) {
        // Takes in the renderers below the owner as well. One that lies below two such components
        // is added twice, which `View` can bear.
        one->Owner().CollectBelow(looks);
    }
}

// Takes a picture of what is always the same in the place: without the hero, people and animals who come and
// go, key items, keys on signs that differ on other devices, and all that covers the world.
void View(std::string_view file) {
    static constexpr std::string_view kCook = "wei";  // the cook, who is at each stove
    std::vector<host::Renderer*> covers;
    std::vector<host::Canvas*> canvases;
    host::CollectAll(canvases);
    // Canvases are hidden without exception, sprites only if their picture is of the interface or
    // of a person.
    covers.assign(canvases.begin(), canvases.end());
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    std::ranges::copy_if(sprites, std::back_inserter(covers), [](const host::Sprite* sprite) {
        const std::string_view picture = sprite->Image ? std::string_view(sprite->Image->Name()) : "";
        const std::string_view person = PersonOn(picture);
        // The cook stays in the picture unless he is part of a company, because then he comes and
        // goes like the others.
        const bool isInKitchen = person == kCook && !sprite->Owner().GetAbove<content::Company>();
        return picture.starts_with("ui/") || (!person.empty() && !isInKitchen);
    });
    if (const auto* hero = redev::quastel::HeroManager::Instance.Get()) {
        hero->Figure()->CollectBelow(covers);
    }
    CollectLooksOf<pellorin::ImportantItemPicker>(covers);
    CollectLooksOf<pellorin::ShownKey>(covers);
    CollectLooksOf<redev::quastel::CreatureUtility>(covers);
    CollectLooksOf<redev::quastel::LightCreature>(covers);
    // Drops what is hidden already, or the last step would show things that the game had hidden.
    // This has to happen before anything is switched off. A renderer that is listed twice is then
    // switched off twice and on twice, with the same result.
    std::erase_if(covers, [](const host::Renderer* cover) { return !cover->Enabled(); });
    std::ranges::for_each(covers, [](host::Renderer* cover) { cover->SetEnabled(false); });
    Shoot(file);
    std::ranges::for_each(covers, [](host::Renderer* cover) { cover->SetEnabled(true); });
}

void Step(double seconds) {
    // Rounds to whole frames: if a frame took 0.02 seconds, 0.05 would be 3 frames and 0.1 would
    // be 5. Less than half a frame, or a negative time, steps nothing.
    for (long frames = std::lround(seconds / host::kFrameSeconds); frames > 0; --frames) {
        StepFrame();
    }
}

// --- Commands ---

KeyCode TakeInput(std::string_view& text) {
    std::string_view name = TakeWord(text);
    KeyCode code = KeyOf(name);
    if (code == KeyCode::None) {
        throw LineFailed(fmt::format("there is no input '{}'", name));
    }
    return code;
}

void TapKey(KeyCode code) {
    // Press and release each get a frame of their own, so the game sees both, and two taps in a
    // row don't merge into one.
    host::Devices().Key(code, true);
    StepFrame();
    host::Devices().Key(code, false);
    StepFrame();
}

// If another page has opened since the last press, waits a moment, because players look at it first. `hold`
// doesn't wait.
void LookAtPage() {
    constexpr double kPageReadingTime = 0.32;  // seconds
    static double pressed = 0;
    static std::string page;
    const std::string now = StateAt("input_state").ToText();
    const double since = host::Time().UnscaledNow - pressed;
    // If a press at 10.0 seconds opened another page, a press at 10.1 first waits 0.22 seconds. On
    // the same page there is no wait. A negative span, from a clock that has started over, doesn't
    // wait either.
    if (since >= 0 && since < kPageReadingTime && now != page) {
        Step(kPageReadingTime - since);
    }
    // Reads the page again, as it may have changed during the wait. It is noted before the key
    // goes down, so a page that this press opens counts as new at the next one.
    page = StateAt("input_state").ToText();
    pressed = host::Time().UnscaledNow;
}

void Press(std::string_view text) {
    // Comes before the wait, so that an unknown key fails at once.
    const KeyCode code = TakeInput(text);
    LookAtPage();
    TapKey(code);
}
void Hold(std::string_view text) {
    // No frame passes here or in `Release`, so several such lines in a row take effect in the same
    // frame.
    host::Devices().Key(TakeInput(text), true);
}
void Release(std::string_view text) {
    host::Devices().Key(TakeInput(text), false);
}
void Type(std::string_view text) {
    host::Devices().Text(text);
    StepFrame();
}

void Wait(std::string_view text) {
    Step(TakeNumber(text, "time in seconds"));
}

void WaitUntil(std::string_view text) {
    double seconds = TakeNumber(text, "time in seconds");
    Condition condition(text);
    // The condition is tested before the first frame and after each one: with 2 frames it is
    // tested 3 times. If it holds at once, no time passes.
    for (long frames = std::lround(seconds / host::kFrameSeconds); !condition.Holds(); --frames) {
        if (frames <= 0) {
            throw LineFailed(condition.Found());
        }
        StepFrame();
    }
}

// Taps through a conversation, like a player who doesn't read it.
void Hear(std::string_view text) {
    constexpr double kTapInterval = 0.1;  // seconds
    // The text is the time within which the conversation has to begin: "5" becomes "5 talk.shows
    // == true".
    WaitUntil(fmt::format("{} talk.shows == true", text));
    for (const Condition shows("talk.shows == true"); shows.Holds();) {
        TapKey(KeyCode::Return);
        Step(kTapInterval);
        // No tap falls while a picture is awaited, or the line could be gone before the picture is
        // taken.
        while (AwaitsPicture()) {
            StepFrame();
        }
    }
}

void Expect(std::string_view text) {
    Condition condition(text);
    // Tests once and lets no frame pass, so it sees the state just as the previous line left it.
    if (!condition.Holds()) {
        throw LineFailed(condition.Found());
    }
}

host::Vec2 TakePlace(std::string_view& text) {
    // A variable of its own for x makes the order plain: each call takes the next word off the
    // text.
    const auto x = static_cast<float>(TakeNumber(text, "place on the screen"));
    return {x, static_cast<float>(TakeNumber(text, "place on the screen"))};
}

// The pointer arrives a frame before the button moves, as it does in a hand.
void Point(std::string_view text) {
    host::Devices().MoveMouse(TakePlace(text));
    const std::string_view action = TakeWord(text);
    StepFrame();
    // Without an action the pointer only moves. "down" leaves the button held for the lines that
    // follow, so a drag is "down", other places, and then "up".
    if (action == "click" || action == "double") {
        TapKey(KeyCode::Mouse0);
        if (action == "double") {
            TapKey(KeyCode::Mouse0);
        }
    } else if (action == "down" || action == "up") {
        host::Devices().Key(KeyCode::Mouse0, action == "down");
        StepFrame();
    } else if (!action.empty()) {
        throw LineFailed(fmt::format("a pointer can't '{}': click, double, down or up", action));
    }
}

// The place of these words on the page.
host::Vec2 PlaceOfWords(std::string_view words) {
    // Quotes around the words are optional and not part of what is looked for.
    const bool isQuoted = words.size() >= 2 && words.front() == '"' && words.back() == '"';
    words = isQuoted ? words.substr(1, words.size() - 2) : words;
    const std::optional<host::Vec2> place = PlaceOfText(words);
    if (!place) {
        throw LineFailed("nothing on the screen says so");
    }
    return *place;
}

void Choose(std::string_view words) {
    const host::Vec2 place = PlaceOfWords(words);
    // Goes through text to share the frames and the click of `Point`. `fmt` writes a float so that
    // reading it gives the same value, so no precision is lost.
    Point(fmt::format("{} {} click", place.x, place.y));
}

// "NUMBER X Y down", the same with "move", and "NUMBER up"
void Finger(std::string_view text) {
    const int finger = static_cast<int>(TakeNumber(text, "finger"));
    // A finger that is lifted needs no place, so this is settled before two numbers are expected.
    // Otherwise the action is what remains behind the place.
    if (text == "up") {
        host::Devices().TouchUp(finger);
        StepFrame();
        return;
    }
    const host::Vec2 place = TakePlace(text);
    if (text == "down") {
        host::Devices().TouchDown(finger, place);
    } else if (text == "move") {
        host::Devices().TouchMove(finger, place);
    } else {
        throw LineFailed(fmt::format("a finger can't '{}': down, move or up", text));
    }
    StepFrame();
}

// Taps on words, or on a place.
void Tap(std::string_view where) {
    constexpr double kTouchTime = 0.08;  // seconds
    // A number as the first word means a place. Words that begin with a number therefore need
    // quotes: with them, the first word starts with a quotation mark and is no number.
    const bool isPlace = AsNumber(where.substr(0, where.find(' '))).has_value();
    host::Devices().TouchDown(0, isPlace ? TakePlace(where) : PlaceOfWords(where));
    Step(kTouchTime);
    host::Devices().TouchUp(0);
    Step(2 * host::kFrameSeconds);  // the finger is lifted in the first frame, and gone in the second
}

// Set by `PlayScript` before the first line is played. `Give` looks for its files from here.
std::filesystem::path scriptFolder;
int pad = -1;  // the controller in the player's hands

void Plug(std::string_view make) {
    // The old controller goes first, so that this command never leaves two of them plugged in.
    host::Devices().PlugOut(pad);
    if (make == "xbox") {
        pad = host::Devices().PlugIn("Xbox Pad", host::PadMake::Xbox);
    } else if (make == "playstation") {
        pad = host::Devices().PlugIn("Wireless Controller", host::PadMake::PlayStation);
    } else if (make == "out") {
        pad = -1;
    } else if (make == "keys" || make == "touch") {
        redev::Porting::IsMobile = make == "touch";
    } else {
        throw LineFailed("plugs xbox or playstation in, or out, or plays by touch or keys");
    }
    StepFrame();
}

// "BUTTON" taps it; "BUTTON down" and "BUTTON up" hold it and let go.
void PressPad(std::string_view text) {
    using host::PadControl;
    // The four main buttons are named by where they are, because the makes print different signs
    // on them. A script then fits each make.
    static constexpr std::pair<std::string_view, PadControl> kControls[] = {
        {"up", PadControl::PadUp},          {"down", PadControl::PadDown},
        {"left", PadControl::PadLeft},      {"right", PadControl::PadRight},
        {"lowest", PadControl::Action1},    {"rightmost", PadControl::Action2},
        {"leftmost", PadControl::Action3},  {"topmost", PadControl::Action4},
        {"bumper", PadControl::LeftBumper}, {"rb", PadControl::RightBumper},
        {"lt", PadControl::LeftTrigger},    {"rt", PadControl::RightTrigger},
        {"back", PadControl::LeftMenu},     {"start", PadControl::RightMenu},
        {"l3", PadControl::LeftStickPress}, {"r3", PadControl::RightStickPress},
    };
    const std::string_view name = TakeWord(text);
    const auto button = std::ranges::find(kControls, name, &std::pair<std::string_view, PadControl>::first);
    if (button == std::end(kControls)) {
        throw LineFailed("a controller has no such button here");
    }
    const auto move = [&](float amount) {
        host::Devices().MovePad(pad, button->second, amount);
        StepFrame();
    };
    // Only a full tap waits like a reader. "down" and "up" are parts of a longer action whose
    // timing is up to the script.
    if (text.empty()) {
        LookAtPage();
    }
    // With no word behind the button both moves happen, which takes two frames. "down" skips the
    // second move and "up" the first.
    if (text != "up") {
        move(1);
    }
    if (text != "down") {
        move(0);
    }
}

// A stick stays as it is until it is tilted otherwise.
void Tilt(std::string_view text) {
    using host::PadControl;
    const std::string_view side = TakeWord(text);
    const bool isLeft = side == "left";
    if (!isLeft && side != "right") {
        throw LineFailed("tilts the left or the right stick");
    }
    const auto x = static_cast<float>(TakeNumber(text, "tilt to the right"));
    const auto y = static_cast<float>(TakeNumber(text, "tilt upwards"));
    const auto move = [&](PadControl left, PadControl right, float amount) {
        // Each direction is a control of its own that takes no negative amounts. A tilt of 0.5 and
        // -1 sets right to 0.5, down to 1, and left and up to 0. As all four are set, nothing
        // remains of the previous tilt.
        host::Devices().MovePad(pad, isLeft ? left : right, std::max(amount, 0.0f));
    };
    move(PadControl::LeftStickLeft, PadControl::RightStickLeft, -x);
    move(PadControl::LeftStickRight, PadControl::RightStickRight, x);
    move(PadControl::LeftStickDown, PadControl::RightStickDown, -y);
    move(PadControl::LeftStickUp, PadControl::RightStickUp, y);
    StepFrame();
}

// The first scene makes what all others need, in the frame after it was loaded.
void AwaitFirstScene() {
    while (host::ActiveScene().Name().empty()) {
        StepFrame();
        // The extra frame comes only if the scene has appeared in this loop. If there is a scene
        // already, the function returns at once.
        if (!host::ActiveScene().Name().empty()) {
            StepFrame();
        }
    }
}

void Load(std::string_view text) {
    AwaitFirstScene();
    host::SceneLoad load = host::LoadScene(text);
    // Counts frames and not real time, so a slow computer doesn't make the load fail sooner.
    for (double seconds = 0; !load.Done() && seconds < kLoadSeconds; seconds += host::kFrameSeconds) {
        StepFrame();
    }
    if (!load.Done() || load.Failed()) {
        throw LineFailed("the scene doesn't load");
    }
}

// "SCENE NAME": the hero arrives at the object of that name, and can move.
void Wake(std::string_view text) {
    constexpr double kFadeInTime = 3;  // seconds
    using Battle = redev::quastel::BattleManager;
    const std::string_view scene = TakeWord(text);
    AwaitFirstScene();
    // The way of arrival and the anchor have to be set before the load, because the scene that
    // starts then is to find them.
    Battle::IsSceneTransported = true;
    Battle::TranportPositionAnchor = text;
    Load(scene);
    Step(kFadeInTime);
}

// "NAME SECONDS" films from now on; an empty text ends the film.
void Roll(std::string_view text) {
    // Starting over resets the count and the time of the next picture. "walk 0.5" takes
    // walk001.png in the next frame that allows it, and then one about every half second. With no
    // name, `Every` stays 0 and `StepFrame` takes none.
    film = {};
    film.Name = TakeWord(text);
    film.Every = film.Name.empty() ? 0 : TakeNumber(text, "time in seconds");
}

// Records sound until the next "record" line, or the script's end.
std::string recording;
void Record(std::string_view file) {
    if (!recording.empty()) {
        // A recording that runs is ended and written before another begins. Next to "fight.wav"
        // goes "fight.txt", with the list of sounds that were started.
        const host::Recorded heard = host::EndRecording();
        const std::string list = std::filesystem::path(recording).replace_extension("txt").string();
        if (!host::WriteFile(recording, heard.Wave) || !host::WriteFile(list, heard.StartedSounds)) {
            throw LineFailed("the recording couldn't be written");
        }
    }
    recording = file;
    if (!recording.empty()) {
        host::BeginRecording();
    }
}

void WriteState(std::string_view file) {
    constexpr int kIndent = 2;
    if (!host::WriteFile(file, WholeState().Write(kIndent) + "\n")) {
        throw LineFailed("the state couldn't be written");
    }
}

// Copies a file from the script's folder, or below it, to the player's files.
void Give(std::string_view text) {
    // The first word is the source, and the rest is the name among the player's files. The path is
    // made absolute because the script itself may have been named by a relative one.
    const std::filesystem::path from = scriptFolder / TakeWord(text);
    auto content = host::ReadFile(std::filesystem::absolute(from).string());
    if (!content || !host::WriteFile(text, *content)) {
        throw LineFailed("the file couldn't be given");
    }
}

void EatDish(std::string_view text) {
    Must(Eat(text));
}
void DineOnDish(std::string_view text) {
    Must(Dine(text));
}
void TryPutrid(std::string_view text) {
    Must(LetPutrid(text));
}
void FightPutrid(std::string_view text) {
    const auto seconds = static_cast<float>(TakeNumber(text, "time in seconds"));
    // "spared" sets the first of the two flags, "stands" sets both, and anything else sets none.
    LastFight(seconds, text == "spared" || text == "stands", text == "stands");
}
void TakeWeapon(std::string_view text) {
    Must(Take(text));
}
void Recall(std::string_view file) {
    // What follows needs the objects that the first scene makes, so a script may begin with this
    // line. The same goes for the other commands that wait here.
    AwaitFirstScene();
    if (!Remember(std::string(file))) {
        throw LineFailed("there is no such saved game");
    }
}
void Revisit(std::string_view stage) {
    AwaitFirstScene();
    Must(Tour(stage));
}

// "FIRST LAST": two stages
void HearAll(std::string_view text) {
    AwaitFirstScene();
    const std::string_view first = TakeWord(text);
    // A single stage is both the first and the last.
    Must(HearTalks(first, text.empty() ? first : text));
}

// Takes a weapon, holds its key for so long, and waits for the hit.
void Strike(std::string_view text) {
    constexpr double kDrawingTime = 0.5, kTapTime = 0.04;  // seconds
    const std::string_view weapon = TakeWord(text);
    const double damage = TakeNumber(text, "damage");
    const double seconds = text.empty() ? kTapTime : TakeNumber(text, "time in seconds");
    HealMonsters();
    TakeWeapon(weapon);
    Step(kDrawingTime);
    // The hand that holds the weapon decides which key strikes, so a script names only the weapon.
    const KeyCode key = KeyOf(IsForMainHand(weapon) ? "MainAttack" : "SubAttack");
    host::Devices().Key(key, true);
    Step(seconds);
    host::Devices().Key(key, false);
    // The hit may come after the key is let go, so it gets 3 seconds. For a damage of 12 this
    // waits for "target.damages has 12", and another amount fails the line once the time is up.
    WaitUntil(fmt::format("3 target.damages has {}", damage));
}

void Walk(std::string_view text) {
    Must(WalkHeroTo(text));
}

void Fight(std::string_view text) {
    Must(FightHeroTo(text));
}

// "SECONDS", and "spared" if the hero can't die.
void FightBoss(std::string_view text) {
    const auto seconds = static_cast<float>(TakeNumber(text, "time in seconds"));
    // With "spared" the line passes even if the duel reports a failure. The fight is then played
    // for what it shows, and later lines can test the result.
    if (std::string failure = Duel(seconds, text == "spared"); !failure.empty() && text != "spared") {
        throw LineFailed(failure);
    }
}

// The hero fights where he stands, until the condition holds.
void Guard(std::string_view text) {
    const double seconds = TakeNumber(text, "time in seconds");
    // Made before the fight, so that a malformed condition fails at once. The fight asks it again
    // and again through the lambda. The two commands below work the same way.
    const Condition condition(text);
    if (!FightUntil(static_cast<float>(seconds), [&] { return condition.Holds(); })) {
        throw LineFailed(condition.Found());
    }
}

void HuntAnimals(std::string_view text) {
    const double seconds = TakeNumber(text, "time in seconds");
    const Condition condition(text);
    if (!Hunt(static_cast<float>(seconds), [&] { return condition.Holds(); })) {
        throw LineFailed(condition.Found());
    }
}

// The hero defends the pots until the condition holds.
void Siege(std::string_view text) {
    const double seconds = TakeNumber(text, "time in seconds");
    const Condition condition(text);
    Must(DefendPots(static_cast<float>(seconds), [&] { return condition.Holds(); }));
}

// Leads the hero only to test the way: animals let him pass, monsters stand still, bites heal at once.
void Stroll(std::string_view text) {
    // Switches all the exceptions on or off together, so that none is forgotten afterwards. The
    // hero is looked up in each call, and may be missing.
    auto spare = [](bool spared) {
        constexpr int kBodies = redev::quastel::CreatureUtility::LayerCreature;
        isForgotten = spared;
        host::SetLayersMeet(kBodies, kBodies, !spared);
        if (pellorin::HeroManager::Instance) {
            pellorin::HeroManager::Instance->Defensive->isSandBag = spared;
        }
    };
    spare(true);
    // The result is kept until the exceptions are off again. If `Must` came first, its exception
    // would leave them on for the rest of the script.
    const std::string failure = WalkHeroTo(text);
    spare(false);
    Must(failure);
}

// "SECONDS SEED"
void FumbleAbout(std::string_view text) {
    const auto seconds = static_cast<float>(TakeNumber(text, "time in seconds"));
    // The seed is read as a `double`, which holds whole numbers exactly up to 2 to the power of
    // 53.
    const auto seed = static_cast<uint64_t>(TakeNumber(text, "seed"));
    Must(Fumble(seconds, seed));
}

void Travel(std::string_view until) {
    Must(Journey(until));
}

// "SCENE", and "again" as on a second journey, or "mortal".
void FightInRoom(std::string_view text) {
    const std::string_view scene = TakeWord(text);
    AwaitFirstScene();
    // The words may come in any order, and both may be given.
    Must(BossFight(scene, text.find("again") != text.npos, text.find("mortal") != text.npos));
}

void Debug(std::string_view text) {
    // "steps" sets a flag of its own and leaves the general debug mode alone. Any other word
    // except "off" turns that mode on.
    if (text == "steps") {
        redev::quastel::SpellSteps::DebugMode = true;
        return;
    }
    Must(TurnDebugMode(text != "off"));
}

void Open(std::string_view text) {
    Must(OpenBook(text));
}

void OpenPage(std::string_view text) {
    Must(OpenOlderPage(text));
}

void Mark(std::string_view) {
    MarkLevel();
}

struct Command {
    std::string_view Name;
    // Gets the line without the command's name, trimmed. The text may be gone once the command
    // returns, so whatever is kept for later has to be copied, as `Roll` and `Record` do.
    void (*Run)(std::string_view text);
};
// `Do` takes the first entry whose name fits, so names have to be unique. "if", "repeat" and "end"
// aren't here, because `PlayScript` deals with them before it calls `Do`.
constexpr Command kCommands[] = {
    {"press", Press},        {"hold", Hold},        {"release", Release},  {"type", Type},
    {"wait", Wait},          {"hear", Hear},        {"until", WaitUntil},  {"expect", Expect},
    {"point", Point},        {"load", Load},        {"shot", Shoot},       {"state", WriteState},
    {"plug", Plug},          {"pad", PressPad},     {"walk", Walk},        {"eat", EatDish},
    {"give", Give},          {"mark", Mark},        {"record", Record},    {"stroll", Stroll},
    {"debug", Debug},        {"take", TakeWeapon},  {"strike", Strike},    {"film", Roll},
    {"fight", Fight},        {"duel", FightBoss},   {"putrid", TryPutrid}, {"last_fight", FightPutrid},
    {"siege", Siege},        {"guard", Guard},      {"open", Open},        {"page", OpenPage},
    {"dine", DineOnDish},    {"wake", Wake},        {"journey", Travel},   {"hunt", HuntAnimals},
    {"fumble", FumbleAbout}, {"choose", Choose},    {"finger", Finger},    {"tap", Tap},
    {"tilt", Tilt},          {"view", View},        {"tour", Revisit},     {"recall", Recall},
    {"lines", PictureLines}, {"boss", FightInRoom}, {"talks", HearAll},
};

}  // namespace

void Do(std::string_view line) {
    // The line must not begin with a blank, or the name is empty and no command fits.
    std::string_view name = TakeWord(line);
    for (const Command& command : kCommands) {
        if (command.Name == name) {
            command.Run(line);
            return;
        }
    }
    throw LineFailed("no such command");
}

void DoAll(const std::vector<std::string>& lines) {
    // The first line that fails ends this by its exception. These lines can't contain "if",
    // "repeat", "end" or comments, which `Do` doesn't know.
    std::ranges::for_each(lines, [](const std::string& line) { Do(line); });
}

void StepFrame() {
    // The watchers' work brackets the frame: this comes before it, the checks follow it, and
    // `ShowWatched` comes after them all. A command that called `host::StepFrame` directly would
    // slip past the checks and the film.
    BeginWatched();
    host::StepFrame();
    if (isOnJourney) {
        WatchHero();
    }
    if (isOnJourney || isWatched || AreLinesPictured()) {
        WatchSpeakers();
        WatchForTwins();
    }
    WatchForLies();
    ShowWatched();
    // Comes last, so a picture shows the finished frame. A frame in which a scene was just loaded
    // is passed over, and the picture is taken in a later one.
    if (film.Every > 0 && host::Time().UnscaledNow >= film.Next && !host::WasSceneJustLoaded()) {
        // Counts from now and not from the time that was due, so a late picture isn't followed by
        // a burst. With 0.5 seconds, a picture at 2.01 puts the next at 2.51 or later.
        film.Next = host::Time().UnscaledNow + film.Every;
        Shoot(fmt::format("{}{:03}.png", film.Name, ++film.Pictures));
    }
}

// Reduces "if CONDITION: LINE" to its LINE. Returns false if the condition doesn't hold.
bool IsMeant(std::string_view& line) {
    // Works on a copy, so a line without "if" stays as it is.
    std::string_view rest = line;
    if (TakeWord(rest) != "if") {
        return true;
    }
    // The blank belongs to the mark, so a colon inside a value doesn't split the line. "if
    // title.page == menu: press Return" leaves "press Return". The rest goes straight to `Do`, so
    // it can't be another "if" or a "repeat".
    const size_t colon = rest.find(": ");
    if (colon == std::string_view::npos) {
        throw LineFailed("no colon and line after its condition");
    }
    line = Trimmed(rest.substr(colon + 1));
    return Condition(rest.substr(0, colon)).Holds();
}

// Replaces "{round}" by the round's number, so that repeated lines can name different files.
std::string WithRound(std::string_view line, int round) {
    constexpr std::string_view kPlaceholder = "{round}";
    std::string text(line);
    // In round 2, "page{round}.png" becomes "page2.png". The search goes on from the same place,
    // which ends because a number never contains the placeholder. Outside of repeated lines the
    // round is 1.
    for (size_t at = 0; (at = text.find(kPlaceholder, at)) != std::string::npos;) {
        text.replace(at, kPlaceholder.size(), std::to_string(round));
    }
    return text;
}

// The lines between "repeat" and "end".
struct Rounds {
    // The index of the "repeat" line itself, not of the line after it.
    size_t Begin = 0;
    int Left = 0, Round = 1;  // outside of such lines `Left` is 0
    // Points into the lines that `PlayScript` holds, which must not change while the rounds go on.
    std::string_view Until;   // a condition that ends the rounds early, and has to hold in one of them

    // Begins the next round. Returns false if there is none.
    bool GoesOn() {
        // "repeat 3" starts with 3: the first two calls leave 2 and 1 and go on, the third leaves
        // 0 and stops. The count is checked only at "end", after the lines have been played.
        const bool isLast = --Left <= 0;
        ++Round;
        if (Until.empty()) {
            return !isLast;
        }
        const Condition condition(Until);
        // In the last round a condition that still doesn't hold is a failure, not just the end of
        // the rounds.
        if (isLast && !condition.Holds()) {
            throw LineFailed(fmt::format("never {}: {}", Until, condition.Found()));
        }
        return !condition.Holds();
    }
};

Outcome PlayScript(const std::string& file) {
    Outcome outcome;
    std::ifstream script(file);
    scriptFolder = std::filesystem::path(file).parent_path();
    if (!script) {
        outcome.Failure = file + ": can't be read";
        return outcome;
    }
    // All lines are read before the first is played, so that "end" can jump back by index and
    // views into them stay valid.
    std::vector<std::string> lines;
    for (std::string text; std::getline(script, text);) {
        lines.push_back(text);
    }
    // There is only one, so repeated lines can't contain another "repeat": it would replace the
    // rounds of the outer one.
    Rounds rounds;
    for (size_t i = 0; i < lines.size(); ++i) {
        std::string_view line = Trimmed(lines[i]);
        if (line.empty() || line.front() == '#') {
            continue;
        }
        try {
            if (line == "end") {
                if (rounds.GoesOn()) {
                    // The loop adds 1 to this, so play goes on behind the "repeat" line and
                    // doesn't start the count again.
                    i = rounds.Begin;
                } else {
                    rounds = {};
                }
            } else if (std::string_view rest = line; TakeWord(rest) == "repeat") {
                // A fraction is cut off, so 2.7 means 2 rounds. `Round` starts at 1 and `Until` is
                // empty.
                rounds = {i, static_cast<int>(TakeNumber(rest, "number of times"))};
                if (TakeWord(rest) == "until") {
                    rounds.Until = rest;
                    if (Condition(rest).Holds()) {  // no round is needed
                        rounds = {};
                        // Stops on "end", which the loop then steps over. If there is no "end",
                        // `at` throws, and the script fails here instead of running past the last
                        // line.
                        while (Trimmed(lines.at(i)) != "end") {
                            ++i;
                        }
                    }
                }
            } else if (IsMeant(line)) {
                Do(WithRound(line, rounds.Round));
                // Counts the commands that were carried out, once for each round. Lines whose "if"
                // doesn't hold, and "repeat" and "end", don't count.
                ++outcome.Lines;
            }
        } catch (const std::exception& failure) {
            // Catches failures of the library too, not just `LineFailed`. The index gets 1 added,
            // because editors count lines from 1. Of a line with "if", the message shows only the
            // part behind the condition once that has been split off.
            const std::string when = rounds.Left > 0 ? fmt::format(", in round {}", rounds.Round) : "";
            outcome.Failure = fmt::format("{}:{}: {}: {}{}", file, i + 1, line, failure.what(), when);
            return outcome;
        }
    }
    Record({});
    outcome.Passed = true;
    return outcome;
}

}  // namespace player
