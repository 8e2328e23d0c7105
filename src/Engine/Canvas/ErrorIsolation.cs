namespace Farshot.Engine.Canvas;

/// <summary>Error isolation of components: one that throws is logged once and disabled, as it would fail again in every frame.</summary>
internal static class ErrorIsolation
{
    public static void Guard<T>(T component, Action<T> call) where T : Component
    {
        try { call(component); }
        catch (Exception error) { SwitchOff(component, error); }
    }

    public static void Guard<T, TValue>(T component, TValue value, Action<T, TValue> call) where T : Component
    {
        try { call(component, value); }
        catch (Exception error) { SwitchOff(component, error); }
    }

    public static TResult? Guard<T, TValue, TResult>(T component, TValue value, Func<T, TValue, TResult> call) where T : Component
    {
        try { return call(component, value); }
        catch (Exception error)
        {
            SwitchOff(component, error);
            return default;
        }
    }

    private static void SwitchOff(Component component, Exception error)
    {
        Log.Error($"{component} is switched off", error);
        component.Enabled = false;
    }
}
