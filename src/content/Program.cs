using Tollmire.Content;
using Tollmire.Content.Maps;
using Tollmire.Content.Scripts;
using Tollmire.Content.Sounds;

// Builds content/ into artifacts/data. It runs from the top of the source tree, as a step of the build.
// Commands look at the content instead: "list mstr_020" shows a compiled script, "sounds" how long and loud the clips are,
// "read items potion" texts in both languages, and "map beigenthal" draws a map.
if (!File.Exists("Tollmire.slnx") || !Directory.Exists("content"))
{
    Console.Error.WriteLine("content: run this from the top of the source tree, where Tollmire.slnx lies");
    return 2;
}
if (args is ["list", .. var scripts]) return Listing.Run("artifacts/data", scripts);
if (args is ["sounds", .. var clips]) return ClipList.Run("content/sounds", "artifacts/data", clips);
if (args is ["read", var texts, .. var wanted]) return Reading.Run("artifacts/data", texts, wanted);
if (args is ["map", .. var places]) return MapView.Run("content/maps", "artifacts/data", places);
if (args is [var unknown, ..])
{
    Console.Error.WriteLine($"there is no command {unknown}; there are list, sounds, read and map");
    return 2;
}

IEnumerable<Family> families = typeof(Family).Assembly.GetExportedTypes()
    .Where(t => t.IsSubclassOf(typeof(Family)) && !t.IsAbstract)
    .Select(t => (Family)Activator.CreateInstance(t)!);

// Everything else is built with these numbers.
var numbers = new NumberedMaps("content");
foreach (string fault in numbers.Faults) Console.Error.WriteLine(fault);
if (numbers.Faults.Count > 0) return 1;

var builder = new Builder("", "artifacts/data");
bool good = builder.Run(families);
if (!good) numbers.TakeBack();
foreach (string fault in builder.Faults) Console.Error.WriteLine(fault);
if (builder.Done > 0) Console.WriteLine($"content: {builder.Done} of {builder.Jobs} built");
return good ? 0 : 1;
