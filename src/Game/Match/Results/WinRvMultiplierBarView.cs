using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Match.Results;

/// <summary>
/// Multiplier bar: a pointer moves to and fro over zones, and the zone below it is the multiplier of a rewarded video. It stops when the
/// player clicks, and continues when the video was not watched. Its two buttons replace the row's button and the one to continue.
/// </summary>
public sealed class WinRvMultiplierBarView : Component
{
    /// <summary>Duration of the animation that moves the chosen multiplier to the money.</summary>
    public const float FlySeconds = 0.8f;

    /// <summary>Height of the whole part, with the texts above and below the bar.</summary>
    public const float FullHeight = LabelHeight + Height + 20 + TextHeight;

    private const float Height = 96;

    private const float TextHeight = 64;
    private const float LabelHeight = 48;
    private const float LeastLabelWidth = 90;
    private const float CollectDisabledAlpha = 0.3f;

    private static readonly Color RedText = new(1, 0.33f, 0.36f);
    private static readonly Color YellowText = new(1, 0.87f, 0.2f);
    private static readonly Color GreenText = new(0.45f, 0.95f, 0.35f);
    private static readonly Color BlueText = new(0.35f, 0.7f, 1);

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly Localization texts = null!;

    private float way; // 2 for there and back
    private bool isLocked;

    public required IReadOnlyList<WinRvMultiplierBarRemoteConfig.Zone> Zones { get; set; }
    public required WinGameRewardView Money { get; set; }
    public required Placement Pointer { get; set; }

    /// <summary>The amount of money with the present multiplier.</summary>
    public required Label PotentialText { get; set; }

    /// <summary>The two buttons, for the place of the button to continue.</summary>
    public required SceneObject Choice { get; set; }
    public required Button MultiplyButton { get; set; }
    public required Label MultiplyText { get; set; }

    /// <summary>Leaves the screen with the plain reward.</summary>
    public required Button CollectButton { get; set; }

    public float Speed { get; set; }

    public bool IsCollectAllowed { get; private set; }

    /// <summary>Raised once the chosen multiplier has reached the money.</summary>
    public event Action? Finished;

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
    public static WinRvMultiplierBarView? TryBuild(WinRvMultiplierBarRemoteConfig config, WinGameRewardView money)
    {
        if (!config.IsEnabled || !money.DoubleButton.Object.Active || config.ReadZones() is not { Count: > 0 } zones) return null;
        Placement pointer = new() { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), SizeDelta = new(18, Height + 30) };
        var potential = Parts.Label("Potential", "", new(44) { MinSize = 26 }, Placement.AlongBottom(TextHeight));
        SceneObject strip = new("Strip") { Components = { Placement.AlongTop(Height + 20, new(0, LabelHeight, 0, 0)) } };
        var multiply = Buttons.IconText(SignIcons.Video, "", Tone.Violet, 400, 170, TextStyles.Title);
        var collect = Buttons.Text("", Tone.Gold, 400, 170, TextStyles.Title).Translate("Rewards.Claim");
        collect.Add(new Group());
        collect.Button.IsBackButton = true;
        SceneObject choice = new("Choice")
        {
            Components = { Placement.At(0.5f, 0, 0, 80, 840, 170), new HorizontalGroup { Spacing = 40 } },
            Children = { multiply, collect },
        };
        WinRvMultiplierBarView view = new()
        {
            Zones = zones,
            Money = money,
            Pointer = pointer,
            PotentialText = potential.Label,
            Speed = config.PointerSpeed,
            Choice = choice,
            MultiplyButton = multiply.Button,
            MultiplyText = multiply.Label,
            CollectButton = collect.Button,
        };
        SceneObject bar = new("Multipliers")
        {
            Components = { Placement.Sized(WinGameRewardView.Width - 20, FullHeight), new Group(), view },
            Children = { strip, potential },
        };
        var start = 0f;
        foreach (var (multiplier, end) in zones)
        {
            Placement place = new() { AnchorMin = new(start, 0.5f), AnchorMax = new(end, 0.5f), SizeDelta = new(-8, Height - 16) };
            var width = Math.Max(LeastLabelWidth, (end - start) * (WinGameRewardView.Width - 20));
            strip.Children.Add(new($"Zone_{strip.Children.Count}")
            {
                Components = { place, new Surface { Skin = new ButtonSkin(ToneOf(multiplier), 18, 8), IsHitTarget = false } },
                Children =
                {
                    Parts.Label("Text", WinGameRewardView.Format(multiplier), TextStyles.Number with { Size = 44, MinSize = 20 },
                        Placement.At(0.5f, 1, 0, LabelHeight + 8, width, LabelHeight), ColorOf(multiplier)),
                },
            });
            start = end;
        }
        strip.Children.Add(Parts.Surface("Pointer", new WellSkin(9), pointer));
        return view;
    }

    /// <summary>Enables the button that leaves the screen, when everything was shown.</summary>
    public void SetCollectAllowed(bool isAllowed)
    {
        IsCollectAllowed = isAllowed;
        RefreshButtons();
    }

    /// <summary>Stops the pointer and disables both buttons.</summary>
    public void SetLocked(bool isLocked)
    {
        this.isLocked = isLocked;
        RefreshButtons();
        if (isLocked) Pointer.Object.PlayMotion("pointer_lock", clock: TweenClock.Unscaled);
    }

    protected override void OnCreate()
    {
        Money.MultiplierProvider = () => CurrentMultiplier;
        Money.Locked += SetLocked;
        Money.RewardDoubled += Finish;
        Money.DoubleButton.Object.Active = false;
        MultiplyButton.OnPointerClick += Money.ClickDouble;
        RefreshButtons();
    }

    protected override void OnUpdate()
    {
        if (isLocked) return;
        way = (way + Speed * time.UnscaledDelta) % 2; // the modulo also covers very long frames
        Pointer.AnchorMin = Pointer.AnchorMax = new(Progress, 0.5f);
        MultiplyText.Text = Money.ButtonMultiplier.Text = WinGameRewardView.Format(CurrentMultiplier);
        var amount = Money.Offer!.Reward.Amount;
        PotentialText.Text = texts.Format("Core.Result.RewardMult",
            $"{InlineIcons.Money} {amount + RewardDoubling.CalculateExtra(amount, CurrentMultiplier)}");
    }

    private static Tone ToneOf(float multiplier) => multiplier switch { >= 4 => Tone.Blue, >= 3 => Tone.Green, >= 2 => Tone.Gold, _ => Tone.Red };

    private static Color ColorOf(float multiplier) => multiplier switch { >= 4 => BlueText, >= 3 => GreenText, >= 2 => YellowText, _ => RedText };

    private void RefreshButtons()
    {
        MultiplyButton.IsInteractable = !isLocked;
        CollectButton.IsInteractable = !isLocked && IsCollectAllowed;
        CollectButton.Object.Require<Group>().Alpha = CollectButton.IsInteractable ? 1 : CollectDisabledAlpha;
    }

    private void Finish()
    {
        Choice.Active = false;
        var caught = Parts.Label("Caught", WinGameRewardView.Format(CurrentMultiplier), TextStyles.Title with { Size = 120, Outline = 11 }, Placement.Sized(300, 150),
            ColorOf(CurrentMultiplier));
        Object.GetInParents<ResultView>()!.Object.Children.Add(caught); // in front of everything
        caught.Transform.WorldPosition = Pointer.Transform.WorldPosition;
        caught.Transform.Scale = new(0);
        new Sequence().For(caught.Transform)
            .Append(caught.Transform.ScaleTo(1.4f, 0.25f).With(Ease.OutBack))
            .Wait(0.15f)
            .Append(caught.Transform.MoveTo(Money.AmountPlace, FlySeconds - 0.4f).With(Ease.InQuad))
            .Join(caught.Transform.ScaleTo(0.6f, FlySeconds - 0.4f).With(Ease.InQuad))
            .Join(Object.Require<Group>().FadeTo(0.45f, FlySeconds - 0.4f))
            .Then(() =>
            {
                caught.Destroy();
                Finished.Raise(this);
            });
    }
}
