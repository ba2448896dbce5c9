#pragma once

#include <cstdint>
#include <string>

#include "ui/ScreenBase.h"

class Character;

// The game itself: keeps the order of a step and of a picture. The map's actors stand in World, the view in
// Camera; keys, targets, skills, buttons and texts have classes of their own.
class GameScreen : public ScreenBase {
public:
    GameScreen();

    static Ref<GameScreen> Instance();  // one from the first use to the return to the login
    static inline Ref<GameScreen> instance;
    static void ClearPendingEntry() { instance = nullptr; }
    Kind GetKind() const override { return instance.Get() == this ? Kind::Game : Kind::Any; }

    void Update() override;
    void Paint(GraphicsContext &g) const override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;
    void OnLeave() override;  // also for another map

    // Each opens the prompt over the game.
    static void AskForChat();
    static void AskForReply(const Character &person);

    // For a new screen size or map: the camera, the prompt, the buttons. (-1, -1) looks at the player.
    static void LayoutViewport(int x, int y);

    static inline bool worldHidden = false;  // another screen comes back to the world without announcing it
    static inline bool shownOnce = false;
};
