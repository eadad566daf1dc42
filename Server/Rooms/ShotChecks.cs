using System.Runtime.InteropServices;

namespace Plumefrolic.Server;

/// <summary>
/// Checks the shots that games report. A game decides where its ball flies, but must not send anything that the others' games can't draw.
/// </summary>
static class ShotChecks
{
    public static bool IsValid(this SHOT_INFO1 shot) => Enum.IsDefined(shot.shotType)
        && shot.impactZone is >= eIMPACT_ZONE.PERFECT and < eIMPACT_ZONE.MAX && shot.clubType is >= eCLUB_TYPE.CT_1W and < eCLUB_TYPE.CT_MAX
        && Enum.IsDefined(shot.skill) && Enum.IsDefined(shot.skill2)
        && AreFinite(shot.gaugePowerPercent, shot.topSpin, shot.sideSpin, shot.XZangle, shot.Yangle, shot.ballspeed,
            shot.ballposx, shot.ballposy, shot.ballposz, shot.balldstx, shot.balldsty, shot.balldstz);

    public static bool IsValid(this SHOT_INFO_EX shot) => Enum.IsDefined((eTERRAIN_TYPE)shot.endAreaType)
        && AreFinite(shot.distance, shot.remainDistance, shot.impactTime, shot.driverDistance, shot.ballposx, shot.ballposy, shot.ballposz,
            shot.ballDroppedPosX, shot.ballDroppedPosY, shot.ballDroppedPosZ, shot.ballresultx, shot.ballresulty, shot.ballresultz)
        && AreFinite(MemoryMarshal.CreateReadOnlySpan(ref shot.fshotbezier[0, 0], shot.fshotbezier.Length));

    static bool AreFinite(params ReadOnlySpan<float> numbers)
    {
        foreach (float number in numbers)
            if (!float.IsFinite(number)) return false;
        return true;
    }
}
