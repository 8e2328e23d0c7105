namespace Farshot.Game.UI.Views;

/// <summary>Hands one thing to several views: a card shows its picture, name and amount this way.</summary>
public sealed class BaseDataContainer : BaseDataView
{
    public List<BaseDataView> Views { get; set; } = [];

    public override void Initialize(object? data)
    {
        LastData = data;
        foreach (var view in Views) view.Initialize(data);
    }
}
