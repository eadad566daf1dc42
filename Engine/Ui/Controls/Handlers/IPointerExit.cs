namespace Engine;

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
