using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Multiplier bar: a pointer moves to and fro over zones, and the zone below it is the multiplier of a rewarded video. It stops when the
/// player clicks, and continues when the video was not watched.
/// </summary>
public sealed class WinRvMultiplierBarView : Component
{
    /// <summary>Duration of the animation that moves the chosen multiplier to the money.</summary>
    public const float FlySeconds = 0.8f;

    private const float Height = 96;

    private const float TextHeight = 64;

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Localization texts = null!;

    private float way; // 2 for there and back
    private bool isLocked;

    public required IReadOnlyList<WinRvMultiplierBarRemoteConfig.Zone> Zones { get; set; }
    public required RewardRow Money { get; set; }
    public required Placement Pointer { get; set; }

    /// <summary>The amount of money with the present multiplier.</summary>
    public required Label PotentialText { get; set; }

    public float Speed { get; set; }

    /// <summary>The position of the pointer, from 0 to 1.</summary>
    public float Progress => way <= 1 ? way : 2 - way;

    public float CurrentMultiplier
    {
        get
        {
            foreach (var zone in Zones)
                if (zone.End > Progress) return zone.Multiplier;
            return Zones[^1].Multiplier;
        }
    }

    /// <summary>Builds a bar for a row with a rewarded video; null when it is disabled or the video was already watched.</summary>
    public static SceneObject? TryBuild(WinRvMultiplierBarRemoteConfig config, RewardRow money)
    {
        if (!config.IsEnabled || !money.DoubleButton.Object.Active || config.ReadZones() is not { Count: > 0 } zones) return null;
        Placement pointer = new() { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), SizeDelta = new(18, Height + 30) };
        var potential = Parts.Label("Potential", "", new(44) { MinSize = 26 }, Placement.AlongBottom(TextHeight));
        SceneObject strip = new("Strip") { Components = { Placement.AlongTop(Height + 20) } };
        SceneObject bar = new("Multipliers")
        {
            Components =
            {
                Placement.Sized(RewardRow.Width - 20, Height + 20 + TextHeight),
                new Group(),
                new WinRvMultiplierBarView { Zones = zones, Money = money, Pointer = pointer, PotentialText = potential.Require<Label>(), Speed = config.PointerSpeed },
            },
            Children = { strip, potential },
        };
        var start = 0f;
        foreach (var (multiplier, end) in zones)
        {
            Placement place = new() { AnchorMin = new(start, 0.5f), AnchorMax = new(end, 0.5f), SizeDelta = new(-8, Height - 16) };
            strip.Children.Add(new($"x{multiplier}")
            {
                Components = { place, new Surface { Skin = new ButtonSkin(ToneOf(multiplier), 18, 8), IsHitTarget = false } },
                Children =
                {
                    Parts.Label("Text", RewardRow.Format(multiplier), TextStyles.Number with { Size = 44, MinSize = 20 }, Placement.Fill(new(-6, 0, -6, 8))),
                },
            });
            start = end;
        }
        strip.Children.Add(Parts.Surface("Pointer", new WellSkin(9), pointer));
        return bar;
    }

    protected override void OnCreate()
    {
        Money.MultiplierProvider = () => CurrentMultiplier;
        Money.Locked += Lock;
        Money.RewardDoubled += Finish;
    }

    protected override void OnUpdate()
    {
        if (isLocked) return;
        way = (way + Speed * time.UnscaledDelta) % 2; // the modulo also covers very long frames
        Pointer.AnchorMin = Pointer.AnchorMax = new(Progress, 0.5f);
        Money.ButtonMultiplier.Text = RewardRow.Format(CurrentMultiplier);
        var amount = Money.Offer!.Reward.Amount;
        PotentialText.Text = texts.Format("Core.Result.RewardMult",
            $"{InlineIcons.Money} {amount + RewardDoubling.CalculateExtra(amount, CurrentMultiplier)}");
    }

    private static Tone ToneOf(float multiplier) => multiplier switch { >= 4 => Tone.Blue, >= 3 => Tone.Green, >= 2 => Tone.Gold, _ => Tone.Red };

    private void Lock(bool isLocked)
    {
        this.isLocked = isLocked;
        if (isLocked) Pointer.Object.PlayMotion("pointer_lock", clock: TweenClock.Unscaled);
    }

    private void Finish()
    {
        var caught = Parts.Label("Caught", RewardRow.Format(CurrentMultiplier), TextStyles.Title with { Size = 120, Outline = 11 }, Placement.Sized(300, 150),
            ToneOf(CurrentMultiplier).Top);
        Object.GetInParents<ResultView>()!.Object.Children.Add(caught); // in front of everything
        caught.Transform.WorldPosition = Pointer.Transform.WorldPosition;
        caught.Transform.Scale = new(0);
        new Sequence().For(caught.Transform)
            .Append(caught.Transform.ScaleTo(1.4f, 0.25f).With(Ease.OutBack))
            .Wait(0.15f)
            .Append(caught.Transform.MoveTo(Money.AmountPlace, FlySeconds - 0.4f).With(Ease.InQuad))
            .Join(caught.Transform.ScaleTo(0.6f, FlySeconds - 0.4f).With(Ease.InQuad))
            .Join(Object.Require<Group>().FadeTo(0.45f, FlySeconds - 0.4f))
            .Then(caught.Destroy);
    }
}
