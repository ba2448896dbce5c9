#pragma once

// What the canvas does for the commands whose listener it is, by the numbers that commands and servers use.
// Behind some stands the parameter that the command must carry. A number that ends a name is the request that
// answers the server.
struct CanvasAction {
    static constexpr int Dismiss = 101024, Dismiss2 = 999;
    static constexpr int Refuse = 888394;           // and the two numbers that follow
    static constexpr int AgreeToQuestion = 888397;  // text
    static constexpr int CloseDialog = 8882;
    static constexpr int OpenLink = 8881;  // text
    static constexpr int Quit = 8885;

    static constexpr int Reply53 = 8886;   // text
    static constexpr int Reply76 = 8887;   // number
    static constexpr int Reply77 = 8888;   // number
    static constexpr int Reply17 = 8889;   // text
    static constexpr int Reply37 = 88810;  // number
    static constexpr int Reply50 = 88811;
    static constexpr int Reply13 = 88814;  // ObjectList<Ref<Item>>
    static constexpr int Reply27 = 88819;  // number

    // These take what was typed into the canvas's text input dialog.
    static constexpr int Reply88 = 88818;  // number
    static constexpr int Rename = 88829;   // number
    static constexpr int Number39 = 88837;
    static constexpr int TakeGiftCode = 88840;

    // The account's protection code, typed into that dialog.
    static constexpr int AskForCode = 88836;
    static constexpr int SetCode = 888361;
    static constexpr int AskToEndProtection = 88839;
    static constexpr int EndProtection = 888391;  // text: the code

    // Logging in.
    static constexpr int ShowLogin = 101025;
    static constexpr int ShowAccountLogin = 8884;
    static constexpr int ConnectAndLogin = 9999;
    static constexpr int LoginWithSavedAccount = 888393;
    static constexpr int UseNewData = 9000;  // all of it was downloaded

    static constexpr int MessageSent = 88823;  // and five more results of text messages
    static constexpr int BuyVipPass = 888398;
    static constexpr int BuySkipLevel = 888399;
};
