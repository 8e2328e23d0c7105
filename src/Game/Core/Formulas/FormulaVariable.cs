namespace Farshot.Game.Core.Formulas;

/// <summary>A variable of served formulas, such as {lvl}. Register one instance for each; <see cref="FormulaCalculator"/> collects them.</summary>
/// <param name="Name">With its braces, as formulas write it.</param>
public sealed record FormulaVariable(string Name, Func<double> Value);
