/*
 * Builds a jar out of physics boxes, so that food can drop in at the top and pile up inside.
 * PlaceStomachJar first separates the jar's layer from the others, then adds the glass, the mouth,
 * and a fixed pool of food bodies that it hands to StomachManager.
 */
#include "content/older/stomach_jar.h"

#include "content/paper/figure.h"
#include "framework/layers.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "ui/chapter/older/stomach_display.h"
#include "wildlife/digestion.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

void AddGlass(Object& jar, Vec2 middle, Vec2 size, float turn = 0) {
    Object& object = host::CreateObject("Glass", &jar);
    object.SetLocalPosition(middle);
    object.SetLocalAngles({0, 0, turn});
    object.Layer = redev::StomachLayer;
    object.Add<host::BoxCollider>().Size = size;
}

}  // namespace

void PlaceStomachJar(Vec2 place) {
    // Glass and food collide only with each other. Without this, things on other layers could bump
    // into the glass.
    for (int other = 0; other < host::kLayers; ++other) {
        host::SetLayersMeet(redev::StomachLayer, other, other == redev::StomachLayer);
    }
    Object& jar = PlaceProp("prop/forest_stomach", place, 1);
    AddGlass(jar, {0, 0.06f}, {1.7f, 0.12f});
    for (float side : {-1.0f, 1.0f}) {
        AddGlass(jar, {side * 0.98f, 0.75f}, {0.12f, 1.4f});
        // Slants the lower corners: for side 1 the box turns by -45 degrees, so its top leans
        // outwards and food slides towards the middle.
        AddGlass(jar, {side * 0.85f, 0.2f}, {0.12f, 0.5f}, side * -45);
        AddGlass(jar, {side * 0.36f, 1.75f}, {0.1f, 0.6f});
        AddGlass(jar, {side * 0.65f, 1.45f}, {0.7f, 0.1f}, side * -15);
    }
    auto& display = jar.Add<redev::quastel::StomachUI::StomachManager>();
    Object& mouth = host::CreateObject("Mouth", &jar);
    mouth.SetLocalPosition({0, 1.95f});
    display.MouthPosition = mouth;
    // There is one body for each place in the stomach.
    for (int i = 0; i < redev::quastel::Stomach::MaxSpace; ++i) {
        Object& food = host::CreateObject("Food", &jar);
        food.Layer = redev::StomachLayer;
        food.Add<host::Body>();
        food.Add<host::CircleCollider>().Size = 0.1f;
        auto& shown = food.Add<redev::quastel::StomachUI::Food>();
        Object& look = host::CreateObject("Picture", &food);
        look.SetLocalScale({0.5f, 0.5f, 1});
        auto& picture = look.Add<host::Sprite>();
        picture.Order = 2;
        shown.Renderer = picture;
        display.FoodPool.Instances.emplace_back(shown);
    }
}

}  // namespace content
