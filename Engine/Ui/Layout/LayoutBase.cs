namespace Engine;

/// <summary>A component that sets the size or position of rectangles depending on others.</summary>
public abstract class LayoutBase : Component
{
    int lastFingerprint;

    protected override void OnEnabled()
    {
        lastFingerprint = 0;
        Layouts.Add(this);
    }

    protected override void OnDisabled() => Layouts.Remove(this);

    /// <summary>Arranges if anything it depends on has changed. Returns whether it did.</summary>
    internal bool Update()
    {
        int fingerprint = ComputeFingerprint();
        if (fingerprint == lastFingerprint) return false;
        Arrange();
        lastFingerprint = ComputeFingerprint();
        return true;
    }

    /// <summary>A number that changes with everything that the arrangement depends on.</summary>
    protected abstract int ComputeFingerprint();

    protected abstract void Arrange();
}
