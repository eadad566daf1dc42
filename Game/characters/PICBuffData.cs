namespace Q4;

/// <summary>A treat and its effect.</summary>
public sealed class PICBuffData : AbilityData
{
    [ExcelKey("ID")] public int m_itemID;

    /// <summary>Whether it improves stats. Other treats give more points or more experience.</summary>
    public bool AffectsStats => effect is not (eABILITY_EFFECT.BIRDPOINT or eABILITY_EFFECT.EXP);

    /// <summary>The server only applies it until it expires.</summary>
    public override bool HasEnded => !PCIBuffManager.Instance.IsBuffActive(m_itemID);
}
