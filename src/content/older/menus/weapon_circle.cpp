/*
 * Builds the ring page, the corner that opens it and the pictures that fly between them. The steps
 * in BuildWeaponCircle go in that order because each later part holds references to earlier ones:
 * the corner needs the ring's FlowStep, and the flights need the ring's controller, the corner's
 * cells and the opener. The page named WeaponEquipment must already be on the canvas. The cells of
 * the ring and the flying pictures are matched by index.
 */
#include "ui/legacy/weapon_circle.h"

#include "content/older/menus/weapons.h"
#include "world/hazards.h"

// A ring with the weapons that the hero holds. These weapons are also shown in a corner of the screen. When
// the player presses this corner, the ring opens, and the weapons fly into it.
namespace content {

using host::Object;
using host::Vec2;
using namespace redev::quastel;
using redev::TransformLerper;

namespace {

constexpr Vec2 kMiddle{580, 320};  // middle of the notebook's two pages
// The flying pictures are also created at kCorner, so that they begin where the held weapons are
// shown.
constexpr Vec2 kCorner{1010, 590}, kSecondHand{84, 0};
constexpr float kRadius = 190, kIconSize = 56;
// Sets both the number of cells in the ring and the number of flying pictures, which have to
// match.
constexpr int kHands = 2;

// Carries the results of AddRing to the later steps. The references point to components that
// belong to objects on the canvas, so the struct itself can be dropped after building.
struct Ring {
    const Notebook Book;
    UI::WeaponCircleController& Controller;
    FlowStep& Step;
};

void AddBeam(const Notebook& book, UI::WeaponCircleController& ring, bool isMain) {
    constexpr float kLength = 100, kWidth = 8;
    // The beams start at 180 and 980, which is 400 to either side of the ring's middle at x = 580.
    const Vec2 from{isMain ? 180.0f : 980.0f, 520};
    Draw(Add(book.Paper, "Hand", from - Vec2{32, 32}, {64, 64}), isMain ? "ui/hand_main" : "ui/hand_sub");
    Object& object = Add(book.Paper, isMain ? "MainBeam" : "SubBeam", from, {0, 0});
    // Makes a point without size on the beam's own axis. Head is at 0 and End at kLength.
    const auto end = [&object](std::string_view name, float x) -> Object& {
        return host::CreateRect(name, &object, {0, 0}, {x, 0}).Owner();
    };
    auto& laser = object.Add<LaserController>();
    laser.Head = end("Head", 0);
    laser.End = end("End", kLength);
    // With the pivot in the middle of the left edge, turning or stretching the body leaves its
    // start in place.
    Object& body = host::CreateRect("Body", &object, {kLength, kWidth}).SetPivot({0, 0.5f}).Owner();
    body.Add<host::Image>().Tint = kAccent.WithAlpha(0.5f);
    laser.Body = body;
    // Puts the beam behind everything else on the paper, including the hand picture that was drawn
    // before it.
    object.SetSiblingIndex(0);
    // AddBeam runs twice, so the paper gets two of these components, told apart by IsMainWeapon.
    auto& hint = book.Paper.Add<WeaponHintLaster>();
    hint.IsMainWeapon = isMain;
    hint.LaserController = laser;
    hint.WeaponCircleController = ring;
}

Ring AddRing(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "WeaponCircle", "武器");
    // The object has no size, so its place is exactly the centre of the ring.
    Object& middle = Add(book.Paper, "Middle", kMiddle, {0, 0});
    auto& ring = middle.Add<UI::WeaponCircleController>();
    auto& navigation = book.Root.Add<UI::WeaponCircleNavigation>();
    navigation.WeaponCircleController = ring;
    navigation.Center = middle;
    Object& cursor = host::CreateRect("Cursor", &middle, {34, 34}).Owner();
    Draw(cursor, "ui/star_on").TakesPointer = false;
    ring.Cursor = cursor;
    ring.ChangeSelection = AddSound(middle, "Turns", "event:/UISfx/Move");
    ring.CircleLayout = middle.Add<redev::CircleLayout>();
    ring.CircleLayout->Raidus = kRadius;
    for (Object* cell : AddCells(middle, {.Columns = kHands}, kIconCell)) {
        // The cells become direct children of the object that has the CircleLayout. They enter
        // ring.Cells and the layout in the same order, so an index means the same cell in both.
        cell->SetParent(&middle);
        ring.Cells.emplace_back(MakeEquipmentCell(*cell));
        ring.CircleLayout->Children.emplace_back(cell);
        cell->Add<UI::WeaponCellClickToEquip>().WeaponCircleNavigation = navigation;
    }
    AddBeam(book, ring, true);
    AddBeam(book, ring, false);
    return {book, ring, AddStep(book)};
}

// Adds the corner with the hero's weapons. When the player presses it, the ring opens.
Object& AddCorner(Object& canvas, FlowStep& ring) {
    Object& corner = Add(canvas, "HeldWeapons", kCorner, {170, 80});
    corner.SetSiblingIndex(0);  // menus are in front of it
    // AddHeldWeapon names its objects MainHand and SubHand. AddFlyingPictures looks them up by
    // these names.
    AddHeldWeapon(corner, {}, true);
    AddHeldWeapon(corner, kSecondHand, false);
    corner.Add<UI::WeaponUICircleOpenerForMouse>().Circle = ring;
    return corner;
}

// Adds icons that fly from the corner to the cells of the ring. While they are in the corner they are
// transparent.
void AddFlyingPictures(Object& canvas, const Ring& ring, UI::WeaponUICircleOpener& opener, Object& corner) {
    Object& flights = AddStretched(canvas, "WeaponFlights");
    auto& pictures = flights.Add<UIWeaponCirclerLerper>();
    pictures.WeaponCircleController = ring.Controller;
    pictures.FromSub = *corner.Find("SubHand");
    auto& master = flights.Add<redev::MasterLerper>();
    // The tint takes its start from an image and not from a colour, so this transparent image
    // without size serves as the start for both pictures.
    Object& unseen = Add(flights, "Unseen", {}, {0, 0});
    unseen.Add<host::Image>().Tint = host::Color(1, 1, 1, 0);
    for (int i = 0; i < kHands; ++i) {
        Object& object = Add(flights, "Flying", kCorner, {kIconSize, kIconSize});
        auto& way = object.Add<TransformLerper>();
        // Only the start is set here, and it is the main hand for both pictures.
        // UIWeaponCirclerLerper holds the sub hand separately as FromSub.
        way.From = *corner.Find("MainHand");
        auto& tint = object.Add<redev::ImageColorLerper>();
        tint.From = unseen.Get<host::Image>();
        tint.Tweener = object.Add<host::Image>();
        tint.Tweener->KeepAspect = true;
        // The pictures lie over the corner, so they must let the pointer through, or they would
        // catch the press that opens the ring.
        tint.Tweener->TakesPointer = false;
        pictures.TransformLerpers.emplace_back(way);
        pictures.ImageColorLerpers.emplace_back(tint);
        // Each pass adds two entries, so the master runs four in the end: way and tint of the
        // first picture, then of the second.
        master.Lerpers.emplace_back(way);
        master.Lerpers.emplace_back(tint);
        auto& hider = flights.Add<ImageColorHider>();
        hider.Index = i;
        hider.WeaponCircleController = ring.Controller;
        hider.ImageColorLerper = tint;
    }
    auto& runner = flights.Add<UIWeaponCirclerLerperOpener>();
    runner.MasterLerper = master;
    runner.WeaponUICircleOpener = opener;
}

}  // namespace

FlowStep& BuildWeaponCircle(Object& canvas) {
    const Ring ring = AddRing(canvas);
    Object& corner = AddCorner(canvas, ring.Step);
    auto& opener = corner.Add<UI::WeaponUICircleOpener>();
    opener.Circle = ring.Step;
    // The result of Find is used at once, so the WeaponEquipment page has to be built before this
    // one.
    opener.Page = canvas.Find("WeaponEquipment")->Get<FlowStep>();
    AddFlyingPictures(canvas, ring, opener, corner);
    return ring.Step;
}

}  // namespace content
