using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>Target of a transform clip: the tweener's object, its parent, or an object below it.</summary>
public sealed class TransformTargetField
{
    public TargetTransformType Type { get; init; }

    /// <summary>Path of names below the tweener's object.</summary>
    public string? Transform { get; init; }

    /// <summary>Returns whether the target exists; otherwise the message names what is missing.</summary>
    public bool Validate(SceneObject host, out string message)
    {
        message = Type switch
        {
            TargetTransformType.Parent when host.Parent is null => "Target type is set to 'Parent', but this transfrom has no parent!",
            TargetTransformType.Transform when Find(host) is null => "Target type is set to 'Transform', but there is no target transfrom set!",
            _ => "",
        };
        return message.Length == 0;
    }

    public string GetLabel(SceneObject host) => Find(host)?.Name ?? "Null";

    internal Transform Get(SceneObject host) =>
        Validate(host, out var message) ? Find(host)!.Transform : throw new InvalidOperationException($"{host.Path}: {message}");

    private SceneObject? Find(SceneObject host) => Type switch
    {
        TargetTransformType.Self => host,
        TargetTransformType.Parent => host.Parent,
        TargetTransformType.Transform => Transform is { } path ? host.Find(path) : null,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "There is no such target."),
    };
}

public enum TargetTransformType { Self = 0, Parent = 1, Transform = 2 }
