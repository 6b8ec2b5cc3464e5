#pragma once

#include <memory>
#include <vector>

#include "components/fx_manager.h"
#include "dialogue/dialogues.h"
#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"

// A list of all conversations in the older format. The player can read those again that the hero has already
// heard.
namespace redev::quastel::UI {

using DialoguesPointer = std::shared_ptr<redev::Dialogues>;

// A row for one conversation. It shows the key, the first line and the speaker of this line.
class DialoguesUIRow : public Component {
public:
    static constexpr std::string_view DefaultName = "？？？";

    DialoguesPointer Data;
    Ref<Text> Key, FirstLineName, FirstLineContent;

    void Fields(FieldList& fields) override;
    void Refresh();
};

// Shows the conversations of the current page in the rows.
class DialoguesUIList : public Component {
public:
    Ref<redev::Pager> Pager;
    std::vector<Ref<DialoguesUIRow>> Rows;

    void Fields(FieldList& fields) override { fields.Add("Pager", Pager).Add("Rows", Rows); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    // Gets a conversation on the current page. If `i` is beyond the end of the page, returns false and
    // changes nothing.
    bool TryGetDialguges(int i, DialoguesPointer& dialogues) const;
};

// Allows the player to move through the list with keys. Hides the panel for dialogue until a conversation
// begins.
class DialoguesUIListNav : public UINavigation2DNavigationHorizontal {
public:
    Ref<DialoguesUIList> List;
    Ref<FxManager> Deny;  // plays if the hero hasn't heard the conversation yet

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

// Like DialoguesUIListNav, but for a list that is a menu of its own. Its root object can be hidden.
class DialoguesUINavigator : public DialoguesUIListNav {
public:
    Ref<Object> Root;

    void Fields(FieldList& fields) override;
    void Start() override { Refresh(); }
    int Max() const override { return static_cast<int>(List->Rows.size()) - 1; }
};

// Hides the list when the scene starts.
class DialoguesUIOpener : public Component {
public:
    Ref<DialoguesUINavigator> Navigator;

    void Fields(FieldList& fields) override { fields.Add("Navigator", Navigator); }
    void Start() override { Navigator->Root->SetActive(false); }
};

}  // namespace redev::quastel::UI
