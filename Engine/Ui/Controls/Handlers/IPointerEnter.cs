namespace Engine;

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}
