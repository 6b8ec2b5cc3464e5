// A scene that opens the options menu, as the battle's exit button does.

#include "engine/main_engine.h"
#include "engine/options_menu.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "state.h"
#include "ui/framework/navigation_cursor.h"

namespace {

class MenuOpener : public host::Component {
public:
    void Start() override { pellorin::NavQueue::Push(*pellorin::SystemOptionsUiMainNav::Instance); }
    void Update(float) override {
        redev::quastel::UINavigatorInput::Instance().Update();
        redev::quastel::UINavigatorCursor::Instance().Update();
    }
};

const player::BeforeGame kScene([] {
    host::RegisterScene("Options", [](std::string_view) {
        host::CreateObject("Main Camera").Add<host::Camera>();
        host::CreateObject("Opener").Add<MenuOpener>();
    });
});

}  // namespace
