using Newtonsoft.Json;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// A served item whose settings are a text of their own with a version. The build carries a text too, and the newer
/// of the two counts.
/// </summary>
public abstract class JsonRemoteConfig : BaseRemoteConfig
{
    /// <summary>The version of the served text, for example 1.0.0.3.</summary>
    public string Version { get; set; } = "";

    /// <summary>The settings that the build carries.</summary>
    [JsonIgnore] public virtual string BuiltInJsonText => "";

    /// <summary>The version that the build's settings stand for.</summary>
    [JsonIgnore] public virtual string MinVersion => "";
}
