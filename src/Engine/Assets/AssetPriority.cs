namespace Farshot.Engine.Assets;

/// <summary>Priority of an asset in the loading queue.</summary>
public enum AssetPriority
{
    /// <summary>Preloading: the asset may be needed later.</summary>
    Low = 100,
    Normal = 200,
    High = 300,

    /// <summary>A caller waits for the asset.</summary>
    Immediate = 10_000,
}
