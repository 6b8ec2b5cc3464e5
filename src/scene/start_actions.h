#pragma once

#include <string>

#include "progress/achievements.h"
#include "scene/scene_data.h"

// What stages do once when they start. Objects are found by name and must be active then; one that is missing
// is logged.
namespace pellorin {

class MonsterData2;

// --- What is put away ---

class HideObjectOnStart : public SceneStart {
public:
    explicit HideObjectOnStart(std::string name) : _name(std::move(name)) {}
    void Start(SceneData& scene) override;

private:
    std::string _name;
};

// Until somebody needs it.
class DeactiveAndKeep : public SceneStart {
public:
    Ref<Object> ToDeactive;

    explicit DeactiveAndKeep(std::string path) : _path(std::move(path)) {}
    void Start(SceneData& scene) override;

private:
    std::string _path;
};

// Until the putrid one has awoken.
class DisableButTriggerAfterActivatingPutrid : public SceneStart {
public:
    Ref<Object> Nickle;

    explicit DisableButTriggerAfterActivatingPutrid(std::string path) : _path(std::move(path)) {}
    void Start(SceneData& scene) override;

private:
    std::string _path;
};

// Until the drone boss is beaten.
class VictoryWall : public SceneStart {
public:
    static inline Ref<Object> Instance;

    std::string Path;
    explicit VictoryWall(std::string path) : Path(std::move(path)) {}
    void Start(SceneData& scene) override;
};

// Once a conversation was heard.
class DisableIf : public SceneStart {
public:
    DisableIf(std::string path, const Dialogues2& dialogue) : _path(std::move(path)), _dia(dialogue) {}
    void Start(SceneData& scene) override;

private:
    std::string _path;
    const Dialogues2& _dia;
};

// --- What is prepared ---

// Allies who wait at these objects, and come when the hero is near: the stage's description sees to that.
class Ally : public SceneStart {
public:
    const MonsterData2* Monster;
    std::vector<Ref<Object>> SpawningPoints;

    Ally(const MonsterData2& monster, std::vector<std::string> paths)
        : Monster(&monster), _path(std::move(paths)) {}
    void Start(SceneData& scene) override;

private:
    std::vector<std::string> _path;
};

// A sound that follows the object.
class AttatchSfx : public SceneStart {
public:
    std::string ObjectPath, Sfx;
    AttatchSfx(std::string path, std::string sfx) : ObjectPath(std::move(path)), Sfx(std::move(sfx)) {}
    void Start(SceneData& scene) override;
};

// The stage's music ends whenever that object appears, which may be hidden as yet.
class OnEnableToStopBgm : public SceneStart {
public:
    std::string Path;
    explicit OnEnableToStopBgm(std::string path) : Path(std::move(path)) {}
    void Start(SceneData& scene) override;
};

// A platform that carries the hero along.
class MovingPlate : public SceneStart {
public:
    std::string Path;
    explicit MovingPlate(std::string path) : Path(std::move(path)) {}
    void Start(SceneData& scene) override;
};

// The canvas over everything lets the pointer through.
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
