using Newtonsoft.Json;

namespace Farshot.Game.Events.Segments;

/// <summary>Client of the segmentation service, which estimates what a player can reach.</summary>
public interface ISegmentationService
{
    /// <summary>Sends one request; null when the answer contains no settings.</summary>
    Task<SegmentOverrideData?> Fetch(string address);
}

/// <summary>HTTP client of the segmentation service.</summary>
public sealed class SegmentationService : ISegmentationService
{
    private static readonly TimeSpan RequestTimeout = TimeSpan.FromSeconds(3);

    public async Task<SegmentOverrideData?> Fetch(string address)
    {
        using HttpClient client = new() { Timeout = RequestTimeout };
        return JsonConvert.DeserializeObject<SegmentOverrideData>(await client.GetStringAsync(new Uri(address)));
    }
}
