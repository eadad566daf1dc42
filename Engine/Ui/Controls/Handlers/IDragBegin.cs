namespace Engine;

public interface IDragBegin
{
    void OnDragBegin(PointerEvent pointer);
}
