namespace Farshot.Engine.Cameras;

/// <summary>The stages of a virtual camera: position, direction, shake, and the finished state.</summary>
public enum CameraStage { Body, Aim, Noise, Final }
