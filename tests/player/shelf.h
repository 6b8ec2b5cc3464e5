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

// A shelf is a scene in which things that no stage uses do their work beside each other, each on a place of
// its own with its name below it. A script waits until `shelf.idle` is empty, and takes a picture.
namespace player {

// An exhibit lies on one place. Each gets its thing, and a dish for the thing to work on.
struct Exhibit {
    std::string Name;
    // Puts the thing on its place, which is still off, and returns how one sees that it has done its work.
    std::function<std::function<bool()>(host::Object& place)> Put;
    // Does what the thing waits for, if it waits. Comes a moment later; until then nothing may have happened.
    std::function<void(host::Object& place)> Stir;
};

// A script that counts how often it was told to go on.
struct Bell : host::Component, redev::ISendable {
    int Rung = 0;

    void Fields(host::FieldList& fields) override { fields.Method("Ring", &Bell::send); }
    void send() override { ++Rung; }
};

// The dish of a place.
host::Object& AddDish(host::Object& place);
// Two small dishes in place of one, both on.
void Halve(host::Object& dish);
// Its plan has the flag "ready", the number "speed", the trigger "Start", and the states "Idle" and "Other".
host::Animator& AddAnimator(host::Object& dish);
host::SoundSource& AddSound(host::Object& dish);  // silent until it is played
host::Body& AddBody(host::Object& dish);          // doesn't fall
// An effect group that takes the dish away, to show that it was played.
redev::FxManager& AddHidingGroup(host::Object& dish);
// A class's name without its namespaces.
std::string PlainName(const host::ComponentClass& info);

// A row of a shelf: the component, how it is set up, what is true once it has worked, and what stirs it.
// An action gets a script that runs at once, an effect a group that is switched on.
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

// Makes a scene of it that scripts can load.
void RegisterShelf(std::string_view scene, std::vector<Exhibit> exhibits);

}  // namespace player
