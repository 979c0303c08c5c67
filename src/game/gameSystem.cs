/*
 * Wires the game together. The constructor builds the subsystems one after another and hands each
 * of them this object, through whose public fields it can reach its neighbours. What they share,
 * such as script flags and the characters on the field, lies in the working state, which exists
 * before the first of them. The order of construction matters, since the fields fill from top to
 * bottom.
 */
using Tollmire.App;
using Tollmire.Battle.Flow;
using Tollmire.Battle.Rules;
using Tollmire.Battle.View;
using Tollmire.Data;
using Tollmire.Draw;
using Tollmire.Field;
using Tollmire.Field.Chars;
using Tollmire.Field.Hero;
using Tollmire.Field.Map;
using Tollmire.Field.Tap;
using Tollmire.Host;
using Tollmire.Input;
using Tollmire.Menu;
using Tollmire.Party;
using Tollmire.Platform;
using Tollmire.Script;
using Tollmire.Shop;
using Tollmire.Sound;
using Tollmire.Talk;
using Tollmire.Title;

namespace Tollmire;

/// <summary>The game: one object for each subsystem, over one working state and one host.</summary>
public sealed class gameSystem
{
    public readonly IHost host;
    public readonly GameLib app = new();

    /// <summary>Japanese texts when true, English ones otherwise.</summary>
    public bool japan;

    public readonly GameData data;
    public readonly AppFrame sys;
    public readonly TitlePhases title;
    public readonly SoundDriver snd;
    public readonly DrawLayer draw;
    public readonly InputControls input;
    public readonly PartyModel party;
    public readonly EventScripts script;
    public readonly Messages talk;
    public readonly Hud hud;
    public readonly FieldMap map;
    public readonly FieldCharacters chars;
    public readonly FieldHero hero;
    public readonly TapWalk tap;
    public readonly FieldPhases field;
    public readonly BattleRules rules;
    public readonly BattleView view;
    public readonly BattleFlow flow;
    public readonly Menus menu;
    public readonly Shops shop;
    public readonly PlatformServices platform;

    /// <summary>Texts in <paramref name="tables"/> take the place of the tables of these names.</summary>
    public gameSystem(IHost host, IReadOnlyDictionary<string, string>? tables = null)
    {
        // Comes first because each subsystem below receives this object half built: a constructor
        // that reads a field assigned further down finds null.
        this.host = host;
        data = new(this, tables);
        sys = new(this);
        title = new(this);
        snd = new(this);
        draw = new(this);
        input = new(this);
        party = new(this);
        script = new(this);
        hud = new(this);                                    // everybody who draws enters his layers there
        talk = new(this);
        map = new(this);
        chars = new(this);
        hero = new(this);
        // While this one is built, input, map and hero are already set, but field is still null.
        tap = new(this);
        field = new(this);
        rules = new(this);
        view = new(this);
        flow = new(this);
        menu = new(this);
        shop = new(this);
        // Only after this are all fields set. A caller can set japan only once the constructor has
        // returned, so no subsystem should settle its language while it is built.
        platform = new(this);
    }
}
