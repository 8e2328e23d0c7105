using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Tweening;

/// <summary>Target of a <see cref="FadeTweenClip"/>.</summary>
public sealed class TargetFadeField : TargetField
{
    public TargetFadeType Type { get; init; } = TargetFadeType.UI;

    /// <summary>A group, which fades with all its content.</summary>
    public string? Canvas { get; init; }

    protected override (string? Path, Func<SceneObject, Component> Find) Selected => Type switch
    {
        TargetFadeType.UI => SelectedGraphic,
        TargetFadeType.CanvasGroup => (Canvas, static target => target.Require<Group>()),
        TargetFadeType.Material => SelectedModel,
        TargetFadeType.SpriteRenderer => SelectedDecal,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "This is nothing that can fade."),
    };
}

public enum TargetFadeType { UI = 5, CanvasGroup = 6, Material = 7, SpriteRenderer = 8 }
