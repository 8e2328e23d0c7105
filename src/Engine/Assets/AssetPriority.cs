namespace Farshot.Engine.Assets;

/// <summary>How urgently an asset is wanted.</summary>
public enum AssetPriority
{
    /// <summary>It may be wanted later.</summary>
    Low = 100,
    Normal = 200,
    High = 300,

    /// <summary>Somebody waits for it.</summary>
    Immediate = 10_000,
}
