using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;

namespace Farshot.Game.UI.Tweening;

/// <summary>
/// Base of the targets of colour and fade clips: the reference selected by the type, as a path below the tweener's object, or that
/// object itself.
/// </summary>
public abstract class TargetField
{
    public string? GraphicUI { get; init; }

    /// <summary>A model, whose tint is changed.</summary>
    public string? Material { get; init; }

    /// <summary>A decal.</summary>
    public string? SpriteRenderer { get; init; }

    /// <summary>The selected path, and how the component is found there.</summary>
    protected abstract (string? Path, Func<SceneObject, Component> Find) Selected { get; }

    protected (string?, Func<SceneObject, Component>) SelectedGraphic => (GraphicUI, static target => target.Require<Graphic>());
    protected (string?, Func<SceneObject, Component>) SelectedModel => (Material, static target => target.Require<ModelRenderer>());
    protected (string?, Func<SceneObject, Component>) SelectedDecal => (SpriteRenderer, static target => target.Require<Decal>());

    public string GetLabel(SceneObject host) => host.NameOfTarget(Selected.Path);

    internal Component Get(SceneObject host)
    {
        var (path, find) = Selected;
        return find(host.FindTarget(path));
    }
}
