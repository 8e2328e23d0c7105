using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Layout of the team selection: two animals face to face, the latest members below them, and one button.</summary>
public static class TeamSelectionTemplate
{
    private const float ListWidth = 940;
    private const float Beyond = 3000; // more than a half has beside it in the widest window

    public static SceneObject Build()
    {
        ClashBackdrop backdrop = new() { Reach = 0.68f, Middle = 0.335f, Floor = 0.52f };
        var (first, second) = (BuildHalf(0.25f), BuildHalf(0.75f));
        var head = WorldClashTimer.BuildHead();
        var (list, joined, count) = BuildList();
        var start = Buttons.AtFoot("WC.Start");
        var hand = ChoosingHand.Build();
        var next = Parts.Icon("Hand", SignIcons.Finger, Placement.At(1, 0, -20, -50, 170, 170));
        next.Add(new SequenceTweener { Motion = "hop" });
        start.Children.Add(next);
        SceneObject hint = new("Hint")
        {
            Components = { Placement.At(0.5f, 0, 0, 92, 700, 110), new Surface { Skin = new WellSkin(HasShadow: true), IsHitTarget = false } },
            Children = { Parts.Label("Text", "", TextStyles.Button, Placement.Fill(new(50, 0))).Translate("WC.Confirm") },
        };
        WorldClashTeamSelectionView view = new()
        {
            Backdrop = backdrop,
            First = first.Require<TeamHalf>(),
            Second = second.Require<TeamHalf>(),
            Joined = joined,
            Count = count,
            StartButton = start.Button,
            Hint = hint,
            Hand = hand,
            StartHand = next,
            CloseButton = head.AddClose(),
            HelpButton = head.AddHelp(),
        };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } }, Panels.Frame(first, second, head, list, hint, start, hand));
    }

    internal static SceneObject BuildJoiner(ClashJoiner joiner, bool isStriped)
    {
        TextStyle style = new(32) { MinSize = 20, Side = TextSide.Right };
        return new("Joiner")
        {
            Components = { Placement.Sized(ListWidth - 60, 82), new Surface { Skin = new StripeSkin(isStriped), IsHitTarget = false } },
            Children =
            {
                PortraitFrames.Build(joiner.Face, Placement.At(0, 0.5f, 14, 0, 70, 70)),
                Parts.Label("Name", joiner.Name, new(36) { MinSize = 22, Side = TextSide.Left }, Placement.Fill(new(104, 0, 470, 0))),
                Parts.Label("Team", "", style, Placement.At(1, 0.5f, -94, 0, 380, 60), joiner.Team.Tone.Lip).Translate($"WC.BotTeamJoin.{joiner.Team.Mascot}"),
                FilePicture.Build("Animal", joiner.Team.Idle, Placement.At(1, 0.5f, -10, 0, 78, 78)),
            },
        };
    }

    private static SceneObject BuildHalf(float place)
    {
        var isLeft = place < 0.5f;
        Placement stand = new() { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0), Pivot = new(0.5f, 0.18f), Position = new(0, 210), SizeDelta = new(600) };
        var animal = ClashAnimal.Build(stand, 20, looksRight: isLeft);
        var name = Parts.Label("Name", "", TextStyles.Title with { Size = 88, MinSize = 44, Outline = 9, Drop = 7 }, Placement.At(0.5f, 0, 0, 6, 470, 110));
        Translator side = new() { Key = "WC.TeamIndication1" };
        SceneObject pill = new("Side")
        {
            Components = { Placement.At(0.5f, 0, 0, -54, 330, 60), new Surface { Skin = new WellSkin(), IsHitTarget = false } },
            Children = { new("Text")
            {
                Components = { Placement.Fill(new(20, 0)), new Label { Style = TextStyles.Number with { Size = 36, MinSize = 22 } }, side },
            } },
        };
        Button button = new() { HasSound = false };
        SceneObject beyond = new("Beyond") // to the edge of a wide window
        {
            Components = { Placement.Fill(isLeft ? new(-Beyond, 0, 0, 0) : new(0, 0, -Beyond, 0)), new HitArea() },
        };
        return new(isLeft ? "First" : "Second")
        {
            Components =
            {
                new Placement
                {
                    AnchorMin = new(place, 1),
                    AnchorMax = new(place, 1),
                    Pivot = new(0.5f, 1),
                    Position = new(0, -300),
                    SizeDelta = new(520, 760),
                },
                new HitArea(),
                button,
                new TeamHalf
                {
                    Button = button,
                    Animal = animal.Require<ClashAnimal>(),
                    Name = name.Add(new Translator { Key = "WC.Team.wolf" }),
                    Side = side,
                    Place = place,
                },
            },
            Children = { beyond, animal, name, pill },
        };
    }

    private static (SceneObject List, SceneObject Joined, Translator Count) BuildList()
    {
        Translator count = new() { Key = "WC.CountPlayers" };
        var joined = Columns.Build("Joined");
        SceneObject list = new("List")
        {
            Components =
            {
                Placement.Column(0.5f, 0, ListWidth, bottom: 280, top: 1156),
                new Surface { Skin = new PanelSkin() },
            },
            Children =
            {
                new("Count")
                {
                    Components = { Placement.AlongTop(84, new(40, 10, 40, 0)), new Label { Style = new(40) { MinSize = 24 }, Color = KitColors.Ink }, count },
                },
                Columns.Window(joined, Placement.Fill(new(30, 92, 30, 28)), isOnPaper: true),
            },
        };
        return (list, joined, count);
    }
}
