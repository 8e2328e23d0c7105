using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Gallery;

internal static class Photographs
{
    extension(HeadlessGame game)
    {
        /// <summary>Draws only while somebody is photographed: his portrait would stay empty for ever.</summary>
        public Action OnlyPhotographs(Action? draw) => () =>
        {
            if (game.World.GetAll<Studio>().Any(static studio => studio.IsStill)) draw?.Invoke();
        };
    }
}
