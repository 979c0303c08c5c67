// Walks as a text describes them: %m5(X10,Y4,S8)+(L,W30)+A00% sends character 5 to a cell and has him look left there for
// a second. The field goes through the steps.
using System.Text;
using Tollmire.Field.Map;

namespace Tollmire.Talk;

public sealed partial class Messages
{
    /// <summary>The side that a letter means, -1 for none.</summary>
    static int SideOf(byte letter) => "RULD"u8.IndexOf(letter);

    void BeginWalk(ref CodeReader code)
    {
        int number = code.Number(), who = hero.SlotOf(number);
        if (IsFighter(number))
        {
            MoveFighter(number, ref code);
            return;
        }
        if (who < 0 || who >= app.gchr.Length && who is not (WalkList.View or WalkList.Scroll)) return;
        if (chars.move_chr_make_idx_get(who) is not { } walk) return;
        WalkStep step = FirstStep(who);
        bool goesOn = true;
        while (goesOn && walk.pos_cnt < walk.steps.Length)
        {
            bool disappears = ReadStep(ref code, ref step);
            walk.steps[walk.pos_cnt++] = step;
            step = step.Next();
            if (disappears && walk.pos_cnt < walk.steps.Length) walk.steps[walk.pos_cnt++] = step with { pos_x = 0, pos_y = 0, jmp = true };
            goesOn = false;
            while (!goesOn && code.Take('+'))
                if (!(goesOn = code.Take('('))) EndOfWalk(walk, ref code);
        }
        if (who is WalkList.View or WalkList.Scroll) map.LeadView(true);
    }

    /// <summary>What follows the last step takes three letters, of which the first counts.</summary>
    void EndOfWalk(WalkList walk, ref CodeReader code)
    {
        char how = code.Next();
        code.Digits(2);
        if (how is 'A' or 'E') chars.StepInEvent();
        if (how == 'E') chars.EventAfterWalk(walk.chr);
        if (how == 'L') walk.Loops = true;
    }

    /// <summary>Where a walk begins. The view sets out from where it is.</summary>
    WalkStep FirstStep(int who)
    {
        if (who < app.gchr.Length) return new() { pos_x = app.gchr[who].x, pos_y = app.gchr[who].y, spd = app.gchr[who].bas_spd };
        const int InTheWorld = 8, OnMaps = 16;
        map.SetOutFromHere();
        return new() { pos_x = (short)map.scr.x, pos_y = (short)map.scr.y, spd = (short)(app.scr_hensu[hensu_map] < 1 ? InTheWorld : OnMaps) };
    }

    /// <summary>The commands between two brackets: letters, and a number behind most of them. True: the walker disappears behind this step.</summary>
    bool ReadStep(ref CodeReader code, ref WalkStep step)
    {
        const int UsualSpeed = 12;
        bool disappears = false;
        short x = step.pos_x, y = step.pos_y;
        do
        {
            ReadOnlySpan<byte> word = code.Word();
            int digits = word.IndexOfAny("0123456789-."u8);
            if (digits < 0) digits = word.Length;
            string command = Encoding.ASCII.GetString(word[..digits]);
            disappears |= command is "PC" or "PCN";
            if (command.StartsWith('*')) HappensAlong(command, CodeReader.ValueOf(word[digits..]), ref code, ref step);
            else ReadCommand(command, word[digits..], ref step);
        }
        while (!code.Ended);
        if (step.spd == 0 && (x, y) != (step.pos_x, step.pos_y)) step.spd = UsualSpeed;
        return disappears;
    }

    void ReadCommand(string command, ReadOnlySpan<byte> number, ref WalkStep step)
    {
        FieldCharacter hero = this.hero.Self;
        FieldView view = map.scr;
        int n = CodeReader.ValueOf(number), pixels = CodeReader.ValueOf(number, CellSize);
        sbyte small = (sbyte)n, percent = (sbyte)Math.Clamp(n, 0, 100);
        switch (command)
        {
            // Ways and places.
            case "R" or "U" or "L" or "D":
                int side = SideOf((byte)command[0]);
                if (number.IsEmpty) step.muki = (sbyte)side;
                else GoOnBy(ref step, side, pixels);
                break;
            case "X": step.pos_x = n == ToHero ? hero.x : (short)pixels; break;
            case "Y": step.pos_y = n == ToHero ? hero.y : (short)pixels; break;
            case "VR": step.pos_x = (short)(view.x + view.put_dot_size_x + pixels); break;
            case "VL": step.pos_x = (short)(view.x - CellSize - pixels); break;
            case "VD": step.pos_y = (short)(view.y + view.put_dot_size_y + pixels); break;
            case "VU": step.pos_y = (short)(view.y - CellSize - pixels); break;
            case "J": step.jmp = true; break;
            case "F":
                short[] hensu = app.scr_hensu;
                (step.pos_x, step.pos_y, step.muki, step.jmp) = (hensu[FieldMap.StartX], hensu[FieldMap.StartY], (sbyte)hensu[FieldMap.StartMuki], true);
                break;
            case "PO" or "PC": (step.pos_x, step.pos_y, step.jmp) = (hero.x, hero.y, step.jmp || command == "PO"); break;
            case "S": step.spd = (short)n; break;
            case "W": step.wait = (short)n; break;

            // What he does there.
            case "P": step.pyon_cnt = small; break;
            case "PR": step.pru_cnt = small; break;
            case "K": step.pyon_rot = small; break;
            case "k": step.pyon_rot_frame = small; break;
            case "GU" or "GR" or "GD" or "GL" or "GMU" or "GMR" or "GMD" or "GML":
                (step.ang, step.ang_cnt) = ((sbyte)("URDL".IndexOf(command[^1]) + (command.Length == 3 ? 4 : 0)), small);
                break;
            case "O": step.draw_ofx = small; break;
            case "o": step.draw_ofy = small; break;
            case "za": step.pos_z = CodeReader.ValueOf(number, FieldCharacter.PartsOfPixel); break;
            case "zs": step.zspd = CodeReader.ValueOf(number, FieldCharacter.PartsOfPixel); break;
            case "AL": step.alpha = percent; break;
            case "AS": step.alpha_time = small; break;
            case "AAN": step.blend_add = percent; break;
            case "AAC": step.blend_add_cnt = small; break;
            case "AAS": step.blend_add_time = small; break;
            case "C": Mark(CharacterMark.Off, ref step); break;
            case "Q": Mark(CharacterMark.Still, ref step); break;
            case "T": Mark(CharacterMark.Blinks, ref step); break;
        }

        void Mark(CharacterMark mark, ref WalkStep step)
        {
            if (n == 1) step.flg_set |= mark;
            else step.flg_clr |= mark;
        }
    }

    const int ToHero = 255;

    /// <summary>So many pixels to a side. Whoever comes from beyond the view begins nearer to it when that is large, so that nobody waits for him.</summary>
    void GoOnBy(ref WalkStep step, int side, int pixels)
    {
        const int SmallestView = 240;
        FieldView view = map.scr;
        bool across = Facing.X(side) != 0;
        int at = across ? step.pos_x : step.pos_y, from = across ? view.x : view.y, size = across ? view.put_dot_size_x : view.put_dot_size_y;
        int way = Facing.X(side) + Facing.Y(side);
        if (way > 0 ? at <= from - CellSize : at >= from + size) at += way * (size - SmallestView) / 2;
        at += way * pixels;
        if (across) step.pos_x = (short)at;
        else step.pos_y = (short)at;
    }

    /// <summary>
    /// What else happens as he sets out, one thing of a kind: *F(12,1) writes a flag,
    /// *H a variable, *E begins a transition, *M makes a sound, *V shakes the gamepad.
    /// </summary>
    static void HappensAlong(string command, int number, ref CodeReader code, ref WalkStep step)
    {
        switch (command)
        {
            case "*M": step.snd_para = (number / 100, number % 100); return;
            case "*V": step.vibrates = true; return;
            case "*U" or "*D": step.fset_para ??= (code.Number(), command == "*U" ? 1 : 0); break;
            case "*F": step.fset_para ??= (code.Number(), code.Number()); break;
            case "*H": step.hset_para ??= (code.Number(), code.Number()); break;
            case "*E": step.efe_para = (code.Number(), code.Number(), code.Number(), code.Number(), code.Number()); break;
        }
        while (!code.Ended) code.Word();
        code.Word(); // what ends the command itself
    }
}
