using Tollmire.App;
using Tollmire.Battle.Flow;
using Tollmire.Battle.Rules;
using Tollmire.Battle.View;
using Tollmire.Data;
using Tollmire.Draw;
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

/// <summary>What every subsystem has at hand: its neighbours, the working state and the host.</summary>
public abstract class Subsystem(gameSystem game)
{
    protected readonly gameSystem game = game;
    protected readonly GameLib app = game.app;
    protected readonly IHost host = game.host;

    protected AppFrame sys => game.sys;
    protected TitlePhases title => game.title;
    protected SoundDriver snd => game.snd;
    protected DrawLayer draw => game.draw;
    protected InputControls input => game.input;
    protected GameData data => game.data;
    protected PartyModel party => game.party;
    protected EventScripts script => game.script;
    protected Messages talk => game.talk;
    protected Hud hud => game.hud;
    protected FieldMap map => game.map;
    protected FieldCharacters chars => game.chars;
    protected FieldHero hero => game.hero;
    protected TapWalk tap => game.tap;
    protected BattleRules rules => game.rules;
    protected BattleView view => game.view;
    protected BattleFlow flow => game.flow;
    protected Menus menu => game.menu;
    protected Shops shop => game.shop;
    protected PlatformServices platform => game.platform;

    /// <summary>The battle that is fought, and the turn that is taken in it.</summary>
    protected Fight fight => app.fight;
    protected Turn turn => app.turn;

    /// <summary>Japanese texts when true, English ones otherwise.</summary>
    protected bool japan => game.japan;

    /// <summary>The text to show, in the player's language.</summary>
    protected string Say(Text text) => Say(text.Ja, text.En);

    protected T Say<T>(Both<T> both) => japan ? both.Ja : both.En;

    protected string Say(string japanese, string english) => japan ? japanese : english;
}
