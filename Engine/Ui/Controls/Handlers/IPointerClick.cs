namespace Engine;

/// <summary>Pressed and released on the same object, without a drag in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
