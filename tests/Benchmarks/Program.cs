using Farshot.Benchmarks;

// The figures that we hold ourselves to. Run with: dotnet run -c Release --project tests/Benchmarks
// With "career" behind it, it tells instead how players of different skill fare on the ladder.
if (args is ["career", ..])
{
    Career.PrintAll();
    return;
}
Table table = new();
DuelStep.Run(table);
InterfaceFrame.Run(table);
WholeDuel.Run(table);
table.Print();
