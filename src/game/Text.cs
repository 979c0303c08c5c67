namespace Tollmire;

/// <summary>A text in both languages. <see cref="Subsystem.Say(Text)"/> gives the one to show.</summary>
public readonly record struct Text(string Ja, string En)
{
    public Text(string inBoth) : this(inBoth, inBoth) { }
}

/// <summary>What is more than a text and differs between the languages, such as a page that each breaks into lines for itself.</summary>
public readonly record struct Both<T>(T Ja, T En);
