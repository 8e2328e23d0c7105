using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>Target of a <see cref="ColorTweenClip"/>.</summary>
public sealed class TargetColorField : TargetField
{
    public TargetColorType Type { get; init; } = TargetColorType.UI;

    protected override (string? Path, Func<SceneObject, Component> Find) Selected => Type switch
    {
        TargetColorType.UI => SelectedGraphic,
        TargetColorType.Material => SelectedModel,
        TargetColorType.SpriteRenderer => SelectedDecal,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "This is nothing that can be coloured."),
    };
}

public enum TargetColorType { UI = 5, Material = 7, SpriteRenderer = 8 }
