using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Layout of the league screen: the player and the league's crest on top, the progress bar in the middle, the table below.</summary>
public static class LeagueScreenTemplate
{
    internal const float RowWidth = 984;
    internal const float BoardTop = 600; // from the top of the screen
    internal const float BoardHeight = 344;
    private const float TableTop = BoardTop + BoardHeight + 34;

    public static SceneObject Build()
    {
        FighterPortrait hero = new() { Size = (760, 860), Eye = new(0.75f, 1.3f, 3), Target = new(0.06f, 1.04f, 0) };
        var sun = Parts.Sun(OnSummit(780), Color.White);
        var crest = Parts.Icon("Crest", LeagueIcons.All[0], OnSummit(350));
        var league = Parts.Label("League", "", TextStyles.Golden(76), Placement.At(1, 1, -110, -484, 320, 92)).Translate(LeagueLook.NameOf(0)!);
        var sky = Parts.Surface("Sky", new SummitSkin(LeagueLook.Of(0), 0.8f, 0.145f), Placement.Fill());

        var (board, bar, from, to) = BuildBoard();
        var name = Plates.Fitting("Player", Tone.Gold, 76).Hang(0, 1, 48, 108 - BoardTop); // below the rewards: their captions rise above the board

        var rows = Columns.Build("Rows", 14, new(0, 8, 0, 180));
        var list = Columns.Window(rows, Placement.Fill(new(10, 24, 10, 80)), 30);
        SceneObject table = new("Table")
        {
            Components = { Placement.Fill(new(14, TableTop, 14, -80)), new Surface { Skin = new PanelSkin(54) } },
            Children = { list },
        };
        var own = PersonRow.Build(1050, 132, isOwn: true).Hang(0.5f, 0, 0, 34);

        var foot = Parts.Surface("Foot", FadeSkin.To(KitColors.PaperBottom, end: 0.4f), Placement.AlongBottom(250, new(26, 0, 26, 0)));

        var promote = Buttons.Text("", Tone.Gold, 620, 126, TextStyles.Golden(74)).Hang(0.5f, 0, 0, 24);
        promote.Children.Add(FlashAnimation.Build(36));
        promote.Active = false;
        board.Children.Add(promote);

        var close = Buttons.Close();
        var all = Buttons.Place(FeatureIcons.Leagues, "", Tone.Blue).Translate("Leagues.All").Hang(0, 1, 48, -36);
        LeagueScreenView view = new()
        {
            Hero = hero,
            Sky = sky.Require<Surface>(),
            Crest = crest.Image,
            League = league.Translator,
            Player = name.Label,
            Way = board,
            Bar = bar,
            Rewards = bar.GetInTree<LeagueRewardsBlock>()!,
            From = from,
            To = to,
            PromoteButton = promote.Button,
            Table = table.Require<Placement>(),
            Rows = rows,
            List = list.Require<ScrollView>(),
            Own = own.Require<PersonRow>(),
            CloseButton = close.Button,
            AllLeaguesButton = all.Button,
        };
        var page = Panels.Page(new LeagueScreen { View = view }, sky,
            Panels.Frame(sun, Parts.Film("Hero", hero, Placement.At(0, 1, -70, -34, 760, 860)), crest, league, name, table, board, foot, own, all, close));
        page.Add(view);
        return page;
    }

    private static (SceneObject Board, ProgressBar Bar, LeagueEnd From, LeagueEnd To) BuildBoard()
    {
        var bar = Bars.Progress(700, 54, Tone.Gold);
        bar.Require<BitmapCache>().Margin = 240; // for the decorations round it
        var (from, to) = (End("From", 0), End("To", 1));
        var rewards = LeagueRewardsBlock.Build();
        bar.Children.AddRange(from.Crest.Object, to.Crest.Object, rewards);
        SceneObject board = new("Way")
        {
            Components = { Placement.AlongTop(BoardHeight, new(14, BoardTop, 14, 0)), new Surface { Skin = new BoardSkin(), IsHitTarget = false } },
            Children = { bar },
        };
        bar.Require<Placement>().Position = new(0, 6);
        return (board, bar, from, to);
    }

    private static LeagueEnd End(string name, float side)
    {
        var crest = Parts.Icon(name, LeagueIcons.All[0], Placement.Around(side, 0.5f, side == 0 ? -52 : 52, 0, 170));
        var tick = Parts.Icon("Tick", SignIcons.Check, Placement.At(1, 0, -4, 10, 92, 92));
        tick.Active = false;
        var number = Parts.Label("Number", "", TextStyles.Number with { Size = 44 }, Placement.At(0.5f, 0, 0, -30, 120, 50));
        crest.Children.AddRange(tick, number);
        return new(crest.Image, number.Label, tick);
    }

    /// <summary>Position of the league's crest.</summary>
    private static Placement OnSummit(float size) => Placement.Around(1, 1, -270, -310, size);
}
