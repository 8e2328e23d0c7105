using System.Numerics;
using System.Runtime.CompilerServices;
using Farshot.Engine;

namespace Farshot.Game.Events;

/// <summary>Keeps numbers out of an event's settings with which it could not be held.</summary>
internal static class Accept
{
    /// <summary>A served number, or the built-in one where it makes no sense.</summary>
    public static T Within<T>(T served, T least, T most, T builtIn, [CallerMemberName] string setting = "") where T : INumber<T>
    {
        if (served >= least && served <= most) return served;
        Log.Error($"{setting} cannot be {served} and stays {builtIn}");
        return builtIn;
    }
}
