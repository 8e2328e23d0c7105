using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>A fighter: somebody who has health, holds a weapon and can be struck.</summary>
public interface ICharacter : IAttributable
{
    SceneObject RootObject { get; }
}
