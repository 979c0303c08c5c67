using Tollmire.Content;
using Tollmire.Content.Scripts;

// Builds content/ into artifacts/data. It runs from the top of the source tree, as a step of the build.
// With "list mstr_020" it shows a compiled script instead.
if (args is ["list", .. var scripts]) return Listing.Run("artifacts/data", scripts);

IEnumerable<Family> families = typeof(Family).Assembly.GetExportedTypes()
    .Where(t => t.IsSubclassOf(typeof(Family)) && !t.IsAbstract)
    .Select(t => (Family)Activator.CreateInstance(t)!);

var builder = new Builder("", "artifacts/data");
bool good = builder.Run(families);
foreach (string fault in builder.Faults) Console.Error.WriteLine(fault);
if (builder.Done > 0) Console.WriteLine($"content: {builder.Done} of {builder.Jobs} built");
return good ? 0 : 1;
