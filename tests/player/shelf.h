#pragma once

#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "components/fx_manager.h"
#include "components/script_conditions.h"
#include "host/animation/animator.h"
#include "host/physics/body.h"
#include "host/scene/object.h"
#include "host/sound/source.h"

// A shelf is a scene that shows unused components at work, each on a place of its own with its name below it.
// A script waits until `shelf.idle` is empty, and takes a picture.
namespace player {

// One place of a shelf: it has a component, and often a dish for the component to work on.
struct Exhibit {
    std::string Name;
    // Adds the component to its place, which is still inactive, and returns a function that says whether the
    // component has done its work.
    std::function<std::function<bool()>(host::Object& place)> Put;
    // Triggers the component, if it waits for something. Called a moment later; the component mustn't have
    // done anything by then.
    std::function<void(host::Object& place)> Stir;
};

// A script that counts how often it was called.
struct Bell : host::Component, redev::ISendable {
    int Rung = 0;

    void Fields(host::FieldList& fields) override { fields.Method("Ring", &Bell::send); }
    void send() override { ++Rung; }
};

// Adds the dish of a place.
host::Object& AddDish(host::Object& place);
// Replaces the dish's picture by two small dishes, both active.
void Halve(host::Object& dish);
// The animator's plan has the flag "ready", the number "speed", the trigger "Start", and the states "Idle"
// and "Other".
host::Animator& AddAnimator(host::Object& dish);
host::SoundSource& AddSound(host::Object& dish);  // silent until it is played
host::Body& AddBody(host::Object& dish);          // doesn't fall
// An effect group that hides the dish, to show that the group was played.
redev::FxManager& AddHidingGroup(host::Object& dish);
// A class's name without its namespaces.
std::string PlainName(const host::ComponentClass& info);

// An exhibit of the component T: how it is set up, what is true once it has worked, and what triggers it. An
// action also gets a script that runs at once, and an effect a group that is switched on.
template <class T>
Exhibit Row(std::function<void(T&, host::Object& dish)> set,
            std::function<bool(T&, const host::Ref<host::Object>& dish)> done,
            std::function<void(host::Object& place)> stir = {}) {
    auto put = [set, done](host::Object& place) -> std::function<bool()> {
        host::Object& dish = AddDish(place);
        if constexpr (std::is_base_of_v<redev::RedevHVSAction, T>) {
            place.Add<redev::RedevHVSConditionStart>();
        }
        T& thing = place.Add<T>();
        if constexpr (std::is_base_of_v<redev::FxItem, T>) {
            auto& group = place.Add<redev::FxManager>();
            place.Add<redev::OnEnableToToggleFxManager>().fxManager = group;
        }
        set(thing, dish);
        return [done, thing = host::Ref<T>(thing), dish = host::Ref<host::Object>(dish)] {
            return thing && done(*thing, dish);
        };
    };
    return {PlainName(host::ClassOf<T>()), put, stir};
}

// Registers the shelf as a scene that scripts can load.
void RegisterShelf(std::string_view scene, std::vector<Exhibit> exhibits);

}  // namespace player
