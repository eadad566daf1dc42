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
        int fingerprint = Fingerprint();
        if (fingerprint == lastFingerprint) return false;
        Arrange();
        lastFingerprint = Fingerprint();
        return true;
    }

    /// <summary>A number that changes with everything that the arrangement depends on.</summary>
    protected abstract int Fingerprint();

    protected abstract void Arrange();
}
