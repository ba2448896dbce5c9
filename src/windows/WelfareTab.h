#pragma once

class GraphicsContext;

// A tab of the welfare window.
class WelfareTab {
public:
    virtual ~WelfareTab() = default;
    virtual const char *Title() const = 0;
    virtual void LoadImages() {}
    virtual void Ask() = 0;                         // the server for what it shows
    virtual void Forget() = 0;                      // another player may come
    virtual int Part() const { return showsInfo; }  // a box that lies over it
    virtual void CloseBoxes() { showsInfo = false; }
    virtual bool Update() = 0;  // each step; true: the tap was for the tab, also outside the window
    virtual void Paint(GraphicsContext &g) const = 0;

protected:
    bool showsInfo = false;  // what the tab is for
};
