using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Match.Hud.Feats;

/// <summary>Particle burst of banknotes that fly up and flutter down.</summary>
public sealed class MoneyRainBurst : Component
{
    private const float Thinnest = 0.08f; // a note seen edge-on stays visible
    private const float Delay = 0.2f;
    private const float Duration = 1.1f;
    private const float SpreadX = 110;
    private const float MaxRoll = 35;
    private const float BackFaceShade = 0.55f;

    private static readonly (float Least, float Most) PopUpRange = (30, 70);
    private static readonly (float Least, float Most) FallDistanceRange = (130, 200);
    private static readonly (float Least, float Most) FlipsRange = (1.5f, 3);
    private static readonly NotePicture Note = new();

    [Inject] private readonly RandomSource random = null!;

    private Sequence? burst;

    public required IReadOnlyList<Image> Bills { get; set; }

    public static SceneObject Build(int count)
    {
        List<Image> bills = [];
        SceneObject rain = new("Money") { Components = { Placement.At(0.5f, 0.6f, 0, 0, 10, 10), new MoneyRainBurst { Bills = bills } } };
        for (var i = 0; i < count; i++)
        {
            bills.Add(new() { Picture = Note, IsHitTarget = false });
            rain.Children.Add(new("Note") { Active = false, Components = { Placement.Sized(76, 44), bills[i] } });
        }
        return rain;
    }

    public void Play(float speed)
    {
        Stop();
        if (Bills.Count == 0) return;
        burst = new Sequence().For(this);
        foreach (var bill in Bills) Drop(bill);
        burst.Speed = speed > 0 ? speed : 1;
        burst.Completed += Stop;
    }

    public void Stop()
    {
        burst?.Kill();
        burst = null;
        foreach (var bill in Bills) bill.Object.Active = false;
    }

    protected override void OnDisable() => Stop();

    private void Drop(Image bill)
    {
        var place = bill.Object.Require<Placement>();
        var (start, height) = (random.Range(-0.35f, 0.35f) * SpreadX, Draw(PopUpRange));
        var end = start + random.Range(-0.65f, 0.65f) * SpreadX;
        var (roll, turn) = (random.Range(-MaxRoll, MaxRoll), 2 * random.Range(-MaxRoll, MaxRoll));
        var flips = Draw(FlipsRange) * (random.Unit() < 0.5f ? -1 : 1);
        var jitter = random.Range(0, 0.06f);
        var (from, seconds) = (Delay + jitter, Duration - jitter);
        place.Position = new(start, 0);
        bill.Transform.Rotation = Turn.ByAngles(0, 0, roll);
        bill.Color = Color.White;
        burst!
            .Call(from, () => bill.Object.Active = true)
            .Insert(from, place.MoveXTo(end, seconds).With(Ease.OutSine))
            .Insert(from, place.MoveYTo(height, seconds * 0.25f).With(Ease.OutQuad))
            .Insert(from + seconds * 0.25, place.MoveYTo(height - Draw(FallDistanceRange), seconds * 0.75f).With(Ease.InQuad))
            .Insert(from, bill.Transform.TurnLocalTo(new(0, 0, roll + turn), seconds, TurnMode.Exact).With(Ease.Linear))
            .Insert(from, Tween.Run(bill, (note, progress) => Flip(note, progress * flips), seconds))
            .Insert(from + seconds * 0.65, bill.FadeTo(0, seconds * 0.35f));
    }

    private static void Flip(Image bill, float turns)
    {
        var face = MathF.Cos(turns * MathF.Tau);
        bill.Transform.Scale = new(1, MathF.CopySign(MathF.Max(MathF.Abs(face), Thinnest), face), 1);
        bill.Color = (face < 0 ? Color.White * BackFaceShade : Color.White).WithAlpha(bill.Alpha);
    }

    private float Draw((float Least, float Most) range) => random.Range(range.Least, range.Most);

    private sealed class NotePicture() : Drawing(76, 44)
    {
        protected override void Draw(Painter painter)
        {
            painter.Box(1, 1, 74, 42, 8, KitColors.Ink);
            painter.Box(4, 4, 68, 36, 5, Tone.Green.Top, Tone.Green.Bottom);
            painter.Frame(9, 9, 58, 26, 3, 2, Color.White.WithAlpha(0.5f));
            painter.Circle(38, 22, 10, Tone.Gold.Top);
            using var arrow = SKPath.ParseSvgPathData("M38 15L44 22H40V29H36V22H32Z");
            painter.Shape(arrow, Tone.Gold.Lip);
        }
    }
}
