using Farshot.Engine;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;

namespace Farshot.Game.Combat.Weapons;

/// <summary>Finds the place that a weapon shoots from, by the name that its holder registered.</summary>
public sealed class ShootPointController : Component
{
    private IDisposable? subscription;

    [Inject]
    private void Construct(DataManager data)
    {
        var weapon = Object.Require<Weapon>();
        var id = weapon.GetAttribute<StaticsTag, ShootPointNameAttribute>()?.Value ?? "";
        subscription = data.SubscribeToDataUpdates<Transform>(id, weapon.SetShootPoint);
        if (data.GetData<Transform>(id) is { } place) weapon.SetShootPoint(place);
    }

    protected override void OnDestroy() => subscription?.Dispose();
}
