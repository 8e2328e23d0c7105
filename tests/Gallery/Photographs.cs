using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Gallery;

internal static class Photographs
{
    extension(HeadlessGame game)
    {
        /// <summary>Draws only while a portrait is being rendered, as it would stay empty otherwise.</summary>
        public Action OnlyPhotographs(Action? draw) => () =>
        {
            if (game.World.GetAll<Studio>().Any(static studio => studio.IsStill)) draw?.Invoke();
        };
    }
}
