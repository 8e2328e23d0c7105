using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats.Discovery;

/// <summary>How feats are discovered.</summary>
public sealed record DiscoveryActionsConfig
{
    /// <summary>While this is off, everybody knows all feats.</summary>
    public bool IsEnabled { get; init; } = true;

    /// <summary>Wins until the first draws come, and from then on until the next.</summary>
    public int UnlockLevel { get; init; } = 5;
    public int ProgressStep { get; init; } = 3;
    public int DrawsPerStep { get; init; } = 1;

    /// <summary>The price of the first draws, and by how much it rises after so many.</summary>
    public int BaseDrawPrice { get; init; } = 150;
    public float PriceMultiplier { get; init; } = 1.15f;
    public int PriceIncreaseStep { get; init; } = 3;

    /// <summary>The share by which each star after the first raises the money of a feat.</summary>
    public float RewardPerStar { get; init; } = 0.1f;

    /// <summary>How likely a feat of each rarity is drawn, beside the others.</summary>
    public int CommonProbability { get; init; } = 60;
    public int RareProbability { get; init; } = 30;
    public int EpicProbability { get; init; } = 10;

    /// <summary>What every player knows from the start.</summary>
    public IReadOnlyList<ActionFeat> DefaultOpenFeats { get; init; } =
        [ActionFeat.Shooter, ActionFeat.Crippled, ActionFeat.FeetHit, ActionFeat.KneeHit, ActionFeat.Pinhead, ActionFeat.Stun];
}
