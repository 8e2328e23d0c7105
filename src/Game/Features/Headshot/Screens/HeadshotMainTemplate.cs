using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>
/// Layout of the tower screen: a tower below a moon in the shape of a target, the prize pool on its top, and the player's sheet at the
/// bottom.
/// </summary>
public static class HeadshotMainTemplate
{
    private const float SheetHeight = 316;

    private static readonly TextStyle PoolStyle = TextStyles.Golden(122);

    public static SceneObject Build()
    {
        var board = RankBoard.Build();
        var (pool, heap, prize) = AddPool(board);

        var close = Buttons.Close();
        var info = Buttons.Corner("Info", SignIcons.Info, HeadshotColors.Violet, 0);
        var timer = Counters.Pill(SignIcons.Clock, "", 56).Hang(0.5f, 1, 0, -172);

        var face = Parts.Icon("Face", SignIcons.Person, Placement.At(0.5f, 0, 0, 0, 300, 300));
        face.Add(new AvatarView { Face = face.Image, FieldOfView = 25 });
        var bar = Bars.Progress(610, 64, Tone.Gold, 0).Hang(0, 1, 316, -38);
        var (rank, next) = (RankBoard.BuildPlate(), RankBoard.BuildPlate());
        rank.Require<Placement>().Hang(0, 0.5f, -44, 0);
        next.Require<Placement>().Hang(1, 0.5f, 44, 0);
        bar.Children.Add(rank);
        bar.Children.Add(next);
        SimpleTextAnim score = new() { Text = bar.Label };
        score.Text.Style = TextStyles.Number with { Size = 48 };
        bar.Children.Add(new("Counter") { Components = { score } });
        var reward = Parts.Label("Reward", "", TextStyles.Title with { Size = 74, Side = TextSide.Left }, Placement.At(0, 0, 266, 34, 300, 88), Tone.Gold.Top);
        var share = Parts.Label("Share", "", new(36) { MinSize = 22, Side = TextSide.Left }, Placement.At(0, 0, 268, 122, 290, 44), KitColors.SoftInk);
        var go = Buttons.Text("", Tone.Gold, 412, 146, TextStyles.Title).Translate("Headshot.Climb").Hang(1, 0, -36, 34);
        SceneObject sheet = new("Sheet")
        {
            Components = { Placement.At(0.5f, 0, 0, 26, 1024, SheetHeight), new Surface { Skin = new PanelSkin(54) } },
            Children = { BuildPortrait(face), bar, share, reward, go },
        };

        SceneObject climb = new("Climb") { Components = { Placement.At(0.5f, 0, 0, SheetHeight + 88, Canvas.Width, RankTower.Height) }, Children = { board } };
        HeadshotMainScreen screen = new()
        {
            CloseButtons = [close.Button, go.Button],
            GoText = go.GetInTree<Translator>()!,
            InfoButton = info.Button,
            Timer = timer.Label,
            Pool = pool,
            Heap = heap,
            Prize = prize,
            Board = board.Require<RankBoard>(),
            Rank = rank.Label,
            NextRank = next.Label,
            Progress = bar.Fill,
            Score = score,
            Reward = reward.Label,
            Share = share.Label,
        };
        return Panels.Page(screen, Parts.Surface("Night", new HeadshotNightSkin(), Placement.Fill()),
            Panels.Frame(climb, BuildRibbon(), timer, info, close, sheet));
    }

    internal static SceneObject BuildRibbon() => Ribbons.Event("GetMore.HeadshotName", FeatureIcons.Headshot, HeadshotColors.Violet);

    /// <summary>The prize pool on top of the tower: a heap of coins with the first prize in it, and the amount.</summary>
    private static (SimpleTextAnim Pool, CoinHeap Heap, Image Prize) AddPool(SceneObject board)
    {
        var roof = RankTower.Roof;
        CoinHeap heap = new();
        var prize = Parts.Icon("Prize", SignIcons.Star, Placement.At(0.5f, 0, 0, roof - 4, 262, 262));
        var number = Parts.Label("Pool", "", PoolStyle, Placement.At(0.5f, 0, 0, roof + 244, 940, 130));
        SimpleTextAnim pool = new() { Text = number.Label };
        number.Add(pool);
        var sun = Parts.Sun(Placement.Around(0.5f, 0, 0, roof + 160, 820));
        board.Children.Add(sun);
        sun.SiblingIndex = 0;
        board.Children.Add(prize);
        board.Children.Add(new("Heap") { Components = { Placement.At(0.5f, 0, 0, roof - 40, 2 * RankTower.RadiusAt(roof) * 0.98f, 168), new BitmapCache(), heap } });
        board.Children.Add(Plates.Build("Caption", HeadshotColors.Violet, Placement.At(0.5f, 0, 0, roof - 62, 300, 58)).Translate("Events.PrizePool"));
        board.Children.Add(number);
        return (pool, heap, prize.Image);
    }

    /// <summary>The player's portrait, which extends above its frame.</summary>
    private static SceneObject BuildPortrait(SceneObject face) => new("Portrait")
    {
        Components = { Placement.At(0, 0, 34, 34, 210, 260), new Surface { Skin = new ButtonSkin(Tone.Gold, 44, 12), IsHitTarget = false } },
        Children = { new("Frame") { Components = { Placement.Fill(new(7, -70, 7, 19)), new Mask { Radius = 38 } }, Children = { face } } },
    };
}
