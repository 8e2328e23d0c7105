using MessagePack;

namespace Farshot.Game.Core.Saving;

/// <summary>Base of save managers with a MessagePack record.</summary>
public abstract class MessagePackSaveManager<T>(DatabaseManager database) : SaveManager<T>(database), IDatabaseClientRaw where T : class, new()
{
    private static readonly MessagePackSerializerOptions Options = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    public byte[] GetDataAsBytes() => MessagePackSerializer.Serialize(SaveData, Options);

    protected override T? Read(byte[] bytes) => MessagePackSerializer.Deserialize<T?>(bytes, Options);
}
