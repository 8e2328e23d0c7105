using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.Match.Hud.Overlays;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Hud;

/// <summary>
/// Shows comic overlays for the shots of a duel: sound bubbles, laughing shooters and struck faces. The result of a shot is complete
/// only after all its events were raised, so the overlays are chosen in the next frame.
/// </summary>
public sealed class DuelOverlays(
    UiLayers layers, EventsManager events, RemoteConfigsManager configs, AssetCache assets, Wardrobe wardrobe, RandomSource random, FrameTime time)
{
    private static readonly Task<FighterFace?> NoFace = Task.FromResult<FighterFace?>(null);

    private readonly Side player = new(isRight: false);
    private readonly Side enemy = new(isRight: true);
    private bool isFullscreenHeadshotShown; // shown once per session
    private Match? match;

    private GameplayRemoteConfig Settings => configs.Get<GameplayRemoteConfig>();
    private bool AreHeadshotsShown => Settings is { Enable2DVfx: true, EnableHeadshotOverlay: true };

    /// <summary>Shows overlays for the duel of these two fighters until the result is disposed.</summary>
    /// <param name="numbers">The damage numbers, which the overlays avoid.</param>
    public IDisposable Follow(Character playerFighter, Character enemyFighter, DamageFlyOffSpawner numbers)
    {
        Match followed = match = new(new(assets), enemyFighter, numbers);
        if (Settings.Enable2DVfx && (Settings.EnableHeadshotOverlay || Settings.EnableComicOverlays))
        {
            player.Face = LoadFace(playerFighter, followed);
            enemy.Face = LoadFace(enemyFighter, followed);
        }
        IDisposable[] subscriptions =
        [
            events.Subscribe<CharacterShotEvent>(StartShot),
            events.Subscribe<DamageMadeEvent>(HearDamage),
            events.Subscribe<HeadshotMadeEvent>(HearHeadshot),
            events.Subscribe<CharacterProjectileHitEvent>(EndShot),
        ];
        return new Release(() =>
        {
            foreach (var subscription in subscriptions) subscription.Dispose();
            followed.Claims.Dispose();
            if (match != followed) return;
            (match, player.Face, enemy.Face) = (null, NoFace, NoFace);
            // The picture darkens before a defeat; a face would stay bright upon it.
            foreach (var face in layers[UILayer.Base].Object.GetAllInTree<PlayerLaughOverlayController>()) face.Object.Destroy();
        });
    }

    /// <summary>Whether a headshot gets a full-width banner.</summary>
    private bool HasBanner(HeadshotMadeEvent hit) =>
        match is not null && AreHeadshotsShown && hit.IsPlayerMadeHeadshot && !(Settings.EnableCompactHeadshot && isFullscreenHeadshotShown);

    /// <summary>Whether a hit belongs to one of the bot duels beside the player's.</summary>
    public static bool IsBackgroundMatch(DamageData damage) =>
        damage.GetAttribute<DynamicsTag, DamageTargetAttribute>()?.Value.Live?.Attributable?.ContainAttribute<DynamicsTag, BackgroundMatchAttribute>() is true;

    private static bool IsPlayers(DamageData damage) => damage.ContainAttribute<DynamicsTag, PlayerBelongAttribute>();

    /// <summary>Loads a fighter's face in the background, long before the first hit.</summary>
    /// <returns>Null when the match ended first.</returns>
    private async Task<FighterFace?> LoadFace(Character fighter, Match followed)
    {
        await Wait.NextFrame(); // the fighter's clothes are set by then
        return match == followed ? await FighterFace.Load(followed.Claims, FighterFace.ClothesOf(fighter, wardrobe)) : null;
    }

    private void StartShot(CharacterShotEvent shot)
    {
        if (!shot.IsBackgroundMatch) Of(shot.IsPlayer).HasHit = Of(shot.IsPlayer).HasHitHead = false;
    }

    private void HearDamage(DamageMadeEvent hit)
    {
        if (!IsBackgroundMatch(hit.DamageData)) Of(IsPlayers(hit.DamageData)).HasHit = true;
    }

    private void HearHeadshot(HeadshotMadeEvent hit)
    {
        if (IsBackgroundMatch(hit.DamageData)) return;
        Of(hit.IsPlayerMadeHeadshot).HasHitHead = true;
        if (HasBanner(hit)) ShowFullscreenHeadshot().Forget();
        else if (AreHeadshotsShown && Settings.EnableCompactHeadshot) LookIn(Of(!hit.IsPlayerMadeHeadshot), isLaughing: false).Forget();
    }

    private async Task ShowFullscreenHeadshot()
    {
        var during = match;
        if (Settings.HeadshotFullscreenDelaySeconds > 0) await Wait.Seconds(Settings.HeadshotFullscreenDelaySeconds, Clock.Unscaled);
        if (await enemy.Face is not { } face || match != during) return;
        isFullscreenHeadshotShown = true;
        Show<HeadshotOverlayController>(HeadshotOverlayController.Build()).Play(face);
    }

    private void EndShot(CharacterProjectileHitEvent hit)
    {
        if (!hit.IsBackgroundMatch && Settings.Enable2DVfx && Settings.EnableComicOverlays) Comment(Of(hit.IsPlayer)).Forget();
    }

    private async Task Comment(Side shooter)
    {
        var during = match;
        await Wait.NextFrame();
        if (during is null || match != during || !shooter.HasHit || shooter.HasHitHead) return;
        var isCommented = shooter == player && random.Unit() < Settings.ComicBubbleChance;
        var isLaughing = shooter.Laughs.ShouldTrigger(time.Scaled, Settings.LaughChance, Settings.LaughCooldownSeconds, random.Unit());
        if (isCommented)
            Show<ComicBubbleOverlayController>(ComicBubbleOverlayController.Build())
                .Play(during.Enemy.Components.GetBodyPart(HumanBone.Head)!.Transform, during.Numbers.Flight, isLaughing);
        if (isLaughing) LookIn(shooter, isLaughing: true).Forget();
    }

    private async Task LookIn(Side side, bool isLaughing)
    {
        var during = match;
        if (await side.Face is not { } face || match != during) return;
        Show<PlayerLaughOverlayController>(PlayerLaughOverlayController.Build(side.IsRight, isLaughing)).Play(face);
    }

    private T Show<T>(SceneObject overlay) where T : class
    {
        layers[UILayer.Base].Object.Children.Add(overlay); // above the duel, below its result
        return overlay.Require<T>();
    }

    private Side Of(bool isPlayer) => isPlayer ? player : enemy;

    private sealed record Match(AssetClaims Claims, Character Enemy, DamageFlyOffSpawner Numbers);

    /// <summary>One fighter, and the result of the present shot.</summary>
    private sealed class Side(bool isRight)
    {
        public bool IsRight => isRight;
        public LaughTriggerGate Laughs { get; } = new();
        public Task<FighterFace?> Face { get; set; } = NoFace;
        public bool HasHit { get; set; }
        public bool HasHitHead { get; set; }
    }
}
