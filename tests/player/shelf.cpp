/*
 * Builds a scene from a list of exhibits and keeps track of which have worked. Loading a
 * registered shelf calls Build, which sets up the camera, the names and the inactive places, and
 * gives each exhibit's functions to a Watcher. The Watcher switches the places on, triggers them
 * once after a short delay, and asks in each LateUpdate whether they are done. The "shelf" section
 * of the state reports the result to scripts. The functions at the end make dishes and the parts
 * that exhibits work with.
 */
#include "shelf.h"

#include <algorithm>

#include "components/fx_items.h"
#include "content/paper/figure.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "state.h"

namespace player {
namespace {

using host::Json;
using host::Object;
using host::Vec2;

constexpr int kColumns = 7;
constexpr Vec2 kPlaceSize{4, 2};       // units
constexpr float kTriggerDelay = 0.3f;  // seconds

// Switches the places on, and remembers which components have done their work.
class Watcher : public host::Component {
public:
    struct Watched {
        std::string Name;
        host::Ref<Object> Place;
        std::function<bool()> Done;
        std::function<void(Object&)> Stir;
        bool Seen = false;
    };
    std::vector<Watched> Things;
    std::vector<std::string> TooEarly;  // done before anything has happened: such an exhibit proves nothing

    void Start() override {
        // Before the places are switched on, no exhibit may be done, whether it has a trigger or
        // not.
        NoteEarly([](const Watched&) { return true; });
        for (Watched& thing : Things) {
            thing.Place->SetActive(true);
        }
        // Finds the method by its name, so this must match the name given in Fields.
        CallLater("Stir", kTriggerDelay);
    }
    void LateUpdate(float) override {
        for (Watched& thing : Things) {
            // Once seen, it stays seen, even if the effect passes. An exhibit with a trigger
            // counts only after the trigger.
            thing.Seen = thing.Seen || ((_stirred || !thing.Stir) && thing.Done());
        }
    }
    void Fields(host::FieldList& fields) override { fields.Method("Stir", &Watcher::Stir); }

private:
    void Stir() {
        // Comes before any trigger is pulled. Exhibits without one are left out, because they may
        // rightly be done by now.
        NoteEarly([](const Watched& thing) { return static_cast<bool>(thing.Stir); });
        _stirred = true;
        for (Watched& thing : Things) {
            // The place may have been destroyed in the meantime.
            if (thing.Stir && thing.Place) {
                thing.Stir(*thing.Place);
            }
        }
    }
    void NoteEarly(const std::function<bool(const Watched&)>& counts) {
        for (const Watched& thing : Things) {
            if (counts(thing) && thing.Done()) {
                TooEarly.push_back(thing.Name);
            }
        }
    }

    bool _stirred = false;
};

void Build(const std::vector<Exhibit>& exhibits) {
    auto& camera = host::CreateObject("Main Camera").Add<host::Camera>();
    camera.Background = host::Color::Hex(0xf3e0a8);
    // Rounds up: 15 exhibits make (15 + 6) / 7 = 3 rows, and 14 make 2.
    auto rows = (exhibits.size() + kColumns - 1) / kColumns;
    Vec2 all = kPlaceSize * Vec2{kColumns, static_cast<float>(rows)};
    // Half the height of the view, large enough for both the rows and the full width of the
    // columns.
    camera.OrthographicSize = std::max(all.y, all.x * host::kScreenSize.y / host::kScreenSize.x) / 2;
    camera.Owner().SetPosition(host::Vec3{all.x / 2, -all.y / 2, -10});

    auto& watcher = host::CreateObject("Watcher").Add<Watcher>();
    for (size_t i = 0; i < exhibits.size(); ++i) {
        Vec2 cell{static_cast<float>(i % kColumns), static_cast<float>(i / kColumns)};
        // The ninth exhibit has the index 8, so its cell is {1, 1} and its middle {6, 3}. Rows run
        // downwards, which puts it at y = -3.
        Vec2 middle = (cell + Vec2{0.5f, 0.5f}) * kPlaceSize;
        auto& name = host::CreateObject("Name").Add<host::Label>();
        name.Text = exhibits[i].Name;
        name.Style.Size = 28;
        name.Style.Tint = host::Color::Hex(0x2a1720);
        name.Owner().SetPosition(Vec2{middle.x, -middle.y - 0.75f});
        Object& place = host::CreateObject(exhibits[i].Name);
        // Must come before Put, so that the components don't start until the Watcher has made its
        // first check.
        place.SetActive(false);
        place.SetPosition(Vec2{middle.x, -middle.y});
        watcher.Things.push_back({exhibits[i].Name, place, exhibits[i].Put(place), exhibits[i].Stir});
    }
}

const StateSection kShelf("shelf", [] {
    const auto* watcher = host::FindFirst<Watcher>();
    if (!watcher) {
        return Json();
    }
    std::string idle, early;
    for (const Watcher::Watched& thing : watcher->Things) {
        // Each name is followed by a space, so the text is empty exactly when all exhibits have
        // worked.
        idle += thing.Seen ? "" : thing.Name + " ";
    }
    for (const std::string& name : watcher->TooEarly) {
        early += name + " ";
    }
    Json shelf;
    shelf.Add("idle", idle);
    shelf.Add("early", early);
    return shelf;
});

}  // namespace

Object& AddDish(Object& place) {
    return content::AddSheet(place, "Dish", "dish/pudding");
}

void Halve(Object& dish) {
    // Switches off only the picture. The halves are children of the dish and would vanish with it
    // if the whole object were inactive.
    dish.Get<host::Sprite>()->SetEnabled(false);
    for (float x : {-0.5f, 0.5f}) {
        Object& half = host::CreateObject(x < 0 ? "Left" : "Right", &dish);
        half.Add<host::Sprite>().Show("dish/claw_rice");
        half.SetLocalPosition({x, 0, 0});
    }
}

host::Animator& AddAnimator(Object& dish) {
    host::AnimatorPlan plan("Shelf");
    plan.Bool("ready");
    plan.Float("speed");
    plan.Trigger("Start");
    plan.State("Idle").Go("Other", {host::When::Is("Start")});
    plan.State("Other");
    auto& animator = dish.Add<host::Animator>();
    animator.Plan = host::KeepPlan(plan);
    return animator;
}

host::SoundSource& AddSound(Object& dish) {
    auto& sound = dish.Add<host::SoundSource>();
    sound.PlayOnAwake = false;
    sound.Clip = "Hit";
    return sound;
}

host::Body& AddBody(Object& dish) {
    auto& body = dish.Add<host::Body>();
    body.GravityScale = 0;
    return body;
}

redev::FxManager& AddHidingGroup(Object& dish) {
    // Lies beside the dish and not below it, or hiding the dish would switch off the group too.
    auto& group = host::CreateObject("Group", dish.Parent()).Add<redev::FxManager>();
    group.Owner().Add<redev::FxGameObjectOff>().MyGameObject = dish;
    return group;
}

std::string PlainName(const host::ComponentClass& info) {
    // Without a colon, rfind returns npos, and npos + 1 is 0, so the whole name is kept.
    return info.Name.substr(info.Name.rfind(':') + 1);
}

void RegisterShelf(std::string_view scene, std::vector<Exhibit> exhibits) {
    // The scene keeps the exhibits, so it can be built anew each time it is loaded.
    host::RegisterScene(scene, [exhibits = std::move(exhibits)](std::string_view) { Build(exhibits); });
}

}  // namespace player
