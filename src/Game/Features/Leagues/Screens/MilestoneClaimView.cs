using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>View of the popup that claims a milestone reward.</summary>
public sealed class MilestoneClaimView : Component
{
    public required IconTextPart Plain { get; set; }
    public required IconTextPart More { get; set; }
    public required Button TakeButton { get; set; }
    public required Button VideoButton { get; set; }
    public required Button CloseButton { get; set; }

    /// <param name="more">The amount after a video.</param>
    public void Show(Picture reward, int amount, int more)
    {
        Plain.Icon.Picture = More.Icon.Picture = reward;
        Plain.Label.Text = $"{amount}";
        More.Label.Text = $"{more}";
    }
}
