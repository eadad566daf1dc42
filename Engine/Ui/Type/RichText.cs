using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// A text split into its letters and their styles. Marks are &lt;size=24&gt;, &lt;color=#rrggbbaa&gt; and &lt;b&gt;, each with its end;
/// everything else in angle brackets is text.
/// </summary>
public sealed class RichText
{
    readonly StringBuilder letters = new();
    readonly Stack<TextStyle> openStyles = new();

    internal List<TextStyle> Styles { get; } = [];

    /// <summary>The styles, each with the index of its first letter.</summary>
    internal List<(int Start, int Style)> Spans { get; } = [];

    internal string Letters { get; private set; } = "";

    internal void Read(string text, bool hasMarks)
    {
        letters.Clear();
        openStyles.Clear();
        Styles.Clear();
        Spans.Clear();
        Styles.Add(default);
        Spans.Add((0, 0));
        if (!hasMarks || !text.Contains('<'))
        {
            Letters = text;
            return;
        }
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end > 0 && ApplyMark(text.AsSpan(i + 1, end - i - 1))) i = end;
            else letters.Append(text[i]);
        }
        Letters = letters.ToString();
    }

    bool ApplyMark(ReadOnlySpan<char> mark)
    {
        TextStyle current = Styles[Spans[^1].Style];
        if (mark is "/size" or "/color" or "/b" or "/i")
        {
            if (openStyles.Count > 0) StartSpan(openStyles.Pop());
            return true;
        }
        if (mark is "b" or "i")
        {
            OpenMark(current);
            return true;
        }
        if (mark.StartsWith("size=") && float.TryParse(mark[5..], CultureInfo.InvariantCulture, out float size))
        {
            OpenMark(current with { Size = size });
            return true;
        }
        if (mark.StartsWith("color=") && Color.TryParse(mark[6..].ToString(), out Color color))
        {
            OpenMark(current with { Color = color });
            return true;
        }
        return false;
    }

    void OpenMark(TextStyle style)
    {
        openStyles.Push(Styles[Spans[^1].Style]);
        StartSpan(style);
    }

    void StartSpan(TextStyle style)
    {
        int index = Styles.IndexOf(style);
        if (index < 0)
        {
            index = Styles.Count;
            Styles.Add(style);
        }
        if (Spans[^1].Start == letters.Length) Spans[^1] = (letters.Length, index);
        else Spans.Add((letters.Length, index));
    }
}

/// <summary>The properties that marks change. Size 0 and no colour stand for those of the whole text.</summary>
readonly record struct TextStyle(float Size, Color? Color);
