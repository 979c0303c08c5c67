namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>Mode -1: deletes the objects that were given up during the frame before.</summary>
    public void deleteModelObject(int no, int mode) { }
}
