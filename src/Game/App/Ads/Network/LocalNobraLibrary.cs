using Newtonsoft.Json;

namespace Farshot.Game.App.Ads.Network;

/// <summary>There is no network here: whatever is asked for is there at once, and what it is told stays on this machine.</summary>
public sealed class LocalNobraLibrary : INobraLibrary
{
    private readonly Dictionary<string, string> parameters = [];
    private readonly HashSet<AdFormat> ready = [];
    private Action<string>? listener;
    private string signals = "";

    public bool IsInitialized => listener is not null;

    public void Initialize(Action<string> onEvent)
    {
        listener = onEvent;
        Tell(new { name = "OnSdkInitializedEvent", isSuccessfullyInitialized = true });
    }

    public void SetSdkParameter(string key, string value) => parameters[key] = value;
    public void SetPublisherSignals(string json) => signals = json;
    public void SetVerboseLogging(bool isOn) => parameters["verbose"] = $"{isOn}";
    public void SetTestMode(bool isOn) => parameters["test"] = $"{isOn}";

    public void Load(AdFormat format)
    {
        ready.Add(format);
        Tell(new { name = $"On{format}LoadedEvent", id = Guid.NewGuid().ToString(), adFormat = $"{format}" });
    }

    private void Tell(object what)
    {
        var (text, hears) = (JsonConvert.SerializeObject(what), listener);
        if (hears is not null) _ = Task.Run(() => hears(text));
    }
}
