#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "ui/ScrollList.h"

class GraphicsContext;
class Image;
class Message;

// What the makers of the game have to tell, on three pages. The server sends each when it is first looked at;
// the first to come opens the window.
class NewsBoardPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close() { isOpen = false; }
    static void ReadMessage(Message &message);
    static void Forget();  // the next server has others

private:
    struct Page {
        bool isKnown = false;
        std::string title, text;
    };
    static void Select(int page);
    static void LayOut();  // the text of the page

    static Table<Page, 3> pages;
    static inline AnswersDue pagesDue;
    static inline int currentPage = 0;
    static inline Array<std::string> lines;
    static inline ScrollList list;
    static inline Ref<Image> background;
};
