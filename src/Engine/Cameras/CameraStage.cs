namespace Farshot.Engine.Cameras;

/// <summary>The steps in which a virtual camera finds its picture: where it stands, where it looks, how it shakes, the finished state.</summary>
public enum CameraStage { Body, Aim, Noise, Final }
