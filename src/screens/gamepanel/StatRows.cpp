#include "screens/gamepanel/StatRows.h"

#include <algorithm>
#include <fmt/format.h>

#include "actors/Character.h"
#include "actors/ServerValues.h"
#include "app/CanvasAction.h"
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

constexpr struct {
    int icon;
    const char *name, *inMenu, *inQuestion, *inDetails;
} texts[] = {
    {567, "HP", "HP", "HP", "HP"},
    {569, "KI", "KI", "KI", "MP"},
    {568, "Dame", "\nDame", "sức đánh", "sức mạnh"},
    {721, "Giáp", " Giáp", "giáp", "giáp"},
    {719, "Crit", "%", "chí mạng", "chí mạng"},
};

// What somebody has of a stat, and what more of it costs.
struct Training {
    double base;
    int step;             // what one raise adds
    double cost, growth;  // of the next raise, and how much more each further one costs

    double CostOf(int raises) const { return raises * (cost + (raises - 1) * growth / 2); }
};

// The disciple learns as fast as its master.
Training TrainingOf(const Character &whose, int stat) {
    constexpr Table<double, 14> critCosts{
        {50e6, 250e6, 1250e6, 5e9, 15e9, 30e9, 45e9, 60e9, 75e9, 90e9, 110e9, 130e9, 150e9, 170e9}};
    const ServerValues &own = *whose.server, &master = *Character::MyCharacter()->server;
    const int factor = master.upgradeCostFactor;
    switch (stat) {
        case StatRows::Hp: return {own.baseHp, master.hpUpgradeStep, own.baseHp + 1000, 20};
        case StatRows::Ki: return {own.baseMp, master.mpUpgradeStep, own.baseMp + 1000, 20};
        case StatRows::Damage:
            return {own.baseDamage, master.damageUpgradeStep, own.baseDamage * factor, double(factor)};
        case StatRows::Armour:
            return {own.baseArmor, master.upgradeFlagA, (own.baseArmor + 5) * 100'000, 100'000};
    }
    const int next = std::clamp<int>(own.baseCrit, 0, critCosts.size() - 1);
    return {double(own.baseCrit), master.upgradeFlagB, critCosts[next], 0};
}

std::string CostText(int stat, double points) {
    return stat == StatRows::Crit ? TextFormat::FormatAmountPrecise(static_cast<std::int64_t>(points))
                                  : TextFormat::FormatThousands(points);
}

// What a button raises.
struct Raise : public virtual Object {
    Raise(int stat, bool isDisciples) : stat(stat), isDisciples(isDisciples) {}
    const int stat;
    const bool isDisciples;
};

constexpr struct { int action, raises; } actions[] = {{9000, 1}, {9006, 10}, {9007, 100}};

void OfferRaises(GamePanel &panel, const Ref<Raise> &raise, const Training &training, double potential) {
    constexpr int upTo = 100;
    const int stat = raise->stat;
    ObjectList<Ref<Command>> menu;
    for (const auto &[action, raises] : actions) {
        const double cost = training.CostOf(raises);
        if (cost > potential) break;
        menu.AddElement(panel.Button(
            fmt::format("Tăng\n{}{}\n-{}", training.step * raises, texts[stat].inMenu, CostText(stat, cost)),
            action, raise));
    }
    menu.AddElement(Make<Command>("Tăng\ntới\nmức", ModFunctions::Instance(), upTo,
                                  fmt::format("{}-{}", stat, raise->isDisciples ? "True" : "False")));
    panel.OpenMenu(menu);
    panel.ShowDetails(fmt::format("|5|2|Sử dụng {} tiềm năng\n|5|2|để tăng {} {} gốc",
                                  CostText(stat, training.cost), training.step, texts[stat].inDetails),
                      {});
}

}  // namespace

void StatRows::PaintFrame(const GamePanel &panel, GraphicsContext &g, int top, int colour, int iconId) {
    static const Ref<Image> frame = PackagedImages::Load("/mainImage/myTexture2dskill.png");
    constexpr int frameWidth = 30, border = 4;
    g.SetColor(colour);
    g.FillRect(panel.listX + frameWidth, top, panel.listWidth - frameWidth, panel.rowHeight - 1);
    g.DrawImage(frame, panel.listX, top, 0);
    SmallImageCache::DrawSmallImage(g, iconId, panel.listX + border, top + border, 0, 0);
}

void StatRows::Paint(const GamePanel &panel, GraphicsContext &g, const Character &whose, int row, int top) {
    const Training training = TrainingOf(whose, row);
    const int x = panel.listX + textX;
    PaintFrame(panel, g, top, panel.RowColour(row), texts[row].icon);
    BitmapFont::fontBoldBlue->DrawString(
        g,
        fmt::format("{} gốc: {}{}", texts[row].name, TextFormat::FormatThousands(training.base),
                    row == Crit ? "%" : ""),
        x, top + upperY, BitmapFont::AlignLeft);
    BitmapFont::fontDarkGreen->DrawString(
        g, fmt::format("{} tiềm năng: tăng {}", CostText(row, training.cost), training.step), x, top + lowerY,
        BitmapFont::AlignLeft);
}

void StatRows::Choose(GamePanel &panel, const Character &whose) {
    const int stat = panel.selectedRow;
    if (stat < 0 || stat >= Count) return;
    if (whose.isMe && whose.state == Character::Dead)
        return Dialogs::ShowOk("Không thể thực hiện khi đang kiệt sức");

    const Training training = TrainingOf(whose, stat);
    const auto potential = static_cast<double>(whose.potential);
    if (potential < training.cost) {
        return Dialogs::ShowOk(fmt::format("Bạn chỉ có {} điểm tiềm năng. Hãy luyện tập thêm để có đủ {}",
                                           CostText(stat, potential), CostText(stat, training.cost)));
    }
    const auto raise = Make<Raise>(stat, !whose.isMe);
    if (stat != Crit && potential >= training.CostOf(10))
        return OfferRaises(panel, raise, training, potential);
    Dialogs::ShowYesNo(fmt::format("Bạn có muốn dùng {} tiềm năng để tăng vào {} {} không?",
                                   CostText(stat, training.cost), training.step, texts[stat].inQuestion),
                       panel.Button("Tăng", actions[0].action, raise),
                       Dialogs::Button("Hủy", CanvasAction::CloseDialog));
}

bool StatRows::Perform(int action, const Parameter &parameter) {
    const auto *chosen = std::ranges::find(actions, action, [](const auto &row) { return row.action; });
    if (chosen == std::end(actions)) return false;
    const auto raise = parameter.As<Raise>();
    RequestService::SendAddPoints(raise->isDisciples, raise->stat, chosen->raises);
    Dialogs::End();
    return true;
}
