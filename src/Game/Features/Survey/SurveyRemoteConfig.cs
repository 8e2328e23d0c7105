using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.Survey;

/// <summary>The survey to which players are invited, and what it is worth to us.</summary>
public sealed class SurveyRemoteConfig : BaseRemoteConfig
{
    /// <summary>A new one begins anew, also for those who did not want the last one.</summary>
    public string? CampaignId { get; set; }

    /// <summary>Wins until the first invitation, and until the next after one was declined.</summary>
    public int MinimumLevelRequirement { get; set; }
    public int RetriggerThreshold { get; set; }

    /// <summary>Who has declined so often is left in peace.</summary>
    public int MaxDismissals { get; set; }

    public string? SurveyURL { get; set; }

    /// <summary>The reward: so many of an item, or what a formula says.</summary>
    public string? ItemId { get; set; }
    public int Amount { get; set; }
    public string? Formula { get; set; }

    /// <summary>Only addresses of the web are opened, whatever is served.</summary>
    public bool IsActive => IsEnabled && !string.IsNullOrEmpty(CampaignId) && !string.IsNullOrEmpty(ItemId) && PageOpener.IsPage(SurveyURL);
}
