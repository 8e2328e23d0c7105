using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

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
            group.IsInteractable = true;
            part.Transform.Scale = new(0.7f);
            part.Transform.ScaleTo(1, 0.25f).With(Ease.OutBack).While(group);
            group.FadeTo(1, 0.15f).While(group);
        }
    }
}
