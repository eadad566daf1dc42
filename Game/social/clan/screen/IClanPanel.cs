namespace Plumefrolic;

/// <summary>The content of a tab in the clan menu.</summary>
interface IClanPanel
{
    /// <summary>Called when the player opens the tab, or when something has changed.</summary>
    void Refresh();
}
