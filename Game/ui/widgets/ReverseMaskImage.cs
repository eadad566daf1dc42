namespace Plumefrolic;

/// <summary>An image that shows only where the mask around it hides everything else.</summary>
public sealed class ReverseMaskImage : Image
{
    public ReverseMaskImage() => OutsideMask = true;
}
