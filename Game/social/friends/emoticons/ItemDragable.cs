namespace Plumefrolic;

/// <summary>Lets something to say be dragged: from the list into a slot, from slot to slot, and out of one.</summary>
public sealed class ItemDragable : Component, IDrag, IDragEnd
{
    EmoticonData? item;
    EmoticonOpenData? slot;

    static UI_EmoticonMode? Menu => UIWindowManager.Instance?.GetMenu<UI_EmoticonMode>();

    /// <param name="dragged">Null if there is nothing to drag; then the list scrolls instead.</param>
    /// <param name="from">The slot in which it lies; null in the list.</param>
    public void SetItem(EmoticonData? dragged, EmoticonOpenData? from) => (item, slot, Enabled) = (dragged, from, dragged is not null);

    public void OnDrag(PointerEvent pointer) => Menu?.Drag(item!, pointer);

    public void OnDragEnd(PointerEvent pointer) => Menu?.Drop(item!, slot, pointer);
}
