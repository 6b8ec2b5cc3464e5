#pragma once

#include <string>
#include <string_view>
#include <vector>

// The things that a stage must hold so that its description can be bound to it. Code that looks an object up
// by its path also names it here; the code that makes the stage, and the code that checks it, ask for the
// whole list.
namespace pellorin {

class Dialogues2;
struct TimelineNode2;

// The purpose of an object, which decides what it must have.
enum class Use {
    Object,       // nothing more: it is hidden, shown or asked for its position
    Trigger,      // a collider: the hero touches it, or uses it with the key
    Stove,        // the same, and the player sees that dishes are made here
    Forge,        // the same for weapons
    Stall,        // the same; it sells something
    Refight,      // the same, and the player sees a machine
    Photograph,   // the same, and the player sees what there is to look at
    Talker,       // the speakers of the conversations in `State`
    Hint,         // a picture that shows while the hero may talk; by default the usual sign
    Exit,         // a collider, and the player sees the way out
    Arrival,      // the hero appears at its place
    Portal,       // a collider; takes the hero to the place where he is needed next
    Area,         // a collider, which the object must bring itself
    Crop,         // a collider; a weapon hits it
    Floor,        // a collider; breaks below the hero
    Step,         // a collider, and an animator with the state
    Spike,        // a collider; hurts the hero
    Candy,        // a collider
    Platform,     // a collider; carries the hero along
    SpawnPoint,   // a monster appears at its place
    Tunnel,       // a picture that covers what the camera may show
    CameraRange,  // a picture or a collider of what the camera may show
    Animator,     // an animator with the state
    Director,     // a cut-scene
    Particles,
};

struct NeededObject {
    std::string Path;  // from a root object that is active
    pellorin::Use Use;
    std::string State;  // of its animator, a talker's conversations, a stove's book, or the scene behind an
                        // exit; may be empty

    bool operator==(const NeededObject&) const = default;
};

class StageNeeds {
public:
    struct Way {
        std::string Scene, Entrance;
    };

    std::vector<NeededObject>
        Objects;  // without duplicates, in the order of the description; a path may have several uses
    std::vector<Way> Ways;                // to objects of other stages
    std::vector<std::string> Monsters;    // the keys of their records; the stage needs their bodies
    std::vector<const Dialogues2*> Said;  // conversations of people there, and in its scripts

    void Add(Use use, std::string_view path, std::string_view state = {});
    void AddMonster(std::string_view key) { Monsters.emplace_back(key); }
    // Adds the destination of an exit. Without an entrance a stage begins anew.
    void AddWay(std::string_view scene, std::string_view entrance);
    // Adds the needs of a script that runs from the object at `root`. Without a root its paths begin
    // anywhere.
    void AddScript(const std::vector<TimelineNode2>& nodes, std::string_view root);

    // --- For the nodes of scripts ---
    std::string BelowRoot(std::string_view path) const;

private:
    std::string _root;
};

}  // namespace pellorin
