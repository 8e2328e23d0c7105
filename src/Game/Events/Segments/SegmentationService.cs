using Newtonsoft.Json;

namespace Farshot.Game.Events.Segments;

/// <summary>Knows what a player is able to reach.</summary>
public interface ISegmentationService
{
    /// <summary>The answer to one question; null when there is none in it.</summary>
    Task<SegmentOverrideData?> Fetch(string address);
}

/// <summary>A service in the web.</summary>
public sealed class SegmentationService : ISegmentationService
{
    private static readonly TimeSpan RequestTimeout = TimeSpan.FromSeconds(3);

    public async Task<SegmentOverrideData?> Fetch(string address)
    {
        using HttpClient client = new() { Timeout = RequestTimeout };
        return JsonConvert.DeserializeObject<SegmentOverrideData>(await client.GetStringAsync(new Uri(address)));
    }
}
