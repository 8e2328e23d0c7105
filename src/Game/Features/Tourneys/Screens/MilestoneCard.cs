using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>A reward above the token bar, with its price in tokens on the bar. An available reward hops until it is claimed.</summary>
public sealed class MilestoneCard : Component
{
    public const float Size = 146;

    private const float ChipSize = 62;
    private const float ChipDepth = 114; // from the middle of the card down to the bar

    private SequenceTweener? hopping;

    public enum State { Waiting, Ready, Taken }

    public required Button Key { get; set; }
    public required ButtonLook Look { get; set; }
    public required Image Icon { get; set; }
    public required Label Amount { get; set; }
    public required Label Price { get; set; }
    public required Surface Chip { get; set; }
    public required SceneObject Sun { get; set; }
    public required SceneObject Tick { get; set; }

    public static SceneObject Build()
    {
        var key = Buttons.Icon(ChestIcons.Silver, Tone.Dusk, Size, 0.76f);
        var amount = Parts.Label("Amount", "", TextStyles.Number with { Size = 44, Side = TextSide.Right }, Placement.At(1, 0, -8, -8, 110, 50));
        key.Face.Children.Add(amount);
        var tick = Parts.Icon("Tick", SignIcons.Check, Placement.Sized(88, 88));
        key.Children.Add(tick);
        var sun = Parts.Sun(Placement.Sized(330, 330), seconds: 16);
        var price = Parts.Label("Price", "", TextStyles.Number with { Size = 38, MinSize = 20 }, Placement.Fill(new(4, 0)));
        Surface chip = new() { IsHitTarget = false };
        return new("Milestone")
        {
            Components =
            {
                Placement.Sized(Size, Size),
                new MilestoneCard
                {
                    Key = key.Button, Look = key.Look, Icon = key.Icon, Amount = amount.Label,
                    Price = price.Label, Chip = chip, Sun = sun, Tick = tick,
                },
            },
            Children =
            {
                sun,
                key,
                new("Chip") { Components = { new Placement { Position = new(0, -ChipDepth), SizeDelta = new(ChipSize) }, chip }, Children = { price } },
            },
        };
    }

    public void Show(Picture icon, string amount, int price, State state)
    {
        (Icon.Picture, Amount.Text, Price.Text) = (icon, amount, $"{price}");
        Sun.Active = state is State.Ready;
        Tick.Active = state is State.Taken;
        Icon.Alpha = Amount.Alpha = state is State.Taken ? 0.35f : 1;
        Look.Tone = state is State.Ready ? Tone.Green : Tone.Dusk;
        Chip.Skin = new DiscSkin(state is State.Waiting ? Tone.Dusk : Tone.Gold);
        Key.IsInteractable = state is State.Ready;
        hopping?.Rewind();
        hopping = state is State.Ready ? Key.Object.PlayMotion("key_hop") : null;
    }
}
