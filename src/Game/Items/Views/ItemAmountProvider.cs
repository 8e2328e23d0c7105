using Farshot.Engine;

namespace Farshot.Game.Items.Views;

/// <summary>Provides the maximum that an <see cref="ItemAmountView"/> shows beside the amount.</summary>
public abstract class ItemAmountProvider : Component
{
    public abstract int Provide();
}
