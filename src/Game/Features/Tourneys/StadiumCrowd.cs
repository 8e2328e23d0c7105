using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Features.Tourneys;

/// <summary>Crowd sounds of the stadium: reactions to hits, headshots and misses in the player's duel.</summary>
public sealed class StadiumCrowd : Component
{
    private const string Roar = "crowd_roar";

    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly Mixer mixer = null!;

    private Voice? answer;

    /// <summary>Floodlights are switched on when the fighters enter.</summary>
    public bool IsNight { get; set; }

    /// <summary>Plays the cheer when the fighters enter.</summary>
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

    /// <summary>Plays one reaction at a time; a roar is not interrupted.</summary>
    private void Answer(string sound)
    {
        if (answer is { IsPlaying: true, Name: Roar }) return;
        answer?.Stop();
        answer = mixer.Play(sound);
    }
}
