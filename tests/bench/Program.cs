using Tollmire.Bench;

// bench [NAME...]: prints the figures, all or those of the named families. Each family has a file of its own here.
// bench show battle FILE: makes a picture of the battle that is measured. bench show story: its slowest steps.
var families = new (string Name, Func<IEnumerable<Figure>> Measure)[]
{
    ("start", Start.Measure),
    ("tables", Tables.Measure),
    ("party", Party.Measure),
    ("sprites", Sprites.Measure),
    ("title", Steps.OnTitle),
    ("field", Steps.OnField),
    ("menus", Menus.Measure),
    ("town", Town.Picture),
    ("processor", Town.Processor),
    ("walk", Town.Walk),
    ("story", Story.Measure),
    ("memory", Memory.Measure),
    ("battle", Battle.Measure),
    ("fights", Fights.Measure),
    ("scripts", Scripts.Measure),
};

if (args is ["show", "nothing"]) return 0;
if (args is ["show", "tables"])
{
    Tables.Show();
    return 0;
}
if (args is ["show", "story"])
{
    Story.Show();
    return 0;
}
if (args is ["show", "steps"])
{
    Story.ShowSteps();
    return 0;
}
if (args is ["show", "battle", string picture])
{
    Battle.Show(picture);
    return 0;
}
if (args is ["show", "empty"]) Start.ShowEmptyWindow();
if (args is ["show", "game", string saves]) Start.ShowGame(saves);

if (args.Except(families.Select(family => family.Name)).FirstOrDefault() is { } unknown)
{
    Console.Error.WriteLine($"there are no figures of {unknown}; there are {string.Join(", ", families.Select(family => family.Name))}");
    return 2;
}

bool good = true;
foreach (var (name, measure) in families)
{
    if (args.Length > 0 && !args.Contains(name)) continue;
    foreach (Figure figure in measure())
    {
        Console.WriteLine(figure);
        good &= figure.Good;
    }
}
return good ? 0 : 1;
