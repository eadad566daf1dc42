namespace Engine;

/// <summary>A component that sets the size or position of rectangles depending on others.</summary>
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
