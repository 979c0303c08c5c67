// What the save and load screens tell about the player's three slots.
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.App;

public sealed partial class AppFrame
{
    const int Slots = 3, EmptyLocation = 41;

    public void save_item_make()
    {
        for (int slot = 0; slot < Slots; slot++)
        {
            app.menu_one_page_data[slot] = string.Format(Say("データ．{0}", "File {0}"), draw.get_str_large_num(slot + 1, 1));
            short[] row = app.sav_tmp_dat[slot];
            if (ReadSlot(slot)) Summarise(row, app.sav_tmp_dat_name[slot]);
            else (row[0], row[1], row[64]) = (0, EmptyLocation, 1);
        }
    }

    void Summarise(short[] row, string[] names)
    {
        short[] hensu = slotVariables;
        int seconds = hensu[PlaySeconds], location = hensu[hensu_town], quest = hensu[hensu_world_quest];
        row[0] = (short)((hensu[90] & 3) * 2 + 1);
        row[1] = (short)location;
        row[2] = hensu[PlayHours];
        row[3] = (short)(seconds / 60 * 256 + seconds % 60);
        row[4] = (short)(quest < data.quest_name_tbl.Length ? quest : -1);
        bool hasFloors = location >= 1 && location <= data.map_floor_tbl.Length && data.map_floor_tbl[location - 1][0] != 0;
        row[5] = (short)(hasFloors ? (hensu[StopArea] & 255) + location * 256 : 0);
        row[6] = hensu[Gold];
        row[7] = hensu[Gold + 1];
        row[64] = slotFlags[flg_difficulty];
        for (int member = 0; member < TeamSize; member++)
        {
            int chr = row[8 + member] = hensu[Teams + hensu[CurrentTeam] * TeamSize + member];
            if (chr >= 0) SummariseMember(row, names, member, chr);
        }
    }

    void SummariseMember(short[] row, string[] names, int member, int chr)
    {
        short[] hensu = slotVariables;
        int at = At(chr);
        short status = hensu[at + Status];
        int mostHp = party.StatIn(hensu, chr, MaxHp), mostMp = party.StatIn(hensu, chr, MaxMp);
        if ((status & Idle) != 0) (mostHp, mostMp) = (mostHp / 2, mostMp / 2);
        row[16 + member] = hensu[at + Level];
        sint_set2(row, 24 + member, 89 + member, sint_get(hensu, at + Hp));
        row[32 + member] = hensu[at + Mp];
        row[40 + member] = status;
        sint_set2(row, 48 + member, 97 + member, mostHp);
        row[56 + member] = (short)mostMp;
        row[65 + member] = hensu[at + Sex];
        row[105 + member] = hensu[at + Race];
        row[113 + member] = hensu[at + Job];
        names[member] = party.NameIn(hensu.AsSpan(at, Size));
    }
}
