namespace Farshot.Game.App.Ads.Network;

/// <summary>What an advertising network would bring: it is told things as texts, and tells what becomes of its advertisements on a thread of its own.</summary>
public interface INobraLibrary
{
    bool IsInitialized { get; }

    /// <param name="onEvent">Gets each event as a JSON object, on any thread.</param>
    void Initialize(Action<string> onEvent);

    void SetSdkParameter(string key, string value);
    void SetPublisherSignals(string json);
    void SetVerboseLogging(bool isOn);
    void SetTestMode(bool isOn);

    void Load(AdFormat format);
}
