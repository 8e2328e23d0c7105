using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys;

/// <summary>The player as a member of a tourney.</summary>
public sealed class RankedPlayerData(GameplayManager games, MyAvatarManager portrait) : IRankedMember
{
    public string Nickname => games.PlayerName;
    public Picture Avatar => portrait.Shown;
    public bool IsPlayer => true;
    public EnemyData? EnemyData => null;
    public BattleItemsSet? Worn { get; set; }
}
