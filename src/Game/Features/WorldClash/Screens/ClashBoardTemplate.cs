using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Layout of the leaderboard screen: the fight at the top, the balance bar below it, and then the best members of each team.</summary>
public static class ClashBoardTemplate
{
    private const float ColumnWidth = 506;
    private const float RowHeight = 76;
    private const float OwnWidth = 1036;
    private const float OwnHeight = 104;

    public static SceneObject Build()
    {
        ClashBackdrop backdrop = new() { Reach = 0.492f, Middle = 0.262f, Floor = 0.41f };
        var (own, other) = (BuildCorner(WorldClashTeamLook.Cold, isOwn: true), BuildCorner(WorldClashTeamLook.Hot, isOwn: false));
        var head = WorldClashTimer.BuildHead();
        var versus = Parts.Label("Versus", "", TextStyles.Golden(120), Placement.At(0.5f, 1, 0, -430, 260, 150)).Translate("Matchmaking.Versus");
        var phase = Counters.Pill(StatIcons.CombatPower, "", 56).Hang(0.5f, 1, 0, -668); // below the animals' chins
        var scale = BuildScale();
        BarFill crowd = new(), otherCrowd = new();
        SceneObject crowds = new("Players")
        {
            Components = { Placement.At(0.5f, 1, 0, -1048, 420, 22), new Surface { Skin = new WellSkin(), IsHitTarget = false } },
            Children = { new("Other") { Components = { Placement.Fill(new(3)), otherCrowd } }, new("Own") { Components = { Placement.Fill(new(3)), crowd } } },
        };
        var ownRow = PersonRow.Build(OwnWidth, OwnHeight, isOwn: true).Hang(0.5f, 0, 0, 232);
        var rewards = Buttons.IconText(ChestIcons.Super, "", Tone.Gold, 620, 164, TextStyles.Title).Translate("Rewards.Title").Hang(0.5f, 0, 0, 46);
        var news = Badges.OnCorner("", 62);
        rewards.Children.Add(news);
        WorldClashLeaderboardView view = new()
        {
            Backdrop = backdrop,
            Own = own.Require<WorldClashCorner>(),
            Other = other.Require<WorldClashCorner>(),
            Scale = scale.Require<WorldClashBalance>(),
            Crowd = crowd,
            OtherCrowd = otherCrowd,
            Phase = phase,
            PhaseTimer = phase.Label,
            OwnRow = ownRow.Require<PersonRow>(),
            RewardsButton = rewards.Button,
            News = news,
            CloseButton = head.AddClose(),
            HelpButton = head.AddHelp(),
        };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } },
            Panels.Frame(scale, other, own, head, versus, phase, crowds, ownRow, rewards));
    }

    internal static SceneObject BuildRow() => PersonRow.Build(ColumnWidth - 36, RowHeight, room: 256);

    private static SceneObject BuildCorner(Tone tone, bool isOwn)
    {
        var side = isOwn ? 0 : 1;
        var inward = isOwn ? 1 : -1;
        var animal = ClashAnimal.Build(Placement.Around(side, 1, 262 * inward, -500, 440), 10, looksRight: isOwn);
        Translator players = new() { Key = "WC.Players" };
        var name = Parts.Label("Name", "", TextStyles.Title with { Size = 72, MinSize = 40, Outline = 7 }, Placement.At(side, 1, 22 * inward, -726, 500, 84));
        var bar = Bars.Progress(430, 46, tone, 0.5f, " ").Hang(side, 1, 66 * inward, -826);
        if (!isOwn) bar.Fill.Transform.Scale = new(-1, 1, 1); // grows from the bolt
        var bolt = Parts.Icon("Bolt", StatIcons.CombatPower, Placement.At(side, 0.5f, -34 * inward, 0, 82, 82));
        bar.Children.Add(bolt);
        var sticker = Stickers.Multiplier(2, 136).Hang(side, 1, 424 * inward, -776); // at the end of the bar
        var rows = Columns.Build("Rows");
        return new(isOwn ? "Own" : "Other")
        {
            Components =
            {
                Placement.Fill(),
                new WorldClashCorner
                {
                    Tone = tone, Animal = animal.Require<ClashAnimal>(),
                    Name = name.Add(new Translator { Key = "WC.Team.wolf" }), Players = players, Sticker = sticker,
                    Bar = bar.Fill, BarText = bar.Label, BarIcon = bolt, Rows = rows,
                },
            },
            Children =
            {
                animal,
                name,
                new("Players")
                {
                    Components =
                    {
                        Placement.At(side, 1, 44 * inward, -1036, 260, 48),
                        new Label { Style = TextStyles.Number with { Size = 32, MinSize = 20, Side = isOwn ? TextSide.Left : TextSide.Right } },
                        players,
                    },
                },
                bar,
                sticker,
                new("List")
                {
                    Components =
                    {
                        Placement.Column(side, 22 * inward, ColumnWidth, bottom: 356, top: 1106),
                        new Surface { Skin = new PanelSkin(36) },
                    },
                    Children = { Columns.Window(rows, Placement.Fill(new(18)), 22, isOnPaper: true) },
                },
            },
        };
    }

    private static SceneObject BuildScale()
    {
        const float Height = 92;
        BarFill fill = new(), otherFill = new();
        var globe = Parts.Icon("Globe", PlaceIcons.Globe, Placement.Sized(148, 148));
        var style = TextStyles.Number with { Size = 54, MinSize = 30, Outline = 6, Drop = 4 };
        var own = Parts.Label("Own points", "0", style with { Side = TextSide.Left }, Placement.Fill());
        var other = Parts.Label("Other points", "0", style with { Side = TextSide.Right }, Placement.Fill());
        return new("Scale")
        {
            Components =
            {
                Placement.At(0.5f, 1, 0, -914, 1036, Height),
                new Surface { Skin = new WellSkin(HasShadow: true), IsHitTarget = false },
                new WorldClashBalance
                {
                    OwnFill = fill,
                    OtherFill = otherFill,
                    Globe = globe.Require<Placement>(),
                    Own = own.Label,
                    Other = other.Label,
                },
            },
            Children =
            {
                new("Other") { Components = { Placement.Fill(new(4)), otherFill } },
                new("Own") { Components = { Placement.Fill(new(4)), fill } },
                new("Own total") { Components = { Placement.At(0, 0.5f, WorldClashBalance.Edge, 0, 380, 80) }, Children = { own } },
                new("Other total") { Components = { Placement.At(1, 0.5f, -WorldClashBalance.Edge, 0, 380, 80) }, Children = { other } },
                globe,
            },
        };
    }
}
