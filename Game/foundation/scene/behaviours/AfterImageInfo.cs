namespace Plumefrolic;

/// <summary>The look of the afterimages that a fast golfer leaves behind.</summary>
public sealed class AfterImageInfo : Component
{
    public bool isOn = true;

    /// <summary>The largest number of images that are visible at once.</summary>
    public int maxDrawCount = 20;

    /// <summary>Seconds in which an image fades from its first colour to the last.</summary>
    public float duration = 0.3f;

    public Color startColor = new(1f, 0f, 0f);
    public Color endColor = Color.Black;
}
