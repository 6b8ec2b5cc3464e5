#include "content/stages/signs.h"

#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <utility>

#include "content/paper/figure.h"
#include "content/paper/region.h"
#include "framework/utility.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "localization/text_localizer.h"
#include "scene/tutorial.h"
#include "world/tutorial_move.h"

namespace content {
namespace {

using host::Color;
using host::CreateObject;
using host::Object;
using host::Vec2;
using redev::quastel::InputName;

struct SignText {
    std::string_view Name, Keyboard;
    InputName Input;
    std::string_view Note = {};       // more text, on a paper label
    std::string_view PadNote = {};    // text for players with a controller; empty: the same as `Note`
    std::string_view TouchNote = {};  // text for players with a touch screen; empty: the same as `Note`
};
constexpr SignText kSigns[] = {
    {"Move", "", InputName::None, {}, {}, "手指放在左邊，往旁邊滑"},
    {"Jump", "WtoJump", InputName::Jump},
    {"tutorialItemBag", "WASD", InputName::UIIngredients, {}, {}, "點右上角的背包"},
    {"tutorialRoll", "WASD", InputName::Dodge, "衝刺的一瞬間打不到你"},
    {"Attack (1)", "MouseAttaack", InputName::MainAttack, "用滑鼠就往游標的方向打", "用右搖桿瞄準",
     "往搖桿的方向打"},
    {"Attack", "MouseAttaack", InputName::SubAttack, "丟出去的會往下掉：瞄高一點"},
};

host::Label& Letter(Object& parent, std::string_view name, Vec2 place, Vec2 box, float size, Color tint) {
    auto& label = CreateObject(name, &parent).Add<host::Label>();
    label.Owner().SetLocalPosition(place);
    label.Box = box;
    label.Style.Size = size;
    label.Style.SmallestSize = 9;
    label.Style.Bold = true;
    label.Style.Tint = tint;
    return label;
}

pellorin::ShownKey& AddKey(Object& keyboard, std::string_view name, InputName input) {
    Object& object = CreateObject(name, &keyboard);
    auto& key = object.Add<pellorin::ShownKey>();
    key.Input = input;
    key.Cap = AddSheet(object, "Cap", "prop/key_cap", {}, 1).Get<host::Sprite>();
    key.Mouse = AddSheet(object, "Mouse", "prop/mouse", {}, 1).Get<host::Sprite>();
    key.Name = Letter(object, "Name", {0, 0.035f}, {78, 30}, 24, kPaper);
    key.Name->Order = 2;
    return key;
}

// Adds the images of all keys that have this function.
void AddKeys(Object& sign, std::string_view name, InputName input) {
    Object& keyboard = CreateObject(name, &sign);
    keyboard.SetLocalPosition({});
    AddKey(keyboard, "Key", input).Alone = false;
    pellorin::ShownKey& second = AddKey(keyboard, "OtherKey", input);
    second.Alone = false;
    second.Which = 1;
    second.Slash = Letter(second.Owner(), "Slash", {}, {20, 40}, 30, kInk);
    second.Slash->Text = "/";
}

void AddNotes(Object& sign, const SignText& text) {
    constexpr Vec2 kOverKeys{0, 0.42f};
    const bool isTouched = redev::Porting::IsMobile;  // on a touch screen there are no keys to show
    const std::string_view words = isTouched && !text.TouchNote.empty() ? text.TouchNote : text.Note;
    if (words.empty()) {
        return;
    }
    Object& notes = CreateObject("Notes", &sign);
    notes.SetLocalPosition(isTouched ? Vec2{} : kOverKeys);
    Object& note = AddNote(notes, words);
    if (!text.PadNote.empty()) {
        notes.Add<redev::quastel::TutorialMove>().Hints = {nullptr, AddNote(notes, text.PadNote), note};
    }
}

struct MoveKey {
    std::string_view Name;
    InputName Input;
    float Side;  // x relative to the middle of the sign, in units
};

// Adds the keys with which the hero moves. Players with a controller see a stick.
void AddMoveHints(Object& sign, std::initializer_list<MoveKey> keys, std::string_view stick) {
    constexpr float kStickSize = 2;
    Object& joystick = AddSheet(sign, "Joystick", stick, {}, 1);
    joystick.SetLocalScale({kStickSize, kStickSize, 1});
    Object& keyboard = CreateObject("Keyboard", &sign);
    keyboard.SetLocalPosition({});
    for (const MoveKey& key : keys) {
        Object& half = CreateObject(key.Name, &keyboard);
        half.SetLocalPosition({key.Side, 0});
        AddKey(half, "Key", key.Input);
    }
    sign.Add<redev::quastel::TutorialMove>().Hints = {nullptr, joystick, keyboard};
}

// Adds a post with a board. There is text on the board.
void AddBoard(Object& sign, Vec2 ground, std::string_view text, float size = 20) {
    constexpr Vec2 kBoard{0, 0.965f};  // offset from the ground
    AddSheet(sign, "Post", "prop/sign_post", ground, kPersonOrder);
    auto& words = Letter(sign, "Words", ground + kBoard, {84, 46}, size, kInk);
    words.Order = kPersonOrder + 1;
    words.Text = text;
    words.Owner().Add<redev::LocalizeOnStart>();
}

}  // namespace

host::Object& AddNote(Object& notes, std::string_view text) {
    Object& note = AddSheet(notes, "Note", "prop/sign_note", {}, 1);
    auto& words = Letter(note, "Words", {0, 0}, {200, 42}, 18, kInk);
    words.Order = 2;
    // Without this layer, the roof of a cave would cover the note.
    note.Get<host::Sprite>()->Sorting = words.Sorting = host::SortingLayer::UI;
    words.Text = text;
    words.Owner().Add<redev::LocalizeOnStart>();
    return note;
}

Object& PlaceTutorialSign(std::string_view name, Vec2 place) {
    constexpr Vec2 kPinned{0, 1.43f};  // from the ground to the keys that the sign shows, in units
    constexpr float kHintDistance = 0.26f;
    const auto known = std::ranges::find(kSigns, name, &SignText::Name);
    if (known == std::end(kSigns)) {
        throw std::out_of_range("there is no tutorial of this name");
    }
    const SignText& text = *known;
    Object& sign = CreateObject(name);
    // `host::Find` doesn't find objects of a scene that is being built.
    const auto roots = sign.InScene().Roots();
    auto tutorial = std::ranges::find(roots, "Tutorial", &Object::Name);
    sign.SetParent(tutorial != roots.end() ? *tutorial : &CreateObject("Tutorial"));
    sign.SetPosition(place + kPinned);
    AddBoard(sign, kPinned * -1,
             text.Input == InputName::None ? "移動" : redev::quastel::GetName(text.Input));
    if (text.Input == InputName::None) {
        AddMoveHints(sign,
                     {{"Left", InputName::Left, -kHintDistance}, {"Right", InputName::Right, kHintDistance}},
                     "ui/pad/stick");
    } else {
        AddKeys(sign, text.Keyboard, text.Input);
    }
    AddNotes(sign, text);
    return sign;
}

Object& PlaceDropSign(Vec2 place) {
    constexpr Vec2 kOverBoard{0, 0.88f};  // from the ground to the key that the sign shows, in units
    Object& sign = CreateObject("Drop sign");
    sign.SetPosition(place + kOverBoard);
    AddSheet(sign, "Post", "prop/sign_down", kOverBoard * -1, kPersonOrder);
    AddMoveHints(sign, {{"Down", InputName::Down, 0}}, "ui/pad/stick_down");
    return sign;
}

Object& PlaceWaySign(std::string_view where, Vec2 place) {
    constexpr float kSize = 20;  // with this font size four characters fill a line
    // this board is larger than others, because some languages have long words
    constexpr float kBoardScale = 1.3f;
    constexpr std::pair<std::string_view, std::string_view> kWays[] = {{"camp", "營地"},
                                                                       {"trail", "南仁山登山口"}};
    const auto* way = std::ranges::find(kWays, where, &std::pair<std::string_view, std::string_view>::first);
    if (way == std::end(kWays)) {
        throw std::out_of_range("no sign shows the way there");
    }
    Object& sign = CreateObject("Way sign");
    sign.SetPosition(place);
    AddBoard(sign, {}, way->second, kSize);
    sign.SetLocalScale({kBoardScale, kBoardScale, 1});
    return sign;
}

}  // namespace content
