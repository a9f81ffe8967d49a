/*
 * Collects written text in a buffer and passes it to the engine's log as one Info message when a
 * write ends with a newline, or when Flush is called. Text without a final newline waits for later
 * writes.
 */
using System.Text;

namespace Zent;

/// <summary>Sends whole lines to the log.</summary>
public sealed class EngineTextWriter : TextWriter
{
    private readonly StringBuilder buffer = new();

    public override Encoding Encoding => Encoding.Default;

    public override void Flush()
    {
        Engine.Log.Info(buffer.ToString());
        buffer.Clear();
    }

    public override void Write(char value)
    {
        buffer.Append(value);
        if (value == '\n')
            Flush();
    }

    /// <summary>
    /// The parameter hides the field of the same name here; the string overload does the buffering.
    /// </summary>
    public override void Write(char[] buffer, int index, int count) => Write(new string(buffer, index, count));

    public override void Write(string? value)
    {
        // Only a newline at the end flushes: "a\nb" stays buffered whole.
        buffer.Append(value);
        if (value?.EndsWith('\n') == true)
            Flush();
    }
}
