namespace Farshot.Engine.Tests;

/// <summary>What happened, in order, as one line to compare.</summary>
internal sealed class CallLog : List<string>
{
    /// <summary>The calls since the last look.</summary>
    public string Take()
    {
        var calls = string.Join(" ", this);
        Clear();
        return calls;
    }
}
