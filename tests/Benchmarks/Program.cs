using Farshot.Benchmarks;

// The figures that we hold ourselves to. Run with: dotnet run -c Release --project tests/Benchmarks
Table table = new();
DuelStep.Run(table);
InterfaceFrame.Run(table);
table.Print();
