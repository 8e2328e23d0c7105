using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Leaderboard row of a participant.</summary>
public sealed record Survivor(string Name, Picture? Face, int Trophies, bool IsPlayer = false);

/// <summary>Leaderboard tab: the first three on pillars with their prizes in keys, and below them the list of all participants.</summary>
public sealed class SurvivalLeaderboardPage : Component
{
    private const float SheetTop = 880;
    private const float RowWidth = 948;
    private const float RowHeight = 92;
    private const float Step = 104; // seven rows fill the window

    [Inject] private readonly SoundManager sounds = null!;

    private readonly List<PersonRow> others = []; // the best first
    private Sequence? climbing;
    private PersonRow? own;
    private float ownPlace; // from 0; fractional during the animation

    public required IReadOnlyList<FighterPortrait> Leaders { get; set; }

    /// <summary>Keys for the first three places, and for those up to the tenth.</summary>
    public required IReadOnlyList<Label> Keys { get; set; }
    public required Placement Rows { get; set; }
    public required ScrollView List { get; set; }
    public required Placement Sheet { get; set; }
    public required Label Timer { get; set; }

    /// <summary>Grants the keys when the event is over.</summary>
    public required Button ClaimButton { get; set; }

    public static SceneObject Build()
    {
        var first = BuildPillar(1, 0, 270, 450, 8);
        var second = BuildPillar(2, -344, 200, 410, 3);
        var third = BuildPillar(3, 344, 150, 410, 14);
        var keys = Parts.Label("Keys", "", TextStyles.Number with { Size = 44 }, new() { Fit = Fit.Both }, Tone.Gold.Top);
        SceneObject rest = new("Rest")
        {
            Components =
            {
                new Placement { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Position = new(0, 6), SizeDelta = new(0, 78), Fit = Fit.Width },
                new Surface { Skin = new ButtonSkin(SurvivalColors.Green, 34, 8), IsHitTarget = false },
                new HorizontalGroup { Spacing = 12, Padding = new(30, 0, 34, 8) },
            },
            Children =
            {
                Parts.Label("Places", "4 – 10", TextStyles.Number with { Size = 44 }, new() { Fit = Fit.Both }),
                Parts.Icon("Key", CurrencyIcons.SurvivalKeys, Placement.Sized(62, 62)), keys,
            },
        };
        SceneObject rows = new("Rows")
        {
            Components = { new Placement { AnchorMin = new(0, 1), AnchorMax = new(1), Pivot = new(0.5f, 1), SizeDelta = default } },
        };
        var list = Columns.Window(rows, Placement.Fill(new(30, 56, 30, 30)), 26);
        SceneObject sheet = new("Sheet")
        {
            Components = { Placement.At(0.5f, 0, 0, 0, 1024, 0), new Surface { Skin = new PanelSkin(54) } },
            Children = { list, rest },
        };
        var timer = Counters.Pill(SignIcons.Clock, "", 60).Hang(0.5f, 1, 0, -182);
        var claim = Buttons.AtFoot("Rewards.Claim");
        SurvivalLeaderboardPage page = new()
        {
            Leaders = [first.Figure, second.Figure, third.Figure],
            Keys = [first.Keys, second.Keys, third.Keys, keys.Label],
            Rows = rows.Require<Placement>(),
            List = list.Require<ScrollView>(),
            Sheet = sheet.Require<Placement>(),
            Timer = timer.Label,
            ClaimButton = claim.Button,
        };
        page.SetFinished(false);
        return new("Table")
        {
            Components = { Placement.Fill(), page },
            Children = { Parts.Surface("Dusk", new SurvivalDuskSkin(), Placement.Fill()), second.Pillar, third.Pillar, first.Pillar, timer, sheet, claim },
        };
    }

    public void ShowKeys(params IReadOnlyList<int> keys)
    {
        foreach (var (label, amount) in Keys.Zip(keys)) label.Text = TextUtility.FormatNumberThousands(amount);
    }

    /// <summary>Shows the button for claiming the prize, or without a prize for continuing.</summary>
    public void SetFinished(bool isFinished, bool hasWon = true)
    {
        ClaimButton.Object.Active = isFinished;
        ClaimButton.Object.GetInTree<Translator>()!.Key = hasWon ? "Rewards.Claim" : "Match.Next";
        var height = (isFinished ? 5 : 7) * Step + 86;
        (Sheet.Position, Sheet.SizeDelta) = (new(0, SheetTop - height), new(1024, height));
        if (own is not null) Put(ownPlace);
    }

    /// <param name="all">The best first. The list scrolls to the player's row.</param>
    public void Show(IReadOnlyList<Survivor> all)
    {
        climbing?.Kill();
        if (own is null || others.Count != all.Count - 1) BuildRows(all.Count - 1);
        own!.Transform.Scale = new(1); // an animation may have been interrupted
        var (rival, playerPlace) = (0, 0);
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].IsPlayer) playerPlace = i;
            var row = all[i].IsPlayer ? own : others[rival++];
            row.Show(i + 1, all[i].Name, Points(all[i].Trophies), all[i].Face);
        }
        Put(playerPlace);
    }

    /// <summary>The player's row is added last, so that it is drawn above the others.</summary>
    private void BuildRows(int rivals)
    {
        Rows.Object.Clear();
        others.Clear();
        Rows.SizeDelta = new(0, (rivals + 1) * Step);
        for (var i = 0; i < rivals; i++) others.Add(Add(isOwn: false));
        own = Add(isOwn: true);

        PersonRow Add(bool isOwn)
        {
            var row = PersonRow.Build(RowWidth, RowHeight, isOwn);
            var place = row.Require<Placement>();
            place.AnchorMin = place.AnchorMax = new(0.5f, 1);
            Rows.Object.Children.Add(row);
            return row.Require<PersonRow>();
        }
    }

    /// <summary>Animates the player's row past the overtaken rivals, and then counts the new trophies.</summary>
    /// <param name="from">Place before the match, from 1.</param>
    public Sequence Climb(int from, int to, int trophiesBefore, int trophies)
    {
        var row = own ?? throw new InvalidOperationException("The player is not in the table.");
        Put(from - 1);
        row.Score.Text = Points(trophiesBefore);
        return climbing = new Sequence().Wait(0.5f)
            .Append(row.Transform.ScaleTo(new Vector3(1.015f, 1.1f, 1), 0.25f).With(Ease.OutBack))
            .Call(() => sounds.Play(SoundConstants.General.Progress, force: true))
            .Append(Tween.Run(this, (_, part) => Put(from - 1 + (to - from) * part), Math.Clamp(0.08f * (from - to), 0.5f, 1.5f)).With(Ease.InOutSine))
            .Append(row.Transform.ScaleTo(0.96f, 0.12f).With(Ease.InQuad))
            .Call(() => Land(row))
            .Append(row.Transform.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .Append(Tween.Run(this, (_, part) => row.Score.Text = Points(trophiesBefore + (int)((trophies - trophiesBefore) * part)), 0.75f))
            .Call(() => sounds.Stop(SoundConstants.General.Progress))
            .For(this).While(this);
    }

    protected override void OnDisable() => sounds.Stop(SoundConstants.General.Progress);

    /// <summary>Landing effect of the player's row: stars, and a short push of the neighbouring rows.</summary>
    private void Land(PersonRow row)
    {
        sounds.Play(SoundConstants.Leagues.End);
        StarSparks.Burst(row.Object, 900);
        foreach (var other in others)
        {
            var away = other.Transform.Position.Y - row.Transform.Position.Y;
            if (MathF.Abs(away) < 2.5f * Step) other.Transform.PunchPosition(new(0, away > 0 ? 14 : -14, 0), 0.3f, vibrato: 7).While(this);
        }
    }

    /// <summary>Moves the player's row to a place; passed rows make room.</summary>
    /// <param name="place">From 0; fractional during the animation.</param>
    private void Put(float place)
    {
        ownPlace = place;
        for (var i = 0; i < others.Count; i++) Place(others[i], i + Math.Clamp(i + 1 - place, 0, 1));
        Place(own!, place);
        var (window, height) = (List.Object.Require<Placement>().Size.Y, Rows.SizeDelta.Y);
        if (height > window) List.Progress = new(0, 1 - Math.Clamp(((place + 0.5f) * Step - window / 2) / (height - window), 0, 1));

        static void Place(PersonRow row, float slot)
        {
            row.Object.Require<Placement>().Position = new(0, -(slot + 0.5f) * Step);
            row.Medal.Show((int)MathF.Round(slot) + 1);
        }
    }

    private static string Points(int trophies) => $"{TextUtility.FormatNumberThousands(trophies)} {InlineIcons.SurvivalTrophies}";

    private static (SceneObject Pillar, FighterPortrait Figure, Label Keys) BuildPillar(int place, float x, float height, float figure, int seed)
    {
        const float Hidden = 240; // behind the sheet
        FighterPortrait portrait = new() { Size = (540, 648), Eye = new(x / 700, 1.25f, 4.3f), Target = new(0, 0.98f, 0) };
        var keys = Counters.Pill(CurrencyIcons.SurvivalKeys, "", 62).Hang(0.5f, 1, 0, -84);
        SceneObject pillar = new($"Pillar {place}")
        {
            Components = { Placement.At(0.5f, 0, x, SheetTop - Hidden, 300, height + Hidden),
                new Surface { Skin = new BrokenPillarSkin(seed), IsHitTarget = false } },
            Children = { Parts.Film("Figure", portrait, Placement.At(0.5f, 1, 0, figure - 42, figure / 1.2f, figure)),
                Medal.Build(Placement.At(0.5f, 1, 0, 10, 84, 84), place), keys },
        };
        return (pillar, portrait, keys.Label);
    }
}
