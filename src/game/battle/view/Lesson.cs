// The lesson about teams: a card that grows out of the middle of the screen.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Frames until it has its full size.</summary>
    public const int LessonGrows = 5;

    public void OpenLesson() => draw.image_ptn_set_name_png("set1", ImageSlot.Lesson, 80);
    public void CloseLesson() => draw.image_delete(ImageSlot.Lesson);

    /// <summary>Draws the card.</summary>
    public void btl_chart_draw()
    {
        const int Width = 1024, Height = 512;
        if (fight.btl_pha != battle_phase_chart) return;
        float size = Math.Min((float)fight.lesson_time / LessonGrows, 1);
        draw.Stretched(draw.all_img[ImageSlot.Lesson], 360, 240, Width * size, Height * size, 100);
        if (size < 1) return;
        input.PlaceScreenButton(KEY_DIR_0);
        draw.NextMark(NextMark, 562, 300);
    }
}
