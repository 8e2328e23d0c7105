using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Faces that run past a round window while an opponent is looked for, with a tick for each.</summary>
public sealed class AvatarReel : Component
{
    private const float AvatarsPerSecond = 6;
    private const int PicturePixels = 400;

    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly IHapticsManager haptics = null!;

    private readonly List<IDisposable> pictures = [];
    private readonly List<SceneObject> studios = [];

    public required ReelWindow Window { get; set; }

    public float Speed { get; set; } = 1;

    public static SceneObject Build(int count, Placement place) => ReelWindow.Build("Reel", place,
        [.. Enumerable.Range(0, count).Select(static _ => new Image { Picture = SignIcons.Person, KeepsShape = true, IsHitTarget = false })], 0,
        static window => new AvatarReel { Window = window });

    /// <summary>The faces appear one by one, as they are loaded.</summary>
    public async Task Show(IReadOnlyList<Outfit> faces)
    {
        AssetClaims claims = new(assets);
        claims.OwnedBy(this);
        for (var i = 0; i < Math.Min(faces.Count, Window.Items.Count); i++)
        {
            var face = await FighterFace.Load(claims, faces[i]);
            if (IsDestroyed) return;
            CameraTexture picture = new(PicturePixels, PicturePixels);
            var studio = face.Film(picture, "idle", isBowed: false);
            studio.Require<Studio>().IsStill = true;
            pictures.Add(picture);
            studios.Add(studio);
            World.Persistent.Children.Add(studio);
            for (var frame = 0; frame < 2; frame++) await Wait.NextFrame(); // until the photograph is taken
            if (IsDestroyed) return;
            Window.Items[i].Picture = new CameraPicture(picture);
        }
    }

    protected override void OnUpdate()
    {
        var before = (int)Window.Way;
        Window.Way += time.Delta * AvatarsPerSecond * Speed;
        if ((int)Window.Way == before) return;
        haptics.PlayAction(HapticsAction.UISubtitleTick);
        sounds.Play("reel_tick");
    }

    protected override void OnDestroy()
    {
        foreach (var studio in studios) studio.Destroy();
        foreach (var picture in pictures) picture.Dispose();
    }
}
