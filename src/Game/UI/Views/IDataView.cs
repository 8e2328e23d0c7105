namespace Farshot.Game.UI.Views;

/// <summary>Something that shows one thing, or a side of it.</summary>
public interface IDataView
{
    /// <summary>What is shown.</summary>
    object? LastData { get; }

    void Initialize(object? data);
}
