using Ostrel.Benchmarks;

// dotnet run -c Release --project tests/Benchmarks [part of a name]
var wanted = args.FirstOrDefault() ?? "";
foreach (var type in typeof(IBenchmark).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IBenchmark))))
{
    if (!type.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) continue;
    Console.WriteLine();
    Console.WriteLine(type.Name);
    ((IBenchmark)Activator.CreateInstance(type)!).Run(new Table());
}
