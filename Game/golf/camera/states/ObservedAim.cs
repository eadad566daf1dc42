using System.Numerics;

namespace Plumefrolic;

/// <summary>The aim that somebody else has moved, on its way to its new place: a jump would be hard to follow.</summary>
struct ObservedAim
{
    const float Shortest = 0.1f;
    const float Longest = 0.5f;

    CPlayer? mover;
    Vector3 from;
    Vector3 to;
    float duration;
    float remaining;

    public readonly bool IsMoving => remaining > 0f;

    /// <param name="secondsPerDegree">A wide turn takes longer.</param>
    public void Begin(Vector3 target, float secondsPerDegree)
    {
        Vector3 eye = Eye.m_sCurPos;
        (mover, from, to) = (CPlayerManager.CurPlayerInstance(), Target.PinPosition, target);
        remaining = duration = Math.Clamp(Turn.Angle(from - eye, to - eye) * secondsPerDegree, Shortest, Longest);
    }

    /// <returns>How far it has come, from 0 to 1.</returns>
    public float Move(CPlayer golfer, float runtime)
    {
        remaining = MathF.Max(remaining - runtime, 0f);
        float share = 1f - remaining / duration;
        golfer.MoveAim(CTerrain.Instance.GetTerrainHeightPosition(Vector3.Lerp(from, to, share)));
        return share;
    }

    public readonly bool IsMovedBy(CPlayer? golfer) =>
        IsMoving && golfer is { PlayerState: PLAYERSTATE.PS_AIM } && ReferenceEquals(golfer, mover);

    /// <summary>
    /// The view goes elsewhere, so the aim must be in its place now. Without a golfer it stays where it is, and so does another one's.
    /// </summary>
    public void Finish(CPlayer? golfer)
    {
        if (IsMovedBy(golfer)) Move(golfer!, float.MaxValue);
        (mover, remaining) = (null, 0f);
    }
}
