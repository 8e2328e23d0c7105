using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats.Discovery;

/// <summary>Settings of the discovery of feats.</summary>
public sealed record DiscoveryActionsConfig
{
    /// <summary>While this is off, all feats are known to all players.</summary>
    public bool IsEnabled { get; init; } = true;

    /// <summary>Wins until the first draws are granted, and between later ones.</summary>
    public int UnlockLevel { get; init; } = 5;
    public int ProgressStep { get; init; } = 3;
    public int DrawsPerStep { get; init; } = 2;

    /// <summary>The price of the first draws, and its increase after a number of them.</summary>
    public int BaseDrawPrice { get; init; } = 150;
    public float PriceMultiplier { get; init; } = 1.05f;
    public int PriceIncreaseStep { get; init; } = 5;

    /// <summary>Relative probabilities of drawing a feat, by rarity.</summary>
    public int CommonProbability { get; init; } = 40;
    public int RareProbability { get; init; } = 35;
    public int EpicProbability { get; init; } = 25;

    /// <summary>Feats that are known from the start: some easy ones, and all that earn points in tournaments.</summary>
    public IReadOnlyList<ActionFeat> DefaultOpenFeats { get; init; } =
    [
        ActionFeat.Shooter, ActionFeat.Crippled, ActionFeat.FeetHit, ActionFeat.KneeHit, ActionFeat.Pinhead,
        ActionFeat.DamageDealer, ActionFeat.PrecisionStrike, ActionFeat.Assassination, ActionFeat.FlawlessKill, ActionFeat.SkullCrusher,
        ActionFeat.Bullseye, ActionFeat.DoubleHeadshot,
    ];
}
