using Farshot.Engine.Canvas;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.UI.Views;

/// <summary>Shows a name that is the same in every language.</summary>
public sealed class DataNameView : BaseDataView
{
    public required Label NameText { get; set; }

    public override void Initialize(object? data)
    {
        if (data is not IAttributable described) return;
        LastData = data;
        NameText.Text = described.GetAttribute<StaticsTag, NameAttribute>()?.Value ?? "";
    }
}
