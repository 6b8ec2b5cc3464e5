#pragma once

#include <array>

#include "stages/final_boss/actions.h"

namespace pellorin::final_boss {

// Windows that pop up above the hero. Each appears a little farther to the right and down than the one
// before. One hit removes a window. All groups of windows share one pool.
class ErrorLogs : public Pattern {
public:
    explicit ErrorLogs(const Data::ErrorLog& data) : _data(data) {}

    void Enter(SceneDataFinalStage& stage) override;
    void UpdateActive(float dt, SceneDataFinalStage& stage, float rate) override;
    void Destroy() override;

private:
    class Hit;

    void PopUp(SceneDataFinalStage& stage);
    Object& CreateDia(const Object& prefab);

    static inline std::array<Ref<Object>, 10> _pool;

    const Data::ErrorLog& _data;
    float _counter = 0;  // seconds until the next window
    Vec2 _position;      // position of the next window
    int _order = 0;      // drawing order of the next window, which lies in front of the one before
    size_t _poolIndex = 0;
};

}  // namespace pellorin::final_boss
