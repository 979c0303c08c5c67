namespace Tollmire.Menu;

/// <summary>
/// One screen of the menus, with a state of its own. It lies on the menu stack over the screen that opened it, and only
/// the uppermost one lives; when it closes, the one below goes on as it was left. What it must know comes in its constructor.
/// </summary>
public abstract class Screen(gameSystem game) : Subsystem(game)
{
    /// <summary>The caption in the window at the upper edge; none leaves the place to the screen.</summary>
    public abstract Text Title { get; }

    /// <summary>Once, when it comes onto the stack: what a constructor cannot set up yet.</summary>
    public virtual void Open() { }

    /// <summary>Answers what the player did. No step comes while a notice lies over the screen.</summary>
    public abstract void Step();

    /// <summary>Shows the screen and places its buttons, which the next step hears. It changes nothing else.</summary>
    public abstract void Draw();

    /// <summary>The player goes back: true closes the screen, false only something that was open within it.</summary>
    public virtual bool Back() => true;

    /// <summary>False while the Back key belongs to the screen itself, or to nobody: a picture fades.</summary>
    public virtual bool HearsBack => true;

    /// <summary>There is nothing to decide: the decide key goes back, too.</summary>
    public virtual bool OnlyShows => false;

    /// <summary>What is picked here happens at once: a double click on what leads here must not pick what nobody has seen yet.</summary>
    public virtual bool ActsAtOnce => false;

    /// <summary>It has closed, whichever way: for what must be stored or given back.</summary>
    public virtual void Close() { }

    /// <summary>After <see cref="Close"/>: its opener learns that it is gone.</summary>
    internal virtual void TellOpener() { }
}

/// <summary>A screen that gives its opener an answer; none when the player went back.</summary>
public abstract class Screen<T>(gameSystem game) : Screen(game) where T : struct
{
    internal Action<T?>? Answered;

    public T? Result { get; protected set; }

    /// <summary>The player has decided: this is the answer, and the screen closes.</summary>
    protected void Decide(T answer)
    {
        snd.Play(sound_id_decide);
        Result = answer;
        menu.kill_menu();
    }

    internal override void TellOpener() => Answered?.Invoke(Result);
}
