using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Pages;
using Newtonsoft.Json;

namespace Farshot.Game.Quests;

/// <summary>There is something to do on a page of the menu.</summary>
public sealed class PageOpenCondition : Condition
{
    [JsonProperty("_page")] public GameState Page { get; set; }

    public override bool IsSatisfying => !ClosedPages.All.Contains(Page);
}
