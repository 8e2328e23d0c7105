namespace Farshot.Game.UI.Tweening;

/// <summary>What a push or a shake moves.</summary>
public enum TransformFieldType { Position, Rotation, Scale }
