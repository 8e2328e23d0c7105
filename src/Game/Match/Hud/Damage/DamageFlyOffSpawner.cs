using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;

namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Lets numbers fly off where fighters are struck in the world. They live in its rectangle and are used again.</summary>
public sealed class DamageFlyOffSpawner : Component
{
    private const int Prewarm = 6;

    [Inject] private readonly CameraList cameras = null!;
    [Inject] private readonly Canvas canvas = null!;

    private readonly Stack<DamageFlyOffText> idle = [];
    private readonly HashSet<DamageFlyOffText> active = [];

    public bool IsOn { get; private set; }

    public void Initialize(bool isEnabled)
    {
        IsOn = isEnabled;
        while (IsOn && idle.Count + active.Count < Prewarm) idle.Push(Make());
    }

    /// <summary>Shows the damage of a blow, unless nobody sees the place.</summary>
    /// <param name="isBad">The player himself was struck.</param>
    public void Show(Vector3 worldPosition, float damage, float maxHealth, bool isBad)
    {
        if (damage <= 0 || !IsOn || !IsRunning || cameras.Main?.Find(worldPosition, canvas) is not { } seen) return;
        var point = Transform.ToLocalPoint(new(seen, 0));
        var number = idle.TryPop(out var waiting) ? waiting : Make();
        number.Object.Active = true;
        active.Add(number);
        number.Play(new(point.X, point.Y), damage, maxHealth, isBad, Release);
    }

    /// <summary>Numbers that were flying have stopped with the screen, and wait for the next blow.</summary>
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
