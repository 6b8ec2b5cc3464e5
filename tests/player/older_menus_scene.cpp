// Menus that no page has any more: settings in rows, a menu of buttons that light up and throw stars, and the
// title of an arcade machine with its cutscene.

#include "components/fx_items.h"
#include "content/paper/slips.h"
#include "debug/support_components.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "hero/keys.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "localization/language_button.h"
#include "progress/title/main_title_manager.h"
#include "state.h"
#include "ui/chapter/older/arcade.h"
#include "ui/chapter/older/button_menus.h"
#include "ui/chapter/older/panel_flights.h"
#include "ui/chapter/older/settings_rows.h"
#include "ui/framework/grid_navigation.h"

namespace {

using host::Object;
using host::Vec2;
using namespace redev::quastel;

// Written by the buttons' click handlers and read by the "pressed" section. It is empty until the
// first click and is not cleared when a scene is built again.
std::string pressed;  // the last button

class Keys : public host::Component {
public:
    void Update(float) override { UpdateKeySchemes(); }
};

// Makes a camera as well as the canvas, so a scene should call it once. Keys goes on the canvas
// too, which keeps the key schemes up to date for the menus on it.
Object& Canvas(std::string_view name) {
    host::CreateObject("Camera").Add<host::Camera>();
    Object& canvas = host::CreateCanvas(name).Owner();
    canvas.Add<host::Image>().Tint = content::kDim;
    canvas.Add<Keys>();
    return canvas;
}

// --- Settings ---

host::Text& AddText(Object& row, std::string_view name, float x, float width, std::string_view words = "") {
    // Text and buttons share this top and height, so words given the same x and width as a button
    // lie exactly over it. In a settings row, which is 52 high, 4 + 44 leaves 4 free below as
    // well.
    return content::Write(content::Add(row, name, {x, 4}, {width, 44}), words, 24);
}

host::Button& AddButton(Object& row, std::string_view name, float x, float width) {
    Object& button = content::Add(row, name, {x, 4}, {width, 44});
    content::Draw(button, "ui/slip", content::kSlipBorder);
    return button.Add<host::Button>();
}

// A template because the music and the sound row are different classes with the same Slider and
// Text fields. The slider ends at 200 + 300 = 500, just before the value at 510.
template <class Row>
Row& AddVolume(Object& row) {
    auto& volume = row.Add<Row>();
    Object& slider = content::Add(row, "Slider", {200, 16}, {300, 20});
    slider.Add<host::Image>().Tint = content::kInk;
    Object& fill = content::AddStretched(slider, "Fill");
    fill.Add<host::Image>().Tint = content::kAccent;
    volume.Slider = slider.Add<host::Slider>();
    volume.Slider->Fill = fill.Get<host::Rect>();
    volume.Text = AddText(row, "Value", 510, 80);
    return volume;
}

UINavigationHorizontal& AddScreen(Object& row) {
    auto& screen = row.Add<UINavigationResolution>();
    screen.FullScren = AddButton(row, "Full", 200, 50);
    Object& check = content::AddStretched(screen.FullScren->Owner(), "Check");
    // The tick covers the whole button, so it must let the pointer through, or it would catch the
    // clicks meant for the button.
    content::Draw(check, "ui/star_on").TakesPointer = false;
    screen.FullScrenCheckmark = check;
    screen.RatioButton = AddButton(row, "Shape", 260, 120);
    screen.Ratio = AddText(row, "Ratio", 260, 120);
    screen.ScalerButton = AddButton(row, "Size", 390, 200);
    screen.Scaler = AddText(row, "Scaler", 390, 200);
    return screen;
}

void BuildSettings(std::string_view) {
    using Make = UINavigationHorizontal& (*)(Object&);
    struct Row {
        const char* Name;
        Make Make;
    };
    // AddScreen already has the type Make and stands here by itself. The others are wrapped in
    // lambdas, since a function that returns a derived row doesn't convert to a pointer to one
    // that returns the base.
    const Row kRows[] = {
        {"Music",
         [](Object& row) -> UINavigationHorizontal& { return AddVolume<UINavigationMusicSlider>(row); }},
        {"Sound",
         [](Object& row) -> UINavigationHorizontal& { return AddVolume<UINavigationSoundSlider>(row); }},
        {"Screen", AddScreen},
        {"Language", [](Object& row) -> UINavigationHorizontal& { return row.Add<UINavigationLanguage>(); }},
        {"Controller",
         [](Object& row) -> UINavigationHorizontal& { return row.Add<UINavigationJoystick>(); }},
    };
    Object& card = content::Add(Canvas("OlderSettings"), "Card", {320, 150}, {640, 420});
    content::Draw(card, "ui/card", content::kSlipBorder);
    auto& keys = card.Add<UINavigationKeyboudMouse>();
    auto& column = card.Add<UINavigationGridForHorizontals>();
    auto& places = card.Add<CursorIndexerTransforms>();
    auto& rows = card.Add<UINavigationHorizontals>();
    // The tops are 40, 106, 172, 238 and 304, a gap of 14 after a row of 52. The last row ends at
    // 356, inside the card's 420; a sixth would end at 422 and stick out.
    for (float top = 40; const Row& each : kRows) {
        Object& row = content::Add(card, each.Name, {20, top}, {600, 52});
        AddText(row, "Name", 0, 190, each.Name);
        UINavigationHorizontal& made = each.Make(row);
        made.UINavigationKeyboudMouse = keys;
        made.Navs = rows;
        // The places are added in the order of the rows, so place 0 is "Music" and place 4
        // "Controller".
        places.Locaotrs.emplace_back(row);
        top += 66;
    }
    // The frame is 12 wider and 10 higher than a row, so centred on one it stands out by 6 at the
    // sides and 5 above and below.
    Object& cursor = host::CreateRect("Cursor", &card, {612, 62}).Owner();
    content::Draw(cursor, "ui/cursor", content::kCursorBorder).TakesPointer = false;
    places.Cursor = cursor;
    places.UINavigation2D = column;
    // The grid and the rows point to each other, so both have to exist before they are joined.
    rows.UINavigationGrid = column;
    column.UINavigationHorizontals = rows;
    column.UINavigationKeyboudMouse = keys;
    // This is the last index and not the count: 4 for the five rows. It follows the table when a
    // row is added.
    column.OwnMax = static_cast<int>(std::size(kRows)) - 1;
}

// --- Buttons ---

// Two stars fly in turn, from the chosen button to a place below.
FlyingItemManager2& AddFlights(Object& canvas) {
    Object& flights = content::AddStretched(canvas, "Flights");
    // The stars are made before the pool is added to their parent. The "stars" section finds them
    // by these names and cuts its keys out of them.
    for (const char* name : {"Star 1", "Star 2"}) {
        Object& star = content::Add(flights, name, {}, {60, 60});
        content::Draw(star, "ui/star_on").TakesPointer = false;
        star.Add<FlyingItem2>();
    }
    flights.Add<redev::PoolMananger>();
    auto& manager = flights.Add<FlyingItemManager2>();
    manager.Parent = flights.Get<host::Rect>();
    manager.From = content::Add(flights, "From", {}, {60, 60}).Get<host::Rect>();
    manager.To = content::Add(flights, "To", {610, 500}, {60, 60}).Get<host::Rect>();
    return manager;
}

void BuildButtons(std::string_view) {
    Object& canvas = Canvas("OlderButtons");
    Object& row = content::Add(canvas, "Row", {240, 320}, {800, 70});
    FlyingItemManager2& flights = AddFlights(canvas);
    // The buttons begin at 0, 200, 400 and 600. Each is 180 wide, which leaves 20 between them and
    // fits the row's 800.
    int place = 0;
    for (const char* name : {"One", "Two", "Three", "Four"}) {
        host::Button& button = AddButton(row, name, 200 * static_cast<float>(place), 180);
        AddText(button.Owner(), "Text", 0, 180, name).TakesPointer = false;
        // The name is copied, as the loop variable is gone by the time of a click; the text it
        // points to is a literal and stays. The button and the flights are held by reference, so
        // both must live as long as the handler can be called.
        button.Clicked = {[name, &button, &flights] {
            pressed = name;
            // The flight starts from the button that was clicked and not from the "From" marker.
            flights.Fly(button.Owner().Position(), flights.To->Owner().Position());
        }};
        // "Two" is the one that can't be pressed.
        button.Interactable = place != 1;
        if (place == 3) {
            button.Owner().Add<redev::ChooseLanguageButton>().Language = redev::Language::Japanese;
        }
        Object& light = content::AddStretched(button.Owner(), "Light");
        // The light covers the button and its text, so it has to let the pointer through.
        light.Add<host::Image>().TakesPointer = false;
        light.Add<FxHover>();
        ++place;
    }
    // These are added once the four buttons and their lights are in place below the row.
    row.Add<FxHoversOnEanbleFx>();
    // The right side of an assignment is evaluated first, so the key reader is on the row before
    // ButtonsNavigation is added.
    row.Add<ButtonsNavigation>().UINavigationKeyboudMouse = row.Add<UINavigationKeyboudMouse>();
    row.Add<ButtonsNavigationLanguageSelection>();
}

// --- The machine in the hall ---

redev::FxManager& AddFx(Object& parent, std::string_view name) {
    return host::CreateObject(name, &parent).Add<redev::FxManager>();
}

void BuildArcade(std::string_view) {
    constexpr float kFilmDelay = 2;
    Object& title = Canvas("Title");
    AddText(title, "Version", 20, 200);
    Object& star = content::Add(title, "Star", {590, 310}, {100, 100});
    content::Draw(star, "ui/star_on");
    // Static, so building the scene a second time uses the same clip again and doesn't keep
    // another.
    static const host::Clip* const film =
        KeepClip(host::Clip("The film").Turn("Star", {{0, 0}, {2, 360}}).Loops());
    Object& screen = host::CreateObject("Film", &title);
    auto& director = screen.Add<host::Director>();
    director.Motion = film;
    // The clip turns "Star" by name. The star hangs below the title and not below "Film", so the
    // title is the stage.
    director.Stage = title;
    // The film doesn't start with the scene, and the player below is switched off at first too.
    director.PlaysAtOnce = false;

    auto& player = screen.Add<ArcadeViedoPlayer>();
    player.SetEnabled(false);
    player.Player = director;
    player.StartFx = AddFx(title, "Film begins");
    player.LeavingFx = AddFx(title, "Film ends");
    auto& manager = host::CreateObject("Manager", &title).Add<ArcadeManager>();
    manager.PlayVideoCounter = kFilmDelay;
    manager.ViedoPlayer = player;
    manager.PressFx = AddFx(title, "Key");
    // The player and the manager need each other, so this link has to wait until the manager
    // exists.
    player.ArcadeManager = manager;

    Object& cover = content::AddStretched(title, "BlackCover");
    cover.Add<host::Image>().Tint = {0, 0, 0};
    cover.Add<redev::AnimationEvent>();
    // The clip holds nothing but one call, at 0.3, which is also its full length. The
    // AnimationEvent sits on the same object as the animator that plays it.
    static const host::Clip* const dark =
        KeepClip(host::Clip("It gets dark").Lasts(0.3f).Call("Callback", 0.3f));
    cover.Add<host::Animator>().Plan = host::PlanOf(*dark);
    auto& idle = host::CreateObject("Idle", &title).Add<IdleReturn>();
    idle.IdleHint = AddFx(title, "Hint");
    title.Add<DebugShowArcadeMode>().Label = AddText(title, "Arcade", 1000, 200, "Arcade");
}

// --- The title's first menu ---

// Takes the keys from the title's present menu as soon as that has them.
class FirstMenu : public MaintitleNav {
public:
    void Update(float dt) override {
        UINavigatorInput& input = UINavigatorInput::Instance();
        // MainTitleManager also serves as the sign that the keys have been taken: once it is set,
        // this branch is passed over. Until the present menu has the keys, it isn't set and the
        // first menu does nothing.
        if (!MainTitleManager && input.Current()) {
            MainTitleManager = redev::MainTitleManager::instance;
            // The present menu loses the keys before the title is told to continue. The return
            // then ends this frame, so the first menu doesn't act in the frame in which it takes
            // over.
            input.SetCurrent(nullptr);
            MainTitleManager->Continue();
            return;
        }
        pellorin::MainEngine& engine = *pellorin::MainEngine::Instance();
        // The order matters: DetectJoystick is asked only after the takeover and while the engine
        // is in its hero control state. When it returns true, the menu skips that frame.
        if (MainTitleManager && engine.CurrentState() == engine.HeroControlState &&
            !MainTitleManager->DetectJoystick(engine)) {
            MaintitleNav::Update(dt);
        }
    }
};

void BuildFirstMenu(std::string_view) {
    Object& menu = host::CreateObject("FirstMenu");
    menu.Add<Keys>();
    auto& nav = menu.Add<FirstMenu>();
    nav.UINavigationKeyboudMouse = menu.Add<UINavigationKeyboudMouse>();
    nav.OwnMax = 2;
    // The title is loaded beside this object, and Update waits until its menu has the keys, so the
    // two need not be ready in a fixed order.
    host::LoadSceneBeside("_title");
}

const player::BeforeGame kScenes([] {
    host::RegisterScene("OlderSettings", BuildSettings);
    host::RegisterScene("OlderButtons", BuildButtons);
    host::RegisterScene("_logo_Arcade", BuildArcade);
    host::RegisterScene("OlderTitle", BuildFirstMenu);
});

const player::StateSection kPressed("pressed", [] { return host::Json(pressed); });
// How far the stars still have to fly. Stars that wait are far away.
const player::StateSection kStars("stars", [] {
    // The section stays empty in scenes without flights.
    host::Json state;
    const auto* flights = host::FindFirst<FlyingItemManager2>();
    if (flights && host::Find("Star 1")) {
        for (const char* name : {"Star 1", "Star 2"}) {
            const host::Object* star = host::Find(name);
            const Vec2 way = star->Position().XY() - flights->To->Owner().Position().XY();
            // substr(5) cuts off "Star ", so the keys are "1" and "2". Depth is ignored: a star 3
            // to the side and 4 below the goal counts as 5 away.
            state.Add(std::string(name).substr(5), way.Length());
        }
    }
    return state;
});
const player::StateSection kFirstMenu("first_menu", [] {
    const auto* menu = host::FindFirst<FirstMenu>();
    // True from the frame in which FirstMenu has taken over; false before that and in scenes
    // without it.
    return host::Json(menu && menu->MainTitleManager);
});
const player::StateSection kFilm("film", [] {
    const auto* film = host::FindFirst<host::Director>();
    return host::Json(film && film->IsPlaying());
});

}  // namespace
