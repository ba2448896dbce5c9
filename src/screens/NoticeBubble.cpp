#include "screens/NoticeBubble.h"

Ref<NoticeBubble> NoticeBubble::Instance() {
    static Ref<NoticeBubble> instance = Make<NoticeBubble>();
    return instance;
}
