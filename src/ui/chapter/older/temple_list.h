#pragma once

#include <vector>

#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "progress/temple_records.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/framework/page_parts.h"

namespace redev::quastel {

// The list of the older temples, between which the hero can travel. Each column of the grid is a page of the
// list. When the hero opens the list at a temple, the cursor is on the name of this temple.
class TelportingUI : public UINavigationGridIndexer {
public:
    explicit TelportingUI(Object& root);
    ~TelportingUI() override;

    static bool Showing();
    static void Show(TelportingTempleID id);
    static void Hide();

    void RefreshLite() override;
    void Confirm() override;
    void Cancel() override { HideThis(); }

private:
    struct LI {
        Ref<Text> Name;
        Ref<Rect> RecTransform;
    };

    int Selected() const { return y + Height * X; }
    void ShowThis(TelportingTempleID id);
    void HideThis();

    static inline TelportingUI* _instance = nullptr;

    CanvasGrouper _canvasGrouper;
    Ref<Animator> _animator;
    std::vector<LI> _nameList;
    Ref<Text> _currentPageText, _maxPage, _name;
    Ref<Image> _screenshot;
    Ref<Rect> _cursor;
    TelportingTempleData _tempData;  // the chosen temple
};

}  // namespace redev::quastel
