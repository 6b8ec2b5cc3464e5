#pragma once

#include <string>

#include "scene/scene_data.h"

// What stages do once when they start. Objects are found by name and must be active then.
// PENDING: allies that wait, achievements, and the walls of the bosses
namespace pellorin {

class HideObjectOnStart : public SceneStart {
public:
    explicit HideObjectOnStart(std::string name) : _name(std::move(name)) {}
    void Start(SceneData& scene) override;

private:
    std::string _name;
};

// Hides it until somebody needs it.
class DeactiveAndKeep : public SceneStart {
public:
    Ref<Object> ToDeactive;

    explicit DeactiveAndKeep(std::string path) : _path(std::move(path)) {}
    void Start(SceneData& scene) override;

private:
    std::string _path;
};

// Hides it once a conversation was heard.
class DisableIf : public SceneStart {
public:
    DisableIf(std::string path, const Dialogues2& dialogue) : _path(std::move(path)), _dia(dialogue) {}
    void Start(SceneData& scene) override;

private:
    std::string _path;
    const Dialogues2& _dia;
};

// A sound that follows the object.
class AttatchSfx : public SceneStart {
public:
    std::string ObjectPath, Sfx;
    AttatchSfx(std::string path, std::string sfx) : ObjectPath(std::move(path)), Sfx(std::move(sfx)) {}
    void Start(SceneData& scene) override;
};

// A platform that carries the hero along.
class MovingPlate : public SceneStart {
public:
    std::string Path;
    explicit MovingPlate(std::string path) : Path(std::move(path)) {}
    void Start(SceneData& scene) override;
};

}  // namespace pellorin
