// Everything that a server can open on a player's screen, each when they ask for it in chat.

#include <fmt/format.h>
#include <string_view>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Client.h"

namespace practice {
namespace {

// Opens ready-made windows on a player's screen: forms, questions, menus, talks and notices, each
// packed into a Payload and sent under a command number. A table pairs chat words with the
// functions that open the windows. Obey searches it for what the player typed, and DialogWords
// lists its words for other code. The handlers at the end reply to a player's answer with a short
// notice and don't look at what the message holds.
constexpr int guide = 5;  // the character who speaks
constexpr const char *story =
    "Chào mừng bạn đến với thế giới luyện tập! Nơi đây có những ngọn đồi xanh, dòng sông hiền hoà "
    "và một ngôi làng nhỏ bên gốc đa. Hãy thử mọi thứ bạn muốn: không ai bị thương và không có "
    "gì bị mất. Khi đã sẵn sàng, bạn có thể lên đường đến những vùng đất xa hơn.";

void OpenForm(Client &client) {
    struct Field {
        const char *caption;
        int mode;
    };
    constexpr Field fields[] = {{"Tên của bạn", 1}, {"Tuổi", 0}, {"Mật mã", 2}};
    Payload form;
    form.Text("Giới thiệu");
    // The count goes ahead of the captions and modes and comes from the array itself, so a new
    // field needs no other change.
    form.Byte(std::size(fields));
    for (auto [caption, mode] : fields) {
        form.Text(caption);
        form.Byte(mode);
    }
    client.Send(-125, form);
}

void OpenQuestion(Client &client) {
    Payload question;
    question.Text("Bạn muốn đặt tên gì cho chú mèo của làng?");
    question.Short(1);
    client.Send(88, question);
}

void OpenMenu(Client &client) {
    Payload menu;
    menu.Text("");  // clients don't show it
    constexpr const char *entries[] = {"Đi câu cá", "Hái đào", "Thả diều", "Về thăm bà ngoại ở làng bên"};
    menu.Byte(std::size(entries));
    // Numbering starts at 1 because i grows before it is written: the first entry gets 1, the
    // fourth gets 4.
    for (int i = 0; const char *entry : entries) {
        menu.Text(entry);
        menu.Short(++i);
    }
    client.Send(27, menu);
}

void OpenAnswers(Client &client) {
    Payload talk;
    talk.Short(guide);
    talk.Text("Hôm nay trời đẹp quá. Bạn muốn làm gì?");
    constexpr const char *answers[] = {"Dạo chơi", "Luyện tập", "Nghỉ ngơi"};
    talk.Byte(std::size(answers));
    for (const char *answer : answers) talk.Text(answer);
    talk.Short(0);
    client.Send(32, talk);
}

// Who offers more, and tells more before that, than there is room for.
void OpenManyAnswers(Client &client) {
    Payload talk;
    // {0} stands seven times for the same argument, so the story is told seven times before the
    // closing line.
    talk.Short(guide).Text(fmt::format("{0}\n{0}\n{0}\n{0}\n{0}\n{0}\n{0}\nHết!", story));
    constexpr const char *answers[] = {"Dạo chơi", "Nghe kể chuyện ngày xưa bên bếp lửa hồng của bà",
                                       "Luyện tập", "Nghỉ", "Đổi 1.000.000.000 vàng lấy 10 ngọc"};
    constexpr int rounds = 3;
    // 3 rounds of 5 answers make 15. The loops below must write exactly as many texts as this byte
    // promises.
    talk.Byte(rounds * static_cast<int>(std::size(answers)));
    for (int round = 0; round < rounds; ++round)
        for (const char *answer : answers) talk.Text(answer);
    client.Send(32, talk.Short(0));
}

void OpenPages(Client &client) {
    Payload talk;
    talk.Short(guide);
    talk.Text(story);
    talk.Short(0);
    client.Send(38, talk);
}

// More than any window shows at once.
void OpenScroll(Client &client) {
    std::string stories = story;
    // With the first copy, six more make seven, and a line break stands before each added one, so
    // none is left at the end.
    for (int more = 6; more > 0; --more) stories += fmt::format("\n{}", story);
    Payload talk;
    talk.Short(guide);
    talk.Text(stories);
    talk.Byte(0);  // with nothing but a button to close it
    client.Send(-70, talk);
}

void OpenAlert(Client &client) {
    client.Send(-26, Payload().Text("Cổng làng đóng lúc mặt trời lặn."));
}

void OpenNotice(Client &client) {
    client.Send(-25, Payload().Text("Chú mèo của làng vừa đi ngang qua."));
}

// Twenty at once, in colours, short and long.
void PourNotices(Client &client) {
    for (int number = 1; number <= 20; ++number) {
        // The colour runs from 0 to 7 and starts again: notice 7 has 7, notice 8 has 0, notice 20
        // has 4.
        std::string text = fmt::format("|{}|Tin thứ {}: ", number % 8, number);
        // Adds from none to three sentences: notice 4 gets none, notice 7 gets three.
        for (int more = number % 4; more > 0; --more) text += "chợ làng họp sớm hơn mọi ngày. ";
        client.Send(-25, Payload().Text(text));
    }
}

struct Dialog {
    std::string_view word;
    void (*open)(Client &);
};
constexpr Dialog dialogs[] = {{"nhập", OpenForm},      {"hỏi", OpenQuestion},
                              {"menu", OpenMenu},      {"chọn", OpenAnswers},
                              {"trang", OpenPages},    {"cuộn", OpenScroll},
                              {"báo", OpenAlert},      {"tin", OpenNotice},
                              {"tải", OfferResources}, {"chọn nhiều", OpenManyAnswers},
                              {"tin dồn", PourNotices}};

}  // namespace

void Obey(World &world, Client &client, const std::string &words) {
    for (auto [word, open] : dialogs) {
        // The whole text must match, so "chọn nhiều" doesn't also open the window of "chọn".
        if (words == word) open(client);
    }
    // Wonder gets the words even when they have just opened a dialog, but not from a client that
    // has no player yet.
    if (client.player) Wonder(world, *client.player, words);
}

std::vector<std::string_view> DialogWords() {
    std::vector<std::string_view> words;
    // The views point at string literals in the table, so they stay valid after this function
    // returns.
    for (const Dialog &dialog : dialogs) words.push_back(dialog.word);
    return words;
}

// Whatever they chose or typed.
void Thank(World &, Client &client, MessageReader &) {
    client.Send(-25, Payload().Text("Cảm ơn bạn đã trả lời!"));
}

void RefuseCard(World &, Client &client, MessageReader &) {
    client.Send(-25, Payload().Text("Thế giới luyện tập không nhận thẻ nạp. Bạn giữ lại nhé!"));
}

void RefuseLock(World &, Client &client, MessageReader &) {
    client.Send(-25,
                Payload().Text("Thế giới luyện tập không có mã bảo vệ: ở đây không ai lấy được đồ của bạn."));
}

}  // namespace practice
