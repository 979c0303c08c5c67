namespace Tollmire.Menu;

/// <summary>Skills that help outside of battles.</summary>
public sealed class SkillScreen(gameSystem game) : ScreenToCome(game, new("スキル", "Skill"));
