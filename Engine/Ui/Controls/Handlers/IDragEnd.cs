namespace Engine;

public interface IDragEnd
{
    void OnDragEnd(PointerEvent pointer);
}
