/*
 * Draws a camera's view into a texture and fades it in, running the camera only until that texture
 * is filled.
 */
namespace Grimwall;

/// What a camera sees of the menu's room, drawn once: a background that costs nothing.
public sealed class StillPicture : Component
{
    private const float FADE = 0.5f;

    private Camera _camera;
    private Texture? _picture;
    private int _drawn;

    protected override void OnWake()
    {
        _camera.Enabled = false;
        Get<Image>()!.Alpha = 0;
    }
    protected override void OnFrame()
    {
        if (!MenuRoom.IsReady) return;
        // A missing picture compares as null sizes, so the first ready frame and a later change of
        // screen size both lead to Take.
        if ((_picture?.Width, _picture?.Height) != (Screen.Width, Screen.Height)) Take();
        else if (Screen.Pictures > _drawn + 1) _camera.Enabled = false;
    }
    private void Take()
    {
        // The camera goes off once the count is at least two higher: taken at 10, it stops at 12.
        _drawn = Screen.Pictures;
        _camera.Target = _picture = new(Screen.Width, Screen.Height);
        _camera.Enabled = true;
        Image image = Get<Image>()!;
        image.Sprite = new(_picture);
        image.FadeTo(1, FADE);
    }
}
