using System.Numerics;
using System.Runtime.CompilerServices;
using Farshot.Engine;

namespace Farshot.Game.Config.Remote;

/// <summary>Range validation for served numbers.</summary>
internal static class RangeValidation
{
    /// <summary>The served number, or the built-in one when it is out of range.</summary>
    public static T Within<T>(T served, T least, T most, T builtIn, [CallerMemberName] string setting = "") where T : INumber<T>
    {
        if (served >= least && served <= most) return served;
        Log.Error($"{setting} cannot be {served} and stays {builtIn}");
        return builtIn;
    }
}
