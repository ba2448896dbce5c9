#pragma once

#include <string>

#include "core/ObjectList.h"
#include "net/Wait.h"

class Character;
class Command;

// One of the base values that potential points raise, of the player or a disciple: what it is, what a raise
// costs and what it brings.
class BaseStat {
public:
    enum Kind { Health, Energy, Damage, Armour, Critical, Count };  // as servers number them
    BaseStat(const Character &whose, int kind);
    BaseStat(bool isForDisciple, int kind);  // as it is now

    std::string ValueText() const;                // HP gốc: 1.200
    std::string PriceText(int raises = 1) const;  // 2.200 tiềm năng: tăng 20
    double CostOf(int raises) const;

    // A dialog that says what is missing, or asks whether to raise it once.
    void AskToRaise() const;
    // So often at once, or says what is missing.
    void RaiseBy(int raises) const;
    // For the automation: how many more raises bring it there, as far as the points last, and a request for
    // so many. Whoever has asked for some, those under way count.
    int RaisesTo(double target) const;
    void Raise(int count) const;
    bool IsRising() const { return RaisesUnderWay() > 0; }

    // Buttons for one, ten and a hundred raises as far as the points last, and one for the automation. None
    // when the points last for a few raises only: then there is nothing to choose from.
    ObjectList<Ref<Command>> RaiseButtons() const;

    const char *name = "", *wordInQuestion = "";
    int iconId = 0;
    double value = 0;
    int step = 0;  // by how much a raise lifts it

private:
    bool CanPay(double price) const;  // says so when not
    int RaisesUnderWay() const;       // which the server hasn't told yet

    struct Request {
        Wait wait;
        double result = 0;  // the value when all of it is there
    };
    static Request &LastRequest(bool isForDisciple, int kind);

    int kind;
    bool isForDisciple;
    double potential;             // that there is to spend, without what is under way
    double cost = 0, dearer = 0;  // of the next raise after those, and how much more each later one costs
};
