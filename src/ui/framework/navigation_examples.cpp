/*
 * Logs the calls that a grid receives instead of doing a page's work. The first grid always logs,
 * and also turns the page of its Pager if it has one. The other logs through one helper, which its
 * overrides share and DebugLog can silence.
 */
#include "ui/framework/navigation_examples.h"

#include "host/base/log.h"

namespace redev::quastel {

void UINavigation2DExample::Fields(FieldList& fields) {
    // The base class must add its own fields too, because this override replaces its function.
    UINavigationGrid::Fields(fields);
    fields.Add("Pager", Pager);
}

void UINavigation2DExample::Close() {
    LogMessage("UINavigation2DExample.Close");
}
void UINavigation2DExample::Debug_Delete() {
    LogMessage("Debug_Delete");
}
void UINavigation2DExample::Refresh() {
    LogMessage("UINavigation2DExample.Refresh");
}
void UINavigation2DExample::ScrollDown() {
    LogMessage("UINavigation2DExample.ScrollDown");
}
void UINavigation2DExample::ScrollUp() {
    LogMessage("UINavigation2DExample.ScrollUp");
}
void UINavigation2DExample::Use() {
    LogMessage("UINavigation2DExample.Use");
}

void UINavigation2DExample::NextPage() {
    LogMessage("UINavigation2DExample.NextPage");
    // The pager limits the number itself, so a call on the last page stays there.
    if (Pager) {
        Pager->NextPage();
    }
}
void UINavigation2DExample::PrePage() {
    LogMessage("UINavigation2DExample.PrePage");
    if (Pager) {
        Pager->PrePage();
    }
}

void SuperDockUINavigation2DHorizontalQueueExample::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("DebugLog", DebugLog);
}

void SuperDockUINavigation2DHorizontalQueueExample::LogIfDebugging(std::string_view what) const {
    // Checked before the text is put together, so no string is built while logging is off.
    if (DebugLog) {
        LogMessage("SuperDockUINavigation2DHorizontalQueueExample." + std::string(what));
    }
}

}  // namespace redev::quastel
