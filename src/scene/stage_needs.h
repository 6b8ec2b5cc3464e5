#pragma once

#include <string>
#include <string_view>
#include <vector>

// The objects that a stage's scene must contain. Each class that looks for an object by its path also adds it
// here, in `AddNeeds`. The list is used to create the scenes and to check them.
namespace pellorin {

class Dialogues2;
struct TimelineNode2;

// What an object is used for. This decides which components it must have.
enum class Use {
    Object,       // hidden, shown or asked for its position; no component is needed
    Trigger,      // has a collider; the hero touches the object, or uses it with the interact key
    Stove,        // like `Trigger`, with the looks of a stove
    Forge,        // like `Trigger`, with the looks of a forge
    Stall,        // like `Trigger`, with the looks of a stall
    Refight,      // like `Trigger`, with the looks of the machine that resets bosses
    Photograph,   // like `Trigger`, with the looks of a photograph
    Talker,       // somebody who speaks in the conversations in `State`
    Hint,         // an icon that is visible while the hero can talk
    Exit,         // has a collider, and looks like a way out
    Arrival,      // the hero appears at its position
    Portal,       // has a collider; takes the hero to another position in the stage
    Area,         // has a collider, by default a trigger
    Crop,         // has a collider, which weapons hit
    Floor,        // has a collider, and breaks when the hero stands on it
    Step,         // has a collider, and an animator with the state `State`
    Spike,        // has a collider, and hurts the hero
    Candy,        // has a collider, and makes the hero faster
    Platform,     // has a collider, and carries the hero
    SpawnPoint,   // a monster appears at its position
    Tunnel,       // has a sprite, which covers the area that the camera may show
    CameraRange,  // has a sprite or a collider, which covers the area that the camera may show
    Animator,     // has an animator with the state `State`
    Director,     // a cut-scene
    Particles,
};

struct NeededObject {
    std::string Path;  // begins with an active root object; the objects below it may be inactive
    pellorin::Use Use;
    // Depends on `Use`: the state of an animator, the conversations of a person, the recipes of a stove, or
    // the scene behind an exit. May be empty.
    std::string State;

    bool operator==(const NeededObject&) const = default;
};

class StageNeeds {
public:
    struct Way {
        std::string Scene, Entrance;
    };

    std::vector<NeededObject>
        Objects;            // in the order of the description; an object appears once for each of its uses
    std::vector<Way> Ways;  // the destinations of exits
    std::vector<std::string> Monsters;    // keys of the monsters whose templates the stage needs
    std::vector<const Dialogues2*> Said;  // conversations with people in the stage, and in its scripts

    void Add(Use use, std::string_view path, std::string_view state = {});
    void AddMonster(std::string_view key) { Monsters.emplace_back(key); }
    // Adds the destination of an exit. If `entrance` is empty, the stage starts again.
    void AddWay(std::string_view scene, std::string_view entrance);
    // Adds everything that a script needs. Paths in the script are relative to the object at `root`. If
    // `root` is empty, they can begin with the name of any object.
    void AddScript(const std::vector<TimelineNode2>& nodes, std::string_view root);

    // --- For the nodes of scripts ---
    std::string BelowRoot(std::string_view path) const;

private:
    std::string _root;
};

}  // namespace pellorin
