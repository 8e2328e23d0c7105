using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>
/// Matchmaking screen with a weapon draw: two doors close over the lobby, the weapon is drawn, and both fighters slide in in front of
/// the arena. They leave to the sides when the duel starts.
/// </summary>
public sealed class MatchmakingViewRevamp : MatchmakingScreen
{
    private const float PortraitsSeconds = 0.4f;
    private const float AppearHoldSeconds = 0.083f;
    private const float AppearSlideSeconds = 0.25f;
    private const float AppearSettleSeconds = 0.083f;
    private const float VersusBounceSeconds = 0.167f;
    private const float VersusSettleSeconds = 0.333f;
    private const float TimeBeforeFinish = 1.2f;
    private const float HoldersExitDelay = 0.1f;
    private const float DoorsExitDelay = 0.15f;
    private const float DoorsSeconds = 0.35f;
    private const float WindupSeconds = 0.08f;
    private const float Windup = 25; // canvas units, like the next one
    private const float Overshoot = 12;
    private const float OpenShare = 0.8f; // of a door's height

    [Inject] private readonly Canvas canvas = null!;
    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly HapticsManager haptics = null!;

    private EquipmentSlotType weapon;
    private Release? hidden;

    public required SceneObject BackgroundTop { get; set; }
    public required SceneObject BackgroundBottom { get; set; }
    public required MatchmakingTypeWidget MatchmakingTypeWidget { get; set; }
    public required SceneObject IconVersus { get; set; }

    /// <summary>Darkens the arena behind the fighters.</summary>
    public required Graphic Dusk { get; set; }

    private float Width => Object.Require<Placement>().Size.X;

    private IEnumerable<(SceneObject Door, int Side)> Doors => [(BackgroundTop, 1), (BackgroundBottom, -1)];

    /// <summary>The player's data stand beside the own figure in a wide window, and opposite it in a high one.</summary>
    private int InfoSide => FighterCorner.IsWide(canvas.Size) ? -1 : 1;

    /// <summary>The parts that slide in from the sides; -1 is the left one.</summary>
    private IEnumerable<(SceneObject Part, int Side, float ExitDelay)> Sliding =>
    [
        (Player.Figure.Object, -1, 0), (Enemy.Figure.Object, 1, 0), (Player.Info, InfoSide, HoldersExitDelay), (Enemy.Info, -InfoSide, HoldersExitDelay),
    ];

    public override void Initialize(MatchmakingInitializeData data)
    {
        weapon = data.WeaponType;
        if (FighterCorner.IsWide(canvas.Size))
            foreach (var (corner, isPlayer) in new[] { (Enemy, false), (Player, true) })
            {
                corner.UseWideLayout(canvas.Size, isPlayer, height: 0.68f, above: -0.17f * canvas.Size.Y);
                corner.Figure.Object.Require<Placement>().Position *= Vector2.UnitX; // both in the vertical middle of the gap
            }
        Player.Show(data.Player, weapon, isPlayer: true);
        Enemy.Show(data.Enemy, weapon, isPlayer: false);
        Enemy.Name.Object.Active = false;
        foreach (var (part, _, _) in Sliding) part.Active = false;
        IconVersus.Active = false;
        sounds.Play("matchmaking_appear");
        haptics.PlayAction(HapticsAction.UIElementAppearanceMatchStart);
        foreach (var (door, side) in Doors)
        {
            var place = door.Require<Placement>();
            place.Position = new(side * 1500, side * 200); // along the slanted edge between the doors
            place.MoveTo(default, DoorsSeconds).While(this).Then(CompleteIntro);
        }
    }

    public override async Task StartFlow(CancellationToken cancel)
    {
        await MatchmakingTypeWidget.Spin(weapon, cancel);
        await Appear(1 / SpeedOf(MatchmakingState.Appear), cancel);
        haptics.PlayAction(HapticsAction.UIHardTick);
        TellEnemyFound();
        await Wait.Seconds(TimeBeforeFinish, cancel: cancel);
        await Leave(1 / SpeedOf(MatchmakingState.Finish), cancel);
    }

    protected override void OnDestroy()
    {
        hidden?.Dispose();
        base.OnDestroy();
    }

    /// <summary>Hides the fighters in the arena while their portraits are shown: the player would see the own back.</summary>
    private void HideFighters()
    {
        if (cameras.Main is not { } eye) return;
        var before = eye.LayerMask;
        eye.LayerMask &= ~layers.Mask(LayerNames.Ragdoll);
        hidden = new(() => eye.LayerMask = before);
    }

    private float SpeedOf(MatchmakingState state) => configs.Get<MatchmakingRemoteConfig>().SpeedOf(state);

    /// <param name="slowness">Factor of all durations.</param>
    private async Task Appear(float slowness, CancellationToken cancel)
    {
        HideFighters();
        UncoverWorld();
        sounds.Play("select");
        Searching.Active = false;
        MatchmakingTypeWidget.Leave();
        foreach (var (part, side, _) in Sliding)
        {
            part.Active = true;
            var place = part.Require<Placement>();
            var target = place.Position;
            place.Position = target with { X = target.X + side * Width };
            place.MoveTo(target, PortraitsSeconds).With(Ease.OutCubic).While(this);
        }
        foreach (var (door, side) in Doors)
        {
            var place = door.Require<Placement>();
            var open = side * place.Size.Y * OpenShare;
            new Sequence().For(this)
                .Insert(AppearHoldSeconds * slowness, place.MoveTo(new(0, open + side * Overshoot), AppearSlideSeconds * slowness))
                .Append(place.MoveTo(new(0, open), AppearSettleSeconds * slowness));
        }
        IconVersus.Active = true;
        IconVersus.Transform.Scale = new(0);
        new Sequence().For(this)
            .Insert(AppearHoldSeconds * slowness, IconVersus.Transform.ScaleTo(1.25f, VersusBounceSeconds * slowness))
            .Append(IconVersus.Transform.ScaleTo(1, VersusSettleSeconds * slowness));
        await Wait.Seconds((AppearHoldSeconds + VersusBounceSeconds + VersusSettleSeconds) * slowness, cancel: cancel);
    }

    /// <summary>Each part first moves slightly in the opposite direction.</summary>
    private async Task Leave(float slowness, CancellationToken cancel)
    {
        sounds.Play("fight");
        IconVersus.Transform.ScaleTo(0, 0.2f * slowness).With(Ease.InQuad).While(this);
        Dusk.FadeTo(0, (DoorsExitDelay + DoorsSeconds) * slowness).While(this);
        foreach (var (part, side, delay) in Sliding)
        {
            var place = part.Require<Placement>();
            var (here, away) = (place.Position, new Vector2(side, 0));
            new Sequence().For(this)
                .Insert(delay * slowness, place.MoveTo(here - Windup * away, WindupSeconds * slowness).With(Ease.OutBack))
                .Append(place.MoveTo(here + Width * away, PortraitsSeconds * slowness).With(Ease.OutCubic));
        }
        foreach (var (door, side) in Doors)
        {
            var place = door.Require<Placement>();
            new Sequence().For(this)
                .Insert(DoorsExitDelay * slowness,
                    place.MoveTo(new(0, side * (place.Size.Y * OpenShare - Windup)), WindupSeconds * slowness).With(Ease.OutBack))
                .Append(place.MoveTo(new(0, side * (place.Size.Y + HalfSkin.MostBeyond)), DoorsSeconds * slowness));
        }
        await Wait.Seconds((WindupSeconds + PortraitsSeconds) * slowness, cancel: cancel);
        hidden?.Dispose();
        await Wait.Seconds((DoorsExitDelay + DoorsSeconds - PortraitsSeconds) * slowness, cancel: cancel);
    }
}
