namespace Tollmire;

/// <summary>
/// Somebody or something on the map, from the hero to a treasure box. Places are map pixels, 64 to a cell, and mean the
/// upper left corner of the box that the character fills.
/// </summary>
public sealed partial class FieldCharacter
{
    /// <summary>People and things that a map can have.</summary>
    public const int Most = 180;

    public CharacterMark flg;
    public CharacterKind char_type;

    /// <summary>How it moves: 10 to 13 walk by themselves, 5 is a floor to stand on; others are things that act when they are touched.</summary>
    public sbyte move_type;
    public bool WalksByItself => move_type is >= 10 and <= 13;
    public bool IsFloor => move_type == 5;

    /// <summary>It goes to and fro over all levels, and only a hero stops it.</summary>
    public bool Patrols => move_type == 11;

    /// <summary>It begins again where its lane does.</summary>
    public bool Returns => move_type == 10;

    /// <summary>It is gone at the wall; the second kind also at whoever it meets.</summary>
    public bool Leaves => move_type == 12;
    public bool BurstsAtAnybody => move_type == 13;

    /// <summary>Who has the same room as he keeps out of his sight.</summary>
    public bool KeepsWatch => (Patrols || Returns) && char_type == CharacterKind.Person;

    /// <summary>He has met the hero, and has done with him until he has made a step.</summary>
    public bool hasMetHero;

    /// <summary>His lane has ended: he fades, and is in nobody's way until he begins again.</summary>
    public bool away;

    /// <summary>The pans of a scale: the one that is to be filled, and the one that hangs against it.</summary>
    public bool IsPanToFill => move_type == 6 && char_type == CharacterKind.Area;
    public bool IsOtherPan => move_type == 7 && char_type == CharacterKind.Area;

    /// <summary>A card of a game, and one that lies face down.</summary>
    public bool IsCard => move_type is OpenCard or ClosedCard && char_type == CharacterKind.Person;
    public bool IsFaceDown => move_type == ClosedCard && char_type == CharacterKind.Person;
    const sbyte OpenCard = 1, ClosedCard = 8;

    public void TurnCard(bool open) => move_type = open ? OpenCard : ClosedCard;

    /// <summary>A box that is there for a short time, and for how many frames it still is.</summary>
    public bool IsShortLived => move_type == 9 && char_type == CharacterKind.Person;
    public short think_cnt;

    /// <summary>The way of a floor that travels; null: it lies still.</summary>
    public FloorRoute? route;

    /// <summary>Such a floor takes it along.</summary>
    public bool carried;

    /// <summary>Its picture, 0 none.</summary>
    public short image_num;

    /// <summary>People turn to whoever speaks to them; things don't.</summary>
    public bool IsPerson => image_num <= LastPerson;
    const int LastPerson = 56, LastLarge = 108;

    /// <summary>Its picture is two cells wide and high.</summary>
    public bool IsLarge => image_num is > LastPerson and <= LastLarge;

    /// <summary>Where it is, and where its step leads.</summary>
    public short x, y, object_x, object_y;

    /// <summary>Where it was made; a script can put it back there.</summary>
    public short make_x, make_y;
    public sbyte make_muki;
    public int make_ang, make_alpha;

    /// <summary>Size of its box in pixels, and how far its picture lies beside it.</summary>
    public short atr_size_x, atr_size_y;
    public sbyte ofs_x, ofs_y;

    /// <summary>The ways of its picture and its shadow over the screen: in the air they differ.</summary>
    public Draw.Glider picture, shadow;

    /// <summary>Does its box lie over a pixel of the map?</summary>
    public bool Covers(int mapX, int mapY) => x <= mapX && mapX < x + atr_size_x && y <= mapY && mapY < y + atr_size_y;

    /// <summary>It walks by itself, and its step leads over a pixel of the map: whoever stepped there, too, would run through it.</summary>
    public bool WalksTo(int mapX, int mapY) =>
        WalksByItself && object_x <= mapX && mapX < object_x + atr_size_x && object_y <= mapY && mapY < object_y + atr_size_y;

    /// <summary>The way it looks, and the one it walks: two of <see cref="Facing"/>.</summary>
    public sbyte muki, move_muki;

    /// <summary>The way it looks while it talks with the player, -1 when it does not.</summary>
    public sbyte talk_flg = -1;

    /// <summary>Number of the script variable that holds what it thinks of, counted from 58; 0: none.</summary>
    public byte eve;

    /// <summary>Pixels a frame; and the speed that scripted walks begin with.</summary>
    public short spd, bas_spd;

    /// <summary>0 only for a hero who has fallen.</summary>
    public short hp;

    /// <summary>
    /// How heavy a thing is that can be lifted: the last digit, 1 to 3. From 10 on it bursts where it is thrown. A pan wants as much. Of a floor that
    /// waits until it is called, and of a box that is there for a short time, it is the variable of the switch.
    /// </summary>
    public sbyte weight;
    public bool CanBeLifted => weight % 10 is >= 1 and <= 3 && char_type is CharacterKind.Thing or CharacterKind.Barrier or CharacterKind.HighBarrier;
    public bool Bursts => weight >= 10;

    /// <summary>It is gone until the map is entered anew. A saved game knows it by its missing picture.</summary>
    public void Vanish()
    {
        image_num = 0;
        flg |= CharacterMark.Hidden;
    }

    /// <summary>Somebody has lifted it, and it has not come down yet: it is in nobody's way.</summary>
    public bool lifted;

    /// <summary>Pixels by which it has sunk into the ground: that much of its picture is not seen.</summary>
    public sbyte sunk;

    /// <summary>Frame of the walking picture, 0 to 23.</summary>
    public sbyte ptn_cnt;

    /// <summary>It is there: whatever else it does, it is drawn and can be met.</summary>
    public bool IsPresent => (flg & (CharacterMark.Alive | CharacterMark.Hidden)) == CharacterMark.Alive;

    /// <summary>It has come to where its step leads.</summary>
    public bool Arrived => x == object_x && y == object_y;

    /// <summary>It stands exactly on cells.</summary>
    public bool OnCell => ((x | y) & 63) == 0;

    public static FieldCharacter[] Many(int count)
    {
        var all = new FieldCharacter[count];
        for (int i = 0; i < count; i++) all[i] = new();
        return all;
    }
}

/// <summary>The marks in <see cref="FieldCharacter.flg"/>. Scripts set some of them by these numbers.</summary>
[Flags]
public enum CharacterMark
{
    None = 0,

    /// <summary>The slot is in use.</summary>
    Alive = 0x1,

    /// <summary>It ends its step and takes no other.</summary>
    StepsNoMore = 0x2,

    /// <summary>Not drawn and never met, until a script shows it again.</summary>
    Hidden = 0x10,

    /// <summary>Not drawn, not animated and never met.</summary>
    Off = 0x20,

    /// <summary>Its picture does not walk.</summary>
    Still = 0x40,

    /// <summary>It looks the same way whatever happens.</summary>
    KeepsFacing = 0x80,

    /// <summary>Drawn in every other frame only.</summary>
    Blinks = 0x100,

    /// <summary>Scenes turn it although it keeps its facing.</summary>
    TurnsInScenes = 0x200,

    /// <summary>A belt carries it.</summary>
    OnBelt = 0x400,

    /// <summary>It slides on ice.</summary>
    OnIce = 0x800,

    /// <summary>The hero under the player's control: he always counts as seen.</summary>
    Led = 0x6000,

    /// <summary>A balloon pops up when the hero comes near.</summary>
    Greets = 0x200000,

    /// <summary>Hardly seen, unless the field is shown enlarged.</summary>
    SeenFromNear = 0x400000,

    /// <summary>Its picture walks twice as fast.</summary>
    Hurries = 0x1000000,

    /// <summary>Nothing happens when it is touched: a box that is open.</summary>
    HasNoEvents = 0x20000000,
}

/// <summary>What a field character is, as far as others meet it.</summary>
public enum CharacterKind : sbyte
{
    Person = 0,

    /// <summary>Has no events, and keeps away from areas, ways and holes.</summary>
    Monster = 1,

    /// <summary>Lies on the ground: one steps onto it.</summary>
    Area = 2,

    /// <summary>In the way although there is nothing to see; the second kind is also in the way of whoever flies.</summary>
    Barrier = 3,
    HighBarrier = 10,

    /// <summary>Can be pushed, and lies there still when the game is loaded.</summary>
    Block = 4,

    /// <summary>A block that turns when it is pushed.</summary>
    Die = 5,

    /// <summary>Can be lifted and thrown, and lies there still when the game is loaded.</summary>
    Thing = 8,

    /// <summary>An area that lies above ways. The second number means the same.</summary>
    AreaOverWay = 9,
    AlsoOverWay = 15,

    /// <summary>Lies under a flying ship.</summary>
    AreaFromAbove = 11,

    /// <summary>An area that the small map shows.</summary>
    MarkedArea = 12,

    /// <summary>Stands for whichever way out the hero takes.</summary>
    WayMarker = 13,

    /// <summary>A tent: one gets in from the front only.</summary>
    Pen = 14,
}
