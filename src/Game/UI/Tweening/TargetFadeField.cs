using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;

namespace Farshot.Game.UI.Tweening;

/// <summary>
/// Target of a <see cref="FadeTweenClip"/>: the reference selected by the type, as a path below the tweener's object, or that
/// object itself.
/// </summary>
public sealed class TargetFadeField
{
    public TargetFadeType Type { get; init; } = TargetFadeType.UI;
    public string? GraphicUI { get; init; }

    /// <summary>A group, which fades with all its content.</summary>
    public string? Canvas { get; init; }

    /// <summary>A model, whose tint is changed.</summary>
    public string? Material { get; init; }

    /// <summary>A decal.</summary>
    public string? SpriteRenderer { get; init; }

    private string? Link => Type switch
    {
        TargetFadeType.UI => GraphicUI,
        TargetFadeType.CanvasGroup => Canvas,
        TargetFadeType.Material => Material,
        TargetFadeType.SpriteRenderer => SpriteRenderer,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "This is nothing that can fade."),
    };

    public string GetLabel(SceneObject host) => host.NameOfTarget(Link);

    internal Component Get(SceneObject host)
    {
        var target = host.FindTarget(Link);
        return Type switch
        {
            TargetFadeType.UI => target.Require<Graphic>(),
            TargetFadeType.CanvasGroup => target.Require<Group>(),
            TargetFadeType.Material => target.Require<ModelRenderer>(),
            _ => target.Require<Decal>(),
        };
    }
}

public enum TargetFadeType { UI = 5, CanvasGroup = 6, Material = 7, SpriteRenderer = 8 }
