namespace Farshot.Engine.Tests;

public static class Allocated
{
    private const int Rounds = 5; // the runtime's own tables grow occasionally, on any thread

    /// <summary>Returns the bytes that an action allocates in every run.</summary>
    public static long By(Action action)
    {
        var least = long.MaxValue;
        for (var round = 0; round < Rounds && least > 0; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
