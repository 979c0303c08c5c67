// The eyes through which the layers show what stands in space: flat for menus, the battle camera for battles.
using System.Numerics;
using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>
    /// Half the height that the battle camera sees, in units of the scene. In a window that is taller than the screen it sees more,
    /// so that fighters stand where the screen has them. It sees no perspective.
    /// </summary>
    float HalfHeight => 3f * sys.screen_height / App.AppFrame.LogicalHeight;

    /// <summary>It sees so far behind itself and ahead.</summary>
    const float Near = -50, Far = 1000;

    /// <summary>Place and turn of the battle camera.</summary>
    public Vector3 _cam { get; private set; }
    public Quaternion _rot { get; private set; } = Quaternion.Identity;

    public void PlaceCamera(Vector3 place, Quaternion turn) => (_cam, _rot) = (place, turn);

    /// <summary>How near it is. What lies flat behind the fighters or before them comes nearer with them.</summary>
    public Nearness cam_near { get; private set; } = Nearness.None;

    public void MoveCamera(Nearness near) => cam_near = near;

    /// <summary>The camera shakes, and for how many frames it has.</summary>
    public bool cam_shake_flg { get; private set; }
    public int cam_shake_time { get; private set; }

    public void ShakeCamera(bool shakes) => (cam_shake_flg, cam_shake_time) = (shakes, 0);

    readonly Eye[] eyes = new Eye[LayerMax + 1];

    /// <summary>The eye of the layer that shows the battle.</summary>
    Eye gcam;

    /// <summary>Opens the current layer for the battle camera.</summary>
    public void draw3d_camera2()
    {
        Vector3 cam = _cam;
        if (cam_shake_flg)
        {
            cam += (cam_shake_time / 2 % 4) switch
            {
                0 => new Vector3(0, 0.1f, 0),
                2 => new Vector3(0.2f, -0.1f, 0),
                _ => default,
            };
            cam_shake_time++;
        }
        var (x, y, w, h) = cam_aspect_chk();
        Matrix4x4 sight = Matrix4x4.CreateTranslation(-cam) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Stage.SceneNode.Valid(_rot)))
            * Matrix4x4.CreateScale(h / w / HalfHeight, 1 / HalfHeight, 2 / (Far - Near))
            * Matrix4x4.CreateTranslation(0, 0, -(Far + Near) / (Far - Near))
            * Matrix4x4.CreateScale(cam_near.Size, cam_near.Size, 1)
            * Matrix4x4.CreateTranslation(2 * cam_near.Shift.X / disp_width, -2 * cam_near.Shift.Y / disp_height, 0);
        eyes[cam_layer] = gcam = new(x, y, w, h, sight);
    }

    /// <summary>The largest rectangle of the window that has the shape of the visible screen.</summary>
    (float x, float y, float w, float h) cam_aspect_chk()
    {
        float width = host.Window.Width, height = host.Window.Height;
        float wanted = (float)sys.screen_height / sys.screen_width, given = height / width;
        if (wanted > given) return (width * (1 - given / wanted) / 2, 0, width * given / wanted, height);
        return (0, height * (1 - wanted / given) / 2, width, height * wanted / given);
    }

    /// <summary>Where on the visible screen the battle camera sees a place: 0, 0 is its lower left corner and 1, 1 the upper right.</summary>
    public Vector2 SeenAt(Vector3 place)
    {
        var seen = Vector3.Transform(place, gcam.Sight);
        return new((seen.X + 1) / 2, (seen.Y + 1) / 2);
    }

    /// <summary>On a layer of screens an object stands at its pixels, y downwards, whatever its depth.</summary>
    void SetFlatEye()
    {
        const float Depth = 10000;
        float x = 2 * layer_view.Scale / layer_view.Width, y = -2 * layer_view.Scale / layer_view.Height;
        Matrix4x4 sight = Matrix4x4.CreateTranslation(-layer_view.Left, -layer_view.Top, 0)
            * Matrix4x4.CreateScale(x, y, 1 / Depth) * Matrix4x4.CreateTranslation(-1, 1, 0);
        eyes[cam_layer] = new(layer_view.X, layer_view.Y, layer_view.Width, layer_view.Height, sight);
    }

    /// <summary>Ends a frame that is seen: what stands in space moves on and is shown.</summary>
    void ShowScene()
    {
        if (sys.not_render_flg) return;
        scene.Advance(1f / App.AppFrame.FPS);
        scene.Show(host.Stage, eyes.AsSpan(0, cam_layer + 1));
    }
}
