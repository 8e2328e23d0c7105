namespace Farshot.Engine.Cameras;

/// <summary>How to pass from one certain camera to another; null stands for any.</summary>
public sealed record CameraBlendRule(VirtualCamera? From, VirtualCamera? To, CameraBlend Blend);
