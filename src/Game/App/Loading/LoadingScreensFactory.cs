using Farshot.Engine;

namespace Farshot.Game.App.Loading;

/// <summary>Template of a special loading screen. Its root has a <see cref="LoadingScreen"/>.</summary>
public sealed record LoadingScreenTemplate(string Name, Func<SceneObject> Build);

/// <summary>Provider of the loading screens: the default one, or a special one by name.</summary>
public sealed class LoadingScreensFactory(World world, IReadOnlyList<LoadingScreenTemplate> templates)
{
    private GlobalLoadingScreen? global;

    /// <summary>The default screen; hidden at first.</summary>
    public GlobalLoadingScreen Global => global ??= MakeGlobal();

    /// <summary>Shows the screen with a name, or the default one if the name is unknown.</summary>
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
