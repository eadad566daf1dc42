namespace Plumefrolic;

/// <summary>An image that is only visible where the surrounding mask hides everything else.</summary>
public sealed class ReverseMaskImage : Image
{
    public ReverseMaskImage() => OutsideMask = true;
}
