namespace Farshot.Game.UI.Screens;

/// <summary>Layers of the interface, from back to front.</summary>
public enum UILayer
{
    Base = 1,
    BackUI = 7,
    MiddleUI = 8,
    FrontUI = 9,
    BackPopup = 10,
    MiddlePopup = 11,
    FrontPopup = 12,
    Overlay = 30,
}
