#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "ui/ScrollList.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"

class GraphicsContext;
class Image;
class Message;
class MessageReader;

// A draw by radar: batteries for prizes of four kinds, and milestones on the way. The server opens it.
class RadarScanTab {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close();  // what was found is shown at once
    static int Part();
    static void ReadMessage(Message &message);
    static void Forget();  // the connection is lost

private:
    static void ReadPrizes(MessageReader &reader);
    static void HearOfScan(MessageReader &reader);
    static void HearOfMilestone(MessageReader &reader);
    static void ReadHistory(MessageReader &reader);

    static void Select(int newCategory);
    static void Scan(int count);
    static void Search();
    static void Finish();
    static void Claim(int milestone);
    static void OpenHistory();
    static void UpdateMilestone();
    static void UpdateHistory();

    static int LitHeight();
    static void PaintFace(GraphicsContext &g);
    static void PaintPrizes(GraphicsContext &g);
    static void PaintMilestones(GraphicsContext &g);
    static void PaintPopup(GraphicsContext &g);
    static void PaintHistory(GraphicsContext &g);

    static inline int category = 0, scans = 0, batteries = 0;
    static inline Array<RewardItem> prizes;
    static inline AnswersDue due{"Đang xử lý..."};

    // As long as the radar searches, nothing can be tapped. It goes on behind a closed window until the
    // server has answered. Times are milliseconds of the game since it began.
    struct Blip {
        int x, y;  // on the sheet
        bool isLarge;
        int until;
    };
    static inline bool isSearching = false, isAnswered = false;
    static inline int searchedFor = 0, searchesFor = 0, nextBlipAt = 0;
    static inline Array<Blip> blips;
    static inline Array<RewardItem> won;

    struct Milestone {
        bool isClaimed = false;
        Array<RewardItem> rewards;
    };
    static inline Array<Milestone> milestones;
    static inline int openMilestone = -1;
    static inline bool showsInfo = false;

    struct Win {
        std::string item, time;
        int quantity;
    };
    static inline Array<Win> history;
    static inline bool showsHistory = false, isHistoryAsked = false;
    static inline ScrollList historyList;

    static inline Ref<Image> background, face, cell, largeRing, ring, battery, historyMark, historyPanel,
        historyHeader, historyRow, largeBlip, smallBlip;
};
