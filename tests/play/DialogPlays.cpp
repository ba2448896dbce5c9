#include "tests/support/PlayTest.h"

namespace {

using DialogPlay = PlayTest;

TEST_F(DialogPlay, WhatThePlayerAnswersReachesTheServer) {
    ChooseServer();
    Start(R"(
shows Thả diều
1 picture menu.png
tap Hái đào

until Read cmd= -25
shows chú mèo
20 press 570 560
22 release 570 560
24 text Miu
30 picture question.png
tap Đồng ý

until Read cmd= -25
1 quit
)",
          "--fast");
    server->Say("menu");
    Await("chooses entry 2");
    server->Say("hỏi");
    Await("answers question 1 with \"Miu\"");
    Finish();
}

// The first key closes it; the second is for the login below, which makes the server answer.
TEST_F(DialogPlay, TalkIsReadAndClosed) {
    ChooseServer();
    Start(R"(
until Read cmd= -70
160 picture talk.png
161 key Enter
180 key Enter

until Read cmd= -26
1 quit
)",
          "--fast");
    server->Say("cuộn");
    Finish();
}

}  // namespace
