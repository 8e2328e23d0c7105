using Farshot.Engine.Canvas;
using Farshot.Game.Match.Feats;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the feats: shows what they have earned in the running match, and triggers more of them without a shot.</summary>
public sealed class ActionFeatsDebugger(ActionFeatsController actionFeatsController, ActionFeatsHolder actionFeatsHolder) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Action Feats";
    public override int GetOrderIndex() => DebuggerOrdering.ActionFeats;
    public override Picture CreateSprite() => DebugIcons.ActionFeats;

    public override void SetupScreen(Screen screen)
    {
        var model = actionFeatsController.Model;
        if (actionFeatsController.IsEnabled && model.MatchStatistics is not null)
        {
            screen.Label("Total feat reward:", $"{model.TotalFeatReward}");
            foreach (var feat in model.FeatBreakdown) screen.Label($"  {feat.Feat} x{feat.Count}:", $"{feat.Amount}");
        }
        else
        {
            screen.Label("Action feats disabled or no match running.");
            screen.Label("Enter a game level for this tool to work.");
        }
        screen.Label("── Add feat (skips requirements) ──");
        foreach (var feat in actionFeatsHolder.ActionFeats)
        {
            screen.Button($"{feat.ActionFeatName}", () =>
            {
                actionFeatsController.DebugAddFeat(feat.ActionFeatName);
                screen.ReSetupScreen();
            });
        }
    }
}
