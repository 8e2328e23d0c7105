using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit;

/// <summary>Progress bar that also shows the next value, between the present one and the maximum. Each value is limited by the following one.</summary>
public sealed class NextStateFloatingMaxProgressBar : FloatingMaxProgressBar
{
    public required Graphic NextStateBar { get; set; }

    public float NextStateValue { get; private set; }

    public void SetNextStateLevel(float value)
    {
        NextStateValue = Math.Clamp(value, 0, MaxValue);
        SetValue(Value);
    }

    public override void SetValue(float value) => base.SetValue(Math.Min(value, NextStateValue));

    public override void SetMaxValue(float value)
    {
        NextStateValue = Math.Clamp(NextStateValue, 0, Math.Clamp(value, 0, 1));
        base.SetMaxValue(value);
    }

    protected override void UpdateState()
    {
        base.UpdateState();
        NextStateBar.FillAmount = NextStateValue;
    }
}
