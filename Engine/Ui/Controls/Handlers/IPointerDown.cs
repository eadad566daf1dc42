namespace Engine;

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}
