namespace Q4;

/// <summary>The parameters of the next fade.</summary>
public sealed class UIFadeInOutAttribute
{
    const float None = -1f;

    static readonly Color NearlyBlack = new(0.001f, 0.001f, 0.001f);

    public Color color { get; private set; } = NearlyBlack;

    /// <summary>Negative for no fade at all.</summary>
    public float duration { get; private set; } = None;

    public float wait { get; private set; } = None;

    public bool isInputBlock { get; private set; } = true;

    public Action? callback { get; private set; }

    public bool IsValideDuration => duration >= 0f;

    public void Set(Color color, float duration, float wait, bool isInputBlock, Action? callback) =>
        (this.color, this.duration, this.wait, this.isInputBlock, this.callback) = (color, duration, wait, isInputBlock, callback);

    public void Clear() => Set(NearlyBlack, None, None, true, null);
}
