namespace Engine;

/// <summary>Something that the player chooses by touching it, until he touches something else.</summary>
public interface ISelected
{
    void OnSelected();

    void OnDeselected();
}
