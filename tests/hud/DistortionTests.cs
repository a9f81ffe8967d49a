/*
 * Checks that the distortion camera draws into a small texture, about twenty times a second, and
 * only while a DistortionActivator exists; a coroutine counts the frames in which that camera
 * runs.
 */
using Xunit;

public sealed class DistortionTests
{
    [Fact]
    public void TheGrabCameraDrawsSmallAndSeldomAndOnlyForAnActivator()
    {
        (int, int) size = (Screen.Width, Screen.Height);
        (Screen.Width, Screen.Height) = (1920, 1080);
        var eye = new Node("eye");
        eye.Add<Camera>();
        var shimmer = new Node("shimmer");
        shimmer.Add<DistortionActivator>();
        Camera grab = DistortionCameraEffect.Instance.Get<Camera>()!;
        (Screen.Width, Screen.Height) = size;
        int drawings = 0;
        IEnumerator Count()
        {
            while (true)
            {
                yield return null;
                drawings += grab.IsRunning ? 1 : 0;
            }
        }
        Routine counting = CoroutineContainer.Start(Count());

        Loop.Run(1);
        // A fifth of the screen each way: 1920 / 5 = 384 and 1080 / 5 = 216.
        Assert.Equal((384, 216), (grab.Target!.Width, grab.Target.Height));
        Assert.Same(grab.Target, new Material().GetTexture(DistortionCameraEffect.GRAB_TEXTURE));
        Assert.InRange(drawings, 15, 25);
        shimmer.Destroy();
        Loop.Run(0.1f);
        // Counting starts afresh 0.1 seconds after the activator is gone, so a last drawing in
        // that time does not matter.
        drawings = 0;
        Loop.Run(1);
        Assert.Equal(0, drawings);

        counting.Stop();
        eye.Destroy();
        grab.Node.Destroy();
    }
}
