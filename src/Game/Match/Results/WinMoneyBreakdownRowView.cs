using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Results;

/// <summary>Row of the money breakdown: icon, name and amount.</summary>
public sealed class WinMoneyBreakdownRowView : Component
{
    public const float Height = 76;

    public int Amount { get; set; }
    public required Group Group { get; set; }
    public required SceneObject AmountText { get; set; }

    public static SceneObject Build(Picture? icon, string text, int amount)
    {
        Group group = new();
        var money = Parts.Label("Amount", $"+{amount}", new(50) { MinSize = 30, Side = TextSide.Right },
            new() { AnchorMin = new(1, 0), AnchorMax = new(1), Pivot = new(1, 0.5f), SizeDelta = new(190, 0), Position = new(-20, 0) }, KitColors.Gain);
        SceneObject row = new("Row")
        {
            Components = { Placement.Sized(WinGameRewardView.Width - 40, Height), group, new WinMoneyBreakdownRowView { Amount = amount, Group = group, AmountText = money } },
            Children = { Parts.Label("Name", text, new(44) { MinSize = 26, Side = TextSide.Left }, Placement.Fill(new(96, 0, 220, 0))), money },
        };
        if (icon is not null) row.Children.Add(Parts.Icon("Icon", icon, Placement.At(0, 0.5f, 12, 0, 70, 70)));
        return row;
    }
}
