using System.Data;
using System.Globalization;
using Farshot.Engine;

namespace Farshot.Game.Core.Formulas;

/// <summary>
/// Settings write many amounts as formulas, so that rewards grow with the player: "{clc}*2.5", or "IIF({lvl}&lt;=8,'1','0')".
/// They have arithmetic, comparisons, AND, OR, NOT and IIF.
/// </summary>
public sealed class FormulaCalculator(IReadOnlyList<FormulaVariable> variables)
{
    private readonly DataTable calculator = new() { Locale = CultureInfo.InvariantCulture };
    private readonly Dictionary<string, double> known = [];

    /// <summary>The value of a formula now. One that makes no sense is logged and counts nothing.</summary>
    public double GetValue(string expression)
    {
        if (double.TryParse(expression, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        try
        {
            var filled = expression;
            foreach (var variable in variables)
                if (filled.Contains(variable.Name)) filled = filled.Replace(variable.Name, variable.Value().ToString(CultureInfo.InvariantCulture));
            if (!known.TryGetValue(filled, out var value))
                known.Add(filled, value = Convert.ToDouble(calculator.Compute(filled, null), CultureInfo.InvariantCulture));
            return value;
        }
        catch (Exception error)
        {
            Log.Error($"The formula {expression} cannot be reckoned", error);
            return 0;
        }
    }

    /// <summary>The value of a formula, or of another number where there is no formula.</summary>
    public double GetValue(string? expression, double fallback) => string.IsNullOrEmpty(expression) ? fallback : GetValue(expression);

    /// <summary>The value of a formula as something to pay. Nobody pays for one that goes astray.</summary>
    public double GetPayment(string expression)
    {
        var value = GetValue(expression);
        if (value >= 0 && double.IsFinite(value)) return value;
        Log.Error($"The formula {expression} gives {value}, which is nothing to pay");
        return 0;
    }

    /// <summary>The same in whole numbers, or another number where there is no formula.</summary>
    public int GetAmount(string? expression, int fallback) =>
        string.IsNullOrEmpty(expression) ? fallback : (int)Math.Min(GetPayment(expression), int.MaxValue);
}
