namespace Farshot.Game.Core.Saving;

/// <summary>Something that is saved: it owns one key, and the save store asks it for its data when it next writes.</summary>
public interface IDatabaseClient
{
    /// <summary>Tells the clients that wait to be written apart.</summary>
    string Id { get; }

    /// <summary>The key of the save, and so the name of its file.</summary>
    string DatabaseKey { get; }
}

public interface IDatabaseClientString : IDatabaseClient
{
    string GetData();
}

public interface IDatabaseClientRaw : IDatabaseClient
{
    byte[] GetDataAsBytes();
}
