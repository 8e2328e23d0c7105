using Farshot.Engine;
using Farshot.Engine.Desktop;
using Farshot.Engine.Desktop.World;

namespace Farshot.Gallery;

/// <summary>Shows an entry in an interactive window, and replays its motion files when they are saved.</summary>
internal static class LiveWindow
{
    private const double Delta = 1 / 60.0;

    /// <returns>False for an entry that is only a picture.</returns>
    public static bool Run(Entry entry, int width, int height)
    {
        using HeadlessGame game = new();
        if (!entry.Open(game)) return false;
        using DesktopWindow window = new(game.Host, entry.Name, width, height);
        using WorldRenderer world = new(game.Host);
        using CanvasOutput canvas = new(game.Host, world);
        window.Layers.AddRange([world.Draw, canvas.Draw, FinishFrame]);
        game.Loop.Enter(() => game.World.Persistent.Add(new MotionWatch()));
        window.Run();
        return true;

        void FinishFrame(int width, int height)
        {
            game.Clock.Advance(Delta);
            foreach (var error in game.Errors) Console.WriteLine(error);
            game.Errors.Clear();
        }
    }
}
