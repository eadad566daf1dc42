namespace Plumefrolic;

/// <content>What gear, caddie and character add to a shot.</content>
public sealed partial class CPlayer
{
    readonly float[] abilities = new float[(int)eABILITY_EFFECT.MAX];

    /// <summary>The sum of all that works on something now, mostly in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect) => abilities[(int)effect];
}
