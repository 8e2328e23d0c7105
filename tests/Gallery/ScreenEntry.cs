using Farshot.Engine;

namespace Farshot.Gallery;

/// <summary>A screen of the interface with animated figures, which needs a window.</summary>
internal sealed record ScreenEntry(string Name, Func<SceneObject> Build, double Seconds = 1.5, string Language = "EN") : PlayedEntry(Name, Language)
{
    protected override void Play(HeadlessGame game, Action step)
    {
        game.Open(Build());
        Step(step, (int)(Seconds * 60));
    }
}
