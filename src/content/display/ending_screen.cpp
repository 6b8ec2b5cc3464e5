#include "content/display/ending_screen.h"

#include <vector>

#include "content/paper/slips.h"
#include "engine/asset_manager.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "framework/utility.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/picture.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "host/ui/rect.h"
#include "localization/text_localizer.h"
#include "ui/chapter/battle_ui_remake.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr int kBelowTalks = 40;
constexpr host::Color kPaper = host::Color::Hex(0xfff3d6), kInk = host::Color::Hex(0x2a1720);

host::Image& AddImage(Object& parent, std::string_view name, Vec2 size, Vec2 place) {
    auto& image = host::CreateRect(name, &parent, size, place).Owner().Add<host::Image>();
    image.TakesPointer = false;
    return image;
}

// While it shows, nobody's health matters.
class HidesDisplay : public host::Component {
public:
    void OnEnable() override {
        if (pellorin::BattleUiRemake* display = Display()) {
            display->Hide();
        }
    }
    void OnDisable() override {
        if (pellorin::BattleUiRemake* display = Display()) {
            display->Show();
        }
    }

private:
    static pellorin::BattleUiRemake* Display() {
        const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
        return engine && engine->HeroControlState ? engine->HeroControlState->BattleUi.get() : nullptr;
    }
};

// Who is in the photograph: his middle, from its middle, in screen points.
struct Guest {
    const char* Picture;
    Vec2 Place;
    float Height;
};
constexpr Guest kGuests[] = {
    {"npc/farmer_tree", {-260, 0}, 250}, {"npc/nickle", {250, -20}, 200},  {"npc/simmer", {-80, -70}, 190},
    {"npc/grill", {90, -70}, 180},       {"npc/khamur", {-180, -90}, 170}, {"npc/wangcai", {190, -110}, 150},
    {"hero/body", {5, -130}, 76},        {"hero/head", {5, -72}, 124},
};

host::Image& AddPicture(Object& photo, std::string_view name, const char* picture, Vec2 size, Vec2 place) {
    host::Image& image = AddImage(photo, name, size, place);
    image.Look = host::FindPicture(picture);
    image.KeepAspect = true;
    return image;
}

// All of them sit behind it, the hero behind the middle dish.
void LayTable(Object& photo, float width) {
    constexpr host::Color kWood = host::Color::Hex(0xa8483a);
    constexpr float kHigh = 96, kMiddle = -172, kCloth = 14, kApart = 290;
    constexpr float kEdge = kMiddle + kHigh / 2;
    constexpr Vec2 kDish{110, 80}, kStands{0, kEdge + 12};
    AddImage(photo, "Table", {width, kHigh}, {0, kMiddle}).Tint = kWood;
    AddImage(photo, "Cloth", {width, kCloth}, {0, kEdge}).Tint = kPaper;
    AddPicture(photo, "Dish", "ui/served", kDish, kStands);
    for (float side : {-kApart, kApart}) {
        AddPicture(photo, "Dish", "dish/claw_rice", kDish, kStands + Vec2{side, 0});
    }
}

void AddPhotograph(Object& screen) {
    constexpr Vec2 kSize{820, 520}, kEdge{40, 60};
    Object& photo = AddImage(screen, "Photo", kSize, {}).Owner();
    photo.Get<host::Image>()->Tint = kPaper;
    AddImage(photo, "Sky", kSize - kEdge, {0, 10}).Tint = host::Color::Hex(0xffcf73);
    for (const Guest& guest : kGuests) {
        AddPicture(photo, "Guest", guest.Picture, {guest.Height, guest.Height}, guest.Place);
    }
    LayTable(photo, kSize.x - kEdge.x);
    Object& wait = AddImage(photo, "Wait", {380, 40}, {0, 20 - kSize.y / 2}).Owner();
    host::Text& words =
        Write(AddStretched(wait, "Words"), redev::Porting::IsMobile ? "點一下" : "按任意鍵繼續", 24);
    wait.Get<host::Image>()->Tint = kPaper;
    words.Tint = kInk;
    words.TakesPointer = false;
    words.Owner().Add<redev::LocalizeOnStart>();
    photo.Add<HidesDisplay>();
    photo.SetActive(false);
}

// The bill rolls by at the right edge while the hero walks on among his friends: who made this, as the title
// tells it. Answers how long it is.
float AddStaff(Object& screen) {
    constexpr float kSmaller = 0.7f, kLetters = 30;  // as the list's sentences have
    constexpr float kWidth = 360, kRoom = kWidth - 32;
    constexpr float kCogwheel = 56, kAside = (1280 - kWidth) / 2 - kCogwheel;  // beside it
    constexpr float kMargin = 50, kThanks = 60;
    Object& staff = host::CreateRect("Staff", &screen, {}, {}).Owner();
    Object& bill = host::CreateRect("Bill", &staff, {}, {kAside, 0}).Owner();
    host::Image& paper = AddImage(bill, "Paper", {}, {});
    paper.Tint = kPaper;
    const pellorin::AssetManager* assets = pellorin::AssetManager::Instance;
    float length = kMargin;
    if (const Object* credits = assets ? assets->autoAsset.uiAsset.credits.Get() : nullptr) {
        host::Rect& list = *host::Copy(*credits->Find("scroll"), &bill).Get<host::Rect>();
        list.Owner().SetLocalScale({kSmaller, kSmaller, 1});
        list.SetAnchoredPosition({0, -length});
        length += list.Size().y * kSmaller;
        std::vector<host::Text*> lines;
        list.Owner().CollectBelow(lines, true);
        for (host::Text* line : lines) {
            host::Rect& room = *line->Owner().Get<host::Rect>();
            room.SetSize({kRoom / kSmaller, room.Size().y});
            line->Tint = kInk;
        }
    }
    host::Object& thanks =
        host::CreateRect("Thanks", &bill, {kRoom / kSmaller, kThanks}, {0, -length - kThanks / 2}).Owner();
    thanks.SetLocalScale({kSmaller, kSmaller, 1});
    host::Text& words = Write(thanks, "謝謝你來吃飯", kLetters);
    words.Tint = kInk;
    words.TakesPointer = false;
    thanks.Add<redev::LocalizeOnStart>();
    length += kThanks + kMargin;
    paper.Owner().Get<host::Rect>()->SetSize({kWidth, length}).SetAnchoredPosition({0, -length / 2});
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
    static const host::AnimatorPlan* const plan = [list] {
        constexpr float kComes = 0.5f, kGoes = 0.4f;          // seconds
        constexpr float kWaits = 10;                          // from then on for a key
        constexpr float kLowest = -400, kPointsASecond = 60;  // of the list
        const float rolls = (list - 2 * kLowest) / kPointsASecond;
        host::AnimatorPlan made("The last photograph");
        made.State("Waits");
        made.State("FamilityPhotoIn",
                   host::KeepClip(Clip("The photograph comes")
                                      .Switch("Photo", 0)
                                      .Switch("Photo/Wait", kWaits)
                                      .Turn("Photo", {{0, -30}, {kComes, 3}})
                                      .Scale("Photo", {{0, {0.1f, 0.1f}}, {kComes, {1, 1}}})));
        made.State("FamilityPhotoOut",
                   host::KeepClip(Clip("The photograph goes")
                                      .Switch("Photo", 0, kGoes)
                                      .Scale("Photo", {{0, {1, 1}}, {kGoes, {0.1f, 0.1f}}})));
        made.State("StaffListRoll",
                   host::KeepClip(Clip("The staff list rolls")
                                      .Switch("Staff", 0, rolls)
                                      .Move("Staff", {{0, {0, kLowest}}, {rolls, {0, list - kLowest}}},
                                            host::Between::Straight)));
        return host::KeepPlan(std::move(made));
    }();
    screen.Add<host::Animator>().Plan = plan;
}

}  // namespace content
