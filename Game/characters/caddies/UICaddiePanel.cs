namespace Plumefrolic;

/// <summary>One side of the caddie that the player looks at.</summary>
public abstract class UICaddiePanel : Component
{
    /// <param name="owned">Null for a caddie that hasn't come yet.</param>
    public abstract void Show(CCaddie caddie, CADDIE_INFO? owned);
}
