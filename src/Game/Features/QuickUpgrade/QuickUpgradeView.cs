using System.Globalization;
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.QuickUpgrade;

/// <summary>View of the upgrade widget: a worn item beside the play button, with an upgrade button.</summary>
public sealed class QuickUpgradeView : Component
{
    private const float Width = 206;
    private const float CardHeight = 250;
    private const float ButtonHeight = 108;
    private const float GainWidth = 340;
    private const float GainRight = (Width - GainWidth) / 2; // ends at the card's right edge, which is at the edge of the screen

    private static readonly TextStyle Line = TextStyles.Title with { Size = 52, MinSize = 36, Side = TextSide.Right };

    [Inject] private readonly SoundManager sounds = null!;

    private int upgrades;

    /// <summary>The card with its button.</summary>
    public required SceneObject Stall { get; set; }

    /// <summary>The lines with the gains of the last upgrade.</summary>
    public required SceneObject Gains { get; set; }

    public required GearCard Card { get; set; }
    public required Button ItemButton { get; set; }
    public required Button UpgradeButton { get; set; }
    public required Image Sign { get; set; }
    public required Label Price { get; set; }

    /// <summary>The number of upgrades for a video left today.</summary>
    public required TextPart Counter { get; set; }
    public required SceneObject Glow { get; set; }
    public required SceneObject Mark { get; set; }

    /// <summary>More effects: a button that the player can pay for glows, and a power that has grown is highlighted.</summary>
    public bool IsPolished { get; set; }

    /// <summary>Whether the button stands for a video instead of a price.</summary>
    public bool IsVideoOffered => Counter.Active;

    public static SceneObject Build()
    {
        Surface surface = new() { Skin = new CardSkin(default), IsHitTarget = false };
        var icon = Parts.Icon("Icon", SignIcons.Question, Placement.At(0.5f, 1, 0, -26, 138, 138));
        var level = Parts.Label("Level", "", TextStyles.Number with { Size = 32, Side = TextSide.Left }, Placement.At(0, 1, 16, -8, 130, 42))
            .Translate("Inventory.Lvl", 1);
        var power = Parts.Label("Power", "", TextStyles.Number with { Size = 44, Outline = 5, Drop = 3 }, Placement.At(0.5f, 0, 0, 14, 200, 50));
        power.Add(new UpgradeValuePunch { PeakScale = 1.3f });
        var stars = GearCards.Stars(0, 34, 62);
        var mark = GearCards.Mark();
        GearCard card = new()
        {
            Surface = surface,
            Icon = icon.Image,
            Level = level.Translator,
            Power = power.Add(new SimpleTextAnim { Text = power.Label }),
            Stars = stars,
        };
        Button itemButton = new();
        SceneObject item = new("Item")
        {
            Components = { Placement.At(0.5f, 1, 0, 0, Width - 12, CardHeight), surface, card, new HitArea(), itemButton },
            Children = { icon, level, stars, power, mark },
        };
        var upgrade = Buttons.IconText(CurrencyIcons.Money, "", Tone.Green, Width, ButtonHeight, TextStyles.Button with { Size = 46 }).Hang(0.5f, 0, 0, 0);
        var button = upgrade.Button;
        (button.HasSound, button.Haptics) = (false, HapticsAction.None); // played for accepted clicks
        var counter = Badges.OnCorner("5");
        counter.Active = false;
        upgrade.Children.Add(counter);
        SceneObject glow = new("Glow")
        {
            Components = { Placement.At(0.5f, 0, 0, -26, Width + 52, ButtonHeight + 52), new Surface { Skin = new GlowSkin(), IsHitTarget = false },
                new SequenceTweener { Motion = "glow_pulse" } },
        };
        SceneObject stall = new("Stall") { Components = { Placement.Fill() }, Children = { glow, item, upgrade } };
        SceneObject gains = new("Gains") { Components = { Placement.Fill() } };
        return new("Quick upgrade")
        {
            Components =
            {
                Placement.Sized(Width, CardHeight + ButtonHeight - 6),
                new QuickUpgradeView
                {
                    Stall = stall, Gains = gains, Card = card, ItemButton = itemButton,
                    UpgradeButton = button, Sign = upgrade.Icon,
                    Price = upgrade.Label,
                    Counter = counter, Glow = glow, Mark = mark,
                },
            },
            Children = { stall, gains },
        };
    }

    /// <summary>Shows the price, or a video if the player has too little money and videos are left.</summary>
    public void ShowPrice(int price, bool canPay, int videosLeft = 0)
    {
        var isVideo = !canPay && videosLeft > 0;
        Sign.Picture = isVideo ? SignIcons.Video : CurrencyIcons.Money;
        Price.Object.Active = !isVideo;
        Price.Text = price.ToString("N0", CultureInfo.InvariantCulture);
        Price.Color = canPay ? Color.White : Tone.Red.Top;
        var look = UpgradeButton.Object.Require<ButtonLook>();
        (look.Tone, look.IsUsable) = (isVideo ? Tone.Violet : Tone.Green, canPay || isVideo);
        Counter.Active = isVideo;
        Counter.Label.Text = $"{videosLeft}";
        Glow.Active = canPay && IsPolished;
        Mark.Active = canPay || isVideo;
    }

    /// <summary>Replaces the item with a flip of the card and its price.</summary>
    /// <param name="show">Sets the new contents while the card is invisible.</param>
    public async Task Exchange(Action show)
    {
        sounds.Play("card_reveal");
        Stall.Transform.ScaleTo(new Vector3(0, 1.08f, 1), 0.1f).With(Ease.InSine).While(this);
        await Wait.Seconds(0.1, cancel: WhileAlive);
        show();
        new Sequence()
            .Append(Stall.Transform.ScaleTo(new Vector3(1.1f, 1.04f, 1), 0.12f).With(Ease.OutSine))
            .Append(Stall.Transform.ScaleTo(1, 0.22f).With(Ease.OutBack)).While(this);
    }

    /// <summary>Animates the upgrade: the card leaps, and the gains rise from it, one line every half second.</summary>
    public async Task PlayUpgrade(IReadOnlyList<string> gains)
    {
        var number = ++upgrades;
        sounds.Play("upgrade");
        Card.Object.PlayMotion("card_swell");
        if (IsPolished) Card.Power.Object.Require<UpgradeValuePunch>().Play();
        StarSparks.Burst(Object, 620).WorldPosition = Card.Transform.WorldPosition;
        Gains.Clear(); // of an earlier upgrade
        foreach (var gain in gains)
        {
            var line = Parts.Label("Gain", gain, Line,
                new() { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Position = new(GainRight, 30), SizeDelta = new(GainWidth, 70) }, Tone.Green.Top);
            Gains.Children.Add(line);
            var (place, label) = (line.Require<Placement>(), line.Label);
            line.Transform.Scale = new(0.5f);
            line.Transform.ScaleTo(1, 0.2f).With(Ease.OutBack).While(label);
            new Sequence().Append(place.MoveTo(new(GainRight, 230), 1.3f).With(Ease.OutQuad)).Insert(0.9, label.FadeTo(0, 0.4f)).While(label).Then(line.Destroy);
            await Wait.Seconds(0.5, cancel: WhileAlive);
            if (number != upgrades) return; // a newer upgrade has its own animation
        }
    }

    private sealed record GlowSkin : Skin
    {
        public override float Ends => 70;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Shadow(16, 16, width - 32, height - 32, 40, 34, Tone.Green.Top); // gold is reserved for the play button
            painter.Shadow(20, 20, width - 40, height - 40, 36, 14, Color.White);
        }
    }
}
