using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Leagues;

/// <summary>The parts of the window in which a league's reward is taken.</summary>
public sealed class MilestoneClaimView : Component
{
    public required SceneObject Plain { get; set; }
    public required SceneObject More { get; set; }
    public required StickerPresenter Sticker { get; set; }
    public required Button TakeButton { get; set; }
    public required Button VideoButton { get; set; }
    public required Button CloseButton { get; set; }

    /// <param name="factor">What a video makes of the amount.</param>
    public void Show(Picture reward, int amount, float factor)
    {
        Sticker.Init(factor);
        Show(Plain, reward, amount);
        Show(More, reward, (int)(factor * amount));
    }

    private static void Show(SceneObject offer, Picture reward, int amount)
    {
        offer.Find("Icon")!.Require<Image>().Picture = reward;
        offer.Find("Amount")!.Require<Label>().Text = $"{amount}";
    }
}
