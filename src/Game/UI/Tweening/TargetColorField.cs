using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;

namespace Farshot.Game.UI.Tweening;

/// <summary>
/// Target of a <see cref="ColorTweenClip"/>: the reference selected by the type, as a path below the tweener's object, or that
/// object itself.
/// </summary>
public sealed class TargetColorField
{
    public TargetColorType Type { get; init; } = TargetColorType.UI;
    public string? GraphicUI { get; init; }

    /// <summary>A model, whose tint is changed.</summary>
    public string? Material { get; init; }

    /// <summary>A decal.</summary>
    public string? SpriteRenderer { get; init; }

    private string? Link => Type switch
    {
        TargetColorType.UI => GraphicUI,
        TargetColorType.Material => Material,
        TargetColorType.SpriteRenderer => SpriteRenderer,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "This is nothing that can be coloured."),
    };

    public string GetLabel(SceneObject host) => host.NameOfTarget(Link);

    internal Component Get(SceneObject host)
    {
        var target = host.FindTarget(Link);
        return Type switch
        {
            TargetColorType.UI => target.Require<Graphic>(),
            TargetColorType.Material => target.Require<ModelRenderer>(),
            _ => target.Require<Decal>(),
        };
    }
}

public enum TargetColorType { UI = 5, Material = 7, SpriteRenderer = 8 }
