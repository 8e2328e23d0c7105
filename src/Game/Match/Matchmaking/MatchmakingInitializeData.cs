using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Who meets whom, and with what.</summary>
/// <param name="SpinAvatars">Whose faces run past before the opponent is found.</param>
public sealed record MatchmakingInitializeData(
    EquipmentSlotType WeaponType, MatchmakingInitializeData.Fighter Player, MatchmakingInitializeData.Fighter Enemy, IReadOnlyList<Picture> SpinAvatars)
{
    /// <param name="Body">A row of the wardrobe.</param>
    /// <param name="PowerOf">What a piece of his equipment adds to his power.</param>
    public sealed record Fighter(string Name, int Power, string Body, BattleItemsSet Items, Func<EquipmentData, int> PowerOf);
}
