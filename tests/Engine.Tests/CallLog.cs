namespace Farshot.Engine.Tests;

/// <summary>Recorded calls in order, as one line to compare.</summary>
internal sealed class CallLog : List<string>
{
    /// <summary>Returns the calls since the last call of this method.</summary>
    public string Take()
    {
        var calls = string.Join(" ", this);
        Clear();
        return calls;
    }
}
