namespace Plumefrolic;

/// <summary>Makes a view that scrolls both ways follow only the direction in which a drag starts.</summary>
public sealed class LoopScrollRectHelper : Component, IDragBegin, IDragEnd
{
    ScrollView? lockedView;

    public void OnDragBegin(PointerEvent pointer)
    {
        if (Object.Get<ScrollView>() is not { Horizontal: true, Vertical: true } view) return;
        lockedView = view;
        if (MathF.Abs(pointer.Delta.X) >= MathF.Abs(pointer.Delta.Y)) view.Vertical = false;
        else view.Horizontal = false;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (lockedView is not null) lockedView.Horizontal = lockedView.Vertical = true;
        lockedView = null;
    }
}
