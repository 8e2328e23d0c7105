using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Tourneys;

/// <summary>The page of a tourney: what can be won, how far the player has come, and the way in.</summary>
public sealed class RankedMatchScreen : AbstractScreen
{
    public required FighterPortrait Fighter { get; set; }
    public required TokenBar Tokens { get; set; }

    /// <summary>What the winner gets.</summary>
    public required Label Prize { get; set; }

    /// <summary>Stands beside the prize as long as there are tokens to be won.</summary>
    public required SceneObject TokenPrize { get; set; }

    public required Button EnterButton { get; set; }
    public required Button CloseButton { get; set; }

    /// <summary>Takes the place of the way in while no attempt is left: one more set for a video.</summary>
    public required Button RefillButton { get; set; }
    public required Label Refills { get; set; }

    /// <summary>The attempts that are left, or the time until they come back.</summary>
    public required Translator Attempts { get; set; }

    /// <summary>When all begins anew; hidden where nothing does.</summary>
    public required SceneObject Reset { get; set; }
    public required Translator ResetTime { get; set; }

    public void ShowAttempts(int left, int most)
    {
        (EnterButton.Object.Active, RefillButton.Object.Active) = (left > 0, left == 0);
        Attempts.Key = "Tourney.Attempts";
        Attempts.Values = [left, most];
    }

    /// <param name="time">Until the attempts come back.</param>
    public void ShowNoAttempts(string time, int refills, int mostRefills)
    {
        EnterButton.Object.Active = false;
        RefillButton.Object.Active = refills > 0;
        Refills.Text = $"{refills}/{mostRefills}";
        Attempts.Key = "Tourney.AttemptsIn";
        Attempts.Values = [time];
    }
}
