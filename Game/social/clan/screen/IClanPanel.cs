namespace Plumefrolic;

/// <summary>What a tab of the clan's menu shows.</summary>
interface IClanPanel
{
    /// <summary>The player has come to the tab, or something has changed.</summary>
    void Refresh();
}
