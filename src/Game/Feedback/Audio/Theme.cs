using Farshot.Engine;

namespace Farshot.Game.Feedback.Audio;

/// <summary>Plays the music of a location while its screen is open.</summary>
public sealed class Theme(MenuMusicLocation location) : Component
{
    [Inject] private readonly MenuMusicController music = null!;

    private IDisposable? visit;

    protected override void OnEnable() => visit = music.SwitchTo(location);
    protected override void OnDisable() => visit?.Dispose();
}
