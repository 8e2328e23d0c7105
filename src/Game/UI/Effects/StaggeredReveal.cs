using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI.Effects;

/// <summary>Reveals the parts of a result one after another. Every part is in the layout from the start, so that nothing moves.</summary>
internal static class StaggeredReveal
{
    extension(SceneObject part)
    {
        /// <summary>Hides a part and disables touches without removing it from the layout.</summary>
        public void Conceal()
        {
            var group = part.Require<Group>();
            (group.Alpha, group.IsInteractable) = (0, false);
        }

        public void PopIn()
        {
            var group = part.Require<Group>();
            (group.IsInteractable, group.Alpha) = (true, 1); // visible even if the motion file cannot be read
            part.PlayMotion("pop_in");
        }
    }
}
