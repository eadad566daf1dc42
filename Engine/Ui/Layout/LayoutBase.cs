namespace Engine;

/// <summary>Something that sets sizes or places of rectangles by others.</summary>
public abstract class LayoutBase : Component
{
    int seen;

    protected override void OnEnabled()
    {
        seen = 0;
        Layouts.Add(this);
    }

    protected override void OnDisabled() => Layouts.Remove(this);

    /// <summary>Arranges if anything it depends on has changed. Returns whether it did.</summary>
    internal bool Update()
    {
        int now = Fingerprint();
        if (now == seen) return false;
        Arrange();
        seen = Fingerprint();
        return true;
    }

    /// <summary>A number that changes with everything that the arrangement depends on.</summary>
    protected abstract int Fingerprint();

    protected abstract void Arrange();
}
