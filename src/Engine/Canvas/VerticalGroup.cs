namespace Farshot.Engine.Canvas;

/// <summary>Vertical layout: places its children in a column, from top to bottom.</summary>
public sealed class VerticalGroup() : StackGroup(isVertical: true);
