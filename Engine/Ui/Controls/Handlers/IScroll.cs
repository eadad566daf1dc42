namespace Engine;

public interface IScroll
{
    void OnScroll(PointerEvent pointer);
}
