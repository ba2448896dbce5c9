#include "tests/support/PlayTest.h"

namespace {

using DialogPlay = PlayTest;

TEST_F(DialogPlay, WhatThePlayerAnswersReachesTheServer) {
    ChooseServer();
    Start(R"(
until Read cmd= 27
20 picture menu.png
21 press 386 598
23 release 386 598

until Read cmd= -25
until Read cmd= 88
20 press 570 560
22 release 570 560
24 text Miu
30 picture question.png
31 press 570 627
33 release 570 627

until Read cmd= -25
1 quit
)",
          "--fast");
    server->Say("menu");
    Await("chooses entry 1");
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
