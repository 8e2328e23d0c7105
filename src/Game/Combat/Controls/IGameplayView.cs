using System.Numerics;

namespace Farshot.Game.Combat.Controls;

/// <summary>Aiming display of the duel's HUD.</summary>
public interface IGameplayView
{
    /// <summary>Difference between the lowest and the highest angle of the meter.</summary>
    float AngleDisplayRange { get; }

    void InitDefault();

    /// <summary>Zooms the angle meter in, and out again.</summary>
    void ZoomIn();
    void ZoomOut();

    /// <summary>Marks the present angle on the meter, for the next shot.</summary>
    void RememberPreviousAngle();

    /// <summary>Removes that mark: it misleads after a change of position.</summary>
    void ForgetPreviousAngle();

    /// <summary>Highlights the cancel zone, where a release drops the shot: available, and with the finger on it.</summary>
    void ShowCancelZoneDrawing();
    void ShowCancelZoneReady();
    void HideCancelZone();

    /// <summary>Shows the aiming hint for beginners until the player aims, or until a lesson takes over.</summary>
    void InstantiateTutorialAngle();

    /// <param name="point">Position in canvas units.</param>
    bool IsInCancelZone(Vector2 point);
}
