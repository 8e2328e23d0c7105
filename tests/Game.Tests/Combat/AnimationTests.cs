namespace Farshot.Game.Tests.Combat;

public class AnimationTests
{
}
