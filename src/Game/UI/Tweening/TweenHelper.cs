using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;

namespace Farshot.Game.UI.Tweening;

/// <summary>Target lookup of the tween clips, and access to colour and opacity for each kind of target.</summary>
internal static class TweenHelper
{
    extension(SceneObject host)
    {
        /// <summary>The object at a path of names below the tweener's object, or that object itself without a path.</summary>
        public SceneObject FindTarget(string? path) =>
            path is null ? host : host.Find(path) ?? throw new InvalidOperationException($"{host.Path} holds no {path} to animate.");

        /// <summary>The name of the object at a path; "Null" when there is none.</summary>
        public string NameOfTarget(string? path) => (path is null ? host : host.Find(path))?.Name ?? "Null";
    }

    extension(Component target)
    {
        public Color TweenedColor
        {
            get => target switch
            {
                Graphic graphic => graphic.Color,
                ModelRenderer model => model.Tint,
                Decal decal => decal.Color,
                _ => throw new InvalidOperationException($"{target} has no colour."),
            };
            set
            {
                if (target is Graphic graphic) graphic.Color = value;
                else if (target is ModelRenderer model) model.Tint = value;
                else if (target is Decal decal) decal.Color = value;
            }
        }

        public float TweenedAlpha
        {
            get => target is Group group ? group.Alpha : target.TweenedColor.A;
            set
            {
                if (target is Group group) group.Alpha = value;
                else target.TweenedColor = target.TweenedColor.WithAlpha(value);
            }
        }
    }
}
