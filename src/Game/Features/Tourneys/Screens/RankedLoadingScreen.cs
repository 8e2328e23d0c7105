using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Modes;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Loading screen of a tourney's round: shows the bracket, then a countdown.</summary>
public sealed class RankedLoadingScreen : LoadingScreen
{
    private const float CountSeconds = 3;

    private static readonly (float From, float To) Early = (0.5f, 4.5f); // seconds in which most members arrive
    private static readonly (float From, float To) Late = (4.7f, 5.2f);
    private static readonly (float From, float To) Last = (5.3f, 5.75f);

    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly RankedManager ring = null!;
    [Inject] private readonly SurvivalRankedManager survival = null!;
    [Inject] private readonly MemberPhotographs photographs = null!;
    [Inject] private readonly RandomSource random = null!;

    /// <summary>Whether all members have arrived.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>The slots by round: first those of all members, starting with the player, then half as many, and so on.</summary>
    public required IReadOnlyList<MemberSlot> Members { get; set; }

    public required Translator Header { get; set; }

    /// <summary>The winner's prizes. The second is hidden if there is none.</summary>
    public required Label FirstPrize { get; set; }
    public required Label SecondPrize { get; set; }
    public required Translator Status { get; set; }

    /// <summary>Rotates while the player waits for the others, and once during the countdown.</summary>
    public required Graphic Dial { get; set; }

    public required BracketLook Look { get; set; }

    private BaseRankedManager? Tourney => ring.MatchIsRunning ? ring : survival.MatchIsRunning ? survival : null;

    /// <summary>Builds the screen that covers everything while a round is loaded.</summary>
    public static SceneObject BuildCover(BracketLook look)
    {
        var screen = Build(look);
        screen.Components.Add(new CanvasLayer { Order = GlobalLoadingTemplate.Order });
        return screen;
    }

    public static SceneObject Build(BracketLook look)
    {
        Vector2[] places = // measured from the cup in the middle
        [
            .. new[] { -604f, 604 }.SelectMany(static y => new[] { -390f, -130, 130, 390 }.Select(x => new Vector2(x, y))),
            .. new[] { -330f, 330 }.SelectMany(static y => new[] { -260f, 260 }.Select(x => new Vector2(x, y))),
            new(0, -330), new(0, 330),
        ];
        List<(Vector2, Vector2, bool)> ways = [];
        for (var i = 0; i < 8; i++) ways.Add((places[i], places[8 + i / 2], i == 0));
        for (var i = 0; i < 4; i++) ways.Add((places[8 + i], places[12 + i / 2], i == 0));
        for (var i = 0; i < 2; i++) ways.Add((places[12 + i], Vector2.Zero, i == 0));
        SceneObject bracket = new("Bracket") { Components = { new Placement { Position = new(0, 10), SizeDelta = new(1080, 1400) } } };
        bracket.Children.Add(new("Ways") { Components = { Placement.Fill(), new BracketLines { Ways = ways, Color = look.Way } } });
        bracket.Children.Add(Parts.Sun(Placement.Sized(900, 900)));
        bracket.Children.Add(Parts.Icon("Goal", look.Goal, Placement.Sized(290, 290)));
        List<MemberSlot> members = [];
        for (var i = 0; i < places.Length; i++)
        {
            var member = MemberSlot.Build(i switch { < 8 => 228, < 12 => 160, _ => 184 }, hasName: i < 8, look.Empty);
            member.Require<Placement>().Position = places[i];
            bracket.Children.Add(member);
            members.Add(member.Require<MemberSlot>());
        }
        var (first, second) = (Prize(look.Prizes.Left, -330), Prize(look.Prizes.Right, 330));
        bracket.Children.Add(first);
        bracket.Children.Add(second);
        var ribbon = Ribbons.Title("Tourney.RoundN", look.Ribbon);
        (ribbon.Require<Placement>().Position, ribbon.Require<Placement>().SizeDelta) = (new(0, -22), new(800, 172));
        ribbon.Translator.Values = [1];
        var (count, status, dial) = BuildCount();
        RankedLoadingScreen screen = new()
        {
            Members = members,
            Header = ribbon.Translator,
            FirstPrize = first.Label,
            SecondPrize = second.Label,
            Status = status,
            Dial = dial,
            Look = look,
        };
        return new("Loading screen")
        {
            Components = { Placement.Fill(), screen },
            Children =
            {
                new("Place") { Components = { Placement.Fill(), new Backdrop { File = look.File } } },
                Parts.Surface("Light", new ArenaLightSkin(look.Sky), Placement.Fill()),
                bracket,
                ribbon,
                count,
            },
        };
    }

    /// <summary>The first frame stays visible while the scene is built, so it must be complete.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        if (Tourney is not { Bracket: { } bracket } tourney) return;
        Header.Values = [bracket.Round + 1];
        foreach (var (label, prize) in new[] { FirstPrize, SecondPrize }.Zip([.. tourney.Prizes, ""]))
        {
            label.Text = prize;
            label.Object.Parent!.Active = prize.Length > 0;
        }
        if (bracket.Round > 0) ShowWay(bracket);
    }

    protected override void OnStart() => Gather().Forget();

    private async Task Gather()
    {
        if (Tourney is not { Bracket: { } bracket }) return;
        if (bracket.Round == 0) await Arrive(bracket.Members);
        IsInitialized = true;
    }

    /// <summary>Shows the members' arrival at random times; the last one is always waited for.</summary>
    private Task Arrive(IReadOnlyList<IRankedMember> members)
    {
        Join(members, 0);
        var others = Enumerable.Range(1, members.Count - 1).ToList();
        random.Fork().Shuffle(others);
        return Task.WhenAll(others.Select(async (member, order) =>
        {
            var (from, to) = (others.Count - order) switch { 1 => Last, 2 => Late, _ => Early };
            await Wait.Seconds(random.Range(from, to), Clock.Unscaled, WhileAlive);
            if (members[member] is RankedEnemyData bot) await photographs.Take(bot);
            Join(members, member);
        }));
    }

    private void Join(IReadOnlyList<IRankedMember> members, int number)
    {
        ShowAlive(Members[number], members[number], isOpponent: number == 1);
        Members[number].Arrive();
        sounds.Play("member_joined");
    }

    /// <summary>Shows the members left in each round, and marks the player's opponent in the present one.</summary>
    private void ShowWay(Bracket bracket)
    {
        var slot = 0;
        for (var round = 0; round <= bracket.Round; round++)
        {
            var winners = round < bracket.Round ? bracket.GetSurvivors(round + 1) : [];
            foreach (var member in bracket.GetSurvivors(round))
            {
                var place = Members[slot++];
                if (Look.Passed is { } passed && winners.Contains(member))
                {
                    place.Show(member, passed, Color.White.WithAlpha(0));
                    place.PassedIcon.Active = true;
                }
                else if (bracket.IsOut(member))
                {
                    place.Show(member, Look.Out.Frame, Look.Out.Face);
                    place.DeadIcon.Active = true;
                }
                else if (round == bracket.Round) ShowAlive(place, member, isOpponent: member == bracket.Pairs[0][^1]);
                else place.Show(member, Look.Alive, Color.White);
            }
        }
    }

    /// <summary>Shows a member who fights in the present round.</summary>
    private void ShowAlive(MemberSlot slot, IRankedMember member, bool isOpponent)
    {
        slot.Show(member, member.IsPlayer && Look.Passed is not null ? Tone.Gold : Look.Alive, Color.White);
        slot.Opponent.Active = isOpponent;
        if (Tourney!.GetCarriedHealth(member) is { } health) slot.ShowHealth(health, member.IsPlayer ? Tone.Green : Tone.Red);
    }

    /// <summary>Counts down from three when all members have arrived.</summary>
    public Tween StartTimer()
    {
        sounds.Play("countdown");
        Status.Key = "Tourney.MatchStartsIn";
        Dial.FillAmount = 0;
        return Tween.To(this, static _ => 0f, static (screen, passed) =>
        {
            screen.Dial.FillAmount = passed;
            var seconds = (int)MathF.Ceiling(CountSeconds * (1 - passed));
            if (screen.Status.Values is [int shown] && shown == seconds) return;
            screen.Status.Values = [seconds];
            screen.Status.Object.PlayMotion("number_leap");
        }, 1, CountSeconds).With(Ease.Linear).While(this);
    }

    private static IconTextPart Prize(Picture icon, float x)
    {
        var prize = Counters.Pill(icon, "", 84);
        prize.Require<Placement>().Position = new(x, 0);
        return prize;
    }

    private static (SceneObject, Translator, Graphic) BuildCount()
    {
        const float Size = 132;
        Surface dial = new() { Skin = new DialSkin(), FillFrom = FillFrom.Around, IsHitTarget = false };
        var text = Parts.Label("Status", "", TextStyles.Title with { Size = 72, MinSize = 34 }, Placement.Fill(new(Size + 22, 0, 40, 0)))
            .Translate("Tourney.LoadingPlayers");
        SceneObject count = new("Count")
        {
            Components = { Placement.At(0.5f, 0, 0, 76, 640, Size), new Surface { Skin = new GlassSkin(Tone.Gold, Size / 2), IsHitTarget = false } },
            Children =
            {
                new("Dial")
                {
                    Components = { Placement.At(0, 0.5f, 16, 0, Size - 32, Size - 32), new Surface { Skin = new WellSkin(), IsHitTarget = false } },
                    Children = { new("Fill") { Components = { Placement.Fill(), dial } } },
                },
                text,
            },
        };
        return (count, text.Translator, dial);
    }

    private sealed record DialSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(4, 4, width - 8, height - 8, height / 2, Tone.Gold.Top, Tone.Gold.Bottom);
            painter.Rim(4, 4, width - 8, height - 8, height / 2 - 4, 6, Color.White.WithAlpha(0.6f));
        }
    }
}
