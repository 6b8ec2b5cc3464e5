#pragma once

#include <string>
#include <string_view>
#include <vector>

// The objects that a stage's scene must contain for its description. Each class that looks up an object by
// its path also adds it here, in `AddNeeds`. The code that creates the scene, and the code that checks it,
// use the whole list.
namespace pellorin {

class Dialogues2;
struct TimelineNode2;

// The purpose of an object, which decides what it must have.
enum class Use {
    Object,       // nothing more: it is hidden, shown or asked for its position
    Trigger,      // a collider: the hero touches it, or uses it with the key
    Stove,        // like `Trigger`, and looks like a stove
    Forge,        // like `Trigger`, and looks like a forge
    Stall,        // like `Trigger`, and looks like a stall
    Refight,      // like `Trigger`, and looks like the machine that resets bosses
    Photograph,   // like `Trigger`, and looks like a photograph
    Talker,       // the speakers of the conversations in `State`
    Hint,         // an icon that is shown while the hero may talk; by default the usual one
    Exit,         // a collider, with a visible way out
    Arrival,      // the hero appears at its place
    Portal,       // a collider; takes the hero to another place in the stage
    Area,         // a collider, which the object must already have
    Crop,         // a collider; a weapon hits it
    Floor,        // a collider; breaks below the hero
    Step,         // a collider, and an animator with the state
    Spike,        // a collider; hurts the hero
    Candy,        // a collider; makes the hero faster
    Platform,     // a collider; carries the hero along
    SpawnPoint,   // a monster appears at its place
    Tunnel,       // a sprite that covers the area that the camera may show
    CameraRange,  // a sprite or a collider that covers this area
    Animator,     // an animator with the state
    Director,     // a cutscene
    Particles,
};

struct NeededObject {
    std::string Path;  // from a root object that is active
    pellorin::Use Use;
    // Depends on `Use`: the state of an animator, the conversations of a talker, the book of a stove, or the
    // scene behind an exit. May be empty.
    std::string State;

    bool operator==(const NeededObject&) const = default;
};

class StageNeeds {
public:
    struct Way {
        std::string Scene, Entrance;
    };

    std::vector<NeededObject>
        Objects;  // without duplicates, in the order of the description; a path may have several uses
    std::vector<Way> Ways;                // destinations of exits
    std::vector<std::string> Monsters;    // keys of the monsters whose templates the stage needs
    std::vector<const Dialogues2*> Said;  // conversations of people there, and in its scripts

    void Add(Use use, std::string_view path, std::string_view state = {});
    void AddMonster(std::string_view key) { Monsters.emplace_back(key); }
    // Adds the destination of an exit. An empty entrance means that the stage starts again.
    void AddWay(std::string_view scene, std::string_view entrance);
    // Adds the needs of a script that runs from the object at `root`. Without a root its paths are names of
    // objects anywhere.
    void AddScript(const std::vector<TimelineNode2>& nodes, std::string_view root);

    // --- For the nodes of scripts ---
    std::string BelowRoot(std::string_view path) const;

private:
    std::string _root;
};

}  // namespace pellorin
