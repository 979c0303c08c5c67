using Tollmire.Content;
using Tollmire.Content.Maps;
using Tollmire.Content.Scripts;
using Tollmire.Content.Sounds;

// Builds content/ into artifacts/data. It runs from the top of the source tree, as a step of the build.
// With "list mstr_020" it shows a compiled script instead, with "sounds" how long and loud the built clips are,
// with "read items potion" texts in both languages, and with "map beigenthal" it draws a map.
if (args is ["list", .. var scripts]) return Listing.Run("artifacts/data", scripts);
if (args is ["sounds", .. var clips]) return ClipList.Run("content/sounds", "artifacts/data", clips);
if (args is ["read", var texts, .. var wanted]) return Reading.Run("artifacts/data", texts, wanted);
if (args is ["map", .. var places]) return MapView.Run("content/maps", "artifacts/data", places);

IEnumerable<Family> families = typeof(Family).Assembly.GetExportedTypes()
    .Where(t => t.IsSubclassOf(typeof(Family)) && !t.IsAbstract)
    .Select(t => (Family)Activator.CreateInstance(t)!);

var builder = new Builder("", "artifacts/data");
bool good = builder.Run(families);
foreach (string fault in builder.Faults) Console.Error.WriteLine(fault);
if (builder.Done > 0) Console.WriteLine($"content: {builder.Done} of {builder.Jobs} built");
return good ? 0 : 1;
