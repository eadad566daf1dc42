using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Shows one of the faces that are painted side by side in one texture. The caddie's clips choose the face, some of them only every few
/// loops.
/// </summary>
public sealed class FacialAnimationHelper : Component
{
    const int facialWidthCount_ = 4;
    const int facialHeightCount_ = 2;

    Animator? animator;
    Material? faceMaterial_;
    int currentEventSkipCount_ = -1;
    bool isHeld;

    [RuntimeOnly]
    public Material? FaceMaterial
    {
        get => faceMaterial_;
        set
        {
            faceMaterial_ = value;
            FacialIndex(0);
        }
    }

    public bool DisableFacialAnimation { get; set; }

    protected override void OnCreated()
    {
        animator = Object.Get<Animator>();
        if (animator is not null) animator.EventReached += OnEventReached;
    }

    protected override void OnDestroyed()
    {
        if (animator is not null) animator.EventReached -= OnEventReached;
    }

    void OnEventReached(ModelClipEvent movementEvent)
    {
        if (movementEvent.Name == nameof(FacialIndex)) FacialIndex(movementEvent.Value);
        else if (movementEvent.Name == nameof(FacialEventSkipCount)) FacialEventSkipCount(movementEvent.Value);
    }

    /// <param name="index">Counted row by row from the top left.</param>
    public void FacialIndex(int index)
    {
        if (faceMaterial_ is null || DisableFacialAnimation || isHeld || currentEventSkipCount_ > 0) return;
        var cell = new Vector2(1f / facialWidthCount_, 1f / facialHeightCount_);
        Vector2 corner = cell * new Vector2(index % facialWidthCount_, index / facialWidthCount_);
        faceMaterial_.SetVector(Material.TextureArea, new Vector4(cell, corner.X, corner.Y));
    }

    /// <summary>Lets faces change only in one of <paramref name="count"/> + 1 loops of a clip.</summary>
    public void FacialEventSkipCount(int count)
    {
        currentEventSkipCount_++;
        if (currentEventSkipCount_ > count) currentEventSkipCount_ = 0;
    }

    /// <summary>Keeps a face until the next animation starts.</summary>
    public void Hold(int index)
    {
        AnimationChangeCallback();
        FacialIndex(index);
        isHeld = true;
    }

    /// <summary>A new animation may change the face immediately.</summary>
    public void AnimationChangeCallback() => (currentEventSkipCount_, isHeld) = (-1, false);
}
