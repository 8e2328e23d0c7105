using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Menu.Rewards;

namespace Farshot.Game.Features.Chests;

/// <summary>The 3D scene of a chest in the treasure hall. The light from the chest has the colour of the next card's rarity.</summary>
public sealed class ChestStage : Component
{
    private const int BeamCount = 7;

    private static readonly Vector3 Opening = new(0, 0.5f, 0);
    private static readonly Vector3 BelowLid = new(0, 0.53f, -0.26f);

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private readonly Vector3[] points = new Vector3[17]; // of a beam
    private bool isOpen;

    public required TreasureHall Hall { get; set; }
    public required ChestFigure Chest { get; set; }

    /// <summary>Light beams above the open chest.</summary>
    public required IReadOnlyList<Line> Beams { get; set; }

    /// <summary>Light through the gap below the lid.</summary>
    public required Line Leak { get; set; }

    /// <summary>Glow above the treasure that lights up the open lid.</summary>
    public required ParticleSystem Ember { get; set; }
    public required ParticleSystem Burst { get; set; }
    public required ParticleSystem Dust { get; set; }

    /// <summary>Reach of the light from inside; 0 while the chest is closed.</summary>
    public float Strength { get; set; }

    /// <summary>The opening of the chest, in pixels of the picture.</summary>
    public Vector2 Mouth
    {
        get
        {
            var seen = Hall.Camera.ToPicture(Transform.ToWorldPoint(Opening));
            return new(seen.X, seen.Y);
        }
    }

    public static SceneObject Build(string chestName, Func<string, Model> load, Wardrobe wardrobe)
    {
        var chest = ChestFigure.Build(chestName, load($"models/chests/{chestName}.glb"), wardrobe);
        chest.Transform.Rotation = Turn.ByAngles(0, 194);
        Line[] beams = [.. Enumerable.Range(0, BeamCount).Select(static _ => new Line { IsLocal = true, Glow = 1, Width = Curve.Straight((0, 0.1f), (1, 1)) })];
        Line leak = new()
        {
            IsLocal = true,
            Glow = 2.2f,
            Width = 0.16f,
            Colors = TreasureHall.Promise.WithAlpha(0),
            Points = [new(-0.46f, 0, 0.1f), new(-0.40f, 0, 0), new(0.40f, 0, 0), new(0.46f, 0, 0.1f)],
        };
        ParticleSystem ember = new() { Bursts = [new(1)], Speed = (0, 0), Lifetime = (1e6f, 1e6f), Size = (1.2f, 1.2f), IsLocal = true, Glow = 2.4f };
        ParticleSystem burst = BuildStars(), dust = BuildDust();
        var hall = TreasureHall.Build(load, wardrobe);
        hall.Add(new ChestStage
        {
            Hall = hall.Require<TreasureHall>(),
            Chest = chest.Require<ChestFigure>(),
            Beams = beams,
            Leak = leak,
            Ember = ember,
            Burst = burst,
            Dust = dust,
        });
        hall.Children.Add(chest);
        Add("Leak", leak, BelowLid);
        Add("Ember", ember, new(0, 0.62f, 0.04f));
        Add("Burst", burst, Opening).Children.Add(new("Sparks") { Components = { BuildSparks() } });
        Add("Dust", dust, new(0, 0.1f, 0));
        foreach (var beam in beams) Add("Beam", beam, Opening);
        return hall;

        SceneObject Add(string name, Component part, Vector3 place)
        {
            SceneObject made = new(name) { Components = { part } };
            made.Transform.Position = place;
            hall.Children.Add(made);
            return made;
        }
    }

    /// <summary>Camera view with the chest below and room above it for a card.</summary>
    public void LookAtCard(float seconds = 0) => Hall.Look(new(0, 2.35f, -5.9f), new(0, 1.42f, 0), 38, 2.2f, seconds);

    /// <summary>Camera view with a small chest at the lower edge, behind the overview.</summary>
    public void LookAtAll(float seconds = 0) => Hall.Look(new(0, 2.6f, -6.6f), new(0, 1.86f, 0), 43, 2.4f, seconds);

    public Tween Drop()
    {
        Strength = 0;
        isOpen = false;
        return Chest.Drop(() =>
        {
            Dust.Play();
            Hall.ShakeCamera(0.12f);
            sounds.Play("landing");
        });
    }

    /// <summary>
    /// Gives the next card. For the first one the chest must open: the camera moves closer while it shakes, and is thrown back when
    /// it bursts open.
    /// </summary>
    /// <param name="burst">Called when the card comes out.</param>
    public Tween Give(Action burst)
    {
        if (isOpen) return Chest.Shake(burst);
        isOpen = true;
        sounds.Play("chest_shake");
        Hall.Look(new(0, 1.3f, -4.5f), new(0, 0.7f, 0), 32, 0.6f, 0.55f);
        return Chest.Open(() =>
        {
            sounds.Play("chest_open");
            Hall.ShakeCamera(0.16f);
            burst();
        });
    }

    /// <summary>Flashes in a colour and throws stars.</summary>
    /// <param name="splendour">Strength of the effect, from 0 to 1.</param>
    public void Blow(Color glow, float splendour)
    {
        Hall.Glow = glow;
        Hall.RayBrightness = 0.25f + 0.5f * splendour;
        Tween.To(this, static stage => stage.Strength, static (stage, to) => stage.Strength = to, 1, 0.35f).With(Ease.OutBack).While(this);
        Burst.Play();
    }

    /// <summary>A low camera view of the chest alone.</summary>
    protected override void OnCreate() => Hall.Look(new(0, 1.5f, -5.2f), new(0, 0.76f, 0), 34, 0.6f, 0);

    protected override void OnUpdate()
    {
        var now = (float)(time.Scaled % 3600);
        for (var i = 0; i < Beams.Count; i++)
        {
            var place = (i + 0.5f) / Beams.Count * 2 - 1;
            var sway = MathF.Sin(now * (0.5f + 0.13f * i) + i * 2.1f);
            var lean = place * 0.95f + sway * 0.1f;
            var way = new Vector3(MathF.Sin(lean), MathF.Cos(lean), 0) * (3.4f + sway * 0.5f);
            for (var joint = 0; joint < points.Length; joint++) points[joint] = new Vector3(place * 0.3f, 0, 0.05f) + way * joint / (points.Length - 1);
            Beams[i].Points = points;
            Beams[i].WidthScale = 0.62f + 0.2f * MathF.Sin(now * 0.9f + i * 1.3f);
            Beams[i].Colors = new(Hall.Glow.WithAlpha(0.55f * Strength), Hall.Glow.WithAlpha(0));
        }
        Leak.Colors = TreasureHall.Promise.WithAlpha(Math.Clamp(Chest.Gap / 8, 0, 1) * (1 - Strength));
        foreach (ref var light in Ember.Particles) light.Color = TreasureHall.Promise.WithAlpha(Math.Clamp(Chest.Gap / 60, 0, 1));
    }

    /// <summary>The light keeps to the chest, which tweens move and squash in the same frame.</summary>
    protected override void OnLateUpdate()
    {
        var chest = Chest.Transform;
        (Leak.Transform.Position, Leak.Transform.Scale) = (chest.Position + BelowLid * chest.Scale, chest.Scale);
    }

    private static ParticleSystem BuildStars() => new()
    {
        Sprite = Sprite.Star,
        PlaysAtOnce = false,
        Bursts = [new(26)],
        Shape = EmitterShape.Cone(38, 0.3f),
        Speed = (2.4f, 5.2f),
        Lifetime = (0.9f, 1.6f),
        Size = (0.07f, 0.17f),
        Gravity = 5,
        Drag = 0.5f,
        Spin = (-260, 260),
        Angle = (0, 360),
        Colors = new(Color.Parse("#ffb32e"), Color.Parse("#ffe07a")),
        ColorOverLife = new((0, Color.White), (0.7f, Color.White), (1, Color.White.WithAlpha(0))),
        Glow = 2,
    };

    private static ParticleSystem BuildSparks() => new()
    {
        Sprite = Sprite.Spark,
        PlaysAtOnce = false,
        Bursts = [new(70)],
        Shape = EmitterShape.Cone(50, 0.3f),
        Speed = (3, 8),
        Lifetime = (0.4f, 0.9f),
        Size = (0.02f, 0.04f),
        Gravity = 7,
        Drag = 1.4f,
        Stretch = 0.05f,
        Colors = new(Color.Parse("#ffb347"), Color.Parse("#fff0b0")),
        ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
        Glow = 4,
    };

    private static ParticleSystem BuildDust() => new()
    {
        Sprite = Sprite.Puff,
        PlaysAtOnce = false,
        Bursts = [new(26)],
        Shape = EmitterShape.Disc(0.5f),
        Speed = (1.4f, 2.4f),
        Lifetime = (0.5f, 0.9f),
        Size = (0.2f, 0.4f),
        Drag = 3,
        Angle = (0, 360),
        SizeOverLife = Curve.Straight((0, 0.5f), (1, 1.6f)),
        Colors = Color.Parse("#e6c9ff").WithAlpha(0.5f),
        ColorOverLife = new(Color.White, Color.White.WithAlpha(0)),
    };
}
