using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Popup with all features that are unlocked by wins: newly unlocked ones come first, with a gift.</summary>
public sealed class FeaturePreviewPopupViewController : UiScreenBase
{
    private const float RowWidth = 840;
    private const float RowHeight = 140;
    private const float Gap = 16;

    [Inject] private readonly FeaturePreviewSystem previews = null!;
    [Inject] private readonly HeaderBar header = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly Localization texts = null!;

    private List<FeatureId> order = [];

    public required Placement Window { get; set; }
    public required SceneObject Rows { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        var window = Panels.Popup("", RowWidth + 100, 600);
        window.Ribbon.Translate("FeaturePreview.Title");
        var rows = window.Content;
        rows.Add(new VerticalGroup { Spacing = Gap, Alignment = new(0.5f, 1), Padding = new(0, 10) });
        return Panels.Screen(window, new FeaturePreviewPopupViewController
        {
            Window = window.Require<Placement>(),
            Rows = rows,
            CloseButton = window.AddClose(),
        });
    }

    protected override void OnCreate()
    {
        CloseButton.OnPointerClick += Close;
        previews.Evaluate();
        order = [.. previews.Entries.OrderBy(static entry => entry.State switch
        {
            FeaturePreviewEntryState.ReadyToClaim => 0,
            FeaturePreviewEntryState.Upcoming => 1,
            _ => 2,
        }).ThenBy(static entry => entry.Threshold).Select(static entry => entry.Feature)];
        Fill();
    }

    /// <summary>Claimed entries keep their places, so that nothing moves under the pointer.</summary>
    private void Fill()
    {
        Rows.Clear();
        foreach (var entry in previews.Entries.OrderBy(entry => order.IndexOf(entry.Feature))) Rows.Children.Add(BuildRow(entry));
        Window.SizeDelta = Window.SizeDelta with { Y = 172 + order.Count * (RowHeight + Gap) };
    }

    private SceneObject BuildRow(FeaturePreviewEntryInfo entry)
    {
        var name = entry.Feature is FeatureId.RudiroTournament ? "Rudiro" : $"{entry.Feature}";
        var row = UI.Kit.Rows.Plain(
            IconTable.FindFeature($"{entry.Feature}") ?? SignIcons.Star,
            texts.GetTranslation(entry.Feature is FeatureId.SurvivalTournament ? "Ranked.Survival" : $"GetMore.{name}Name"),
            entry.State switch
            {
                FeaturePreviewEntryState.Upcoming => texts.Format("Task.WinMatches", entry.Threshold),
                FeaturePreviewEntryState.ReadyToClaim => texts.GetTranslation("FeaturePreview.Unlocked"),
                _ => texts.GetTranslation("Pods.Claimed"),
            },
            RowWidth,
            RowHeight,
            isOwn: entry.State is FeaturePreviewEntryState.ReadyToClaim,
            roomAtEnd: 250);
        SceneObject right = entry.State switch
        {
            FeaturePreviewEntryState.ReadyToClaim => Buttons.Price(new(CurrencyIcons.Gems, $"+{FeaturePreviewSystem.RewardAmount}", Tone.Green), 216, 104),
            FeaturePreviewEntryState.Upcoming => Parts.Icon("Lock", SignIcons.Lock, Placement.Sized(72, 72)),
            _ => Parts.Icon("Check", SignIcons.Check, Placement.Sized(72, 72)),
        };
        right.Require<Placement>().Hang(1, 0.5f, -28, 0);
        row.Children.Add(right);
        right.Get<Button>()?.OnPointerClick += () => Claim(entry, right);
        return row;
    }

    private void Claim(FeaturePreviewEntryInfo entry, SceneObject from)
    {
        var place = from.Transform.WorldPosition;
        if (!previews.ClaimEntry(entry.Feature)) return;
        sounds.Play(SoundConstants.General.ClaimReward, force: true);
        header.Receive(CurrencyType.Gems, place).Forget();
        Fill();
        var claimed = Rows.Children[order.IndexOf(entry.Feature)];
        claimed.Transform.PunchScale(new(0.08f), 0.3f, vibrato: 4).While(this);
        var check = claimed.Find("Check")!.Transform;
        check.Scale = default;
        check.ScaleTo(1, 0.3f).With(Ease.OutBack).While(this);
    }
}
