using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Layout of the waiting screen: the distant tower, the queue on a winding path, and the player's place in it.</summary>
public static class HeadshotWaitTemplate
{
    private const float SheetHeight = 420;
    private const float TowerScale = 0.42f;

    public static SceneObject Build()
    {
        SceneObject line = new("Line") { Components = { Placement.At(0.5f, 0, 0, 0, 0, 0) } };
        SceneObject path = new("Path")
        {
            Components = { Placement.At(0.5f, 0, 0, SheetHeight + 30, Canvas.Width, WaitingPath.Height) },
            Children = { new("Stones")
            {
                Components = { Placement.Fill(), new BitmapCache { Margin = 160 }, new Surface { Skin = new WaitingPath(), IsHitTarget = false } },
            }, line },
        };
        var close = Buttons.Close();
        var timer = Parts.Label("Timer", "", TextStyles.Title with { Size = 76 }, Placement.At(0.5f, 1, 0, -206, 940, 124));
        var position = Parts.Label("Position", "", TextStyles.Number with { Size = 44 }, Placement.Fill(new(60, 0)));
        var bar = Bars.Progress(936, 70, HeadshotColors.Violet, 0).Hang(0.5f, 1, 0, -36);
        bar.Children.Add(position);
        var info = Parts.Label("Info", "", new(38) { MinSize = 22, Wraps = true }, Placement.At(0.5f, 1, 0, -120, 900, 92), KitColors.SoftInk);
        Translator words = new() { Key = "Headshot.MMInfo" };
        info.Add(words);
        var cost = Parts.Label("Cost", "", TextStyles.Title, new() { Fit = Fit.Both });
        SceneObject offer = new("Skip")
        {
            Components = { Placement.Fill(new(30, 0)), new HorizontalGroup { Spacing = 16 } },
            Children =
            {
                Parts.Label("Text", "", TextStyles.Title, new() { Fit = Fit.Both }).Translate("Headshot.Skip"),
                Parts.Icon("Gem", CurrencyIcons.Gems, Placement.Sized(84, 84)),
                cost,
            },
        };
        var wheel = Parts.Icon("Wheel", SignIcons.Retry, Placement.Sized(112, 112));
        wheel.Add(UIAnimation.Spin(1.6f));
        wheel.Active = false;
        var skip = Buttons.Empty(Price.Gems(0).Tone, 640, 158).Hang(0.5f, 0, 0, 34);
        skip.Face.Children.AddRange(offer, wheel);
        SceneObject sheet = new("Sheet")
        {
            Components = { Placement.At(0.5f, 0, 0, 26, 1024, SheetHeight), new Surface { Skin = new PanelSkin(54) } },
            Children = { bar, info, skip },
        };
        HeadshotWaitScreen screen = new()
        {
            CloseButton = close.Button,
            Timer = timer.Label,
            Line = line,
            Progress = bar.Fill,
            Position = position.Label,
            Info = words,
            SkipButton = skip.Button,
            SkipLook = skip.Look,
            SkipCost = cost.Label,
            Skip = offer,
            Preparing = wheel,
        };
        return Panels.Page(screen,
            Parts.Surface("Night", new HeadshotNightSkin(0.34f), Placement.Fill()),
            Panels.Frame(
                BuildTower(), path, HeadshotMainTemplate.BuildRibbon(),
                timer, close, sheet));
    }

    private static SceneObject BuildTower() => new("Tower")
    {
        Components = { Placement.At(0.5f, 0, 0, SheetHeight + 30 + WaitingPath.Height - 16, Canvas.Width, RankTower.Height) },
        Children =
        {
            Parts.Sun(Placement.Around(0.5f, 0, 0, RankTower.Roof + 60, 1300)),
            new("Walls")
            {
                Components = { Placement.Fill(), new BitmapCache { Margin = 160 }, new Surface { Skin = new RankTowerSkin(new(10), -1), IsHitTarget = false } },
            },
            new("Heap")
            {
                Components = { Placement.At(0.5f, 0, 0, RankTower.Roof - 40, 2 * RankTower.RadiusAt(RankTower.Roof) * 0.98f, 190), new BitmapCache(),
                    new CoinHeap { FillAmount = 1 } },
            },
        },
        Transform = { Scale = new(TowerScale) },
    };
}
