namespace Engine;

public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}
