using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI.Effects;

/// <summary>How the parts of a result come one after the other. Each has its place from the start, so that nothing jumps.</summary>
internal static class Appearing
{
    extension(SceneObject part)
    {
        /// <summary>Not to be seen or touched, but there.</summary>
        public void Conceal()
        {
            var group = part.Require<Group>();
            (group.Alpha, group.IsInteractable) = (0, false);
        }

        public void PopIn()
        {
            var group = part.Require<Group>();
            (group.IsInteractable, group.Alpha) = (true, 1); // seen even if its motion file cannot be read
            part.PlayMotion("pop_in");
        }
    }
}
