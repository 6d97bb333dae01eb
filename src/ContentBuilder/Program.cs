/*
 * Builds the content that the options ask for, one run at a time for each output folder. It
 * returns 2 for unreadable options, 1 for broken tables or faults, and 0 when all went well.
 */
using Ostrel.ContentBuilder;
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Web;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 2;
}

try
{
    // Touching the recipes here makes their static set-up fail inside this try, where the broken
    // table can be dug out of the wrapping exception.
    _ = Cookbook.Recipes;
}
catch (TypeInitializationException start) when (start.GetBaseException() is BrokenContent broken)
{
    Console.Error.WriteLine(broken.Message); // names the table and its line, which is all that whoever wrote it needs
    return 1;
}

using var only = await OneAtATime.Enter(options.Out, Console.WriteLine);
var web = Path.Combine(options.Out, "web");
var builder = new Builder(options, Cookbook.Recipes, names =>
{
    SitePictures.Write(web);
    new ContentTree(Path.Combine(options.Out, "files"), web).Publish(names);
}) { Tell = Console.WriteLine };
var faults = builder.Run();
foreach (var fault in faults)
    Console.Error.WriteLine(fault);
// The sheets are drawn from the finished packages, so they need a build without faults.
if (options.Look && faults.Count == 0)
    Parallel.ForEach(Cookbook.Recipes.Where(options.Wants), recipe =>
        ContactSheet.TryWrite(Package.Read(builder.PathOf(recipe)), Path.Combine(options.Out, "look", recipe.Name + ".png")));
return faults.Count == 0 ? 0 : 1;
