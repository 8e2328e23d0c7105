namespace Farshot.Game.Core.Formulas;

/// <summary>Something that formulas reckon with. Whoever knows its value registers it with the services.</summary>
/// <param name="Name">As formulas write it, for example {lvl}.</param>
public sealed record FormulaVariable(string Name, Func<double> Value);
