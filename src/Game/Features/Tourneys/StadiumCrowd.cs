using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Features.Tourneys;

/// <summary>The stands answer the player's duel: they cheer a hit, roar at a headshot, sigh at a miss and suffer with him.</summary>
public sealed class StadiumCrowd : Component
{
    private const string Roar = "crowd_roar";

    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly Mixer mixer = null!;

    private Voice? answer;

    /// <summary>The masts are switched on when the fighters come in.</summary>
    public bool IsNight { get; set; }

    /// <summary>The fighters come in.</summary>
    public void Greet()
    {
        if (IsNight) mixer.Play("floodlights");
        Answer("crowd_cheer");
    }

    protected override void OnEnable()
    {
        events.Subscribe<CharacterProjectileHitEvent>(Judge);
        events.Subscribe<HeadshotMadeEvent>(Marvel);
    }

    protected override void OnDisable()
    {
        events.Unsubscribe<CharacterProjectileHitEvent>(Judge);
        events.Unsubscribe<HeadshotMadeEvent>(Marvel);
    }

    private void Judge(CharacterProjectileHitEvent shot)
    {
        if (!shot.IsBackgroundMatch) Answer(!shot.IsFighterStruck ? "crowd_sigh" : shot.IsPlayer ? "crowd_cheer" : "crowd_gasp");
    }

    private void Marvel(HeadshotMadeEvent hit)
    {
        if (hit.IsPlayerMadeHeadshot) Answer(Roar);
    }

    /// <summary>One answer at a time. Whoever roars goes on roaring.</summary>
    private void Answer(string sound)
    {
        if (answer is { IsPlaying: true, Name: Roar }) return;
        answer?.Stop();
        answer = mixer.Play(sound);
    }
}
