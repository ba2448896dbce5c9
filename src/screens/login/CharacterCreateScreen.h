#pragma once

#include "ui/ScreenBase.h"

class Character;
class TextField;

// Where a new character gets a name, a people and its hair. Behind the form it stands on the island that will
// be its home.
class CharacterCreateScreen : public ScreenBase {
public:
    static Ref<CharacterCreateScreen> Instance();  // one for all runs of the login
    CharacterCreateScreen();

    void Update() override;
    void Paint(GraphicsContext &g) const override;
    void UpdateSoftKeys() override;
    void SwitchToMe() override;
    void PerformAction(int action, const Parameter &parameter) override;

private:
    enum Row { Name, Race, Hair, RowCount };
    void SelectRow(int newRow);
    void Choose(int choice);  // in the row
    void TakeTap();
    int row = Name;
    int race = 0, hair = 0;
    Ref<TextField> nameField;

    void ShowPreviewMap();
    bool hasMap = false;
    static void PlaceDecorations(int mapId);
    void DressFigure();
    void PaintPreview(GraphicsContext &g) const;
    void PaintChoices(GraphicsContext &g, Row choices) const;
    Ref<Character> figure;

    void Start();
};
