using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Events;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Help page of the event: the first prize in a heap of money, and the rules in three steps.</summary>
public sealed class HeadshotLessonScreen : EventLessonScreen
{
    public required Image Prize { get; set; }

    public static SceneObject Build()
    {
        var steps = HowTo.Build(HeadshotColors.Violet,
            [new(CurrencyIcons.HeadshotScore, "Headshot.TutorialStep1"), new(CurrencyIcons.Money, "Headshot.TutorialStep2"),
                new(PlaceIcons.Crown, "Headshot.TutorialStep3")], 184);
        steps.Require<Placement>().Hang(0.5f, 0, 0, 262);
        var prize = Parts.Icon("Prize", SignIcons.Star, Placement.At(0.5f, 0, 0, 62, 470, 470));
        SceneObject hoard = new("Hoard")
        {
            Components = { Placement.At(0.5f, 0, 0, 262 + HowTo.HeightOf(3, 184) - 26, Canvas.Width, 620) },
            Children =
            {
                Parts.Sun(Placement.Around(0.5f, 0, 0, 330, 1250)), prize,
                new("Heap") { Components = { Placement.At(0.5f, 0, 0, 0, 860, 230), new BitmapCache(), new CoinHeap { FillAmount = 1 } } },
                Parts.Icon("Crown", PlaceIcons.Crown, Placement.At(0.5f, 0, 0, 44, 190, 190)),
            },
        };
        return new HeadshotLessonScreen { Prize = prize.Image }.BuildPage(steps, 3, HeadshotMainTemplate.BuildRibbon(),
            Parts.Surface("Night", new HeadshotNightSkin(0.3f), Placement.Fill()), hoard);
    }
}
