using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>A fighter, with health and a weapon.</summary>
public interface ICharacter : IAttributable
{
    SceneObject RootObject { get; }
}
