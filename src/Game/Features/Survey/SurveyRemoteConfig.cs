using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survey;

/// <summary>Served settings of the survey: campaign, address, limits and reward.</summary>
public sealed record SurveyRemoteConfig : BaseRemoteConfig
{
    /// <summary>A new id starts a new campaign, also for players who declined the last one.</summary>
    public string? CampaignId { get; init; }

    /// <summary>The number of wins before the first invitation, and between a declined invitation and the next.</summary>
    public int MinimumLevelRequirement { get; init; }
    public int RetriggerThreshold { get; init; }

    /// <summary>After this many declined invitations there are no more.</summary>
    public int MaxDismissals { get; init; }

    public string? SurveyURL { get; init; }

    /// <summary>The reward: an item, and its amount as a number or a formula.</summary>
    public string? ItemId { get; init; }
    public int Amount { get; init; }
    public string? Formula { get; init; }

    /// <summary>Only web addresses are accepted, whatever is served.</summary>
    public bool IsActive => IsEnabled && !string.IsNullOrEmpty(CampaignId) && !string.IsNullOrEmpty(ItemId) && PageOpener.IsPage(SurveyURL);
}
