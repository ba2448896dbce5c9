#include "screens/gamepanel/StatRows.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <string>

#include "actors/ServerValues.h"
#include "auto/ModFunctions.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/SmallImageCache.h"
#include "net/RequestService.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

constexpr int raiseAction = 9000, cancelAction = 4007,
              raiseToTarget = 100;  // the last one is the automation's

const Character &Player() {
    return *Character::MyCharacter();
}

// What one raise costs and adds, and how much dearer each next one is. The server tells the steps with the
// player; they hold for disciples too.
struct Stat {
    const char *name, *wordInQuestion;
    int icon;
    double base, cost, dearer;
    int step;

    double CostOf(int raises) const { return raises * cost + dearer * raises * (raises - 1) / 2; }
};

Stat StatOf(const Character &whose, int row) {
    static const Array<double> criticalCosts{50e6, 250e6, 1.25e9, 5e9,   15e9,  30e9,  45e9,
                                             60e9, 75e9,  90e9,   110e9, 130e9, 150e9, 170e9};
    const ServerValues &own = *whose.server, &steps = *Player().server;
    const double hp = own.baseHp, mp = own.baseMp, damage = own.baseDamage, armour = own.baseArmor;
    const int factor = steps.upgradeCostFactor;
    switch (row) {
        case 0: return {"HP", "HP", 567, hp, hp + 1000, 20, steps.hpUpgradeStep};
        case 1: return {"KI", "KI", 569, mp, mp + 1000, 20, steps.mpUpgradeStep};
        case 2:
            return {
                "Dame", "sức đánh", 568, damage, damage * factor, double(factor), steps.damageUpgradeStep};
        case 3: return {"Giáp", "giáp", 721, armour, (armour + 5) * 100'000, 100'000, steps.upgradeFlagA};
        default: {
            const int level = std::clamp(own.baseCrit, 0, criticalCosts.Size() - 1);
            return {"Crit", "chí mạng",        719, double(own.baseCrit), criticalCosts[level],
                    0,      steps.upgradeFlagB};
        }
    }
}

constexpr int criticalRow = 4;

// As a button has room for it.
std::string Price(double cost) {
    constexpr double tooLong = 10e6;
    return cost < tooLong ? TextFormat::FormatThousands(cost)
                          : TextFormat::FormatAmountPrecise(std::llround(cost));
}

struct Raise : virtual Object {
    bool isForDisciple;
    int row, count;
};

Parameter RaiseBy(int count, int row, bool isForDisciple) {
    const auto raise = Make<Raise>();
    raise->isForDisciple = isForDisciple;
    raise->row = row;
    raise->count = count;
    return raise;
}

}  // namespace

void StatRows::Paint(const GamePanel &panel, GraphicsContext &g, const Character &whose, int row, int top) {
    const Stat stat = StatOf(whose, row);
    PaintGround(panel, g, panel.RowColour(row), top, stat.icon);
    PaintFirst(panel, g, top,
               fmt::format("{} gốc: {}{}", stat.name, TextFormat::FormatThousands(stat.base),
                           row == criticalRow ? "%" : ""));
    const std::string cost = row == criticalRow ? TextFormat::FormatAmountPrecise(std::llround(stat.cost))
                                                : TextFormat::FormatThousands(stat.cost);
    PaintSecond(panel, g, top, fmt::format("{} tiềm năng: tăng {}", cost, stat.step));
}

void StatRows::PaintGround(const GamePanel &panel, GraphicsContext &g, int colour, int top, int iconId) {
    constexpr int frameWidth = 30, inFrame = 4;
    static const Ref<Image> frame = PackagedImages::Load("/mainImage/myTexture2dskill.png");
    g.SetColor(colour);
    g.FillRect(panel.listX + frameWidth, top, panel.listWidth - frameWidth, panel.rowHeight - 1);
    g.DrawImage(frame, panel.listX, top, 0);
    SmallImageCache::DrawSmallImage(g, iconId, panel.listX + inFrame, top + inFrame, 0, 0);
}

void StatRows::PaintFirst(const GamePanel &panel, GraphicsContext &g, int top, std::string_view text) {
    BitmapFont::fontBoldBlue->DrawString(g, text, panel.listX + textX, top + firstY, BitmapFont::AlignLeft);
}

void StatRows::PaintSecond(const GamePanel &panel, GraphicsContext &g, int top, std::string_view text) {
    BitmapFont::fontDarkGreen->DrawString(g, text, panel.listX + textX, top + secondY, BitmapFont::AlignLeft);
}

void StatRows::Choose(GamePanel &panel, const Character &whose) {
    const int row = panel.selectedRow;
    const bool isForDisciple = !whose.isMe;
    const Stat stat = StatOf(whose, row);
    const auto potential = static_cast<double>(whose.potential);
    if (potential < stat.cost)
        return Dialogs::ShowOk(fmt::format("Bạn chỉ có {} điểm tiềm năng. Hãy luyện tập thêm để có đủ {}",
                                           TextFormat::FormatThousands(potential),
                                           TextFormat::FormatThousands(stat.cost)));

    if (row == criticalRow || potential < stat.CostOf(10))
        return Dialogs::ShowYesNo(
            fmt::format("Bạn có muốn dùng {} tiềm năng để tăng vào {} {} không?",
                        TextFormat::FormatThousands(stat.cost), stat.step, stat.wordInQuestion),
            panel.Button("Tăng", raiseAction, RaiseBy(1, row, isForDisciple)),
            panel.Button("Hủy", cancelAction));

    ObjectList<Ref<Command>> commands;
    for (int count : {1, 10, 100}) {
        const double cost = stat.CostOf(count);
        if (potential < cost) break;
        commands.AddElement(
            panel.Button(fmt::format("Tăng\n{} {}\n-{}", count * stat.step, stat.name, Price(cost)),
                         raiseAction, RaiseBy(count, row, isForDisciple)));
    }
    commands.AddElement(Make<Command>("Tăng\ntới\nmức", ModFunctions::Instance(), raiseToTarget,
                                      fmt::format("{}-{}", row, isForDisciple ? "True" : "False")));
    panel.OpenMenu(commands);
    panel.ShowDetails(fmt::format("|5|2|Sử dụng {} tiềm năng\n|5|2|để tăng {} {} gốc",
                                  TextFormat::FormatThousands(stat.cost), stat.step, stat.name),
                      {});
}

bool StatRows::Perform(int action, const Parameter &parameter) {
    if (action != raiseAction && action != cancelAction) return false;
    Dialogs::End();
    if (action == cancelAction) return true;
    const auto raise = parameter.As<Raise>();
    RequestService::SendAddPoints(raise->isForDisciple, raise->row, raise->count);
    return true;
}
