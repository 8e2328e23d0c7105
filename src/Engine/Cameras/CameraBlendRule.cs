namespace Farshot.Engine.Cameras;

/// <summary>The blend between two given cameras; null matches any camera.</summary>
public sealed record CameraBlendRule(VirtualCamera? From, VirtualCamera? To, CameraBlend Blend);
