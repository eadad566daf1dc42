namespace Plumefrolic;

/// <summary>The title bar of the testers' window, which drags it.</summary>
public sealed class CheatHead : Component, IDrag
{
    public CheatWindow m_Dragged;

    public void OnDrag(PointerEvent pointer) => m_Dragged.OnDrag(pointer);
}
