/*
 * Turns each model text into one job, which parses it only as a check and then emits the text
 * itself as UTF-8.
 */
using System.Text;
using Tollmire.Draw.Stage;

namespace Tollmire.Content.Models;

/// <summary>The models of battles: name.txt becomes name.model, once it can be read.</summary>
public sealed class ModelFamily : Family
{
    public override string Folder => "models";

    public override IEnumerable<string> OtherCode => ["src/game/draw/stage"];

    public override IEnumerable<Job> Jobs(string sources) =>
        Files(sources, "*.txt").Select(file => new Job(file, [file], () => [Build(file)]));

    static Built Build(string file)
    {
        string name = Path.GetFileNameWithoutExtension(file), text = TextFile.All(file);
        // Nothing is kept from Read: it runs for its ModelException, whose line and message are
        // joined here with the file.
        try { ModelText.Read(name, text); }
        catch (ModelException e) { throw new ContentException(file, e.Line, e.Message); }
        return new(name + ".model", Encoding.UTF8.GetBytes(text));
    }
}
