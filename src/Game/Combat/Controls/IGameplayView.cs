using System.Numerics;

namespace Farshot.Game.Combat.Controls;

/// <summary>What a player who aims asks of the screen over the duel.</summary>
public interface IGameplayView
{
    /// <summary>Between the lowest and the highest angle that the meter shows.</summary>
    float AngleDisplayRange { get; }

    void InitDefault();

    /// <summary>Brings the angle meter near, and back.</summary>
    void ZoomIn();
    void ZoomOut();

    /// <summary>Marks on the meter how the player aimed this time.</summary>
    void RememberPreviousAngle();

    /// <summary>Takes that mark away: from another place the same angle misses.</summary>
    void ForgetPreviousAngle();

    /// <summary>The place where a shot is dropped: offered, and with the finger on it.</summary>
    void ShowCancelZoneDrawing();
    void ShowCancelZoneReady();
    void HideCancelZone();

    /// <summary>Shows a beginner how to aim, until he does, or until a lesson takes over.</summary>
    void InstantiateTutorialAngle();

    /// <param name="point">On the canvas.</param>
    bool IsInCancelZone(Vector2 point);
}
