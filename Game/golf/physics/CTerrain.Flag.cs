namespace Plumefrolic;

/// <content>The flag in the cup.</content>
public sealed partial class CTerrain
{
    public bool GetFlagColliderEnable() => false;

    public float GetFlagScale() => 0f;
}
