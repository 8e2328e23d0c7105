using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>View of the popup that claims a milestone reward.</summary>
public sealed class MilestoneClaimView : Component
{
    public required SceneObject Plain { get; set; }
    public required SceneObject More { get; set; }
    public required Button TakeButton { get; set; }
    public required Button VideoButton { get; set; }
    public required Button CloseButton { get; set; }

    /// <param name="more">The amount after a video.</param>
    public void Show(Picture reward, int amount, int more)
    {
        Show(Plain, reward, amount);
        Show(More, reward, more);
    }

    private static void Show(SceneObject offer, Picture reward, int amount)
    {
        offer.Find("Icon")!.Require<Image>().Picture = reward;
        offer.Find("Amount")!.Require<Label>().Text = $"{amount}";
    }
}
