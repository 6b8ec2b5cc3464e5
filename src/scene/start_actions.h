#pragma once

#include <string>

#include "progress/achievements.h"
#include "scene/scene_data.h"

// Actions that run when a stage starts. They find their objects by name, and only if these are active. A
// missing object is logged.
namespace pellorin {

class ObjectStart : public SceneStart {
public:
    std::string Path;

    explicit ObjectStart(std::string path) : Path(std::move(path)) {}
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.Add(Use::Object, Path); }
};

// --- Objects that are hidden ---

// Not used by any stage.
class HideObjectOnStart : public ObjectStart {
public:
    using ObjectStart::ObjectStart;
    void Start(SceneData& scene) override;
};

// Hides the object, and keeps a reference to it for later. Not used by any stage.
class DeactiveAndKeep : public ObjectStart {
public:
    Ref<Object> ToDeactive;

    using ObjectStart::ObjectStart;
    void Start(SceneData& scene) override;
};

// Hides the object until Putrid has woken up.
class DisableButTriggerAfterActivatingPutrid : public ObjectStart {
public:
    Ref<Object> Nickle;

    using ObjectStart::ObjectStart;
    void Start(SceneData& scene) override;
};

// Hides the object until the drone boss is beaten.
class VictoryWall : public ObjectStart {
public:
    static inline Ref<Object> Instance;

    using ObjectStart::ObjectStart;
    void Start(SceneData& scene) override;
};

// Hides the object at the stage's start if the player has already seen the conversation.
class DisableIf : public ObjectStart {
public:
    DisableIf(std::string path, const Dialogues2& dialogue) : ObjectStart(std::move(path)), _dia(dialogue) {}
    void Start(SceneData& scene) override;

private:
    const Dialogues2& _dia;
};

// --- Other preparations ---

// Allies who wait at these objects. An ally joins when the hero is near, if the stage allows allies.
class Ally : public SceneStart {
public:
    std::string Monster;  // key of the ally's kind
    std::vector<Ref<Object>> SpawningPoints;

    Ally(std::string monster, std::vector<std::string> paths)
        : Monster(std::move(monster)), _path(std::move(paths)) {}
    void Start(SceneData& scene) override;
    void Update(SceneData& scene, Vec2 hero) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    std::vector<std::string> _path;
};

// Adds a sound to the object.
class AttatchSfx : public ObjectStart {
public:
    std::string Sfx;
    AttatchSfx(std::string path, std::string sfx) : ObjectStart(std::move(path)), Sfx(std::move(sfx)) {}
    void Start(SceneData& scene) override;
};

// Stops the stage's music each time that the object is switched on. The object may be hidden at first.
class OnEnableToStopBgm : public ObjectStart {
public:
    using ObjectStart::ObjectStart;
    void Start(SceneData& scene) override;
};

// A platform that carries the hero.
class MovingPlate : public ObjectStart {
public:
    using ObjectStart::ObjectStart;
    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.Add(Use::Platform, Path); }
};

// Lets the pointer reach everything behind "CanvasOverlay", a canvas that covers the whole screen.
class AddCanvasGroup : public SceneStart {
public:
    void Start(SceneData& scene) override;
};

class GainAchiement : public SceneStart {
public:
    explicit GainAchiement(Achievement achievement) : _achi(achievement) {}
    void Start(SceneData&) override { AchievementManager::GainAchievement(_achi); }

private:
    Achievement _achi;
};

}  // namespace pellorin
