using System.Numerics;

namespace Plumefrolic;

/// <summary>Makes single words of a text clickable.</summary>
public sealed class Q4TextButton : Component, IPointerClick
{
    public Text txt;

    /// <summary>The words, spelled as in the text, and what a click on each does.</summary>
    public Dictionary<string, Action> Word2Action { get; } = [];

    protected override void OnCreated() => txt.HitTarget = true;

    /// <summary>A word counts where it first stands; the first word that was hit acts.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        Vector2 place = pointer.In(txt.Rect);
        foreach ((string word, Action action) in Word2Action)
        {
            if (!txt.IsAt(word, place)) continue;
            action();
            return;
        }
    }
}
