using Farshot.Benchmarks;

// The figures that we hold ourselves to. Run with: dotnet run -c Release --project tests/Benchmarks
// With "career" behind it, it tells instead how players of different skill fare on the ladder;
// with "kill 500" it kills so many saving games and looks at their files.
if (args is ["career", ..])
{
    Career.PrintAll();
    return;
}
if (args is ["saving", var folder])
{
    KilledRuns.SaveForEver(folder);
    return;
}
if (args is ["kill", var runs])
{
    KilledRuns.KillAndLook(int.Parse(runs));
    return;
}
Table table = new();
DuelStep.Run(table);
InterfaceFrame.Run(table);
WholeDuel.Run(table);
table.Print();
