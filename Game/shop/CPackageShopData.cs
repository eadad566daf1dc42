namespace Plumefrolic;

/// <summary>A thing in a package.</summary>
public sealed class CPackageShopData
{
    public string m_title = "";
    public string m_desc = "";
    public string m_iconImg = "";
}
