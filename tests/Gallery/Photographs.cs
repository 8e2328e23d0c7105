using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Gallery;

internal static class Photographs
{
    extension(HeadlessGame game)
    {
        /// <summary>Draws only what the game waits for: portraits, and the renderer's warm-up, during which the loading screen stays.</summary>
        public Action OnlyPhotographs(Action? draw) => () =>
        {
            if (game.Host.Stage.IsPreparing || game.World.GetAll<Studio>().Any(static studio => studio.IsStill)) draw?.Invoke();
        };
    }
}
