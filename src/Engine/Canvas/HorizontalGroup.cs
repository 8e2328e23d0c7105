namespace Farshot.Engine.Canvas;

/// <summary>Horizontal layout: places its children in a row, from left to right.</summary>
public sealed class HorizontalGroup() : StackGroup(isVertical: false);
