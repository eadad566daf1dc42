namespace Engine;

public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}
