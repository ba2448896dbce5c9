#include "auto/Switch.h"

#include "core/RecordStore.h"
#include "screens/hud/NoticeBubble.h"

// "Tự đánh [Bật]", "Tự động cập nhật khu: Tắt"
static std::string WithState(const std::string &text, bool isOn) {
    const std::string state = isOn ? "Bật" : "Tắt";
    return text + (text.ends_with(':') ? " " + state : " [" + state + "]");
}

void Switch::Change() const {
    *isOn = !*isOn;
    if (record) RecordStore::SaveInt(record, *isOn);
    if (whenTurned) whenTurned();
}

void Switch::Say() const {
    const std::string &what = notice.empty() ? caption : notice;
    const std::string spent = *isOn && !price.empty() ? ", " + price : "";
    NoticeBubble::TakeBack(WithState(what, !*isOn));  // who turns it again at once reads what is true
    NoticeBubble::ShowNotice(WithState(what, *isOn) + spent);
}

void Switch::Turn() const {
    if (open) return open();
    Change();
    if (*isOn && !price.empty()) Say();
}

void Switch::TurnAloud() const {
    if (open) return open();
    Change();
    Say();
}

void Switch::Load() const {
    constexpr int off = 0, on = 1;  // what else is there says nothing
    const int stored = record ? RecordStore::LoadInt(record) : -1;
    if (stored == off || stored == on) *isOn = stored == on;
}

std::string Switch::Line() const {
    return (*isOn ? "[x]   " : "[  ]   ") + caption;
}

std::string Switch::Button() const {
    return WithState(caption, *isOn);
}
