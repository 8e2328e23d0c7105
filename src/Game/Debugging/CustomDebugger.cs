using Farshot.Engine.Canvas;

namespace Farshot.Game.Debugging;

/// <summary>
/// Base of the pages of the debug panel. Deriving a class is enough: the panel finds it when it is first opened, injects services
/// into its constructor, and lists it by its order and title.
/// <code>
/// public sealed class WeatherDebugger(Weather weather) : CustomDebugger
/// {
///     public override string GetTitle() => "Weather";
///     public override int GetOrderIndex() => DebuggerOrdering.GameplayOptions;
///
///     public override void SetupScreen(Screen screen)
///     {
///         screen.Label("Wind", () => $"{weather.Wind} m/s");
///         screen.Toggle("Rain", weather.IsRaining, isOn => weather.IsRaining = isOn);
///         screen.ButtonWithIntegerInput("Set wind", 3, wind =>
///         {
///             weather.Wind = wind;
///             screen.RefreshWidgets(); // updates the label
///         });
///     }
/// }
/// </code>
/// </summary>
public abstract class CustomDebugger
{
    /// <summary>Whether the page is rebuilt whenever it is shown, instead of once.</summary>
    public virtual bool ReSetupScreenOnShown => false;

    public abstract string GetTitle();

    /// <summary>Sort order in the list; see <see cref="DebuggerOrdering"/>.</summary>
    public abstract int GetOrderIndex();

    /// <summary>Adds the widgets of the page from top to bottom.</summary>
    public abstract void SetupScreen(Screen screen);

    /// <summary>Icon beside the title in the list.</summary>
    public virtual Picture? CreateSprite() => null;
}
