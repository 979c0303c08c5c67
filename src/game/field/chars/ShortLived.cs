// A treasure box that is there for a short time. A scene turns its switch on, and when its time is over that goes off again, with all that hangs on it.
using Tollmire.App;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>A frame of such a box. Its seconds are heard, and they rest while an event has the field. At the end it flickers.</summary>
    void tbox_tmp_think(FieldCharacter box)
    {
        const int Beat = 18, Shut = 20, LastFrames = 5;
        if (script.Scr_lock_chk()) return;
        box.think_cnt--;
        bool flickers = box.think_cnt <= LastFrames && box.think_cnt % 2 == 0;
        box.flg = flickers ? box.flg | CharacterMark.Off : box.flg & ~CharacterMark.Off;
        if (box.think_cnt % AppFrame.FPS == 0) snd.Play(box.think_cnt == 0 ? Shut : Beat);
        if (box.think_cnt > 0) return;
        app.scr_hensu[box.weight] = 0;
        LookAgain();
    }
}
