#pragma once

namespace host {

// Opens by itself when something first sounds. Only the window closes it.
class SoundDevice {
public:
    static void Close();
};

}  // namespace host
