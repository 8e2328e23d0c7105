using Farshot.Engine;

namespace Farshot.Game.Items;

/// <summary>What people wear and hold.</summary>
public static class ItemsInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(static _ => new Wardrobe());
        services.Add<WeaponItems>();
    }
}
