/*
 * Tests that pictures can be moved into common batch objects without a visible change. After
 * Optimize a picture has a new parent, yet it must still appear, vanish and move with the one it
 * had before.
 */
#include "ui/framework/canvas_batching.h"

#include "host/scene/object.h"
#include "host/ui/graphics.h"
#include "host_fixture.h"

namespace redev::quastel::BuffBook {
namespace {

class CanvasBatching : public host::HostTest {};

TEST_F(CanvasBatching, PicturesFollowTheirFormerParents) {
    Canvas& canvas = host::CreateCanvas("Canvas");
    Object& panel = CreateRect("Panel", &canvas.Owner(), {400, 200}, {50, 0}).Owner();
    Object& hidden = CreateRect("Hidden", &canvas.Owner()).Owner();
    hidden.SetActive(false);
    std::vector<Object*> pictures;
    for (Object* parent : {&panel, &panel, &hidden}) {
        // Leaves a margin of 10 on each side, so in the panel of 400 by 200 a picture measures 380
        // by 180.
        pictures.push_back(&CreateRect("Picture", parent).Stretch(10).Owner());
        pictures.back()->Add<Image>();
    }
    CanvasOptimizer optimizer;
    optimizer.RefreshActives();
    optimizer.Optimize(canvas);
    // Gives one digit for each picture, two of the panel and one of the hidden parent, after a
    // frame and a refresh.
    const auto shown = [&] {
        Run(1);
        optimizer.RefreshActives();
        std::string all;
        for (const Object* picture : pictures) {
            all += picture->IsActive() ? '1' : '0';
        }
        return all;
    };
    EXPECT_EQ(shown(), "110");
    EXPECT_EQ(pictures[0]->Parent()->Name(), "Batch:Images");
    EXPECT_EQ(pictures[0]->Get<Rect>()->Size(), (Vec2{380, 180}));

    const Vec3 before = pictures[1]->Position();
    // The panel moves just before it is hidden, so the pictures have to catch up once it is shown
    // again.
    panel.SetPosition(panel.Position() + Vec3{7, 3});
    panel.SetActive(false);
    hidden.SetActive(true);
    EXPECT_EQ(shown(), "001");
    panel.SetActive(true);
    EXPECT_EQ(shown(), "111");
    Run(1);
    EXPECT_EQ(pictures[1]->Position(), before + Vec3(7, 3));
}

}  // namespace
}  // namespace redev::quastel::BuffBook
