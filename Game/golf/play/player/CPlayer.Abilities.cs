namespace Plumefrolic;

/// <content>What gear, caddie and character add to a shot.</content>
public sealed partial class CPlayer
{
    readonly float[] abilities = new float[(int)eABILITY_EFFECT.MAX];

    /// <summary>The sum of all that works on something now, mostly in percent.</summary>
    public float GetAbility(eABILITY_EFFECT effect) => abilities[(int)effect];

    /// <summary>The same as a share, from none to all of it.</summary>
    float GetAbilityShare(eABILITY_EFFECT effect) => Math.Clamp(GetAbility(effect) * 0.01f, 0f, 1f);
}
