using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.UI.Duel.Overlays;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Matchmaking;

/// <summary>Faces that run past a round window while an opponent is looked for, with a tick for each.</summary>
public sealed class AvatarReel : Component
{
    private const float AvatarHeight = 380;
    private const float AvatarsPerSecond = 6;
    private const int PicturePixels = 256;

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly IHapticsManager haptics = null!;

    private readonly List<IDisposable> pictures = [];
    private readonly List<SceneObject> studios = [];
    private float way;

    public required IReadOnlyList<Image> SpinAvatars { get; set; }

    public float Speed { get; set; } = 1;

    public static SceneObject Build(int count, Placement place)
    {
        place.SizeDelta = new(AvatarHeight);
        Image[] avatars = [.. Enumerable.Range(0, count).Select(static _ => new Image { Picture = SignIcons.Person, KeepsShape = true, IsHitTarget = false })];
        SceneObject strip = new("Strip") { Components = { Placement.Fill(), new Mask { Radius = AvatarHeight / 2 } } };
        foreach (var avatar in avatars) strip.Children.Add(new("Avatar") { Components = { Placement.Sized(AvatarHeight - 20, AvatarHeight - 20), avatar } });
        return new("Reel")
        {
            Components = { place, new AvatarReel { SpinAvatars = avatars } },
            Children = { Parts.Surface("Window", new WindowSkin(false), Placement.Fill()), strip, Parts.Surface("Frame", new WindowSkin(true), Placement.Fill()) },
        };
    }

    /// <summary>The faces appear one by one, as they are loaded.</summary>
    public async Task Show(IReadOnlyList<Outfit> faces)
    {
        AssetClaims claims = new(assets);
        claims.OwnedBy(this);
        for (var i = 0; i < Math.Min(faces.Count, SpinAvatars.Count); i++)
        {
            var face = await FighterFace.Load(claims, faces[i]);
            if (IsDestroyed) return;
            CameraTexture picture = new(PicturePixels, PicturePixels);
            var studio = face.Film(picture, "idle", isBowed: false);
            studio.Require<Studio>().IsStill = true;
            pictures.Add(picture);
            studios.Add(studio);
            World.Persistent.Children.Add(studio);
            SpinAvatars[i].Picture = new CameraPicture(picture);
        }
    }

    protected override void OnUpdate()
    {
        var before = (int)way;
        way += time.Delta * AvatarsPerSecond * Speed;
        if ((int)way != before)
        {
            haptics.PlayAction(HapticsAction.UISubtitleTick);
            sounds.Play("reel_tick");
        }
        for (var i = 0; i < SpinAvatars.Count; i++)
        {
            var place = (i + way) % SpinAvatars.Count; // the last one comes in from above again
            SpinAvatars[i].Object.Require<Placement>().Position = new(0, (1 - place) * AvatarHeight);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var studio in studios) studio.Destroy();
        foreach (var picture in pictures) picture.Dispose();
    }

    private sealed record WindowSkin(bool IsFrame) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            if (IsFrame)
            {
                painter.Frame(0, 0, width, height, width / 2, 28, KitColors.Ink);
                painter.Frame(0, 0, width, height, width / 2, 14, Tone.Gold.Top);
                return;
            }
            painter.Shadow(6, 16, width - 12, height, width / 2, 30, KitColors.Shade.WithAlpha(0.4f));
            painter.Box(0, 0, width, height, width / 2, Color.Parse("#fff1d6"), Color.Parse("#f5a887"));
        }
    }
}
