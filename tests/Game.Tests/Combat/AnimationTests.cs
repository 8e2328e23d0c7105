using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Characters;
using Xunit;

namespace Farshot.Game.Tests.Combat;

public class AnimationTests
{
}
