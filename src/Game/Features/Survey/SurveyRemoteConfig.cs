using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survey;

/// <summary>Served settings of the survey: campaign, address, limits and reward.</summary>
public sealed class SurveyRemoteConfig : BaseRemoteConfig
{
    /// <summary>A new id starts a new campaign, also for players who declined the last one.</summary>
    public string? CampaignId { get; set; }

    /// <summary>The number of wins before the first invitation, and between a declined invitation and the next.</summary>
    public int MinimumLevelRequirement { get; set; }
    public int RetriggerThreshold { get; set; }

    /// <summary>After this many declined invitations there are no more.</summary>
    public int MaxDismissals { get; set; }

    public string? SurveyURL { get; set; }

    /// <summary>The reward: an item, and its amount as a number or a formula.</summary>
    public string? ItemId { get; set; }
    public int Amount { get; set; }
    public string? Formula { get; set; }

    /// <summary>Only web addresses are accepted, whatever is served.</summary>
    public bool IsActive => IsEnabled && !string.IsNullOrEmpty(CampaignId) && !string.IsNullOrEmpty(ItemId) && PageOpener.IsPage(SurveyURL);
}
