#pragma once

#include <memory>
#include <vector>

#include "components/fx_manager.h"
#include "dialogue/dialogues.h"
#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"

// All conversations of the older lists. Those that the player has heard can be heard again.
namespace redev::quastel::UI {

using DialoguesPointer = std::shared_ptr<redev::Dialogues>;

// A talk: its key, and its first line with the speaker.
class DialoguesUIRow : public Component {
public:
    static constexpr std::string_view DefaultName = "？？？";

    DialoguesPointer Data;
    Ref<Text> Key, FirstLineName, FirstLineContent;

    void Fields(FieldList& fields) override;
    void Refresh();
};

// Fills the rows with the talks of the present page.
class DialoguesUIList : public Component {
public:
    Ref<redev::Pager> Pager;
    std::vector<Ref<DialoguesUIRow>> Rows;

    void Fields(FieldList& fields) override { fields.Add("Pager", Pager).Add("Rows", Rows); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    // Gets a conversation of the current page. Returns false, and changes nothing, if `i` is past its end.
    bool TryGetDialguges(int i, DialoguesPointer& dialogues) const;
};

// Lets keys move over the list. Hides the display of talks until somebody talks.
class DialoguesUIListNav : public UINavigation2DNavigationHorizontal {
public:
    Ref<DialoguesUIList> List;
    Ref<FxManager> Deny;  // plays if the player hasn't heard the talk

    void Fields(FieldList& fields) override;
    void Start() override;
    int Width() const override { return 1; }
    void Refresh() override { List->Refresh(); }
    void Use() override;
    void ScrollDown() override { List->Pager->NextPage(); }
    void ScrollUp() override { List->Pager->PrePage(); }
    void Debug_Delete() override;
    const DialoguesPointer& Current();

private:
    DialoguesPointer _current;
};

// Like DialoguesUIListNav, for a list that is a menu of its own, whose root can be hidden.
class DialoguesUINavigator : public DialoguesUIListNav {
public:
    Ref<Object> Root;

    void Fields(FieldList& fields) override;
    void Start() override { Refresh(); }
    int Max() const override { return static_cast<int>(List->Rows.size()) - 1; }
};

// Hides the list when its scene begins.
class DialoguesUIOpener : public Component {
public:
    Ref<DialoguesUINavigator> Navigator;

    void Fields(FieldList& fields) override { fields.Add("Navigator", Navigator); }
    void Start() override { Navigator->Root->SetActive(false); }
};

}  // namespace redev::quastel::UI
