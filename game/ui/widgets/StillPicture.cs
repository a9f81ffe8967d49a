namespace Grimwall;

/// What a camera sees, drawn once: a background that costs nothing.
public sealed class StillPicture : Component
{
    private const int FRAMES = 2;

    private Camera _camera;
    private Texture? _picture;
    private int _left;

    protected override void OnWake() => _camera.Enabled = false;
    protected override void OnFrame()
    {
        if (App.IsHeadless) return;
        if ((_picture?.Width, _picture?.Height) != (Screen.Width, Screen.Height)) Take();
        else if (_left > 0 && --_left == 0) _camera.Enabled = false;
    }
    private void Take()
    {
        _left = FRAMES;
        _camera.Target = _picture = new(Screen.Width, Screen.Height);
        _camera.Enabled = true;
        Get<Image>()!.Sprite = new(_picture);
    }
}
