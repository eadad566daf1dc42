/*
 * Names the states that Selectable derives, where Disabled outranks the others.
 */
namespace Engine;

public enum SelectableState
{
    Normal,
    Highlighted,
    Pressed,
    Disabled,
}
