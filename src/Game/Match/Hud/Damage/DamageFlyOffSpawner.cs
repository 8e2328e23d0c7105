using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Object pool of the damage numbers that fly off from a hit in the world. They are children of its rectangle.</summary>
public sealed class DamageFlyOffSpawner : Component
{
    private const int Prewarm = 6;

    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly Canvas canvas = null!;

    private readonly Stack<DamageFlyOffText> idle = [];
    private readonly HashSet<DamageFlyOffText> active = [];

    private DamageFlyOffText? latest;

    public bool IsOn { get; private set; }

    /// <summary>The lowest and the highest point of the latest number's flight; null when no number is visible.</summary>
    public (float Bottom, float Top)? Flight => latest is { Object.Active: true } number ? number.Heights : null;

    public void Initialize(bool isEnabled)
    {
        IsOn = isEnabled;
        while (IsOn && idle.Count + active.Count < Prewarm) idle.Push(Make());
    }

    /// <summary>Shows the damage of a hit, unless its place is off the screen.</summary>
    public void Show(Vector3 worldPosition, float damage, float maxHealth)
    {
        if (damage <= 0 || !IsOn || !IsRunning || cameras.Main?.Find(worldPosition, canvas) is not { } seen) return;
        var point = Transform.ToLocalPoint(new(seen, 0));
        var number = latest = idle.TryPop(out var waiting) ? waiting : Make();
        number.Object.Active = true;
        active.Add(number);
        number.Play(new(point.X, point.Y), damage, maxHealth, Release);
    }

    /// <summary>Returns running numbers to the pool: their animation stops with the screen.</summary>
    protected override void OnDisable()
    {
        foreach (var number in active.ToArray()) Release(number);
    }

    private void Release(DamageFlyOffText number)
    {
        if (!active.Remove(number)) return;
        number.Object.Active = false;
        idle.Push(number);
    }

    private DamageFlyOffText Make()
    {
        var made = DamageFlyOffText.Build();
        made.Active = false;
        Object.Children.Add(made);
        return made.Require<DamageFlyOffText>();
    }
}
