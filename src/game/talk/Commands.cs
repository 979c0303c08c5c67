// Commands that a text calls by name: %c(NAME=numbers,NAME=numbers)%.
using System.Text;
using Tollmire.Shop;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>
    /// Numbers beyond the tenth are still read, so that the names after them are found, but
    /// RunCommands drops them.
    /// </summary>
    const int MostNumbers = 10;

    /// <summary>The numbers of the command that is carried out; those that it was not given are 0.</summary>
    readonly int[] numbers = new int[MostNumbers];

    /// <summary>
    /// Act has already taken the opening bracket. A command can only run once its numbers are read,
    /// so each waits until the next name or the end: in CON=1,LEAD=2 the name LEAD sets off CON
    /// with 1, and the end sets off LEAD with 2.
    /// </summary>
    void RunCommands(ref CodeReader code)
    {
        string name = "";
        int count = 0;
        while (!code.Ended)
        {
            ReadOnlySpan<byte> word = code.Word();
            if (code.Stop == '=')
            {
                // Has to come before the clearing below, as Command reads its numbers from the
                // shared array. At the first name nothing is waiting yet.
                if (name != "") Command(name, count);
                name = Encoding.ASCII.GetString(word);
                Array.Clear(numbers);
                count = 0;
            }
            else if (count < MostNumbers) numbers[count++] = CodeReader.ValueOf(word);
        }
        // The last command has no name behind it to set it off. An empty name matches no case and
        // does nothing.
        Command(name, count);
    }

    /// <summary>
    /// A name without a case, or one whose condition fails, is passed over silently. The count
    /// matters only where a number left out must differ from a given 0.
    /// </summary>
    void Command(string name, int count)
    {
        short[] hensu = app.scr_hensu;
        int a = numbers[0], b = numbers[1], c = numbers[2], who = hero.SlotOf(a);
        switch (name)
        {
            // The party.
            case "YAD": Rest(numbers.AsSpan(1, Math.Max(count - 1, 0))); break;
            // Without a second number any team will do; a written 0 is passed on as 0.
            case "CON_PARTY": Join(a, count > 1 ? b : AnyTeam); break;
            case "COF_PARTY": Leave(a); break;
            case "LEAD": party.TakeTheLead(a); break;
            case "LSET": RaiseLevel(a, b, c); break;
            case "EQU_SET": Equip(a, b, c); break;
            // Kept one higher, so that 0 can mean nobody: 0 is stored as 1, and a number outside
            // the characters, such as -1, clears it.
            case "CSET": app.scr_flg[flg_leader_image] = (sbyte)(a is >= 0 and < Party.CharacterRecord.Count ? a + 1 : 0); break;
            // One bit for each skill, 16 to a word: skill 18 is bit 2 of the place's word 1.
            // SKLCHK in Holds reads the same layout, so both must change together.
            case "SKLSET" when IsScriptSkill(a, b): hensu[hensu_script_skills + SkillWords * a + b / 16] |= (short)(1 << b % 16); break;
            case "CON": TakePlace(a); break;
            case "COF": LeavePlace(a); break;
            case "CSTC": CureIn(a); break;
            case "PSAV" when a is 0 or 1: NotePlaces(back: a == 1); break;
            case "KP_ADD": shop.kakin_dat_set(Math.Clamp(shop.kakin_dat_get() + a, 0, Shop.Shops.MostPoints), 1); break;

            // The map and its people.
            case "MBIT" or "MBITCLR": hud.MarkTown(a, seen: name == "MBIT"); break;
            case "MCKL" when IsSlot(a): EndWalk(who); break;
            case "ICH" when IsSlot(a): app.gchr[who].image_num = (short)Math.Clamp(b, 0, Data.GameData.FieldImages - 1); break;
            case "PTRST" when IsSlot(a) && IsSlot(b): app.gchr[who].ptn_cnt = app.gchr[hero.SlotOf(b)].ptn_cnt; break;
            case "FUKI": hud.ShowBalloon(who, b, c); break;
            case "MYCS" or "MYCC" when IsSlot(a): map.LetRide(who, name == "MYCS"); break;
            case "MAPOBJCLR": map.map_top_obj_init(); break;
            case "SAVPOS":
                // Three words in a row: x, y and direction. RequestTravel reads them back in this
                // order when the hero takes off or goes back.
                FieldCharacter leader = hero.Self;
                (hensu[hensu_kept_pos], hensu[hensu_kept_pos + 1], hensu[hensu_kept_pos + 2]) = (leader.x, leader.y, leader.muki);
                break;
            case "B_OFF": hero.LeaveHere(); break;

            // The screen.
            case "VLOCK": HoldView(a != 0); break;
            case "HALF": hud.SetTint(numbers.AsSpan(0, count)); break;
            case "VCHAR" when IsSlot(a): map.Follow(Math.Clamp(b, 0, 1), who); break;
            case "YDPLT": Purse = a != 0 ? Money.Gold : null; break;
            // Looks up the shop's money now, so the shelf has to be set before; 0 takes both
            // settings back, as End does.
            case "SH_MSG": (Purse, showsAtOnce) = (a != 0 ? MoneyOfShop : null, a != 0); break;
            case "WIN_PUT": keepsWindow = a != 0; break;
            case "MSG_UP":
                const int UnderTheEdge = 6;
                page.Top = UnderTheEdge;
                break;

            // What the next steps and battles are like, and numbers by chance.
            case "ENC_LOK": hensu[hensu_message_pos] = (short)a; break;
            case "TRE_LOK": hensu[hensu_message_pos + 1] = (short)a; break;
            case "ESCNUM": hensu[hensu_entrance] = (short)a; break;
            case "ENC_RESET": hero.encounters.CountAnew(); break;
            case "FRND" or "HRND":
                script.flg_hen_rnd_set(name == "FRND" ? 0 : -1, a, b, c);
                // A fourth number other than 0 lets the characters look again, which SetFlag and
                // SetVariable do each time.
                if (numbers[3] != 0) chars.LookAgain();
                break;

            // The game that follows the ending.
            case "TKSAV": sys.KeepForNextRound(1664, 9280); break;
            case "CLRSAV":
                Rest([]);
                sys.KeepForNextRound(6400, 4032);
                break;
        }
    }

    /// <summary>Some shops take coins, and some take nothing.</summary>
    Money? MoneyOfShop
    {
        get
        {
            const int Nothing = 2, Coins = 3;
            return app.scr_hensu[hensu_shelf] switch { Nothing => null, Coins => Money.Coins, _ => Money.Gold };
        }
    }

    /// <summary>
    /// As an unsigned number -1 becomes 4294967295, so one comparison shuts out both negative
    /// numbers and those past the end.
    /// </summary>
    bool IsSlot(int num) => (uint)num < (uint)app.gchr.Length;

    /// <summary>Frees the view of the hero, where it is, or gives it back to him.</summary>
    void HoldView(bool holds)
    {
        map.LeadView(holds);
        map.SetOutFromHere();
    }

    /// <summary>Ends a walk where the walker is.</summary>
    void EndWalk(int num)
    {
        if (chars.WalkOf(num) == null) return;
        // An event that waits for this walker is called off before his walk is taken away.
        if (chars.move_aft_eve == num) chars.EventAfterWalk(-1);
        chars.move_chr_kill(num);
        FieldCharacter chr = app.gchr[num];
        (chr.object_x, chr.object_y) = (chr.x, chr.y);
        chr.Rest();
    }
}
