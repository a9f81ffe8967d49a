/*
 * Gathers log lines in a queue through Log.Written and, in OnFrame, joins them into the label when
 * the panel is open and something has changed.
 */
using System.Collections.Concurrent;

namespace Grimwall;

/// <summary>An overlay with the last lines of the log, in debug builds. The key below Escape toggles it.</summary>
public sealed class DebugConsole : Component
{
    private const int LINES = 24;
    private static DebugConsole? _instance;

    private readonly ConcurrentQueue<string> _lines = new();

    [FromTemplate]
    private Node _panel;

    [FromTemplate]
    private Label _text;
    private bool _changed;

    public static void Begin() =>
        _instance ??= Content.Load<Template>("UI/DebugConsole")?.Instantiate().Get<DebugConsole>();

    protected override void OnWake() => Log.Written += AddLine;

    protected override void OnDestroy() => Log.Written -= AddLine;

    private void AddLine(LogLevel level, string line)
    {
        _lines.Enqueue(level == LogLevel.Info ? line : $"{level}: {line}");
        while (_lines.Count > LINES)
            _lines.TryDequeue(out _);
        _changed = true;
    }

    protected override void OnFrame()
    {
        if (Keys.Pressed(Key.Grave))
        {
            _panel.Active = !_panel.Active;
            _changed = true;
        }
        // While the panel is hidden the flag stays set, so lines logged meanwhile appear once it
        // opens.
        if (!_panel.Active || !_changed)
            return;
        // Cleared before the queue is read, so a line that arrives during the join sets it again
        // and is drawn in the next frame.
        _changed = false;
        _text.Text = string.Join('\n', _lines);
    }
}
