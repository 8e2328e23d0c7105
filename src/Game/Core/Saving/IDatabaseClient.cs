namespace Farshot.Game.Core.Saving;

/// <summary>A saved object: it owns one key, and the save store reads its data at the next write.</summary>
public interface IDatabaseClient
{
    /// <summary>Identifies the client among the pending ones.</summary>
    string Id { get; }

    /// <summary>The save key, which is also the file name.</summary>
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
