using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Engine.Tweens;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>A climber on the board, with the progress within the rank from 0 to 1.</summary>
/// <param name="Face">Null for the player's present look.</param>
/// <param name="Place">From 1; null hides it.</param>
public sealed record Climber(Picture? Face, int Rank, float Progress, bool IsPlayer = false, int? Place = null);

/// <summary>Board with the tower and a piece for each climber.</summary>
public sealed class RankBoard : Component
{
    private const string Own = "Player";
    private const float TokenSize = 112;
    private const float OwnSize = 168;
    private const int Crowd = 6; // others on a storey; with more of them their pieces are smaller
    private const float InCrowd = 0.8f;
    private const int PerFrame = 4; // pieces that appear: all portraits at once would hold up the first frame

    private static readonly TextStyle PlateStyle = TextStyles.Number with { Size = 46 };

    [Inject] private readonly FrameTime time = null!;

    private readonly List<SceneObject> tokens = [];
    private readonly HashSet<int> crowded = []; // ranks
    private readonly Dictionary<int, (Label Text, int Money)> gains = []; // by rank, the latest of each
    private int visible; // number of pieces that have appeared
    private long builtFrame;

    public required Surface Walls { get; set; }

    /// <summary>Parent of the plates with the ranks' numbers.</summary>
    public required SceneObject Plates { get; set; }

    public RankTower Tower { get; private set; } = new(0);

    /// <summary>Parent of the pieces; its origin is the middle of the tower's foot.</summary>
    public required SceneObject Ground { get; set; }

    public static SceneObject Build()
    {
        Surface walls = new() { IsHitTarget = false };
        SceneObject plates = new("Plates") { Components = { Placement.At(0.5f, 0, 0, 0, 0, 0) } };
        SceneObject ground = new("Climbers") { Components = { Placement.At(0.5f, 0, 0, 0, 0, 0) } };
        return new("Board")
        {
            Components =
            {
                Placement.At(0.5f, 0, 0, 0, Canvas.Width, RankTower.Height),
                new RankBoard { Walls = walls, Plates = plates, Ground = ground },
            },
            Children = { new("Walls") { Components = { Placement.Fill(), new BitmapCache { Margin = 160 }, walls } }, plates, ground },
        };
    }

    /// <summary>Plate with the number of a rank.</summary>
    public static TextPart BuildPlate(string rank = "") => new("Plate")
    {
        Components = { Placement.Sized(78, 78), new Surface { Skin = new PlateSkin(), IsHitTarget = false } },
        Children = { Parts.Label("Rank", rank, PlateStyle, Placement.Fill(new(4, 0, 4, 4))) },
    };

    /// <summary>Builds the tower, with one storey for each rank.</summary>
    public void SetRanks(int count)
    {
        if (count == Tower.Ranks) return;
        Tower = new(count);
        Plates.Clear();
        for (var rank = 0; rank < count; rank++)
        {
            var (at, scale) = Tower.PlateOf(rank);
            var plate = BuildPlate($"{rank + 1}");
            plate.Require<Placement>().Position = at + new Vector2(0, 34 * scale);
            plate.Transform.Scale = new(scale);
            Plates.Children.Add(plate);
        }
    }

    /// <summary>Places all climbers without an animation. Better places are in front, the player in front of all.</summary>
    /// <param name="climbers">From the first place to the last.</param>
    /// <returns>The pieces in the order of the climbers, for <see cref="Put"/>.</returns>
    public IReadOnlyList<SceneObject> Show(IReadOnlyList<Climber> climbers)
    {
        foreach (var old in tokens) old.Destroy();
        tokens.Clear();
        (visible, builtFrame) = (0, time.Frame);
        tokens.AddRange(climbers.Select(BuildToken));
        crowded.Clear();
        crowded.UnionWith(climbers.Where(static climber => !climber.IsPlayer).CountBy(static climber => climber.Rank)
            .Where(static rank => rank.Value > Crowd).Select(static rank => rank.Key));
        foreach (var (climber, token) in climbers.Zip(tokens).Reverse().OrderBy(static pair => pair.First.IsPlayer))
        {
            Ground.Children.Add(token);
            Put(token, climber.Rank, climber.Progress);
            if (climber.IsPlayer) Walls.Skin = new RankTowerSkin(Tower, climber.Rank);
            token.Active = false;
        }
        return tokens;
    }

    /// <summary>Places a piece on the ramp. The part behind the tower, between two ranks, is skipped.</summary>
    public void Put(SceneObject token, int rank, float progress)
    {
        var (at, scale) = Tower.PlaceOf(rank, progress);
        token.Require<Placement>().Position = at;
        token.Transform.Scale = new(crowded.Contains(rank) && token.Name is not Own ? scale * InCrowd : scale);
    }

    /// <summary>Makes a piece smaller and paler, or normal again.</summary>
    public static void Recede(SceneObject token, bool isFar)
    {
        token.Require<Steps>().Piece.Transform.ScaleTo(isFar ? 0.7f : 1, 0.3f);
        token.Require<Group>().FadeTo(isFar ? 0.7f : 1, 0.3f);
    }

    /// <summary>Shows the money that a finished rank adds to the pool. Climbers who finish it at the same time share one number.</summary>
    public void ShowRankUp(int rank, int money)
    {
        if (gains.GetValueOrDefault(rank) is { Text.IsDestroyed: false } shown)
        {
            gains[rank] = shown with { Money = shown.Money + money };
            shown.Text.Text = Gain(gains[rank].Money);
            return;
        }
        var (at, scale) = Tower.PlaceOf(rank, 0.94f);
        Group group = new();
        var text = Parts.Label("Gain", Gain(money), TextStyles.Number with { Size = 46 },
            Placement.Sized(260, 60), Tone.Gold.Top);
        text.Add(group);
        at.X = Math.Min(at.X + 90, Canvas.Width / 2 - 130); // the lowest storeys reach the edge of the screen
        text.Require<Placement>().Position = at + new Vector2(0, 90 * scale);
        Ground.Children.Add(text);
        text.Require<Placement>().MoveTo(at + new Vector2(0, 150 * scale), 1).With(Ease.OutQuad).Then(text.Destroy);
        group.FadeTo(0, 0.4f).After(0.6f);
        gains[rank] = (text.Label, money);

        static string Gain(int money) => $"+{TextUtility.FormatMoney(money)}";
    }

    /// <summary>Shows the width of each rank beside it, for testers.</summary>
    public void ShowRankSizes(IReadOnlyList<int> sizes)
    {
        Object.Find("Sizes")?.Destroy();
        SceneObject labels = new("Sizes") { Components = { Placement.At(0.5f, 0, 0, 0, 0, 0) } };
        for (var rank = 0; rank < sizes.Count; rank++)
        {
            var (at, scale) = Tower.PlaceOf(rank, 0.5f);
            var label = Parts.Label("Size", TextUtility.FormatNumberThousands(sizes[rank]), TextStyles.Number with { Size = 34 }, Placement.Sized(260, 44));
            label.Require<Placement>().Position = at + new Vector2(0, -24 * scale);
            labels.Children.Add(label);
        }
        Object.Children.Add(labels);
    }

    protected override void OnUpdate()
    {
        if (time.Frame == builtFrame) return;
        for (var i = 0; i < PerFrame && visible < tokens.Count; i++) tokens[visible++].Active = true;
    }

    internal static SceneObject BuildToken(Climber climber)
    {
        var size = climber.IsPlayer ? OwnSize : TokenSize;
        var face = Parts.Icon("Face", climber.Face ?? SignIcons.Person, Placement.Fill());
        if (climber is { IsPlayer: true, Face: null }) face.Add(new AvatarView { Face = face.Image });
        SceneObject piece = new("Piece")
        {
            // the margin has room for the arrow above the player
            Components = { Placement.Fill(), new BitmapCache { Margin = 70 }, new Surface { Skin = new TokenSkin(climber.IsPlayer), IsHitTarget = false } },
            Children =
            {
                new("Frame")
                {
                    Components = { Placement.Fill(new(8)), new Mask { Radius = size / 2 - 9 } },
                    Children = { face },
                },
            },
        };
        if (climber.Place is { } place)
            piece.Children.Add(Parts.Label("Place", $"{place}", TextStyles.Number with { Size = climber.IsPlayer ? 54 : 40 }, Placement.At(0.5f, 0, 0, -20, size, 56)));
        if (climber.IsPlayer) piece.Children.Add(Parts.Icon("Pointer", SignIcons.Down, Placement.At(0.5f, 1, 0, 64, 74, 74)));
        return new(climber.IsPlayer ? Own : "Climber")
        {
            Components = { new Placement { Pivot = new(0.5f, 0), SizeDelta = new(size) }, new Group(), new Steps { Piece = piece.Require<Placement>() } },
            Children = { piece },
        };
    }

    /// <summary>Hop animation of a piece while it is moved along the ramp.</summary>
    private sealed class Steps : Component
    {
        private const float Length = 130; // of one hop
        private const float Height = 46;
        private const float Lean = 11; // degrees, alternating between both sides
        private const float Farthest = 200; // for one frame; a longer distance means that the piece has passed behind the tower

        [Inject] private readonly FrameTime time = null!;

        private Vector2 last;
        private float hops;

        public required Placement Piece { get; init; }

        protected override void OnStart() => last = Object.Require<Placement>().Position;

        protected override void OnUpdate()
        {
            var at = Object.Require<Placement>().Position;
            var way = Vector2.Distance(at, last);
            last = at;
            if (way > 0.05f) hops += way < Farthest ? way / Length : 0;
            else if (hops > 0) hops = MathF.Min(MathF.Ceiling(hops), hops + 6 * time.Delta);
            else return;
            var swing = MathF.Sin(hops * MathF.PI);
            Piece.Position = new(0, Height * MathF.Abs(swing));
            Piece.Transform.Rotation = Turn.ByAngles(0, 0, -Lean * swing);
            if (way <= 0.05f && hops == MathF.Floor(hops)) hops = 0;
        }
    }

    /// <summary>Skin of a round board game piece that stands on its edge.</summary>
    private sealed record TokenSkin(bool IsOwn) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            var radius = width / 2;
            if (IsOwn) painter.Glow(radius, radius, radius * 1.7f, Tone.Gold.Top.WithAlpha(0.9f));
            painter.Box(radius * 0.3f, height - 8, radius * 1.4f, 18, 9, HeadshotColors.Night.WithAlpha(0.45f));
            painter.Circle(radius, radius, radius + 4, KitColors.Ink);
            painter.Circle(radius, radius, radius, IsOwn ? Tone.Gold.Lip : HeadshotColors.BoneShade);
            painter.Circle(radius, radius - 3, radius - 1, IsOwn ? Tone.Gold.Top : HeadshotColors.Bone);
            painter.Circle(radius, radius, radius - 8, IsOwn ? HeadshotColors.Haze : Color.Parse("#b9a2ea"));
        }
    }

    /// <summary>Skin of the shield with a rank's number.</summary>
    private sealed record PlateSkin : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(-5, -5, width + 10, height + 10, 27, KitColors.Ink);
            painter.Box(0, 0, width, height, 22, HeadshotColors.Violet.Lip);
            painter.Box(0, 0, width, height - 7, 22, HeadshotColors.Violet.Top, HeadshotColors.Violet.Bottom);
            painter.Rim(0, 0, width, height - 7, 22, 5, KitColors.White.WithAlpha(0.5f));
        }
    }
}
