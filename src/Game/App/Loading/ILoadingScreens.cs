namespace Farshot.Game.App.Loading;

/// <summary>The screens behind which scenes change.</summary>
public interface ILoadingScreens
{
    /// <summary>Shows the screen of a name, or the usual one when there is no such screen.</summary>
    ILoadingScreen Get(string? name);

    void Release(ILoadingScreen screen);
}

public interface ILoadingScreen
{
    void SetProgress(float value);
}
