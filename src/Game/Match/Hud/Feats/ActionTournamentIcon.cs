using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Modes;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Hud.Feats;

/// <summary>Shows the event points of a shot's feats beside them, and the arena's bonus. Display only: it does not count points.</summary>
public sealed class ActionTournamentIcon : Component
{
    private const float BonusSeconds = 0.2f; // icons that appear within this time still show the bonus
    private const float ShownSeconds = 0.7f;

    [Inject] private readonly Localization texts = null!;

    private IActionTournamentScoringModelReadOnly? scoring;
    private RewardsVisualizer feats = null!;
    private Sequence? popup;
    private bool needsBonus;

    public required Image CurrencyIcon { get; set; }
    public required Label MainReward { get; set; }
    public required SceneObject BonusIndicator { get; set; }
    public required Group Group { get; set; }

    public static SceneObject Build()
    {
        Group group = new() { Alpha = 0, BlocksHits = false };
        var pill = Counters.Currency(CurrencyIcons.TournamentPoints, "", 210);
        var bonus = Parts.Label("Bonus", "", TextStyles.Number with { Size = 38, Side = TextSide.Left }, Placement.At(1, 0.5f, 250, -32, 240, 50), Tone.Gold.Top);
        pill.Name = "Tournament";
        pill.Children.Add(bonus);
        pill.Require<BitmapCache>().Margin = 260; // for the bonus beside it
        pill.Add(group);
        pill.Add(new ActionTournamentIcon
        {
            CurrencyIcon = pill.Icon,
            MainReward = pill.Label,
            BonusIndicator = bonus,
            Group = group,
        });
        return pill;
    }

    /// <summary>Sets the visualizer whose feats are accompanied.</summary>
    public void Initialize(RewardsVisualizer rewardsVisualizer) => feats = rewardsVisualizer;

    /// <summary>Called while the event is running: shows the points of its feats from now on.</summary>
    /// <param name="currencyIcon">The icon of the event's points; null for the default one.</param>
    public void ConfigureServices(IActionTournamentScoringModelReadOnly scoringModel, Picture? currencyIcon)
    {
        if (scoring is null)
        {
            feats.OnActionIconShown += HandleActionIconShown;
            feats.OnStartIconsShow += HandleStartIconsShow;
        }
        scoring = scoringModel;
        if (scoring is { Enabled: true, EventInProgress: true } && currencyIcon is not null) CurrencyIcon.Picture = currencyIcon;
        BonusIndicator.Active = false;
    }

    private void HandleStartIconsShow()
    {
        if (scoring!.MatchBonus < 1) return;
        BonusIndicator.Require<Label>().Text = $"+{scoring.MatchBonus} {texts.GetTranslation("InGame.Bonus")}";
        MainReward.Object.Active = false;
        needsBonus = true;
        ShowRewardPopup(1, scoring.MatchBonus, isBonus: true).Forget();
    }

    private void HandleActionIconShown(ActionFeat feat, float playbackSpeed)
    {
        if (!scoring!.ComboFeatRewards.TryGetValue(feat, out var points)) return;
        MainReward.Object.Active = true;
        ShowRewardPopup(playbackSpeed, points, needsBonus).Forget();
    }

    private async Task ShowRewardPopup(float playbackSpeed, int reward, bool isBonus)
    {
        MainReward.Text = $"+{reward}";
        BonusIndicator.Active = isBonus;
        popup?.Kill();
        (Transform.Scale, Group.Alpha) = (new(0.5f), 1);
        popup = new Sequence().For(this).On(TweenClock.Unscaled).Append(Transform.ScaleTo(1, 0.25f).With(Ease.OutBack)).Wait(ShownSeconds)
            .Append(Group.FadeTo(0, 0.15f));
        popup.Speed = playbackSpeed;
        await Wait.Seconds(BonusSeconds, cancel: WhileAlive);
        if (isBonus) needsBonus = false;
    }
}
