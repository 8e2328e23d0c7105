using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Events;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.Combat;

/// <summary>Plays a sound when the player hits a head.</summary>
public sealed class HeadshotAudioPlayer(EventsManager events, SoundManager sounds) : IInitialize
{
    public void Initialize() => events.Subscribe<HeadshotMadeEvent>(hit =>
    {
        if (hit.IsPlayerMadeHeadshot) sounds.Play("headshot", force: true);
    });
}
