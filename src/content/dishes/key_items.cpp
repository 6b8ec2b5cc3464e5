/*
 * Sets up how key items look, how one stands in a stage, and the panel that presents a found one.
 * The glowing look is stored as a template in the asset manager, while a placed item carries only
 * its own icon and a trigger area. The panel is wired here but starts hidden, and its opener sits
 * on a separate object that holds the reference to it.
 */
#include "content/dishes/key_items.h"

#include <string>

#include "components/fx_items.h"
#include "content/pages/page_templates.h"
#include "content/paper/figure.h"
#include "host/animation/clip.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "progress/key_items.h"
#include "ui/chapter/key_item_pop_up.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

constexpr int kOrder = 1010;  // in front of all pages

// Wraps one animator state as an effect on its own child object, so that the panel can start its
// opening and closing through the same kind of manager. Both effects share the card's animator.
redev::FxManager& PlaysState(Object& parent, std::string_view name, host::Animator& animator,
                             std::string_view state) {
    Object& object = host::CreateObject(name, &parent);
    auto& play = object.Add<redev::FxAnimatorPlay>();
    play.animator = animator;
    play.StateName = state;
    return object.Add<redev::FxManager>();
}

}  // namespace

void MakeKeyItemLooks(pellorin::AssetManager& assets) {
    Object& looks = host::CreateTemplate("ImportantItemPrefab");
    Object& shine = host::CreateObject("LoopEffect (1)", &looks);
    PlaceProp("fx/glow", {}, -1, 0, &shine).SetLocalScale({0.9f, 0.9f, 1});
    auto& sparks = shine.Add<host::Particles>();
    sparks.Image = host::FindPicture("fx/ember");
    sparks.Loop = true;
    sparks.Rate = 5;
    sparks.Life = {0.7f, 1.2f};
    sparks.Speed = {0.15f, 0.4f};
    sparks.Direction = {60, 120};
    sparks.Size = {0.5f, 1};
    sparks.EndSize = 0;
    assets.ImportantItemPrefab = looks;
}

void BuildKeyItemPopUp() {
    constexpr float kCardSize = 2.0f / 3;
    Object& canvas = host::CreateCanvas("KeyItems", kOrder).Owner();
    AddNewThing(canvas, "到手！");
    // These lookups depend on the object names that AddNewThing gives, including the spelling
    // "Descripotion". The results are used without a null check, so a name must change in both
    // places at once.
    Object& card = *canvas.Find("ObtainImportantItem");
    Object& center = *card.Find("Center");
    center.SetLocalScale({kCardSize, kCardSize, 1});
    // A sibling of the card, not a child: switching the card off below leaves the opener, the
    // jingle and both effects active.
    Object& effects = host::CreateObject("Effects", &canvas);
    host::Animator& animator = *card.Get<host::Animator>();

    auto& popUp = card.Add<redev::quastel::ImportantUI>();
    popUp.UITimeSlow = effects.Add<redev::quastel::UITimeSlow>();
    popUp.UITimeSlow->SetEnabled(false);
    popUp.Icon = center.Find("Icon")->Get<host::Image>();
    popUp.Name = center.Find("Name")->Get<host::Text>();
    popUp.Description = center.Find("Descripotion")->Get<host::Text>();
    popUp.GotIt = {center.Find("Learned")->Get<host::Rect>(), center.Find("ToGoOn")->Get<host::Rect>()};
    auto& jingle = host::CreateObject("Jingle", &effects).Add<host::SoundSource>();
    jingle.Clip = "BGM key item";
    jingle.PlayOnAwake = false;
    popUp.AudioSource = jingle;
    popUp.Output = host::Curve::Linear(0, 0, 0.1f, 1);
    popUp.OpenFx = PlaysState(effects, "Open", animator, "ImportantItemUIShow");
    popUp.CloseFx = PlaysState(effects, "Close", animator, "ImportantItemUIEnd");
    card.SetActive(false);
    effects.Add<redev::quastel::ImportantUIOpener>().ImportantUI = popUp;
}

// `place` is the point below the floating item: {3, 1} puts the object at {3, 1.35}. The caller
// gets the object to add further components.
Object& PlaceKeyItem(std::string_view key, Vec2 place) {
    constexpr Vec2 kFloatOffset{0, 0.35f};
    Object& item = host::CreateObject("[ImportantItem]" + std::string(key));
    item.SetPosition(place + kFloatOffset);
    auto& look = item.Add<host::Sprite>();
    // An unknown key still yields an object with a trigger area, but no image is assigned to its
    // sprite.
    if (pellorin::ImportantItem2* known = pellorin::ImportantItem2::FindByKey(key)) {
        look.Image = known->IconSprite();
    }
    look.Order = 3;
    auto& area = item.Add<host::BoxCollider>();
    area.Size = {0.7f, 0.6f};  // as large as the item's image
    area.IsTrigger = true;
    return item;
}

}  // namespace content
