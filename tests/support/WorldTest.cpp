/*
 * Joins the client and the practice world in one thread by standing in for the connection at both
 * ends. What the client sends goes through Session::SendMessage straight into the world; what the
 * world answers waits in the Wire's queue until Deliver hands it to the client. Step sets the
 * order: clock, world, client, answers, picture. The waiting helpers are all loops around Step, so
 * nothing moves between calls.
 */
#include "tests/support/WorldTest.h"

#include "actors/SmallImageCache.h"
#include "app/MainCanvas.h"
#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "gfx/GraphicsContext.h"
#include "host/Labels.h"
#include "messages/MessageHandler.h"
#include "net/Session.h"
#include "screens/CommandMenu.h"
#include "screens/hud/Hud.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/Connections.h"
#include "screens/login/LoginScreen.h"
#include "tests/support/Painted.h"
#include "ui/FramePainter.h"
#include "ui/Pointer.h"
#include "ui/PopupFrame.h"

namespace {

// Must match the default size in CanvasTest, for which the zoom was chosen.
constexpr int width = 1152, height = 660;
constexpr int stepsPerSecond = 60;  // of the game, which is twice as fast as the world
// 3600 steps; as 1000 / 60 is 16 in whole numbers, that is 57.6 seconds on the clock.
constexpr int patience = 60 * stepsPerSecond;

}  // namespace

void WorldTest::Wire::Send(int command, const practice::Payload &payload) {
    Bytes bytes = payload.GetBytes();
    // `bytes` is this call's own, so `changes` may rewrite it in place before it is queued.
    if (test.changes && !test.changes(command, bytes)) return;
    // The delay is fixed on sending: with 500, an answer sent at 1000 is due at 1500, even if the
    // test changes `delay` meanwhile.
    waiting.push_back({{command, bytes}, GameTime::now + test.delay});
}

void WorldTest::Session::SendMessage(const Ref<Message> &message) {
    if (test.hears && !test.hears(message->command, message->Writer().ToByteArray())) return;
    // Without a wire the message is dropped silently, though `hears` has been asked about it.
    if (test.wire) test.world.Hear(*test.wire, message->command, message->Writer().ToByteArray());
}

void WorldTest::Session::Connect() {
    if (test.wire) return;
    test.wire = std::make_unique<Wire>(test);
    // Told only once the wire exists, so whatever the client sends in response reaches the world.
    MessageHandler::Instance().OnConnected(true);
}

void WorldTest::Session::Close() {
    // The world forgets the wire while it still exists. A second Close does nothing.
    if (test.wire) test.world.Forget(*test.wire);
    test.wire = nullptr;
}

WorldTest::WorldTest() {
    FramePainter::LoadCornerImages();
    PopupFrame::LoadImages();
    Hud::LoadHudImages();
    CommandMenu::LoadButtonImages();
    host::Labels::Watch();

    // Takes the place of the recorder in `sent`, which therefore gets none of the game's messages
    // in these tests.
    RequestService::gameSink = &session;
    GameSession::standIn = &session;
    LoginScreen::FillServerTable("Luyện tập:127.0.0.1:1:0,0,0");
    LoginScreen::TakeServer(LoginScreen::servers[0]);
    SmallImageCache::LoadBigSheets();
    LoginScreen::resourcesReady = true;
    LoginScreen::instance->SwitchToMe();
    Connections::ConnectGame();
    // `delay`, `changes` and `hears` still have their defaults here, so a test can't influence
    // this first exchange.
    AwaitRequest("is a client");
}

WorldTest::~WorldTest() {
    OnLeavingGame::ForgetAll();
    // Closed by hand, since destroying the wire as a member wouldn't make the world forget it.
    session.Close();
    GameSession::standIn = nullptr;
}

void WorldTest::Step(int count) {
    for (; count > 0; --count) {
        host::Clock::Advance(1000 / stepsPerSecond);
        if (GameTime::stepCount % 2 == 0) world.Step();
        CanvasTest::Step();
        // Answers come after the client's update, so its next update is the first to see what they
        // changed.
        Deliver();
        Paint();
    }
}

void WorldTest::Deliver() {
    // Everything is checked anew for each message, because handling one may close the session or
    // make the client hold the rest. Answers keep their order: one with a shorter delay doesn't
    // overtake.
    while (wire && !wire->waiting.empty() && !::Session::holdMessages &&
           wire->waiting.front().dueTime <= GameTime::now) {
        const practice::Client::Heard next = std::move(wire->waiting.front().message);
        // Taken off the queue before it is handled, as handling it may destroy the wire and the
        // queue with it.
        wire->waiting.pop_front();
        Receive(next.command, next.payload);
    }
    // A hang-up counts only when the queue is empty, so the last answers still arrive.
    if (!wire || !wire->isOver || !wire->waiting.empty()) return;
    // Closed before the client is told, so that it finds itself disconnected and could connect
    // anew.
    session.Close();
    MessageHandler::Instance().OnDisconnected(true);
}

void WorldTest::Paint() {
    host::Renderer::isWatched = false;
    host::Renderer::BeginPicture(width, height);
    GraphicsContext g;
    MainCanvas::Instance()->Paint(g);
    host::Renderer::EndPicture();
    host::Renderer::isWatched = true;
}

bool WorldTest::Shows(const std::string &text) {
    return host::Labels::Find(text).has_value();
}

void WorldTest::StepUntil(const std::function<bool()> &isSo, const std::string &awaited) {
    // Asked before the first step, so what is already so costs no time.
    for (int step = 0; !isSo(); ++step) {
        if (step == patience)
            throw std::runtime_error(awaited + " didn't come; there is\n" + host::Labels::All());
        Step();
    }
}

void WorldTest::Await(const std::string &text) {
    StepUntil([&] { return Shows(text); }, '"' + text + '"');
}

void WorldTest::AwaitRequest(const std::string &words) {
    const auto isMeant = [&](const std::string &request) { return request.find(words) != std::string::npos; };
    StepUntil([&] { return std::ranges::any_of(requests, isMeant); }, "a client that " + words);
    // Drops the match and all requests before it: of A, B, C, awaiting B leaves C. Requests must
    // therefore be awaited in the order they come.
    requests.erase(requests.begin(), std::ranges::find_if(requests, isMeant) + 1);
}

void WorldTest::Tap(const std::string &text) {
    host::Point place;
    for (bool isStill = false; !isStill;) {  // menus slide in, and texts may vanish again
        Await(text);
        place = *host::Labels::Find(text);
        Step();
        const auto now = host::Labels::Find(text);
        // The text must stand in the same place before and after a step; if it moved or vanished,
        // the wait starts over.
        isStill = now && now->x == place.x && now->y == place.y;
    }
    // Labels are placed in device pixels, the pointer in logical ones: at zoom 2, 300 becomes 150.
    const int x = static_cast<int>(place.x) / GraphicsContext::zoom,
              y = static_cast<int>(place.y) / GraphicsContext::zoom;
    while (Pointer::Rests(x, y)) Step();
    MainCanvas::Instance()->PointerPressed(x, y);
    // Unlike the Tap by coordinates, this one lets a step see the pointer held down.
    Step();
    MainCanvas::Instance()->PointerReleased(x, y);
    Step();
}

practice::Player &WorldTest::Enter(int place, land::Spot at) {
    practice::Account &account = world.accounts["mai"];
    // Replaces the whole account, so a second Enter destroys the earlier character and the
    // reference returned for it.
    account = {.name = "mai", .password = "bimat"};
    account.characters.push_back(std::make_unique<practice::Player>(world.NewId(), "Sóc Nâu", 0, 64));
    practice::Player &hero = *account.characters[0];
    hero.place = place;
    hero.at = at;
    hero.skills = {0};
    Tap("Đổi tài khoản");
    Await("OK");
    // The fields are filled directly, not typed into, which is why the screen is awaited first.
    AccountLoginScreen::instance->accountField->SetText(account.name);
    AccountLoginScreen::instance->passwordField->SetText(account.password);
    Tap("OK");
    Tap("Chơi TK: mai");
    AwaitRequest("shows the map");
    return hero;
}

void WorldTest::Type(const std::string &text) {
    MainCanvas::Instance()->TextTyped(text);
    Step();
}
