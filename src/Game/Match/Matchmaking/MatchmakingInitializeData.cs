using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Data of the matchmaking screen: both fighters and the weapon of the match.</summary>
/// <param name="SpinAvatars">The portraits that spin before the opponent is found.</param>
public sealed record MatchmakingInitializeData(
    EquipmentSlotType WeaponType, MatchmakingInitializeData.Fighter Player, MatchmakingInitializeData.Fighter Enemy, IReadOnlyList<Picture> SpinAvatars)
{
    /// <param name="Body">The id of a row of the wardrobe.</param>
    /// <param name="PowerOf">Returns the combat power of a piece of equipment.</param>
    public sealed record Fighter(string Name, int Power, string Body, BattleItemsSet Items, Func<EquipmentData, int> PowerOf);
}
