// A picture for each kind of thing and of skill. It follows from what a thing is used for and from what is heard of a skill, so that new ones
// have theirs by themselves. Where there is no use, the name decides by which tables call it.
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    /// <summary>Pictures in lists.</summary>
    const int AnyThing = 21, Sword = 22, ArmorPicture = 23, Ring = 24, Key = 25, Staff = 29, Axe = 30,
        Potion = 325, Herb = 326, Ether = 327, Stew = 328, Drop = 329, Tent = 330,
        Shard = 331, Gem = 332, Medicine = 333, Feather = 334, Scroll = 335, Book = 336, Orb = 337, Bomb = 338, Letter = 339, Bread = 340,
        Bracelet = 341, Boots = 342, Robe = 343, Ticket = 344, Token = 75, Lantern = 367, Cup = 368,
        Passive = 26, Magic = 27, Strength = 28, Fire = 293, Ice = 294, Thunder = 295, Earth = 296, Wind = 297, Light = 298, Dark = 299,
        Heals = 300, Strengthens = 301, Weakens = 302, Cut = 303, Shot = 365, Water = 366;

    /// <summary>Parts of names, and what they tell of a thing without a use.</summary>
    static readonly (string Word, int Icon)[] named =
    [
        ("axe", Axe), ("knife", Sword), ("firecracker", Bomb), ("gemstone", Gem), ("crystal", Shard),
        ("bracelet", Bracelet), ("boots", Boots), ("book", Book), ("encyclopedia", Book), ("ledger", Book), ("ticket", Ticket),
        ("verse", Letter), ("pages", Letter), ("papers", Letter), ("lease", Letter), ("broadsheet", Letter), ("drawing", Letter), ("rota", Letter),
        ("names", Letter), ("envelope", Letter), ("tlp", Token), ("lantern", Lantern), ("reading-lamp", Lantern), ("cup", Cup),
    ];

    /// <summary>Found once for each: lists ask in every frame.</summary>
    readonly Dictionary<int, int> thingIcons = [], skillIcons = [];

    /// <summary>Picture of an item in lists; -1 for numbers without one.</summary>
    public int get_item_icon(int item_no)
    {
        if (!thingIcons.TryGetValue(item_no, out int icon)) thingIcons[item_no] = icon = IconOf(item_no);
        return icon;
    }

    /// <summary>The same picture for lines of text.</summary>
    public static int SmallIcon(int icon) => icon switch
    {
        Token => Token,
        Staff or Axe => icon - Staff + 291,
        Lantern or Cup => icon + 2,
        >= Potion => icon + 20,
        _ => icon - AnyThing + 286,
    };

    int IconOf(int item_no)
    {
        const int Sorrel = 1, Abram = 0;
        if (data.GroupOf(item_no) == ItemGroup.None) return -1;
        Item item = data.Item(item_no);
        return data.GroupOf(item_no) switch
        {
            ItemGroup.Weapon => item.WeaponKind == 0 ? Sword : Staff + item.WeaponKind - 1,
            ItemGroup.Armor => item.Fits(Sorrel) && !item.Fits(Abram) ? Robe : ArmorPicture,
            ItemGroup.Accessory => Named(item_no, Ring),
            ItemGroup.KeyItem => Named(item_no, Key),
            _ => IconOf(item.Use) is > 0 and var icon ? icon : Named(item_no, AnyThing),
        };
    }

    int Named(int item, int usual)
    {
        string name = data.Items.NameOf(item);
        foreach (var (word, icon) in named)
            if (name.Contains(word, StringComparison.Ordinal)) return icon;
        return usual;
    }

    static int IconOf(UseKind use) => use switch
    {
        UseKind.Hp => Potion,
        UseKind.Mp => Herb,
        UseKind.HpAndMp or UseKind.Throw => Ether,
        UseKind.HpOfAll or UseKind.MakeWhole => Stew,
        UseKind.GetUp => Drop,
        UseKind.Rest or UseKind.RestWell => Tent,
        >= UseKind.CurePoison and <= UseKind.CureConfusion or UseKind.CureIdleness or UseKind.CureAll => Medicine,
        >= UseKind.RaiseHp and <= UseKind.RaiseAll => Shard,
        >= UseKind.RaiseHpTenfold and <= UseKind.RaiseAllTenfold => Orb,
        UseKind.Teach => Scroll,
        UseKind.JobPoints or UseKind.MonsterBook or UseKind.MoreJobPoints => Book,
        UseKind.Warp => Feather,
        UseKind.WayOut => Bread,
        UseKind.Strengthen or UseKind.FindMore or UseKind.MoreExperience or UseKind.MoreGold => Letter,
        _ => 0,
    };

    /// <summary>Picture of a skill; -1 for those of monsters.</summary>
    public int get_skill_icon(int skill_no)
    {
        if (!skillIcons.TryGetValue(skill_no, out int icon)) skillIcons[skill_no] = icon = IconOfSkill(skill_no);
        return icon;
    }

    int IconOfSkill(int skill_no)
    {
        Skill skill = data.Skill(skill_no);
        if (!skill.IsCommand) return Passive;
        if (skill_no >= CharacterSkills) return -1;
        string? heard = view.SoundOfSkill(skill_no);
        return (skill.Kind, heard) switch
        {
            (SkillKind.Healing, _) or (SkillKind.Support, "fx_heal") => Heals,
            (SkillKind.Support, _) => Strengthens,
            (SkillKind.Harm, _) => Weakens,
            (_, "fx_fire") => Fire,
            (_, "fx_ice") => Ice,
            (_, "fx_thunder") => Thunder,
            (_, "fx_earth") => Earth,
            (_, "fx_wind") => Wind,
            (_, "fx_light") => Light,
            (_, "fx_dark") => Dark,
            (_, "fx_water") => Water,
            (_, "fx_arrow") => Shot,
            (_, "fx_sword" or "fx_claw" or "fx_axe") => Cut,
            _ => rules.btl_com_dat_get(skill_no) == ActionKind.Magic ? Magic : Strength,
        };
    }
}
