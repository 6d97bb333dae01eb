using Ostrel.ContentBuilder;
using Ostrel.ContentBuilder.Core;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 2;
}

var faults = new Builder(options, Cookbook.Recipes).Run();
foreach (var fault in faults)
    Console.Error.WriteLine(fault);
return faults.Count == 0 ? 0 : 1;
