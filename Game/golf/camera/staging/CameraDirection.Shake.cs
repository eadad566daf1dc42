/*
 * Shakes the main camera by number: 1 to 7 are read from the table, and RoarShake takes its values
 * from SkillSetting. Shake starts at once or through a routine that waits; both ways end in
 * ShakeNow, which notes the time and hands the values to RoundCamera.MainCameraShake.
 */
using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <content>The camera shakes of strikes.</content>
public sealed partial class CameraDirection
{
    readonly record struct ShakeKind(int Swings, Vector3 Axes, float Distance, float Degrees, float Strength = 0.4f);

    /// <summary>Numbered from 1.</summary>
    static readonly ShakeKind[] Shakes =
    [
        new(5, Vector3.One, 0.01f, 0.01f),
        new(5, Vector3.One, 0.01f, 0.01f),
        new(5, Vector3.One, 0.03f, 0.03f),
        new(3, Vector3.One, 0.003f, 0.003f),
        new(4, Vector3.One, 0.006f, 0.006f),
        new(3, Vector3.UnitY, 0.01f, 0.01f),
        new(3, Vector3.UnitY, 0.003f, 0f),
    ];

    /// <summary>The number of the shake for the lion's roar.</summary>
    internal const int RoarShake = 8;

    /// <summary>
    /// Before the first shake this lies so far back that no shake can seem recent.
    /// </summary>
    double m_fLastShakeTime = double.MinValue;

    /// <summary>In real seconds.</summary>
    public double GetLastShakeTime() => m_fLastShakeTime;

    /// <param name="delay">The delay in seconds.</param>
    public void Shake(int type, float delay = 0f)
    {
        if (delay > 0f) StartRoutine(ShakeLater(type, delay));
        else ShakeNow(type);
    }

    IEnumerator ShakeLater(int type, float delay)
    {
        yield return Wait.Seconds(delay);
        ShakeNow(type);
    }

    void ShakeNow(int type)
    {
        // An unknown number or a missing camera shake leaves the last shake time as it was.
        if (type is < 1 or > RoarShake || RoundCamera.MainCameraShake is not { } shake) return;
        SkillSetting skills = SkillSetting.Instance;
        // Type 6 reads Shakes[5]: three swings, up and down only.
        ShakeKind kind = type < RoarShake ? Shakes[type - 1] : new ShakeKind(skills.COURSESKILL_LIONHILL_CAMERASHAKECOUNT, Vector3.One, 0f,
            skills.COURSESKILL_LIONHILL_CAMERASHAKEROTATION, skills.COURSESKILL_LIONHILL_CAMERASHAKEDECAY);
        m_fLastShakeTime = Clock.RealTime;
        shake.Shake(kind.Axes, kind.Distance, kind.Degrees, kind.Swings, kind.Strength);
    }
}
