using Farshot.Engine;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Feedback.Audio;

/// <summary>Rings when the player has struck a head.</summary>
public sealed class HeadshotAudioPlayer(EventsManager events, SoundManager sounds) : IInitialize
{
    public void Initialize() => events.Subscribe<HeadshotMadeEvent>(hit =>
    {
        if (hit.IsPlayerMadeHeadshot) sounds.Play("headshot", force: true);
    });
}
