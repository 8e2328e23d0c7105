using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Debugging;

namespace Farshot.Gallery;

/// <summary>The debug panel with its list of pages.</summary>
internal sealed class DebugSheet : Component
{
    [Inject] private readonly DebuggerCanvas panel = null!;

    public static SceneObject Build() => new("Screen") { Components = { Placement.Fill(), new DebugSheet() } };

    protected override void OnStart() => panel.Open();
}
