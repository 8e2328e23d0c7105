namespace Farshot.Game.Core;

/// <summary>Something that must be so before the player gets or may do something.</summary>
public interface ICondition
{
    bool IsSatisfying { get; }
}
