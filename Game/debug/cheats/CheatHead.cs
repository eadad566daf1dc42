namespace Plumefrolic;

/// <summary>The upper edge of the testers' window, by which it is dragged.</summary>
public sealed class CheatHead : Component, IDrag
{
    public CheatWindow m_Dragged;

    public void OnDrag(PointerEvent pointer) => m_Dragged.OnDrag(pointer);
}
