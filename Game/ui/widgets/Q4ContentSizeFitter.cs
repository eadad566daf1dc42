namespace Plumefrolic;

/// <summary>Grows with its text up to a width; from there on the text wraps and the box grows downwards.</summary>
public sealed class Q4ContentSizeFitter : ContentFitter
{
    public float maxWidth = 800f;

    /// <summary>Whether the text has reached the maximum width.</summary>
    public bool IsWrapped { get; private set; }

    protected override float MaxWidth => maxWidth;

    protected override void OnWidthFound(float preferredWidth)
    {
        IsWrapped = preferredWidth > maxWidth;
        if (Object.Get<Text>() is { } text) text.Wrap = IsWrapped;
    }
}
