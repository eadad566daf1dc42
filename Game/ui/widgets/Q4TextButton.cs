using System.Numerics;

namespace Plumefrolic;

/// <summary>Makes single words of a text clickable.</summary>
public sealed class Q4TextButton : Component, IPointerClick
{
    public Text txt;

    /// <summary>The words as spelled in the text, and their actions.</summary>
    public Dictionary<string, Action> Word2Action { get; } = [];

    protected override void OnCreated() => txt.HitTarget = true;

    /// <summary>Only the first occurrence of a word is clickable. If several words are hit, the first one is used.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        Vector2 point = pointer.GetPositionIn(txt.Rect);
        foreach ((string word, Action action) in Word2Action)
        {
            if (!txt.IsWordAt(word, point)) continue;
            action();
            return;
        }
    }
}
