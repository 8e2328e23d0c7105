using Farshot.Engine;

namespace Farshot.Game.App.Loading;

/// <summary>A loading screen of its own for certain destinations. Its template carries a <see cref="LoadingScreen"/>.</summary>
public sealed record LoadingScreenTemplate(string Name, Func<SceneObject> Build);

/// <summary>Gives out loading screens: the usual one, or one that a destination names.</summary>
public sealed class LoadingScreens(World world, IReadOnlyList<LoadingScreenTemplate> templates)
{
    private GlobalLoadingScreen? global;

    /// <summary>The usual screen; hidden until somebody shows it.</summary>
    public GlobalLoadingScreen Global => global ??= MakeGlobal();

    /// <summary>Shows the screen of a name, or the usual one when there is no such screen.</summary>
    public LoadingScreen Get(string? name)
    {
        if (name is not null && templates.LastOrDefault(template => template.Name == name) is { } template)
        {
            var made = template.Build();
            world.Persistent.Children.Add(made);
            return made.Require<LoadingScreen>();
        }
        Global.Show();
        return Global;
    }

    public void Release(LoadingScreen screen)
    {
        if (screen == global) global.Hide();
        else screen.Object.Destroy();
    }

    private GlobalLoadingScreen MakeGlobal()
    {
        var made = GlobalLoadingTemplate.Build();
        made.Active = false;
        world.Persistent.Children.Add(made);
        return made.Require<GlobalLoadingScreen>();
    }
}
