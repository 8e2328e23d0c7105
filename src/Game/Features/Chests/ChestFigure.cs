using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Tweens;
using Farshot.Game.Items;

namespace Farshot.Game.Features.Chests;

/// <summary>Animated 3D chest: drops, idles, shakes, bursts open and then stays open.</summary>
public sealed class ChestFigure : Component
{
    private const float OpenAngle = 112;
    private const float PeekAngle = 26;

    /// <summary>From plain to precious; then the chests of the survival, and the chest of every fifth win.</summary>
    public static readonly IReadOnlyList<string> Names =
        ["Chest_Silver", "Chest_Gold", "Chest_Super", "Chest_Survival1", "Chest_Survival2", "Chest_Survival3", "Chest_Win"];

    [Inject] private readonly FrameTime time = null!;

    private Tween? moving;
    private int lid, leftWing, rightWing;
    private Vector3 ground;
    private Quaternion rest;

    public required Figure Figure { get; set; }

    /// <summary>Opening angle of the lid, in degrees.</summary>
    public float Angle { get; set; }

    /// <summary>The actual opening angle, including the lid's idle movements.</summary>
    public float Gap { get; private set; }

    /// <summary>Horizontal scale (below 1 the chest is stretched upwards). The volume stays the same.</summary>
    public float Squash { get; set; } = 1;

    /// <summary>Makes the lid rattle from time to time.</summary>
    public bool IsRattling { get; set; }

    /// <param name="name">One of <see cref="Names"/>.</param>
    public static SceneObject Build(string name, Model model, Wardrobe wardrobe)
    {
        Figure figure = new() { Skeleton = model.Skeleton };
        var palette = wardrobe.PaletteOf("base", name);
        FigureRenderer shine = new()
        {
            Meshes = [.. model.Meshes.Where(static mesh => mesh.Name == "shine")],
            Palette = palette,
            Glow = 2.4f,
            HasShadow = false,
            Figure = figure,
        };
        return new("Chest")
        {
            Components =
            {
                figure,
                new FigureRenderer { Meshes = [.. model.Meshes.Where(static mesh => mesh.Name != "shine")], Palette = palette, HasOutline = true },
                new ChestFigure { Figure = figure },
            },
            Children = { new("Shine") { Components = { shine } } },
        };
    }

    /// <summary>Drops the chest from above, with a squash and a bounce.</summary>
    /// <param name="landed">Called when it touches the ground.</param>
    public Tween Drop(Action landed)
    {
        Angle = 0;
        IsRattling = false;
        Transform.Position = ground + new Vector3(0, 4, 0);
        return Move(new Sequence()
            .Append(Transform.MoveLocalTo(ground, 0.34f).With(Ease.InQuad)).Join(SquashTo(0.84f, 0.3f))
            .Call(landed)
            .Append(SquashTo(1.28f, 0.06f).With(Ease.OutQuad)).Join(LidTo(16, 0.08f))
            .Append(Transform.JumpLocalTo(ground, 0.28f, 0.3f)).Join(SquashTo(0.92f, 0.15f)).Join(LidTo(0, 0.22f))
            .Append(SquashTo(1.12f, 0.06f).With(Ease.OutQuad))
            .Append(SquashTo(1, 0.4f).With(Ease.OutElastic))
            .Call(() => IsRattling = true));
    }

    /// <summary>Squashes the chest and throws out the next card.</summary>
    /// <param name="burst">Called when the card comes out.</param>
    public Tween Shake(Action burst) => Move(new Sequence()
        .Append(SquashTo(1.24f, 0.08f).With(Ease.OutQuad)).Join(LidTo(OpenAngle - 46, 0.08f))
        .Call(burst)
        .Append(SquashTo(0.82f, 0.07f).With(Ease.OutQuad)).Join(LidTo(OpenAngle + 14, 0.12f).With(Ease.OutQuad))
        .Append(SquashTo(1, 0.45f).With(Ease.OutElastic)).Join(LidTo(OpenAngle, 0.4f).With(Ease.OutBack)));

    /// <summary>
    /// Opens the chest: it reacts to the tap at once, shakes with growing strength, ducks, pauses, and leaps while its lid flies up.
    /// It then stays open.
    /// </summary>
    /// <param name="burst">Called when the lid flies up.</param>
    public Tween Open(Action burst)
    {
        IsRattling = false;
        return Move(new Sequence()
            .Append(SquashTo(1.16f, 0.05f).With(Ease.OutQuad))
            .Append(Tween.Run(this, static (chest, part) => chest.Struggle(part), 0.36f)).Join(SquashTo(0.9f, 0.36f).With(Ease.InOutSine))
            .Append(SquashTo(1.34f, 0.1f).With(Ease.OutCubic)).Join(LidTo(0, 0.06f))
            .Wait(0.06f)
            .Call(burst)
            .Append(Transform.JumpLocalTo(ground, 0.3f, 0.26f)).Join(SquashTo(0.82f, 0.08f).With(Ease.OutQuad))
                .Join(LidTo(OpenAngle + 18, 0.12f).With(Ease.OutQuad))
            .Append(SquashTo(1.16f, 0.06f).With(Ease.OutQuad)).Join(LidTo(OpenAngle, 0.35f).With(Ease.OutBack))
            .Append(SquashTo(1, 0.45f).With(Ease.OutElastic)));
    }

    protected override void OnCreate()
    {
        var skeleton = Figure.Skeleton!;
        (lid, leftWing, rightWing) = (skeleton.Require("lid"), skeleton.Require("wing.L"), skeleton.Require("wing.R"));
        (ground, rest) = (Transform.Position, Transform.Rotation);
    }

    protected override void OnUpdate()
    {
        var now = (float)(time.Scaled % 3600);
        var breath = MathF.Sin(now * 2.4f);
        var knock = IsRattling ? MathF.Max(0, MathF.Sin(now * 2.1f) - 0.72f) * MathF.Abs(MathF.Sin(now * 21)) : 0; // a few knocks, then a pause
        var wide = Squash * (1 + breath * 0.008f);
        Transform.Scale = new(wide, 1 / (wide * wide), wide);
        Gap = Angle + (IsRattling ? 4 + knock * 36 : 0);
        Figure.Places[lid].Rotation = Turn.ByAngles(-Gap, 0);
        var beat = 7 * breath + (Squash - 1) * 130;
        Figure.Places[leftWing].Rotation = Turn.ByAngles(0, beat * 0.6f, beat);
        Figure.Places[rightWing].Rotation = Turn.ByAngles(0, -beat * 0.6f, -beat);
    }

    /// <summary>Rocks the chest from side to side with a rattling lid, with growing strength.</summary>
    private void Struggle(float part)
    {
        const int Knocks = 8; // a whole number, so that it ends without a tilt
        var swing = MathF.Sin(part * Knocks * MathF.PI);
        Transform.Rotation = rest * Turn.ByAngles(0, 4 * swing * part, (3 + 8 * part) * swing);
        Angle = PeekAngle * part * MathF.Abs(swing);
    }

    private Tween Move(Sequence sequence)
    {
        moving?.Kill(complete: true);
        return moving = sequence.While(this);
    }

    private Tween LidTo(float angle, float seconds) => Tween.To(this, static chest => chest.Angle, static (chest, to) => chest.Angle = to, angle, seconds);

    private Tween SquashTo(float squash, float seconds) =>
        Tween.To(this, static chest => chest.Squash, static (chest, to) => chest.Squash = to, squash, seconds);
}
