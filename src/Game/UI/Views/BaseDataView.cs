using Farshot.Engine;
using Farshot.Game.Publisher;

namespace Farshot.Game.UI.Views;

/// <summary>Shows one side of something: an item's amount, an offer's price, a reward's name. What it cannot read, it leaves alone.</summary>
public abstract class BaseDataView : Component, IDataView
{
    [NotAuthored] public object? LastData { get; protected set; }

    /// <summary>Where a transaction from here is reported to belong.</summary>
    [NotAuthored] public TransactionPayload? Payload { get; set; }

    public abstract void Initialize(object? data);
}
