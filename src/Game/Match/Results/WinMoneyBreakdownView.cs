using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Match.Results;

/// <summary>Breakdown of a win's money by feat; animates each amount into the total.</summary>
public sealed class WinMoneyBreakdownView : Component
{
    private const float TitleHeight = 70;
    private const float ScrollSeconds = 0.15f; // to the row whose amount flies next

    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private readonly List<WinMoneyBreakdownRowView> rows = [];

    public required Label Title { get; set; }
    public required ScrollView List { get; set; }

    /// <summary>Appears above the total while the amounts fly to it. Inactive in a win with items.</summary>
    public required SceneObject TotalTitle { get; set; }

    public static SceneObject Build()
    {
        SceneObject content = new("Rows")
        {
            Components = { new Placement { AnchorMin = new(0, 1), AnchorMax = new(1), Pivot = new(0.5f, 1), SizeDelta = default, Fit = Fit.Height },
                new VerticalGroup { Alignment = new(0.5f, 1) } },
        };
        ScrollView list = new() { Content = content.Require<Placement>() };
        var title = Parts.Label("Title", "", new(40) { MinSize = 26 }, Placement.Sized(WinGameRewardView.Width, TitleHeight), KitColors.SoftInk);
        var total = Parts.Label("Total", "", new(40) { MinSize = 26 }, Placement.Sized(WinGameRewardView.Width, TitleHeight), KitColors.SoftInk)
            .Translate("Core.Result.Total");
        total.Add(new Group());
        total.Conceal();
        return new("Breakdown")
        {
            Active = false,
            Components = { new Placement { SizeDelta = new(WinGameRewardView.Width, 0), Fit = Fit.Height }, new VerticalGroup(),
                new WinMoneyBreakdownView { Title = title.Label, List = list, TotalTitle = total } },
            Children = { title, new("List") { Components = { Placement.Sized(WinGameRewardView.Width, 0), new HitArea(), new Mask(), list }, Children = { content } },
                total },
        };
    }

    /// <summary>Shows the rows one after the other, including one for the win itself if the settings ask for it.</summary>
    /// <param name="maxRows">The number of rows visible at once.</param>
    public async Task PlayRows(WinMoneyBreakdownRemoteConfig config, int baseAmount, IReadOnlyList<FeatRewardEntry> feats, int maxRows)
    {
        var hasBase = config.ShowBaseRow && baseAmount > 0;
        List<SceneObject> lines = [.. feats.Select(feat => WinMoneyBreakdownRowView.Build(feat.Icon, NameOf(feat), feat.Amount))];
        if (hasBase) lines.Insert(0, WinMoneyBreakdownRowView.Build(SignIcons.Star, texts.GetTranslation("Core.Result.Victory"), baseAmount));
        Title.Text = texts.GetTranslation(hasBase ? "Core.Result.Earned" : "Core.Result.Bonus");
        List.Object.Require<Placement>().SizeDelta = new(WinGameRewardView.Width, WinMoneyBreakdownRowView.Height * Math.Min(lines.Count, Math.Max(maxRows, 1)));
        foreach (var line in lines) // all rows are added first, so that the layout does not jump
        {
            line.Require<WinMoneyBreakdownRowView>().Group.Alpha = 0;
            List.Content!.Object.Children.Add(line);
            rows.Add(line.Require<WinMoneyBreakdownRowView>());
        }
        Object.Active = true;
        foreach (var row in rows)
        {
            haptics.PlayAction(HapticsAction.UITap);
            sounds.Play("reward_appear");
            row.Object.PlayMotion("row_open");
            List.BringIntoView(row.Object.Require<Placement>(), config.RowAppearDelay, margin: 0);
            await Wait.Seconds(config.RowAppearDelay, cancel: WhileAlive);
        }
        await Wait.Seconds(0.25, cancel: WhileAlive);
    }

    /// <summary>Moves every amount to the total, which counts up with each arrival.</summary>
    public async Task MergeInto(WinGameRewardView sum, int startAmount, WinMoneyBreakdownRemoteConfig config)
    {
        var total = startAmount;
        TotalTitle.PopIn();
        List<Task> flights = [];
        foreach (var row in rows)
        {
            if (List.BringIntoView(row.Object.Require<Placement>(), ScrollSeconds, margin: 0)) await Wait.Seconds(ScrollSeconds, cancel: WhileAlive);
            flights.Add(Fly(row));
            await Wait.Seconds(config.MergeStagger, cancel: WhileAlive);
        }
        await Task.WhenAll(flights);
        ScrollOn(config).Forget();

        async Task Fly(WinMoneyBreakdownRowView row)
        {
            var label = row.AmountText.Require<Label>();
            var flying = Parts.Label("Flying", label.Text, TextStyles.Title with { Size = 60 }, Placement.Sized(220, 90), Tone.Green.Top);
            sum.Object.Children.Add(flying);
            flying.Transform.WorldPosition = row.AmountText.Transform.WorldPosition;
            row.Group.FadeTo(0.35f, config.FlyDuration).While(this);
            flying.Transform.ScaleTo(0.6f, config.FlyDuration).With(Ease.InQuad);
            await flying.Transform.MoveTo(sum.AmountPlace, config.FlyDuration).With(Ease.InQuad)
                .Completion(WhileAlive);
            flying.Destroy();
            haptics.PlayAction(HapticsAction.UIHardTick);
            sounds.Play("coin");
            sum.AnimateDisplayedAmount(total += row.Amount, 0.25f);
        }
    }

    /// <summary>Scrolls a list that is longer than its window up and down. The player can scroll it too.</summary>
    private async Task ScrollOn(WinMoneyBreakdownRemoteConfig config)
    {
        var hidden = (List.Content!.Size.Y - List.Object.Require<Placement>().Size.Y) / WinMoneyBreakdownRowView.Height;
        if (hidden < 0.01f) return;
        var seconds = hidden / Math.Max(config.AutoScrollRowsPerSecond, 0.1f);
        await Glide(rows[0], Math.Min(seconds, 0.6f));
        for (var isAtTop = true; ; isAtTop = !isAtTop) await Glide(isAtTop ? rows[^1] : rows[0], seconds);

        async Task Glide(WinMoneyBreakdownRowView to, float glideSeconds)
        {
            List.BringIntoView(to.Object.Require<Placement>(), glideSeconds, margin: 0);
            await Wait.Seconds(glideSeconds + config.AutoScrollPause, Clock.Unscaled, WhileAlive);
        }
    }

    private string NameOf(FeatRewardEntry feat)
    {
        var name = texts.GetTranslation(feat.Feat.NameKey).Trim();
        return feat.Count > 1 ? $"{name} x{feat.Count}" : name;
    }
}
