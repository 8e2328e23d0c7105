namespace Farshot.Engine.Canvas;

/// <summary>Places its children in a column, from top to bottom.</summary>
public sealed class VerticalGroup() : StackGroup(isVertical: true);
