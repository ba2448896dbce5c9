#include "screens/ServerTexts.h"

// Not built yet.
void ServerTexts::AddRunningNotice(const std::string &text) {}

// Not built yet.
void ServerTexts::SetTopText(const std::string &text) {}

// Not built yet.
void ServerTexts::SetupTextEffect(const std::string &digits, const std::string &notice) {}

// Not built yet.
void ServerTexts::Update() {}

// Not built yet.
void ServerTexts::PaintRunningNotice(GraphicsContext &g) {}

// Not built yet.
void ServerTexts::PaintTopText(GraphicsContext &g) {}

// Not built yet.
void ServerTexts::Reset() {}

// Not built yet.
void ServerTexts::UpdateRunningNotice() {}

// Not built yet.
void ServerTexts::UpdateDigitRoll() {}
