using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>
/// 3D scenery of three broken pillars in a green dusk, rendered into the image on the same object: the player's fighter on the nearest
/// pillar, two rivals behind. It lies far below the arenas, so that no other camera sees it.
/// </summary>
public sealed class PillarScenery : Component
{
    private const float Depth = -2000; // metres: below every arena
    private const float Apart = 250; // metres between two slots

    private static readonly (string Model, Vector3 At, float Scale)[] Pillars =
        [("ruin_1", new(0, 0, 0), 0.78f), ("ruin_2", new(-1.72f, -0.15f, 5.2f), 0.64f), ("ruin_3", new(1.86f, 0.75f, 6.2f), 0.64f)];

    // Distant ruins in the mist.
    private static readonly (int Model, Vector3 At, float Scale)[] Ruins =
        [(1, new(-1.5f, -1.9f, 21), 1.2f), (2, new(2.7f, -1.4f, 29), 1.5f), (0, new(-5.8f, -2.6f, 37), 1.8f), (1, new(8, -0.9f, 46), 2),
            (0, new(-9.6f, -2.4f, 62), 2.6f), (2, new(3.4f, -1.6f, 66), 2.4f)];

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly FighterPreviews previews = null!;
    [Inject] private readonly Canvas canvas = null!;

    private CameraTexture? picture;
    private Camera? camera;
    private SceneObject? place;
    private Vector2 lastSize;

    /// <summary>Slot in the row of sceneries below the arenas. Screens that can be visible at the same time need different ones.</summary>
    public int Slot { get; set; }

    /// <param name="fighters">The player and the rivals; a pillar without a fighter stays empty.</param>
    public async Task Show(params IReadOnlyList<(string Body, string Movement, BattleItemsSet Items)> fighters)
    {
        AssetClaims claims = new(assets);
        claims.OwnedBy(this);
        var models = await Task.WhenAll(Pillars.Select(pillar => claims.Load<Model>($"models/{pillar.Model}.glb")));
        if (IsDestroyed) return;
        Clear();
        camera = new() { FieldOfView = 34, Far = 200 };
        Film();
        place = new("Pillars")
        {
            Transform = { Position = new(0, Depth - Apart * Slot, 0) },
            Components = { MakeSurroundings() },
            Children =
            {
                new("Camera") { Components = { camera }, Transform = { Position = new(0, 1.3f, -8.4f), Rotation = Turn.ByAngles(5.2f, 0) } },
                MakeHalo(),
                MakeFireflies(),
            },
        };
        for (var i = 0; i < Pillars.Length; i++) place.Children.Add(Stand(models[i].Value, Pillars[i].At, Pillars[i].Scale, 0));
        foreach (var (model, at, scale) in Ruins) place.Children.Add(Stand(models[model].Value, at, scale, 40 * model));
        World.Persistent.Children.Add(place);
        place.Active = IsRunning;
        var own = place; // the page can be shown again while a fighter loads
        for (var i = 0; i < fighters.Count && place == own; i++) await Add(fighters[i], Pillars[i].At, i, own);
    }

    protected override void OnEnable() => place?.Active = true;

    protected override void OnDisable() => place?.Active = false;

    protected override void OnUpdate()
    {
        // Not while an edge of the window is dragged: every size has render targets of its own.
        if (picture is not null && canvas.Size == lastSize && (picture.Width, picture.Height) != ((int)lastSize.X, (int)lastSize.Y)) Film();
        lastSize = canvas.Size;
    }

    protected override void OnDestroy() => Clear();

    /// <summary>The picture has the window's shape, or the fighters would be stretched.</summary>
    private void Film()
    {
        picture?.Dispose();
        picture = camera!.Target = new((int)canvas.Size.X, (int)canvas.Size.Y);
        Object.Require<Image>().Picture = new CameraPicture(picture);
    }

    private async Task Add((string Body, string Movement, BattleItemsSet Items) who, Vector3 at, int number, SceneObject own)
    {
        var fighter = await previews.Build(who.Body, who.Movement, who.Items.Weapon?.ItemId);
        if (IsDestroyed || place != own)
        {
            fighter.Destroy();
            return;
        }
        fighter.Transform.Position = at + new Vector3(0, 0.05f, 0);
        fighter.Transform.Rotation = Turn.ByAngles(0, number == 0 ? 168 : 180 + 12 * (number == 1 ? -1 : 1));
        own.Children.Add(fighter);
        var clothes = fighter.Require<CharacterRenderingComponents>();
        clothes.Wear(EquipmentSlotType.Uniform, who.Items.Uniform?.ItemId ?? "");
        clothes.Wear(EquipmentSlotType.Glasses, who.Items.Glasses?.ItemId ?? "");
    }

    private void Clear()
    {
        place?.Destroy();
        picture?.Dispose();
    }

    private static SceneObject Stand(Model model, Vector3 at, float scale, float yaw) => new("Pillar")
    {
        Transform = { Position = at, Scale = new(scale), Rotation = Turn.ByAngles(0, yaw) },
        Components = { new MeshRenderer { Meshes = model.Meshes } },
    };

    private static Surroundings MakeSurroundings() => new()
    {
        Light = new()
        {
            Direction = new(-0.07f, 0.075f, 0.98f),
            Sun = new(3.4f, 2.0f, 0.75f),
            Above = new(1.10f, 1.00f, 0.70f),
            Below = new(0.62f, 0.52f, 0.34f),
            Rim = new(3.6f, 2.2f, 0.8f),
            RimPower = 1.8f,
            Fill = new(0.80f, 0.70f, 0.50f),
            Toon = 0.4f,
        },
        Sky = new()
        {
            Zenith = new(0.004f, 0.045f, 0.04f),
            Middle = new(0.006f, 0.11f, 0.08f),
            Horizon = new(0.015f, 0.21f, 0.14f),
            Glow = new(0.10f, 0.08f, 0.01f),
            Below = new(0.01f, 0.12f, 0.08f),
            Clouds = 0, // the renderer bakes those of one place only, and the lobby behind keeps its own
        },
        Fog = new() { Density = 0.02f, Start = 13, Height = Depth - 3, Falloff = 0.12f },
        Picture = new() { Exposure = 0.7f, Bloom = 0.18f, Saturation = 1.15f, Vignette = 0.45f, Shafts = 0.04f },
        WindStrength = 0,
    };

    /// <summary>Amber halo of the low sun.</summary>
    private static SceneObject MakeHalo()
    {
        return new("Halo") { Transform = { Position = new Vector3(-0.07f, 0.075f, 0.98f) * 95 }, Children = { Ring(26, 0.34f), Ring(12, 0.8f) } };

        static SceneObject Ring(float size, float strength) => new("Ring")
        {
            Components =
            {
                new ParticleSystem
                {
                    Sprite = Sprite.Glow,
                    Bursts = [new(1)],
                    Speed = (0, 0),
                    Lifetime = (1e6f, 1e6f),
                    Size = (size, size),
                    Colors = Color.Parse("#ffae2e").WithAlpha(strength),
                    Glow = 1.2f,
                },
            },
        };
    }

    private static SceneObject MakeFireflies() => new("Fireflies")
    {
        Transform = { Position = new(0, 1, 2) },
        Components =
        {
            new ParticleSystem
            {
                Sprite = Sprite.Glow, Loops = true, Rate = 26, Shape = EmitterShape.Ball(4.5f), Speed = (0.05f, 0.3f), Lifetime = (3, 6), Size = (0.04f, 0.10f),
                Colors = Color.Parse("#ffd36b"), ColorOverLife = new(Color.White.WithAlpha(0), Color.White), Glow = 3,
            },
        },
    };
}
