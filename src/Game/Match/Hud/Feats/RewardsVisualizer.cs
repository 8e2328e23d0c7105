using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud.Feats;

/// <summary>Shows the feats of a shot in rows of three, and animates their money to the counter.</summary>
public sealed class RewardsVisualizer : Component
{
    public const int MaxIconsCount = 3;

    private const float ParticleSeconds = 0.4f;

    private readonly List<ActionIcon> activeIcons = [];
    private readonly Stack<Image> freeParticles = [];
    private readonly Dictionary<Color, Picture> suns = [];
    private ActionRewardMoneyFlyRemoteConfig? moneyFly;
    private bool isPolished;
    private Tween? swelling;

    public required SceneObject RewardsContainer { get; set; }
    public required RewardsMoneyIndicator RewardsMoneyIndicator { get; set; }

    /// <summary>Raised when an icon appears, with its playback speed.</summary>
    public event Action<ActionFeat, float>? OnActionIconShown;

    public event Action? OnStartIconsShow;

    public static SceneObject Build()
    {
        var counter = RewardsMoneyIndicator.Build().Hang(0, 1, 40, 0);
        SceneObject icons = new("Icons") { Components = { Placement.AlongTop(322, new(0, 66, 0, 0)), new HorizontalGroup { Spacing = 14 } } };
        return new("Feats")
        {
            Components =
            {
                Placement.AlongTop(390, new(0, 214, 0, 0)),
                new RewardsVisualizer { RewardsContainer = icons, RewardsMoneyIndicator = counter.Require<RewardsMoneyIndicator>() },
            },
            Children = { icons, counter },
        };
    }

    /// <param name="amount">The money earned in earlier rounds.</param>
    public void Initialize(bool isEnabled, int amount, ActionRewardMoneyFlyRemoteConfig moneyFlyConfig, bool isVisualPolishEnabled)
    {
        Object.Active = isEnabled;
        RewardsMoneyIndicator.SetTotalMoney(amount);
        (moneyFly, isPolished) = (moneyFlyConfig.IsEnabled ? moneyFlyConfig : null, isVisualPolishEnabled);
    }

    /// <summary>Completes when the last icon has disappeared.</summary>
    public async Task DisplayActionRewards(IReadOnlyList<ActionFeatData> completedFeats, IReadOnlyList<int> cashRewards)
    {
        OnStartIconsShow.Raise(this);
        var delay = Pick(ActionFeatsConstants.IconDelay, completedFeats.Count);
        for (var i = 0; i < completedFeats.Count; i++)
        {
            activeIcons.Add(Make(completedFeats[i], cashRewards[i]));
            if (activeIcons.Count == MaxIconsCount || i == completedFeats.Count - 1) await ShowActiveIcons(delay);
        }
    }

    private async Task ShowActiveIcons(float delay)
    {
        try
        {
            for (var i = 0; i < activeIcons.Count; i++)
            {
                var speed = ActionFeatsConstants.IconPlaybackSpeed[i];
                activeIcons[i].ShowAnimation += ShowMoneyAnimation;
                activeIcons[i].Show(speed);
                OnActionIconShown.Raise(activeIcons[i].ActionName, speed, this);
                await Wait.Seconds(delay, Clock.Unscaled, WhileRunning);
            }
            await Wait.Seconds(Pick(ActionFeatsConstants.IconSectionDelay, activeIcons.Count), Clock.Unscaled, WhileRunning);
        }
        finally
        {
            foreach (var icon in activeIcons) icon.Object.Destroy();
            activeIcons.Clear();
        }
    }

    private ActionIcon Make(ActionFeatData feat, int money)
    {
        var made = ActionIcon.Build();
        RewardsContainer.Children.Add(made);
        var icon = made.Require<ActionIcon>();
        icon.SetReward(feat, SunOf(GetColorByEpic(feat.EpicLevel)), money, moneyFly is not null, isPolished);
        return icon;
    }

    /// <summary>A small coin always flies to the counter. Where it is enabled, a large one follows and brings the money instead.</summary>
    private void ShowMoneyAnimation(Vector3 from, int amount)
    {
        var fly = moneyFly;
        if (!freeParticles.TryPop(out var particle))
        {
            particle = new() { Picture = RewardsMoneyIndicator.MoneyIcon.Picture, IsHitTarget = false };
            Object.Children.Add(new("Money") { Components = { Placement.Sized(46, 46), particle } });
        }
        particle.Object.Active = true;
        particle.Transform.WorldPosition = from;
        particle.Transform.MoveTo(RewardsMoneyIndicator.Transform.WorldPosition, ParticleSeconds).With(Ease.OutSine).While(particle).Then(() =>
        {
            particle.Object.Active = false;
            freeParticles.Push(particle);
            if (fly is null) RewardsMoneyIndicator.AddEarnedMoney(amount);
        });
        if (fly is not null) FlyMoneyIcon(from, amount, fly);
    }

    private void FlyMoneyIcon(Vector3 from, int amount, ActionRewardMoneyFlyRemoteConfig fly)
    {
        var (coin, target) = (RewardsMoneyIndicator.TakeFlyingIcon(), RewardsMoneyIndicator.MoneyIcon.Transform);
        coin.Transform.WorldPosition = from;
        coin.Transform.Scale = target.Scale * fly.StartScale;
        new Sequence().For(coin).On(TweenClock.Unscaled)
            .Append(coin.Transform.MoveTo(target.WorldPosition, fly.FlyDuration).With(Ease.InQuad))
            .Join(coin.Transform.ScaleTo(target.Scale, fly.FlyDuration).With(Ease.InQuad))
            .Then(() =>
            {
                RewardsMoneyIndicator.ReturnFlyingIcon(coin);
                Swell(target, fly.PunchScale);
                RewardsMoneyIndicator.AddEarnedMoney(amount);
            });
    }

    /// <summary>Runs one scale animation at a time: two would leave the coin larger than before.</summary>
    private void Swell(Transform coin, float by)
    {
        swelling?.Kill(complete: true);
        swelling = coin.PunchScale(new(by), 0.25f).On(TweenClock.Unscaled);
    }

    private Picture SunOf(Color color) => suns.TryGetValue(color, out var known) ? known : suns[color] = new SunPicture(color);

    private static Color GetColorByEpic(ActionEpicLevel level) => level switch
    {
        ActionEpicLevel.Cool => Color.Parse("#58b8ff"),
        ActionEpicLevel.Great => Color.Parse("#b57ffa"),
        ActionEpicLevel.Epic => Color.Parse("#ffc02c"),
        _ => Color.White,
    };

    /// <summary>The entry for one, two, or more.</summary>
    private static float Pick(IReadOnlyList<float> values, int count) => values[Math.Clamp(count, 1, values.Count) - 1];
}
