using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Feats.Prices;

/// <summary>Storage of the served price lists, and of the built-in one.</summary>
public sealed class ActionsConfigStorage : RemoteConfigsStorage<ActionsConfig>
{
    protected override string FallbackConfig => """
        {
          "Actions": [
            { "ActionName": "ThrowDown", "BaseIncome": 4, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "Shooter", "BaseIncome": 4, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Crippled", "BaseIncome": 4, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "FeetHit", "BaseIncome": 4, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "AngelKiller", "BaseIncome": 4, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Stun", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "KneeHit", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "PrecisionStrike", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "DamageDealer", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Pinhead", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "HeartBreaker", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Underdog", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Berserk", "BaseIncome": 7, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Survivor", "BaseIncome": 10, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "FlawlessKill", "BaseIncome": 12, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "DoubleHeadshot", "BaseIncome": 12, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Assassination", "BaseIncome": 12, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Bullseye", "BaseIncome": 12, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "SkullCrusher", "BaseIncome": 12, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Marksman", "BaseIncome": 12, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "EyeCandy", "BaseIncome": 12, "Enabled": true, "CLCMultiplier": 0.0625 },
            { "ActionName": "Pusher", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "PityPrize", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "LegFetish", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "RevengeHit", "BaseIncome": 4, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "MultipleHitter", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "WildHeadshot", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "Sniper", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "CutThroat", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "DavidVsGoliath", "BaseIncome": 12, "Enabled": false, "CLCMultiplier": 0.0625 },
            { "ActionName": "Unstoppable", "BaseIncome": 15, "Enabled": false, "CLCMultiplier": 0.0625 }
          ]
        }
        """;
}
