using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Headshot;

/// <summary>What the event is about: the first prize in its heap of money, and three steps towards it.</summary>
public sealed class HeadshotLessonScreen : AwaitableScreen
{
    private const float Width = 1000;

    public required IReadOnlyList<Button> CloseButtons { get; set; }
    public required Image Prize { get; set; }

    /// <summary>The step that tells how many others take part.</summary>
    public required Translator Rivals { get; set; }

    /// <summary>When the event starts, how many wins open it, or that it runs.</summary>
    public required Label Status { get; set; }

    public static SceneObject Build()
    {
        var steps = HowTo.Build(HeadshotColors.Violet, Width,
            [new(CurrencyIcons.HeadshotScore, "Headshot.TutorialStep1"), new(CurrencyIcons.Money, "Headshot.TutorialStep2"),
                new(PlaceIcons.Crown, "Headshot.TutorialStep3")], 184);
        steps.Require<Placement>().Hang(0.5f, 0, 0, 262);
        var prize = Parts.Icon("Prize", SignIcons.Star, Placement.At(0.5f, 0, 0, 62, 470, 470));
        prize.Transform.Rotation = Turn.ByAngles(0, 0, 18);
        SceneObject hoard = new("Hoard")
        {
            Components = { Placement.At(0.5f, 0, 0, 262 + HowTo.HeightOf(3, 184) - 26, Canvas.Width, 620) },
            Children =
            {
                Parts.Sun(Placement.Around(0.5f, 0, 0, 330, 1250)), prize,
                new("Heap") { Components = { Placement.At(0.5f, 0, 0, 0, 860, 230), new Baked(), new CoinHeap { FillAmount = 1 } } },
                Parts.Icon("Crown", PlaceIcons.Crown, Placement.At(0.5f, 0, 0, 44, 190, 190)),
            },
        };
        var status = Counters.Pill(SignIcons.Clock, "", 62);
        status.Require<Placement>().Hang(0.5f, 1, 0, -182);
        var close = Buttons.Close();
        var next = Buttons.AtFoot("Match.Next");
        HeadshotLessonScreen screen = new()
        {
            CloseButtons = [close.Require<Button>(), next.Require<Button>()],
            Prize = prize.Require<Image>(),
            Rivals = steps.Find("Step 3/Text")!.Require<Translator>(),
            Status = status.Find("Text")!.Require<Label>(),
        };
        return Panels.Page(screen, Parts.Surface("Night", new HeadshotNightSkin(0.3f), Placement.Fill()), hoard, steps, HeadshotMainTemplate.BuildRibbon(),
            status, close, next);
    }

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.OnPointerClick += Close;
    }
}
