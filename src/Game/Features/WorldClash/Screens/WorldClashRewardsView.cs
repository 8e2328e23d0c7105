using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Rewards screen: all missions of the week with their rewards and completion.</summary>
public sealed class WorldClashRewardsView : AwaitableScreen
{
    private const float Width = 1016;
    private const float RowHeight = 107;
    private const float ListMargin = 22;
    private const float Top = 450; // top edge of the list
    private const float Peek = 280; // least visible height of the animals above the list

    [Inject] private readonly SoundManager sounds = null!;

    public required ClashBackdrop Backdrop { get; set; }
    public required FilePicture Left { get; set; }
    public required FilePicture Right { get; set; }
    public required Placement List { get; set; }
    public required SceneObject Missions { get; set; }
    public required SceneObject Victory { get; set; }
    public required SceneObject VictoryTick { get; set; }

    /// <summary>The factor of the prizes after a victory.</summary>
    public required SceneObject Factor { get; set; }
    public required Button ClaimButton { get; set; }
    public required Button CloseButton { get; set; }

    public static SceneObject Build()
    {
        var head = WorldClashTimer.BuildHead("Rewards.Title", FeatureIcons.WorldClash);
        var missions = Columns.Build("Missions");
        SceneObject list = new("List")
        {
            Components =
            {
                Placement.Column(0.5f, 0, Width, bottom: 460, top: Top),
                new Surface { Skin = new PanelSkin() },
            },
            Children = { Columns.Window(missions, Placement.Fill(new(ListMargin, 20)), 26) },
        };
        SceneObject victory = new("Victory")
        {
            Components = { Placement.At(0.5f, 0, 0, 266, Width, 160), new Surface { Skin = new RowSkin(IsOwn: true), IsHitTarget = false } },
            Children =
            {
                Parts.Icon("Icon", PlaceIcons.Trophy, Placement.At(0, 0.5f, 24, 0, 126, 126)),
                Parts.Label("Text", "", new(42) { MinSize = 24, Side = TextSide.Left, Wraps = true }, Placement.Fill(new(176, 10, 300, 10)))
                    .Translate("WC.Victory"),
            },
        };
        var factor = Stickers.Multiplier(2, 130).Hang(1, 0.5f, -156, 0);
        var tick = Tick(90, ListMargin);
        victory.Children.AddRange(factor, tick);
        var claim = Buttons.AtFoot("Rewards.Claim");
        var (left, right) = (BuildAnimal("Left", -345), BuildAnimal("Right", 345));
        left.Transform.Scale = new(-1, 1, 1); // all pictures look to the left
        ClashBackdrop backdrop = new() { Reach = 0.4f, Middle = 0.2f, Floor = 0.2f };
        WorldClashRewardsView view = new()
        {
            Backdrop = backdrop,
            Left = left.Require<FilePicture>(),
            Right = right.Require<FilePicture>(),
            List = list.Require<Placement>(),
            Missions = missions,
            Victory = victory,
            VictoryTick = tick,
            Factor = factor,
            ClaimButton = claim.Button,
            CloseButton = head.AddClose(),
        };
        return Panels.Page(view, new("Backdrop") { Components = { Placement.Fill(), backdrop } }, Panels.Frame(left, right, head, list, victory, claim));
    }

    protected override void OnCreate() => CloseButton.OnPointerClick += Close;

    /// <summary>Shows the player's team on the left, like the leaderboard.</summary>
    /// <param name="hasWon">The result of the player's team; null before the end.</param>
    public void ShowTeams(WorldClashTeamLook own, WorldClashTeamLook other, bool? hasWon)
    {
        (Left.Path, Right.Path) = (hasWon is true ? own.Furious : own.Idle, hasWon is false ? other.Furious : other.Idle);
        (Backdrop.Left, Backdrop.Right) = (own.Tone, other.Tone);
        Victory.Translate(hasWon switch { true => "WC.Won", false => "WC.Lost", _ => "WC.Victory" });
        VictoryTick.Active = hasWon is true;
        Factor.Active = hasWon is not false;
        Victory.Require<Surface>().Skin = new RowSkin(IsOwn: hasWon is not false);
    }

    /// <param name="isClaimable">There are rewards to claim; the page stays open until they are claimed.</param>
    public void Show(IReadOnlyList<ClashMission> missions, bool isClaimable)
    {
        Missions.Clear();
        var delay = 0.3f;
        foreach (var mission in missions)
        {
            var tick = Tick(76);
            tick.Active = mission.IsDone;
            Missions.Children.Add(BuildRow(mission, tick, isStriped: Missions.Children.Count % 2 == 0));
            if (!mission.IsNew) continue;
            Stamp(tick, delay);
            delay += 0.2f;
        }
        if (VictoryTick.Active) Stamp(VictoryTick, delay);
        var down = isClaimable ? 0 : 100; // uses the free place of the button
        Victory.Require<Placement>().Position = new(0, 266 - down);
        List.Position = new(0, 460 - down);
        foreach (var animal in new[] { Left, Right }) // higher where there is room
        {
            var place = animal.Object.Require<Placement>();
            place.Position = new(place.Position.X, Peek - Top - down / 2);
        }
        ClaimButton.Object.Active = isClaimable;
        CloseButton.Object.Active = !isClaimable;
    }

    /// <summary>Stamp animation of a tick.</summary>
    private void Stamp(SceneObject tick, float delay)
    {
        tick.Transform.Scale = default;
        var stamp = tick.Transform.ScaleTo(1, 0.5f).With(Ease.OutBack).After(delay).While(this);
        stamp.Completed += () => sounds.Play(SoundConstants.General.Click, force: true);
    }

    private static SceneObject BuildAnimal(string name, float x) => FilePicture.Build(name, "", Placement.At(0.5f, 1, x, 0, 400, 400));

    private static SceneObject BuildRow(ClashMission mission, SceneObject tick, bool isStriped) => new("Mission")
    {
        Components = { Placement.Sized(Width - 2 * ListMargin, RowHeight), new Surface { Skin = new StripeSkin(isStriped), IsHitTarget = false } },
        Children =
        {
            Parts.Icon("Icon", mission.Icon, Placement.At(0, 0.5f, 18, 0, 88, 88)),
            Parts.Label("Text", mission.Text, new(36) { MinSize = 22, Side = TextSide.Left, Wraps = true, Leading = 1.05f },
                Placement.Fill(new(124, 8, 344, 8))),
            Prizes.Row(mission.Prizes, 98),
            tick,
        },
    };

    private static SceneObject Tick(float size, float margin = 0) => new("Tick")
    {
        Components =
        {
            Placement.Around(1, 0.5f, -56 - margin, 0, size),
            new Surface { Skin = new DiscSkin(Tone.Green), IsHitTarget = false },
        },
        Children = { Parts.Icon("Check", SignIcons.Check, Placement.Sized(size * 0.72f, size * 0.72f)) },
    };
}

/// <summary>Row of a mission with its rewards.</summary>
/// <param name="IsNew">The completion has not been shown to the player yet.</param>
public sealed record ClashMission(Picture Icon, string Text, IReadOnlyList<Prize> Prizes, bool IsDone = false, bool IsNew = false);
