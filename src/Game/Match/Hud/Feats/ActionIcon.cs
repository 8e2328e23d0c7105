using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Hud.Feats;

/// <summary>Icon of an achieved feat: badge, name and money. It pops up in front of a rotating sun, then its money flies off.</summary>
public sealed class ActionIcon : Component
{
    private const float MoneyAfter = 0.45f; // seconds at normal speed

    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly SoundManager sounds = null!;

    public required Image Icon { get; set; }
    public required Image Sun { get; set; }
    public required Label Text { get; set; }
    public required Label RewardText { get; set; }
    public required Group Group { get; set; }

    public MoneyRainBurst? MoneyRain { get; set; }

    /// <summary>Raised when the money flies off, with its position on the canvas and its amount.</summary>
    public event Action<Vector3, int>? ShowAnimation;

    public int RewardAmount { get; private set; }
    public ActionFeat ActionName { get; private set; }

    public static SceneObject Build()
    {
        Image icon = new() { IsHitTarget = false, KeepsShape = true };
        Image sun = new() { IsHitTarget = false };
        Group group = new() { BlocksHits = false, Alpha = 0 };
        var name = Parts.Label("Name", "", TextStyles.Number with { Size = 40, MinSize = 24, Wraps = true, Leading = 0.95f, Outline = 5 },
            Placement.At(0.5f, 0, 0, 46, 310, 84));
        var reward = Parts.Label("Reward", "", TextStyles.Number with { Size = 42 }, Placement.At(0.5f, 0, 0, 0, 280, 50), Color.Parse("#ffe04a"));
        var rain = MoneyRainBurst.Build(6);
        return new("Feat")
        {
            Components =
            {
                Placement.Sized(316, 322), group,
                new ActionIcon
                {
                    Icon = icon, Sun = sun, Text = name.Label, RewardText = reward.Label, Group = group,
                    MoneyRain = rain.Require<MoneyRainBurst>(),
                },
            },
            Children =
            {
                new("Sun") { Components = { Upper(320), sun } },
                new("Icon") { Components = { Upper(196), icon } },
                rain, name, reward,
            },
        };

        static Placement Upper(float size) => new() { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Position = new(0, -98), SizeDelta = new(size) };
    }

    public void SetReward(ActionFeatData feat, Picture sun, int reward, bool isMoneyFlying, bool isRaining)
    {
        (ActionName, RewardAmount) = (feat.ActionFeatName, reward);
        Icon.Picture = feat.Icon;
        Sun.Picture = sun;
        Text.Text = texts.GetTranslation(feat.ActionFeatName.NameKey);
        RewardText.Text = isMoneyFlying ? $"+{reward} {InlineIcons.Money}" : $"+{reward}";
        if (!isRaining) MoneyRain = null;
    }

    public void Show(float playbackSpeed)
    {
        Transform.Scale = new(0.4f);
        Icon.Transform.Rotation = Turn.ByAngles(0, 0, 25);
        var appearance = new Sequence().For(this).On(TweenClock.Unscaled)
            .Append(Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Join(Group.FadeTo(1, 0.1f))
            .Join(Icon.Transform.TurnLocalTo(default, 0.45f).With(Ease.OutBack))
            .Call(MoneyAfter, ShowMoneyAnimation);
        appearance.Speed = playbackSpeed;
        Sun.Transform.TurnLocalTo(new(0, 0, -90), 3, TurnMode.AddLocally).With(Ease.Linear).On(TweenClock.Unscaled);
        MoneyRain?.Play(playbackSpeed);
        sounds.Play("reward_appear");
    }

    private void ShowMoneyAnimation() => ShowAnimation.Raise(RewardText.Transform.WorldPosition, RewardAmount, this);
}
