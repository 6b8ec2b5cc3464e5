/*
 * Builds the white background of the ending and, on a canvas in front of it, a group photograph
 * and a rolling staff list. Both start hidden, and the states of one animator plan switch them on,
 * move them and switch them off. The clips find their objects by name, so "Photo", "Photo/Wait"
 * and "Staff" must match the names given when the objects are created. The list has to be built
 * before the plan, because its length decides how far and how long it rolls.
 */
#include "content/display/ending_screen.h"

#include <vector>

#include "content/paper/slips.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/asset_manager.h"
#include "framework/utility.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/picture.h"
#include "host/scene/world.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "host/ui/rect.h"
#include "localization/text_localizer.h"
#include "ui/chapter/battle_ui_remake.h"
#include "ui/chapter/result_screen.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr int kBelowTalks = 40;
constexpr host::Color kInk = host::Color::Hex(0x2a1720);

host::Image& AddImage(Object& parent, std::string_view name, Vec2 size, Vec2 place) {
    auto& image = host::CreateRect(name, &parent, size, place).Owner().Add<host::Image>();
    image.TakesPointer = false;
    return image;
}

// Hides the hero's health and the other bars while this object is active.
class HidesDisplay : public host::Component {
public:
    // The photograph and the staff list each carry this component, so the clips that switch those
    // objects on and off also switch the bars.
    void OnEnable() override { pellorin::BattleUiRemake::Show(false); }
    void OnDisable() override { pellorin::BattleUiRemake::Show(true); }
};

// Hides and stops the credits while a talk or a page is open.
class WaitsForWords : public host::Component {
public:
    void LateUpdate(float) override {
        using redev::quastel::ResultUIOpener, redev::quastel::TalkingUIManager;
        // Can be null, so it is tested before Showing() is asked.
        const ResultUIOpener* bill = ResultUIOpener::Instance();
        const bool isFree =
            host::TimeScale() > 0 && !TalkingUIManager::Showing() && !(bill && bill->Showing());
        // Uses alpha because the object must stay active: deactivating it would bring the bars
        // back through HidesDisplay.
        Owner().Get<host::CanvasGroup>()->Alpha = isFree ? 1 : 0;
        // The animator is on the canvas above, and speed 0 holds the roll where it is, so the list
        // goes on from the same place afterwards.
        Owner().GetAbove<host::Animator>()->Speed = isFree ? 1 : 0;
    }
};

// The images in the photograph, from back to front. Each has the position of its middle relative to the
// photograph's middle, and the length of its longer side, in screen points.
struct Shown {
    const char* Picture;
    Vec2 Place;
    float Size;
};
// The table comes after the people and before the dishes, so it covers the people's lower parts
// and lies behind the food. Keep that order when adding an entry.
constexpr Shown kPhotographed[] = {
    {"npc/farmer_tree", {-278, 6}, 290},   {"npc/nickle", {290, -10}, 270},
    {"npc/simmer", {-100, -20}, 266},      {"npc/grill", {122, -24}, 256},
    {"npc/khamur", {-188, -90}, 196},      {"npc/wangcai", {212, -84}, 196},
    {"hero/body", {5, -156}, 100},         {"hero/head", {5, -74}, 160},
    {"ui/family_table", {0, -176}, 784},   {"ui/served", {0, -136}, 132},
    {"dish/chili_fish", {-322, -124}, 92}, {"dish/claw_rice", {-118, -124}, 92},
    {"dish/pudding", {130, -124}, 92},     {"dish/eye_noodles", {326, -124}, 92},
};

host::Image& AddPicture(Object& parent, std::string_view name, const char* picture, Vec2 size, Vec2 place) {
    host::Image& image = AddImage(parent, name, size, place);
    image.Look = host::FindPicture(picture);
    image.KeepAspect = true;
    return image;
}

void AddPhotograph(Object& screen) {
    constexpr Vec2 kSize{832, 532}, kWords{380, 36}, kBelowPicture{0, -238};
    Object& photo = AddPicture(screen, "Photo", "ui/family_photo", kSize, {}).Owner();
    for (const Shown& part : kPhotographed) {
        // The box is a square of the longer side, and KeepAspect fits the picture into it without
        // stretching.
        AddPicture(photo, "Part", part.Picture, {part.Size, part.Size}, part.Place);
    }
    // A child of the photograph, so it turns and scales with it.
    Object& wait = host::CreateRect("Wait", &photo, kWords, kBelowPicture).Owner();
    host::Text& words = Write(wait, redev::Porting::IsMobile ? "點一下" : "按任意鍵繼續", 24);
    words.Tint = kInk;
    words.TakesPointer = false;
    words.Owner().Add<redev::LocalizeOnStart>();
    photo.Add<HidesDisplay>();
    photo.SetActive(false);
}

// Adds a copy of the credits from the title screen: a torn list that rolls past at the left edge, in front of
// the empty wall. Meanwhile the hero walks on among his friends. Returns the length of the list.
float AddStaff(Object& screen) {
    constexpr float kListScale = 0.7f, kTeethBorder = 40;
    constexpr float kWidth = 376, kRoom = kWidth - 48;
    // Places the middle of the paper. For a width of 1280, (376 - 1280) / 2 = -452 would touch the
    // left edge, and half the margin moves it to -427, which leaves a gap of 25 points.
    constexpr float kMargin = 50, kBillOffset = (kWidth - 1280) / 2 + kMargin / 2;
    Object& staff = host::CreateRect("Staff", &screen, {}, {}).Owner();
    Object& bill = host::CreateRect("Bill", &staff, {}, {kBillOffset, 0}).Owner();
    host::Image& paper = AddImage(bill, "Paper", {}, {});
    paper.Show("ui/credits");
    paper.Border = kTeethBorder;
    const pellorin::AssetManager* assets = pellorin::AssetManager::Instance;
    float length = kMargin;
    // Without the credits the paper stays blank and the returned length is just the two margins,
    // 100.
    if (const Object* credits = assets ? assets->autoAsset.uiAsset.credits.Get() : nullptr) {
        host::Rect& list = *host::Copy(*credits->Find("scroll"), &bill).Get<host::Rect>();
        list.Owner().SetLocalScale({kListScale, kListScale, 1});
        list.SetAnchoredPosition({0, -length});
        // Size() doesn't include the scale, so the height is multiplied by it to get the length
        // that the list takes up on the paper.
        length += list.Size().y * kListScale;
        std::vector<host::Text*> lines;
        list.Owner().CollectBelow(lines, true);
        for (host::Text* line : lines) {
            host::Rect& room = *line->Owner().Get<host::Rect>();
            // Divided by the scale because the list shrinks its lines: about 469 points here
            // appear as 328. The height stays as it was.
            room.SetSize({kRoom / kListScale, room.Size().y});
            line->Tint = kInk;
        }
    }
    length += kMargin;
    // The paper is created before the list to be behind it, but gets its size only now that the
    // length is known. Its middle is half the length down, which keeps its upper edge at the
    // bill's origin.
    paper.Owner().Get<host::Rect>()->SetSize({kWidth, length}).SetAnchoredPosition({0, -length / 2});
    staff.Add<HidesDisplay>();
    // WaitsForWords fades the list through this group, so both must be on the same object.
    staff.Add<host::CanvasGroup>();
    staff.Add<WaitsForWords>();
    staff.SetActive(false);
    return length;
}

}  // namespace

void BuildEndingScreen() {
    host::Canvas& white = host::CreateCanvas("WhiteOverlay", kBelowTalks);
    white.Owner().Add<host::Image>().TakesPointer = false;

    Object& screen = host::CreateCanvas("CanvasWhiteOverlay", kBelowTalks + 1).Owner();
    AddPhotograph(screen);
    const float list = AddStaff(screen);
    // Made on the first call and kept for later ones, with the list length of that first call.
    static const host::AnimatorPlan* const plan = [list] {
        constexpr float kAppearTime = 0.5f, kVanishTime = 0.4f;  // seconds
        constexpr float kHintDelay = 10;                         // seconds
        constexpr float kListStart = -400, kRollSpeed = 60;      // points, and points per second
        // The upper edge goes from -400 to the length plus 400. A list of 1000 points thus travels
        // 1800 points in 30 seconds, and its lower edge ends 400 above the middle.
        const float rolls = (list - 2 * kListStart) / kRollSpeed;
        host::AnimatorPlan made("The last photograph");
        // Has no clip, so nothing appears in this state. No state here names a successor, so each
        // change has to come from outside the plan.
        made.State("Waits");
        made.State("FamilityPhotoIn",
                   host::KeepClip(Clip("The photograph comes")
                                      .Switch("Photo", 0)
                                      .Switch("Photo/Wait", kHintDelay)
                                      .Turn("Photo", {{0, -30}, {kAppearTime, 3}})
                                      .Scale("Photo", {{0, {0.1f, 0.1f}}, {kAppearTime, {1, 1}}})));
        // The photograph is switched off at the moment when it has shrunk to a tenth.
        made.State("FamilityPhotoOut",
                   host::KeepClip(Clip("The photograph goes")
                                      .Switch("Photo", 0, kVanishTime)
                                      .Scale("Photo", {{0, {1, 1}}, {kVanishTime, {0.1f, 0.1f}}})));
        // Moves at an even speed, so that kRollSpeed holds for the whole roll.
        made.State("StaffListRoll",
                   host::KeepClip(Clip("The staff list rolls")
                                      .Switch("Staff", 0, rolls)
                                      .Move("Staff", {{0, {0, kListStart}}, {rolls, {0, list - kListStart}}},
                                            host::Between::Straight)));
        return host::KeepPlan(std::move(made));
    }();
    // Belongs on this canvas: the clips' paths start at its children, and WaitsForWords looks for
    // the animator above the list.
    screen.Add<host::Animator>().Plan = plan;
}

}  // namespace content
