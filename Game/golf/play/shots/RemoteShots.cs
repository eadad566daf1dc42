/*
 * Two overloads vet a reported shot: one its input (club, hit, skills, aim), the other its flight
 * path and result. Both only return a verdict, and both use IsOnCourse for positions.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Checks the shots that other devices report. Invalid ones are neither shown nor recorded.</summary>
static class RemoteShots
{
    /// <summary>In metres; larger than any course.</summary>
    const float MaxCoordinate = 10000f;

    /// <summary>
    /// Adding the numbers tests them together, since one NaN or infinity makes the whole sum
    /// non-finite. SKILL.COUNT passes because it stands for no skill.
    /// </summary>
    public static bool IsValid(SHOT_INFO1 shot) => shot.clubType is >= eCLUB_TYPE.CT_1W and < eCLUB_TYPE.CT_MAX
        && shot.impactZone is >= eIMPACT_ZONE.PERFECT and < eIMPACT_ZONE.MAX
        && shot.skill is >= SKILL.NONE and <= SKILL.COUNT && shot.skill2 is >= SKILL.NONE and <= SKILL.COUNT
        && float.IsFinite(shot.ballspeed + shot.Yangle + shot.XZangle + shot.topSpin + shot.sideSpin + shot.gaugePowerPercent)
        && IsOnCourse(new Vector3(shot.ballposx, shot.ballposy, shot.ballposz))
        && IsOnCourse(new Vector3(shot.balldstx, shot.balldsty, shot.balldstz));

    public static bool IsValid(SHOT_INFO_EX shot)
    {
        const int points = CConst.SHOT_BEZIERPOINT_COUNT;
        // The array sizes must be checked before the loop, which would otherwise index past the
        // end of a smaller array.
        if ((shot.fshotbezier.GetLength(0), shot.fshotbezier.GetLength(1), shot.lshotbeziertime.Length) != (points, 3, points))
            return false;
        for (int i = 0; i < points; i++)
            if (!IsOnCourse(new Vector3(shot.fshotbezier[i, 0], shot.fshotbezier[i, 1], shot.fshotbezier[i, 2]))) return false;
        // Unlike the clubs above, the terrain range includes COUNT itself.
        return shot.startAreaType is >= 0 and <= (sbyte)eTERRAIN_TYPE.COUNT && shot.endAreaType is >= 0 and <= (sbyte)eTERRAIN_TYPE.COUNT
            && float.IsFinite(shot.distance + shot.remainDistance)
            && IsOnCourse(new Vector3(shot.ballresultx, shot.ballresulty, shot.ballresultz));
    }

    /// <summary>Also false if a coordinate isn't a number.</summary>
    public static bool IsOnCourse(Vector3 point) => point.LengthSquared() <= 3f * MaxCoordinate * MaxCoordinate;
}
