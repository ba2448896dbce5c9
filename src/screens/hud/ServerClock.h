#pragma once

class GraphicsContext;

// What time it is at UTC+7, for players whose server is of that region.
class ServerClock {
public:
    static void Hear(int seconds);  // since 1970, as the server has it
    static void Place();
    static void Paint(GraphicsContext &g);
};
