using System.Data;
using System.Globalization;
using Farshot.Engine;

namespace Farshot.Game.Core.Formulas;

/// <summary>
/// Expression evaluator for amounts in settings that grow with the player: "{clc}*2.5", or "IIF({lvl}&lt;=8,'1','0')". Supports
/// arithmetic, comparisons, AND, OR, NOT and IIF.
/// </summary>
public sealed class FormulaCalculator(IReadOnlyList<FormulaVariable> variables)
{
    private readonly DataTable calculator = new() { Locale = CultureInfo.InvariantCulture };
    private readonly Dictionary<string, double> known = [];

    /// <summary>Evaluates a formula. An invalid one is logged and gives 0.</summary>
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
            Log.Error($"{error.Message} {expression}");
            return 0;
        }
    }

    /// <summary>Evaluates a formula, or returns the fallback for an empty one.</summary>
    public double GetValue(string? expression, double fallback) => string.IsNullOrEmpty(expression) ? fallback : GetValue(expression);

    /// <summary>Evaluates a formula as a price. An invalid one can never be paid.</summary>
    public double GetPayment(string expression)
    {
        var value = GetValue(expression);
        if (value >= 0 && double.IsFinite(value)) return value;
        Log.Error($"The formula {expression} gives {value}, which is not a valid amount");
        return 0;
    }

    /// <summary>Evaluates a formula as a whole number, or returns the fallback for an empty one.</summary>
    public int GetAmount(string? expression, int fallback) =>
        string.IsNullOrEmpty(expression) ? fallback : (int)Math.Min(GetPayment(expression), int.MaxValue);
}
