using Farshot.Engine;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Views;

/// <summary>A button for one thing: its views show that thing, and a click hands it on.</summary>
public sealed class DatableButton : Button, IDataView
{
    public List<BaseDataView> Views { get; set; } = [];

    [NotAuthored] public object? LastData { get; private set; }

    /// <summary>Raised by a click, with what the button shows.</summary>
    public event Action<object?>? OnDataProvided;

    public void Initialize(object? data)
    {
        LastData = data;
        foreach (var view in Views) view.Initialize(data);
    }

    protected override void OnCreate() => OnPointerClick += () => OnDataProvided.Raise(LastData, this);
}
