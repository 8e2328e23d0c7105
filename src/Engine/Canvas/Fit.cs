namespace Farshot.Engine.Canvas;

/// <summary>Which sides of a rectangle follow the size of its content.</summary>
[Flags]
public enum Fit { None = 0, Width = 1, Height = 2, Both = 3 }
