using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;
using Farshot.Game.UI.Views;

namespace Farshot.Game.Items.Views;

/// <summary>Shows how much of something there is: x25.</summary>
public class DataAmountView : BaseDataView
{
    public required Label AmountLabel { get; set; }
    public string Prefix { get; set; } = "x";

    public override void Initialize(object? data)
    {
        if (data is not IAttributable described) return;
        LastData = data;
        Show(described.GetAttribute<DynamicsTag, AmountAttribute>()?.Value ?? 0);
    }

    protected void Show(int amount) => AmountLabel.Text = $"{Prefix}{amount}";
}
