using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Match.Results;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Result screen over the podium: the winners' names and the player's prizes. The continue button comes last.</summary>
public sealed class RankedWinScreen : AbstractScreen
{
    // in seconds
    private const double BeforePrizes = 0.6;
    private const double BeforeContinue = 0.75;

    // in seconds, of a survival
    private const double BeforePanel = 1.5;
    private const double BeforeTitle = 0.35;
    private const double BetweenPrizes = 0.5;

    private const float RowHeight = 108;
    private const float RowWidth = 442; // with the button that multiplies the points
    private const float PlainRowWidth = 290;
    private const float PanelBottom = 246; // with points on it, the panel still ends below the numbers of the podium

    /// <summary>The violet that darkens the stadium so that the texts are readable.</summary>
    internal static readonly Color Evening = Color.Parse("#4a1fb0").WithAlpha(0.96f);

    [Inject] private readonly SoundManager sounds = null!;

    public required TextPart Ribbon { get; set; }
    public required SceneObject RewardPanel { get; set; }

    /// <summary>Dark overlay, shown together with the prizes.</summary>
    public required Group Dusk { get; set; }

    /// <summary>The money, and the other prizes of a won tourney.</summary>
    public required IReadOnlyList<PrizeTile> Prizes { get; set; }

    public required SceneObject LeaguePoints { get; set; }
    public required SceneObject HeadshotScore { get; set; }
    public required Button ContinueButton { get; set; }

    /// <summary>All prizes, in the order in which they appear.</summary>
    private IEnumerable<SceneObject> AllPrizes => [.. Prizes.Select(static prize => prize.Object), LeaguePoints, HeadshotScore];

    public static SceneObject Build()
    {
        var ribbon = Ribbons.Title("Tourney.First", Tone.Red);
        ribbon.Add(new Group());
        var cup = Parts.Icon("Cup", PlaceIcons.Trophy, Placement.At(0.5f, 1, 0, 92, 150, 150));
        ribbon.Children.Add(cup);
        cup.SiblingIndex = 0; // behind the title, whose tall letters reach its foot
        ribbon.Require<Placement>().Position = new(0, -120);
        SceneObject[] prizes = [PrizeTile.Build(), PrizeTile.Build()];
        var (league, headshot) = (Row(CurrencyIcons.LeaguePoints), Row(CurrencyIcons.HeadshotScore));
        SceneObject first = new("Prizes") { Components = { Placement.Sized(900, 290), new HorizontalGroup { Spacing = 70 } } };
        SceneObject second = new("Points")
        {
            Components = { Placement.Sized(900, 112), new HorizontalGroup { Spacing = 16 } },
            Children = { league, headshot },
        };
        foreach (var prize in prizes) first.Children.Add(prize);
        SceneObject panel = new("Rewards")
        {
            Components =
            {
                Placement.At(0.5f, 0, 0, PanelBottom, 980, 0, Fit.Height),
                new Group(), new Surface { Skin = new GlassSkin(Tone.Gold, 54), IsHitTarget = false },
                new VerticalGroup { Spacing = 8, Padding = new(30, 22, 30, 22) },
            },
            Children = { first, second },
        };
        var dusk = Parts.Surface("Dusk", FadeSkin.To(Evening, 0.61f, 0.74f), Placement.Fill());
        dusk.Add(new Group());
        var next = Buttons.Next(620, 160);
        next.Require<Placement>().Position = new(0, 136);
        return new("Won")
        {
            Components =
            {
                Placement.Fill(),
                new RankedWinScreen
                {
                    Ribbon = ribbon,
                    Dusk = dusk.Require<Group>(),
                    RewardPanel = panel,
                    Prizes = [.. prizes.Select(static prize => prize.Require<PrizeTile>())],
                    LeaguePoints = league,
                    HeadshotScore = headshot,
                    ContinueButton = next.Button,
                },
            },
            Children = { dusk, ribbon, panel, next },
        };
    }

    /// <summary>Adds the name of a fighter on the podium.</summary>
    public void AddName(string name, Vector3 place, Tone tone)
    {
        var plate = NamePlate.Build(name, place + new Vector3(0, -0.06f, 0.95f), tone);
        Object.Children.Add(plate);
        plate.SiblingIndex = 0; // behind the prizes
    }

    /// <param name="title">The text key of the player's place.</param>
    /// <param name="fill">Fills in the prizes; null if the player has won nothing.</param>
    /// <param name="leave">Leaves the screen; false if that is not possible now.</param>
    /// <param name="isStepwise">Shows the prizes one after the other, then the buttons that double them: a survival. Otherwise all appear at once.</param>
    public async Task Show(string title, Action<RankedWinScreen>? fill, Func<Task<bool>> leave, bool isStepwise)
    {
        Ribbon.Translator.Key = title;
        ContinueButton.OnPointerClick += () => Leave(leave).Forget();
        Conceal();
        if (!isStepwise) ShowTitle();
        await Wait.Seconds(isStepwise ? BeforePanel : BeforePrizes, cancel: WhileAlive);
        if (fill is not null)
        {
            fill(this);
            Dusk.FadeTo(1, 0.3f).While(this);
            RewardPanel.PopIn();
        }
        if (isStepwise) await ShowStepwise();
        else if (fill is not null) ShowPrizes();
        await Wait.Seconds(BeforeContinue, cancel: WhileAlive);
        ContinueButton.Object.PopIn();
    }

    private void ShowTitle()
    {
        sounds.Play("applause");
        Ribbon.PopIn();
        StarSparks.Burst(Ribbon, 1500);
    }

    private void ShowPrizes()
    {
        sounds.Play("reward_appear");
        foreach (var part in AllPrizes) part.PopIn();
    }

    private async Task ShowStepwise()
    {
        List<SceneObject> doubling = [.. RewardPanel.GetAllInTree<DoubleRewardButton>().Select(static button => button.Object)];
        foreach (var button in doubling)
        {
            button.Add(new Group());
            button.Conceal();
        }
        await Wait.Seconds(BeforeTitle, cancel: WhileAlive);
        ShowTitle();
        foreach (var part in AllPrizes)
        {
            if (!part.Active) continue;
            part.PopIn();
            sounds.Play("reward_appear");
            await Wait.Seconds(BetweenPrizes, cancel: WhileAlive);
        }
        await Wait.Seconds(BetweenPrizes, cancel: WhileAlive);
        foreach (var button in doubling) button.PopIn();
    }

    /// <summary>Keeps the screen visible until the loading screen covers it.</summary>
    private async Task Leave(Func<Task<bool>> leave)
    {
        ContinueButton.IsInteractable = false;
        if (await leave()) Dispose();
        else ContinueButton.IsInteractable = true;
    }

    protected override void OnCreate() => Conceal();

    /// <summary>Hides all parts until their animation starts.</summary>
    private void Conceal()
    {
        foreach (var part in (SceneObject[])[Ribbon, RewardPanel, ContinueButton.Object, .. AllPrizes]) part.Conceal();
        Dusk.Alpha = 0;
    }

    /// <summary>Shows the points, with the factor of an active boost.</summary>
    /// <param name="doubled">Called when a video has multiplied them.</param>
    public static void Write(SceneObject row, RewardOffer won, Action? doubled = null)
    {
        row.Active = true;
        if (won.Multiplier > 1) row.Require<Placement>().SizeDelta = new(RowWidth, RowHeight);
        Write(won.Reward.Amount);
        var twice = DoubleRewardButton.Build(won, amount =>
        {
            Write(amount);
            doubled?.Invoke();
        });
        twice.Require<Placement>().Hang(1, 0.5f, -8, 0);
        row.Children.Add(twice);
        if (won.Boost <= 1) return;
        var sticker = Stickers.Multiplier(won.Boost, 84);
        sticker.Require<Placement>().AnchorMin = sticker.Require<Placement>().AnchorMax = new(0, 0.5f);
        sticker.Require<Placement>().Position = new(-34, 0); // above the row are the amounts of the prizes
        row.Children.Add(sticker);

        void Write(int amount) => row.RequireInTree<SimpleTextAnim>().SetValue(amount, animate: true, static number => $"+{number:N0}");
    }

    private static SceneObject Row(Picture icon)
    {
        var amount = Parts.Label("Amount", "", TextStyles.Title with { Size = 58, MinSize = 28, Side = TextSide.Left }, Placement.At(0, 0.5f, 102, 0, 150, RowHeight));
        amount.Add(new SimpleTextAnim { Text = amount.Label, Duration = 0.55f });
        return new("Points")
        {
            Components = { Placement.Sized(PlainRowWidth, RowHeight), new Group(), new Surface { Skin = new WellSkin(36), IsHitTarget = false } },
            Children = { Parts.Icon("Icon", icon, Placement.At(0, 0.5f, 8, 0, 90, 90)), amount },
        };
    }
}
