// Everything that a server can open on a player's screen, each when they ask for it in chat.

#include <fmt/format.h>
#include <string_view>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Client.h"

namespace practice {
namespace {

constexpr int guide = 5;  // the character who speaks
constexpr const char *story =
    "Chào mừng bạn đến với thế giới luyện tập! Nơi đây có những ngọn đồi xanh, dòng sông hiền hoà "
    "và một ngôi làng nhỏ dưới rặng dừa. Hãy thử mọi thứ bạn muốn: không ai bị thương và không có "
    "gì bị mất. Khi đã sẵn sàng, bạn có thể lên đường đến những vùng đất xa hơn.";

void OpenForm(Client &client) {
    struct Field {
        const char *caption;
        int mode;
    };
    constexpr Field fields[] = {{"Tên của bạn", 1}, {"Tuổi", 0}, {"Mật mã", 2}};
    MessageWriter form;
    form.WriteUtf("Giới thiệu");
    form.WriteByte(std::size(fields));
    for (auto [caption, mode] : fields) {
        form.WriteUtf(caption);
        form.WriteByte(mode);
    }
    client.Send(-125, form);
}

void OpenQuestion(Client &client) {
    MessageWriter question;
    question.WriteUtf("Bạn muốn đặt tên gì cho chú mèo của làng?");
    question.WriteShort(1);
    client.Send(88, question);
}

void OpenMenu(Client &client) {
    MessageWriter menu;
    menu.WriteUtf("");  // clients don't show it
    constexpr const char *entries[] = {"Đi câu cá", "Hái đào", "Thả diều", "Về thăm bà ngoại ở làng bên"};
    menu.WriteByte(std::size(entries));
    for (int i = 0; const char *entry : entries) {
        menu.WriteUtf(entry);
        menu.WriteShort(++i);
    }
    client.Send(27, menu);
}

void OpenAnswers(Client &client) {
    MessageWriter talk;
    talk.WriteShort(guide);
    talk.WriteUtf("Hôm nay trời đẹp quá. Bạn muốn làm gì?");
    constexpr const char *answers[] = {"Dạo chơi", "Luyện tập", "Nghỉ ngơi"};
    talk.WriteByte(std::size(answers));
    for (const char *answer : answers) talk.WriteUtf(answer);
    talk.WriteShort(0);
    client.Send(32, talk);
}

void OpenPages(Client &client) {
    MessageWriter talk;
    talk.WriteShort(guide);
    talk.WriteUtf(story);
    talk.WriteShort(0);
    client.Send(38, talk);
}

// More than any window shows at once.
void OpenScroll(Client &client) {
    std::string stories = story;
    for (int more = 6; more > 0; --more) stories += fmt::format("\n{}", story);
    MessageWriter talk;
    talk.WriteShort(guide);
    talk.WriteUtf(stories);
    talk.WriteByte(0);  // with nothing but a button to close it
    client.Send(-70, talk);
}

void OpenAlert(Client &client) {
    client.SendText(-26, "Cổng làng đóng lúc mặt trời lặn.");
}

void OpenNotice(Client &client) {
    client.SendText(-25, "Chú mèo của làng vừa đi ngang qua.");
}

struct Dialog {
    std::string_view word;
    void (*open)(Client &);
};
constexpr Dialog dialogs[] = {{"nhập", OpenForm},    {"hỏi", OpenQuestion}, {"menu", OpenMenu},
                              {"chọn", OpenAnswers}, {"trang", OpenPages},  {"cuộn", OpenScroll},
                              {"báo", OpenAlert},    {"tin", OpenNotice}};

}  // namespace

void Obey(Client &client, const std::string &words) {
    for (auto [word, open] : dialogs) {
        if (words.find(word) != words.npos) open(client);
    }
}

void Chat(Client &client, MessageReader &reader) {
    Obey(client, reader.ReadUtf());
}

// Whatever they chose or typed.
void Thank(Client &client, MessageReader &) {
    client.SendText(-25, "Cảm ơn bạn đã trả lời!");
}

}  // namespace practice
