using Farshot.Engine;

namespace Farshot.Game.UI.Screens;

/// <summary>Factory of a screen that is opened by name or by the type of its component. Installers register the templates.</summary>
public sealed record UiTemplate(string Name, Type Type, Func<SceneObject> Build)
{
    public static UiTemplate Of<T>(Func<SceneObject> build, string? name = null) where T : Component => new(name ?? typeof(T).Name, typeof(T), build);

    /// <summary>Adds a controller component to the screen, which fills it and handles its buttons.</summary>
    public UiTemplate With<T>() where T : Component, new() => With(static () => new T());

    public UiTemplate With(Func<Component> make) => this with
    {
        Build = () =>
        {
            var screen = Build();
            screen.Add(make());
            return screen;
        },
    };
}
