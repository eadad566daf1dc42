namespace Plumefrolic;

/// <summary>A thing that a package offers beside others; the player takes one of them.</summary>
public sealed class SelectPackageData
{
    public string m_popup_title = "";
    public string m_tooltip_desc = "";
    public string m_tooltip_icon = "";
}
