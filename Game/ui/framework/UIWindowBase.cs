namespace Plumefrolic;

/// <summary>What all menus and popups derive from.</summary>
public abstract class UIWindowBase : Component;
