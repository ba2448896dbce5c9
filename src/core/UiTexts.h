#pragma once

#include <string>

#include "core/Array.h"

// The interface's own texts, by slot (UiTextsTable.cpp). They are empty until the server list or a server
// choice names a region for the first time.
class UiTexts {
public:
    // The slots that are read, each named after what it says. The others wait for whoever needs them.
    enum Slot {
        LeaveServerQuestion = 0,
        WhereToLearn = 3,
        WhereToImprove = 4,
        ContinueGame = 19,
        ServerOff = 26,
        LowGraphics = 27,
        HighGraphics = 28,
        Sound = 39,
        Registering = 41,
        MessageSent = 43,
        MessageImpossible = 44,
        MessageDelivered = 45,
        MessageUndeliverable = 46,
        GuessSent = 47,
        GuessNotSent = 48,
        CodeTooShort = 49,
        CodeNeedsDigits = 50,
        EnterCode = 51,
        ChangeAccount = 52,
        AccountMissing = 55,
        PasswordMissing = 56,
        AccountTooShort = 57,
        PhoneInvalid = 58,
        MailInvalid = 59,
        RegisterInMenu = 60,  // menus break their captions into lines
        ChooseServerInMenu = 61,
        ForgotPassword = 63,
        Password = 64,
        EndProtectionQuestion = 70,
        CheckAccount = 71,
        Account = 72,
        MailAddress = 73,
        PasswordHelp = 76,
        NameMissing = 81,
        NameTooShort = 82,
        NameTooLong = 83,
        NewName = 84,
        CharacterName = 85,
        Register = 88,
        PleaseWait = 90,
        Downloading = 94,
        RestartAfterError = 96,
        Error = 97,
        WebsiteInMenu = 103,
        Server = 104,
        Races = 107,       // a list
        CardFields = 123,  // and the next: a slot for each field
        TopUpCards = 125,
        TopUp = 126,
        CardFieldsMissing = 127,  // and the next
        Billions = 129,
        Millions = 130,
        Close = 132,
        Delete = 136,
        Yes = 142,
        No = 143,
        Exit = 144,
        Ok = 147,
        Agree = 151,
        Cancel = 152,
        Begin = 157,
        FightPoints = 166,
        Graphics = 186,
        OwnAura = 197,
        AuraLayers = 199,
        ForRace = 220,  // and the next two: a slot for each race
        Talk = 239,
        BeansAreRipe = 244,
        RestartToUpdate = 247,
        PowerPoints = 265,
        ClanSlogan = 287,
        ClanNameMissing = 296,
        ClanSloganMissing = 297,
        PotentialToLearn = 359,
        OncePotentialIs = 373,
        LearnsForFree = 374,
        OrByBook = 375,
        LoseAccountQuestion = 429,
        NoAccount = 434,
        PleaseDownload = 435,
        DownloadData = 437,
        DeleteData = 438,
        DeleteDataQuestion = 439,
        NewGame = 440,
        PlayAccount = 441,
        FillInAll = 442,
    };

    static void SetTextSet(int number);
    static inline int currentTextSet = 0;  // the region

    static const std::string &Text(int slot);
    static const Array<std::string> &List(int slot);
};
