namespace Engine;

/// <summary>An element that is selected when the player touches it, until they touch something else.</summary>
public interface ISelected
{
    void OnSelected();

    void OnDeselected();
}
