#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// The same person can have several places on a stage's map. This component shows her at only one of them, the
// one nearest to the hero. Usually she changes places while the player can't see it. The code that builds the
// stage adds one OneOfEach for each person.
//
// If the person isn't needed any more at the nearest place, she stays where the hero has last seen her. If
// the player can see the nearest place, she runs there. If there is rock between the places, she waits until
// the hero is beside the nearest one. Then she turns like a sheet of paper until she is invisible, and
// appears there.
//
// If the hero begins to talk to people, and one of her places is among them, she goes there. People who stand
// together appear and disappear together. While she takes part in a scene of the story, all her `Figures` are
// hidden, because otherwise the player would see her twice.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> Guests;   // those Figures where the person only comes for a conversation
    std::vector<Ref<Sprite>> InStory;  // figures that only appear in a scene of the story
    bool (*IsOver)(const Object& place) = nullptr;  // true if the person isn't needed at `place` any more
    // The figure of a person who has just recovered from an illness. When the person goes to another place,
    // this figure is removed from `Figures`, so the person never comes back to it.
    Ref<Sprite> Patient;

    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Returns the figure that currently shows the person who belongs to this place. The figure may be at
    // another place. Returns null if this place doesn't belong to any `OneOfEach`.
    static const Sprite* CurrentFigureOf(const Object& place);

private:
    Sprite* Choose(bool beginsTalk) const;
    void GoTo(Sprite& figure);
    void Run(float dt);
    Sprite* NearestTo(Vec2 place) const;
    bool MayShowPerson(const Ref<Sprite>& figure) const;  // whether this figure may show the person now
    bool IsGuest(const Ref<Sprite>& figure) const;

    float _timeUntilCheck = 0;  // seconds until the next check of where the person should be
    bool _talks = false, _acts = false;
    Ref<Sprite> _shown;
    Vec2 _from, _to, _home;  // start and end of the run, and the usual position of the visible figure
    float _way = 1;          // how much of the run is done, from 0 to 1
    bool _turns = false;     // whether the person turns instead of running, because of rock in the way

    static inline std::vector<Ref<OneOfEach>> _all;
};

}  // namespace redev::quastel
