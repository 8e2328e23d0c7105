using Farshot.Engine;
using Farshot.Game.App.Levels;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Opponent;

/// <summary>A target that stands alone in a level and takes ten times the damage.</summary>
public sealed class FakeEnemy : Enemy
{
    private const float Multiplier = 10;

    [Inject] private readonly RemoteConfigsManager configs = null!;

    /// <summary>The level whose served position of the opponent it takes.</summary>
    public string LevelId { get; set; } = "";

    public override float CriticalMultiplierForBody => Multiplier;
    public override float CriticalMultiplierForHead => Multiplier;
    public override float DamageMultiplierForBody => Multiplier;
    public override float DamageMultiplierForHead => Multiplier;

    public void SetPosition() => configs.Get<LevelsEnemyPositionRemoteConfig>().Place(Transform, LevelId);

    protected override void OnCreate()
    {
        base.OnCreate();
        SetPosition();
    }
}
