namespace Farshot.Engine.Canvas;

/// <summary>Which sides of a rectangle are as long as its content asks for.</summary>
[Flags]
public enum Fit { None = 0, Width = 1, Height = 2, Both = 3 }
