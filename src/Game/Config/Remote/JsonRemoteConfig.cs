using Newtonsoft.Json;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// Base of remote configuration items whose settings are a versioned JSON text. The build contains such a text too, and the
/// newer of the two counts.
/// </summary>
public abstract record JsonRemoteConfig : BaseRemoteConfig
{
    /// <summary>The version of the served text, for example 1.0.0.3; empty when nothing is served.</summary>
    public string Version { get; init; } = "";

    /// <summary>The built-in settings.</summary>
    [JsonIgnore] public virtual string BuiltInJsonText => "";

    /// <summary>The version of the built-in settings.</summary>
    [JsonIgnore] public virtual string MinVersion => "";

    /// <summary>Whether the switch is served beside the text and is off without it. Other items have it in the text, like all their settings.</summary>
    [JsonIgnore] public virtual bool HasSwitchBesideText => false;
}
