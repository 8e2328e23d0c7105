using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Layout of the result screen: three lit columns, and the sheet with the other places in front of them.</summary>
public static class HeadshotFinishTemplate
{
    private const float RowWidth = 948;
    private const float PrizeSeconds = 1.2f;

    public static SceneObject Build()
    {
        var (first, winner) = BuildColumn(1, 0, 380, 360, 480);
        var (second, follower) = BuildColumn(2, -344, 318, 296, 450);
        var (third, last) = BuildColumn(3, 344, 318, 254, 450);
        var prize = Parts.Icon("Prize", SignIcons.Star, Placement.At(0.5f, 1, 0, -216, 100, 100));
        first.Children.Add(prize);
        var pool = Parts.Label("Pool", "", TextStyles.Golden(100), Placement.At(0.5f, 1, 0, -232, 900, 110));
        SimpleTextAnim counter = new() { Text = pool.Label, Duration = 5 };
        pool.Add(counter);
        var places = Columns.Build("Places", 16, new(0, 10));
        var list = Columns.Window(places, Placement.Fill(new(38, 30, 38, 46)), 26, isOnPaper: true);
        SceneObject sheet = new("Sheet")
        {
            Components =
            {
                Placement.At(0.5f, 0, 0, 214, 1024, 562),
                new Surface { Skin = new PanelSkin(54) },
            },
            Children = { list },
        };
        var score = Counters.Pill(CurrencyIcons.HeadshotScore, "", 92).Hang(0, 0, 44, 68);
        var next = Buttons.Text("", Tone.Gold, 530, 150, TextStyles.Title).Translate("Match.Next").Hang(1, 0, -32, 36);
        HeadshotFinishScreen screen = new()
        {
            NextButton = next.Button,
            Pool = counter,
            Score = score.Label,
            Podium = [winner, follower, last],
            Prize = prize.Image,
            Places = places,
            List = list.Require<ScrollView>(),
        };
        return Panels.Page(screen,
            Parts.Surface("Night", new HeadshotNightSkin(0.27f), Placement.Fill()),
            Parts.Sun(new() { AnchorMin = new(0.5f, 0.72f), AnchorMax = new(0.5f, 0.72f), SizeDelta = new(1500) }, alpha: 0.85f),
            new("Confetti") { Components = { Placement.Fill(), new Confetti() } },
            new("Podium") { Components = { Placement.At(0.5f, 0, 0, 738, Canvas.Width, 800) }, Children = { second, third, first } },
            HeadshotMainTemplate.BuildRibbon(),
            Parts.Label("Finished", "", TextStyles.Number with { Size = 44 }, Placement.At(0.5f, 1, 0, -176, 700, 56), HeadshotColors.Bone)
                .Translate("Events.Finished"),
            pool, sheet, Panels.Frame(score, next));
    }

    /// <summary>Builds the row of a place from the fourth on.</summary>
    internal static SceneObject BuildRow(int index, Finisher finisher)
    {
        var built = PersonRow.Build(RowWidth, isOwn: finisher.IsPlayer, room: 400, ground: finisher.IsPlayer ? null : new StripeSkin(index % 2 == 0));
        var row = built.Require<PersonRow>();
        row.Show(index + 1, finisher.Name, "", finisher.Face);
        row.AddLine(finisher.Share);
        if (finisher.IsPlayer) built.Add(new AvatarView { Face = row.Face });
        (row.Score.Style, row.Score.Color) = (TextStyles.Number with { Size = 46, Side = TextSide.Right }, Tone.Gold.Top);
        built.Add(new SimpleTextAnim { Text = row.Score, Duration = PrizeSeconds }).SetValue(finisher.Money, animate: true, TextUtility.FormatMoney);
        return built;
    }

    private static (SceneObject, PodiumPlace) BuildColumn(int place, float x, float width, float height, float figure)
    {
        var medal = Medal.Metals[place - 1];
        FighterPortrait portrait = new() { Size = (600, 720), Eye = new(place == 1 ? 0 : x / 700, 1.25f, 4.3f), Target = new(0, 0.98f, 0) };
        SceneObject plate = new("Plate")
        {
            Components = { Placement.At(0.5f, 1, 0, -16, 88, 88), new Surface { Skin = new ButtonSkin(medal, 46, 8), IsHitTarget = false } },
            Children = { Parts.Label("Place", $"{place}", TextStyles.Title with { Size = 58 }, Placement.Fill(new(4, 0, 4, 10))) },
        };
        var money = Parts.Label("Money", "", TextStyles.Number with { Size = 48 }, Placement.At(0.5f, 1, 0, -110, width - 50, 56), Tone.Gold.Top);
        var share = Parts.Label("Share", "", TextStyles.Number with { Size = 36 }, Placement.At(0.5f, 1, 0, -164, width - 50, 44), HeadshotColors.Bone);
        SimpleTextAnim counter = new() { Text = money.Label, Duration = PrizeSeconds };
        money.Add(counter);
        var own = Parts.Surface("Own", new RowSkin(IsOwn: true), Placement.At(0.5f, 1, 0, -62, width - 64, 152));
        own.Active = false;
        SceneObject column = new($"Column {place}")
        {
            Components = { Placement.At(0.5f, 0, x, 0, width, height), new Surface { Skin = new ColumnSkin(medal), IsHitTarget = false } },
            Children =
            {
                Parts.Film("Figure", portrait, Placement.At(0.5f, 1, 0, figure - 46, figure / 1.2f, figure)),
                own, plate, money, share,
            },
        };
        return (column, new(portrait, counter, share.Label, own));
    }
}
