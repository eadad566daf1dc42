namespace Plumefrolic;

/// <summary>A panel about the selected caddie.</summary>
public abstract class UICaddiePanel : Component
{
    /// <param name="ownedCaddie">Null for a caddie that the player doesn't have yet.</param>
    public abstract void Show(CCaddie caddie, CADDIE_INFO? ownedCaddie);
}
