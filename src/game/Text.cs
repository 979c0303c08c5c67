namespace Tollmire;

/// <summary>A text in both languages. <see cref="Subsystem.Say(Text)"/> gives the one to show.</summary>
public readonly record struct Text(string Ja, string En);
