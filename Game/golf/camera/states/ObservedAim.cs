using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves another player's aim smoothly to its new place, because a jump would be hard to follow.</summary>
struct ObservedAim
{
    const float MinDuration = 0.1f;
    const float MaxDuration = 0.5f;

    CPlayer? observedGolfer;
    Vector3 from;
    Vector3 to;
    float duration;
    float remaining;

    public readonly bool IsMoving => remaining > 0f;

    /// <param name="secondsPerDegree">A wide turn takes longer.</param>
    public void Begin(Vector3 target, float secondsPerDegree)
    {
        Vector3 cameraPosition = RoundCamera.m_sCurPos;
        (observedGolfer, from, to) = (CPlayerManager.CurPlayerInstance(), Target.AimPosition, target);
        remaining = duration = Math.Clamp(Turn.Angle(from - cameraPosition, to - cameraPosition) * secondsPerDegree, MinDuration,
            MaxDuration);
    }

    /// <returns>The progress from 0 to 1.</returns>
    public float Move(CPlayer golfer, float runtime)
    {
        remaining = MathF.Max(remaining - runtime, 0f);
        float fraction = 1f - remaining / duration;
        golfer.MoveAim(Terrain.GetTerrainHeightPosition(Vector3.Lerp(from, to, fraction)));
        return fraction;
    }

    public readonly bool IsMovedBy(CPlayer? golfer) =>
        IsMoving && golfer is { PlayerState: PLAYERSTATE.PS_AIM } && ReferenceEquals(golfer, observedGolfer);

    /// <summary>
    /// Moves the aim to its final place because the view is about to change. The aim stays if there is no golfer, or another one.
    /// </summary>
    public void Finish(CPlayer? golfer)
    {
        if (IsMovedBy(golfer)) Move(golfer!, float.MaxValue);
        (observedGolfer, remaining) = (null, 0f);
    }
}
