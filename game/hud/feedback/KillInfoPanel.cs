/*
 * Copies templates into kill lines and skulls, and leaves it to routines to fade each copy in,
 * hold it and destroy it. ShowLabel starts three routines for a line: one fades in the background,
 * one the text, and one later removes both. ShowScull adds a skull and a ghost image that flies
 * onto it. The routines are started on CoroutineContainer and not on this panel, so their loops
 * check that the graphics are still alive.
 */
namespace Grimwall;

/// <summary>Lists the local player's kills with their XP, and animates a skull for each.</summary>
[Dormant("Nothing reports victims to this list.")]
public sealed class KillInfoPanel : Component
{
    /// <summary>
    /// The nickname keeps the label's own colour, while the XP part is set to white.
    /// </summary>
    private const string NICK_TEMPLATE = "{0} <color=#FFFFFFFF>{1}XP</color>";
    private const float GHOST_ALPHA = 0.6f;

    [FromTemplate]
    private Node _scullContainer;

    [FromTemplate]
    private Layout _labelContainer;

    [FromTemplate]
    private Image _commonScullTemplate;

    [FromTemplate]
    private Image _criticalScullTemplate;

    [FromTemplate]
    private Image _commonGhostScullTemplate;

    [FromTemplate]
    private Image _criticalGhostScullTemplate;

    [FromTemplate]
    private Graphic _labelTemplate;

    [FromTemplate]
    private float _showLabelBGSpeedCoeff = 4;

    [FromTemplate]
    private float _showLabelTextSpeedCoeff = 4;

    [FromTemplate]
    private float _showScullSpeedCoeff = 4;

    [FromTemplate]
    private float _showGhostScullSpeedCoeff = 4;

    [FromTemplate]
    private float _labelTextDelay = 0.1f;

    [FromTemplate]
    private float _ghostScullDelay = 0.1f;

    [FromTemplate]
    private float _disableSpeedCoeff = 2;

    [FromTemplate]
    private float _lifetime = 3;

    /// <summary>
    /// The alpha at which a line's background stops fading in. Remove also scales the background's
    /// fade-out by it.
    /// </summary>
    [FromTemplate]
    private float _bgAlpha = 0.7f;

    public static KillInfoPanel? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnStart() => Instance = this;

    public void ShowLabel((VirtualPlayer Enemy, int Points) victim)
    {
        Graphic line = _labelTemplate.Node.Copy(_labelContainer.Node).Get<Graphic>()!;
        // The template must have its text label as the first child.
        Label text = line.Node.Children[0].Get<Label>()!;
        line.Node.MoveToFront();
        text.Text = string.Format(NICK_TEMPLATE, Texts.Plain(victim.Enemy.nickname), victim.Points);
        line.Node.Active = true;
        _labelContainer.RebuildLayout();
        CoroutineContainer.Start(FadeIn(line, 0, _showLabelBGSpeedCoeff, _bgAlpha));
        CoroutineContainer.Start(FadeIn(text, _labelTextDelay, _showLabelTextSpeedCoeff, 1));
        CoroutineContainer.Start(Remove(line, text));
    }

    private static IEnumerator FadeIn(Graphic graphic, float delay, float speed, float to)
    {
        // Set before the delay, so the graphic stays invisible while it waits.
        graphic.Alpha = 0;
        if (delay > 0)
            yield return Yielders.WaitForSeconds(delay);
        // At a speed of 4, an alpha of 1 is reached in about a quarter of a second. The last step
        // may go slightly past the target.
        for (; graphic.IsAlive() && graphic.Alpha < to; graphic.Alpha += Clock.Delta * speed)
            yield return null;
    }

    private IEnumerator Remove(Graphic line, Graphic text)
    {
        // Counted from when the line is made, so the lifetime includes the fade-in.
        yield return Yielders.WaitForSeconds(_lifetime);
        // The background's speed is scaled by _bgAlpha so that both reach zero together: with the
        // defaults the text falls from 1 at 2 per second and the background from 0.7 at 1.4, half
        // a second each.
        for (
            ;
            line.IsAlive() && text.Alpha > 0;
            text.Alpha -= Clock.Delta * _disableSpeedCoeff, line.Alpha -= Clock.Delta * _disableSpeedCoeff * _bgAlpha
        )
            yield return null;
        // The text is a child of the line and goes with it.
        line.Alive()?.Node.Destroy();
    }

    public void ShowScull(bool critical)
    {
        Image scull = New(critical ? _criticalScullTemplate : _commonScullTemplate);
        CoroutineContainer.Start(ShowScull(scull));
        // The ghost gets the skull itself, as it needs a target to fly to.
        CoroutineContainer.Start(
            FlyGhost(New(critical ? _criticalGhostScullTemplate : _commonGhostScullTemplate), scull)
        );
    }

    private Image New(Image template)
    {
        Image copy = template.Node.Copy(_scullContainer).Get<Image>()!;
        copy.Node.Active = true;
        return copy;
    }

    private IEnumerator ShowScull(Image scull)
    {
        // Waits for the whole fade-in, so here the lifetime starts only at full alpha. With the
        // defaults a skull lasts about 0.25 + 3 + 0.5 seconds.
        yield return FadeIn(scull, 0, _showScullSpeedCoeff, 1);
        yield return Yielders.WaitForSeconds(_lifetime);
        for (; scull.IsAlive() && scull.Alpha > 0; scull.Alpha -= Clock.Delta * _disableSpeedCoeff)
            yield return null;
        scull.Alive()?.Node.Destroy();
    }

    private IEnumerator FlyGhost(Image ghost, Image scull)
    {
        // The start is fixed before the delay, but the skull's position is read in each frame, so
        // the ghost still arrives if the skull is moved on the way.
        Vector3 start = ghost.Node.Position;
        ghost.Alpha = GHOST_ALPHA;
        yield return Yielders.WaitForSeconds(_ghostScullDelay);
        float size = ghost.Node.LocalScale.X;
        // Losing either image ends the flight, and a ghost that is left over is destroyed below.
        for (float progress = 0; ghost.IsAlive() && scull.IsAlive() && progress < 1; )
        {
            progress += Clock.Delta * _showGhostScullSpeedCoeff;
            ghost.Node.Position = Vector3.Lerp(start, scull.Node.Position, Math.Min(progress, 1));
            // Brings the scale from the template's size towards 1: a size of 3 is 2 at the halfway
            // point.
            float scale = size - (size - 1) * progress;
            ghost.Node.LocalScale = new(scale, scale, 1);
            yield return null;
        }
        ghost.Alive()?.Node.Destroy();
    }
}
