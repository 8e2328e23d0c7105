using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Tests;

internal static class Clicks
{
    extension(HeadlessGame game)
    {
        public bool Shows(string text) => game.World.GetAll<Label>().Exists(label => label.Text == text);

        /// <summary>Presses the button with this text at its position on the screen.</summary>
        public void Click(string text) => game.Click(game.World.GetAll<Label>().Single(label => label.Text == text).Object);

        public void Click(SceneObject target)
        {
            var pixels = game.MiddleOf(target);
            game.Host.Pointers.Press(0, pixels);
            game.Step();
            game.Host.Pointers.Release(0, pixels);
            game.Step();
        }

        /// <summary>The centre of an interface object, in pixels of the window.</summary>
        public Vector2 MiddleOf(SceneObject target)
        {
            var middle = target.Transform.ToWorldPoint(new(target.Transform.Placement!.Rect.Center, 0));
            return game.Host.Canvas.ToPixels(new(middle.X, middle.Y));
        }
    }
}
