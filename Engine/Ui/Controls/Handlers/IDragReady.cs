namespace Engine;

/// <summary>A press that may become a drag.</summary>
public interface IDragReady
{
    void OnDragReady(PointerEvent pointer);
}
